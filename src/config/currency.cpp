/*
 * Gives the names of the CurrencyType values as one EnumType, built on the first call and shared
 * afterwards.
 */
#include "config/currency.h"

#include "config/schema/row_type.h"

namespace Corvane {

const EnumType& TypeOf(CurrencyType) {
    using enum CurrencyType;
    static const EnumType type{
        "CurrencyType",
        {{"None", None}, {"Money", Money}, {"Gem", Gem}, {"Coin", Coin}, {"Dollar", Dollar}, {"AdTicket", AdTicket}}};
    return type;
}

}  // namespace Corvane
