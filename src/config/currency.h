#pragma once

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

}  // namespace Corvane
