/*
 * Turns the cost columns of a station's row into a price.
 */
#include "model/logistics/station.h"

#include "model/economy/price.h"
#include "model/kit/amount.h"

namespace Corvane {

CurrencyInfo StationPrice(CurrencyType type, int cost, int powerOfTen) {
    double amount = WithPowerOfTen(cost, powerOfTen);
    switch (type) {
        case CurrencyType::Money:
            return MoneyPrice(amount);
        case CurrencyType::Gem:
            // Gem prices are whole, so a fraction is cut off.
            return GemPrice(TruncateToInt(amount));
        default:
            // Other currency types give a price of zero money.
            return MoneyPrice(0);
    }
}

}  // namespace Corvane
