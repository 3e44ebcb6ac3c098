#pragma once

#include <string>
#include <string_view>

namespace Corvane {

// The text with U+FFFD in place of every ill-formed sequence.
std::string WellFormedUtf8(std::string_view text);

}  // namespace Corvane
