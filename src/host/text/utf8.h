#pragma once

#include <string>
#include <string_view>

namespace Host {

// The code points of a text; an ill-formed sequence gives U+FFFD.
std::u32string CodePoints(std::string_view text);
void AppendUtf8(std::string& text, char32_t point);

// The text with U+FFFD in place of every ill-formed sequence.
std::string WellFormedUtf8(std::string_view text);

int Utf16Length(std::string_view text);  // in units

}  // namespace Host
