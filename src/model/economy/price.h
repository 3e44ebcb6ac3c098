/*
 * Builds amounts for the wallet, which reads money from doubleValue and gems from value.
 */
#pragma once

#include "config/currency.h"

namespace Corvane {

inline CurrencyInfo MoneyPrice(double amount) {
    return {.type = CurrencyType::Money, .doubleValue = amount};
}

inline CurrencyInfo GemPrice(int amount) {
    return {.type = CurrencyType::Gem, .value = amount};
}

}  // namespace Corvane
