#pragma once

#include "config/currency.h"
#include "config/row.h"

namespace Corvane {

// The build step between unlocking something and being able to start it.
struct DocAvailable : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int CostTime{};  // ms
    CurrencyType CostType{};
    int Cost{};
    int CostReduce{};
};

// A gate that opens when a producer whose id is at least ActiveId reaches level ActiveValue.
struct DocFeature : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int ActiveId{};
    int ActiveValue{};
};

}  // namespace Corvane
