#pragma once

#include <string>
#include <string_view>

namespace Host {

// The code points of a text; a broken sequence gives U+FFFD.
std::u32string CodePoints(std::string_view text);

// The length in UTF-16 units, by which the game measures how long a text takes to type.
int Utf16Length(std::string_view text);

}  // namespace Host
