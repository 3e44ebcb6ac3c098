#pragma once

#include <string_view>

namespace Brasklo {

// -1, 0 or 1. "1.10" is above "1.9", and "1.2" is "1.2.0"; a part that isn't a number counts 0.
int CompareNumbers(std::string_view a, std::string_view b);
// The same, where "2.0-beta2" comes before "2.0-beta10" and both before "2.0".
int CompareVersions(std::string_view a, std::string_view b);

}  // namespace Brasklo
