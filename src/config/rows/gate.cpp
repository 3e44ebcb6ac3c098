/*
 * Describes the rows behind gates and prices, and turns a configured price into a CurrencyInfo.
 * The schemas are static tables, built on first use and shared from then on. DocCurrency keeps a
 * value and a power of ten as separate ints, and Info joins them for Money on each call, so a
 * changed row shows up in the next result.
 */
#include "config/rows/gate.h"

#include <algorithm>

#include "config/schema/describe.h"

namespace Corvane {

// CostTime is an int of milliseconds, so with 32 bits it ends at about 24.8 days. CostReduce
// counts full minutes: 150000 ms built holds two of them, and the remaining half minute takes
// nothing off.
const RowType& DocAvailable::Schema() {
    using Row = DocAvailable;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"CostTime", &Row::CostTime, AtLeast(0)},
            {"CostType", &Row::CostType},
            {"Cost", &Row::Cost, AtLeast(0)},
            {"CostReduce", &Row::CostReduce, AtLeast(0)},
        },
        "DocAvailable");
    return type;
}

// ActiveId has to name a TbProducer row that exists, even though producers with higher ids can
// open the gate too.
const RowType& DocFeature::Schema() {
    using Row = DocFeature;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"ActiveId", &Row::ActiveId, RowOf("TbProducer")},
            {"ActiveValue", &Row::ActiveValue, AtLeast(1)},
        },
        "DocFeature");
    return type;
}

const RowType& DocCurrency::Schema() {
    using Row = DocCurrency;
    static const RowType type = Describe<Row>(
        {
            {"Type", &Row::Type},
            {"Value", &Row::Value},
            {"ValuePower", &Row::ValuePower},
        },
        "DocCurrency");
    return type;
}

const RowType& DocAdBool::Schema() {
    using Row = DocAdBool;
    static const RowType type = Describe<Row>(
        {
            {"IsAd", &Row::IsAd},
        },
        "DocAdBool");
    return type;
}

const RowType& DocUnlockCondition::Schema() {
    using Row = DocUnlockCondition;
    static const RowType type = Describe<Row>(
        {
            {"PreUnlockId", &Row::PreUnlockId, NotRead()},
            {"IsSelfUnlock", &Row::IsSelfUnlock, NotRead()},
            {"IsFree", &Row::IsFree, NotRead()},
            {"Cost", &Row::Cost, NotRead()},
            {"AdBool", &Row::AdBool, NotRead()},
            {"Params", &Row::Params, NotRead()},
        },
        "DocUnlockCondition");
    return type;
}

// Gem fills value and Money fills doubleValue, so a reader must look at type before choosing
// between them. For Money, Value 5 with ValuePower 3 stands for 5 times ten to the third, 5000.
CurrencyInfo DocCurrency::Info() const {
    switch (Type) {
        case CurrencyType::Gem:
            return {.type = Type, .value = Value};
        case CurrencyType::Money:
            // A negative power is lifted to 0, so Value 5 with ValuePower -2 stays 5 and isn't
            // scaled down.
            return {.type = Type, .doubleValue = WithPowerOfTen(Value, std::max(ValuePower, 0))};
        default:
            // Other types give a default CurrencyInfo, which drops both Type and Value of the row.
            return {};
    }
}

}  // namespace Corvane
