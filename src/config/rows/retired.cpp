/*
 * Describes four tables whose fields are all marked NotRead(), ids included. They have no bounds
 * and no links to other tables, so even PreId and NextId are plain numbers here. The entries still
 * tie field names to members, because the files remain part of the format.
 */
#include "config/rows/retired.h"

#include "config/schema/describe.h"

namespace Corvane {

const RowType& DocOrderConfig::Schema() {
    using Row = DocOrderConfig;
    // The three times are 64-bit integers and stand in the same list as int fields; the member
    // pointer in an entry is what tells Describe the type.
    static const RowType type = Describe<Row>(
        {
            {"FeatureId", &Row::FeatureId, NotRead()},
            {"PriceMul", &Row::PriceMul, NotRead()},
            {"GemRewardCount", &Row::GemRewardCount, NotRead()},
            {"MinItemCount", &Row::MinItemCount, NotRead()},
            {"MaxItemCount", &Row::MaxItemCount, NotRead()},
            {"SpecialOrderCoolTime", &Row::SpecialOrderCoolTime, NotRead()},
            {"SpecialOrderSecondCoolTime", &Row::SpecialOrderSecondCoolTime, NotRead()},
            {"SpecialOrderWaitTime", &Row::SpecialOrderWaitTime, NotRead()},
        },
        "DocOrderConfig");
    return type;
}

const RowType& DocCashierCounter::Schema() {
    using Row = DocCashierCounter;
    // Unlike the links of DocProducer, PreId and NextId carry no RowOrNone, so this description
    // doesn't require their targets to exist.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, NotRead()},
            {"PreId", &Row::PreId, NotRead()},
            {"NextId", &Row::NextId, NotRead()},
            {"TemplatePath", &Row::TemplatePath, NotRead()},
            {"Speed", &Row::Speed, NotRead()},
            {"CashierActionMaxCount", &Row::CashierActionMaxCount, NotRead()},
        },
        "DocCashierCounter");
    return type;
}

const RowType& DocCashierCounterConfig::Schema() {
    using Row = DocCashierCounterConfig;
    // MoneyState is a list without NotEmpty(), so no rule here asks for an element in it.
    static const RowType type = Describe<Row>(
        {
            {"SpeedUpMulValue", &Row::SpeedUpMulValue, NotRead()},
            {"CashierSpeedUpDuration", &Row::CashierSpeedUpDuration, NotRead()},
            {"FirstUnlockID", &Row::FirstUnlockID, NotRead()},
            {"FirstUnlockValue", &Row::FirstUnlockValue, NotRead()},
            {"MoneyState", &Row::MoneyState, NotRead()},
            {"CashierMoneyMul", &Row::CashierMoneyMul, NotRead()},
        },
        "DocCashierCounterConfig");
    return type;
}

const RowType& DocProp::Schema() {
    using Row = DocProp;
    // Type is a plain string in this row, so it needs no TypeOf function to turn text into an
    // enumerator.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id, NotRead()},
            {"Type", &Row::Type, NotRead()},
            {"Icon", &Row::Icon, NotRead()},
            {"Params", &Row::Params, NotRead()},
        },
        "DocProp");
    return type;
}

}  // namespace Corvane
