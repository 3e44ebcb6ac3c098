#pragma once

#include <cmath>

#include "config/row.h"

namespace Corvane {

enum class CurrencyType { None = 0, Money, Gem, Coin, Dollar, AdTicket };
const EnumType& TypeOf(CurrencyType);

// An amount of one currency: Money and Dollar count in `doubleValue`, the others in `value`.
struct CurrencyInfo {
    CurrencyType type{};
    double doubleValue = 0;
    int value = 0;
    friend bool operator==(const CurrencyInfo&, const CurrencyInfo&) = default;
};

// Prices of rows stand as a number and a power of ten.
inline double WithPowerOfTen(int mantissa, int power) {
    return mantissa * std::pow(10.0, power);
}

}  // namespace Corvane
