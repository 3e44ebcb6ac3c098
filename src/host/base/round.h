#pragma once

#include <cmath>

namespace Host {

// To the nearest, halves to the even neighbour: the way money is rounded.
inline double RoundToEven(double value, int decimals = 0) {
    double scale = std::pow(10.0, decimals);
    return std::nearbyint(value * scale) / scale;
}

}  // namespace Host
