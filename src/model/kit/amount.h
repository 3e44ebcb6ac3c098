#pragma once

#include <cmath>
#include <limits>

namespace Corvane {

// Towards zero; what does not fit becomes the nearest int, and what is no number becomes 0.
inline int TruncateToInt(double value) {
    constexpr double lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    if (std::isnan(value)) return 0;
    return static_cast<int>(std::fmin(std::fmax(value, lowest), highest));
}

}  // namespace Corvane
