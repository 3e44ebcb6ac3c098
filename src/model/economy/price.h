#pragma once

#include <cmath>

#include "config/currency.h"

namespace Corvane {

// To the nearest whole number, a half to the even neighbour.
inline double RoundHalfEven(double value) {
    return std::nearbyint(value);
}

inline CurrencyInfo MoneyPrice(double amount) {
    return {.type = CurrencyType::Money, .doubleValue = amount};
}

inline CurrencyInfo GemPrice(int amount) {
    return {.type = CurrencyType::Gem, .value = amount};
}

}  // namespace Corvane
