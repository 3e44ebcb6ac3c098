#pragma once

#include <vector>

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
    int CostReduce{};  // per full minute built
};

// A gate that opens when a producer whose id is at least ActiveId reaches level ActiveValue.
struct DocFeature : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int ActiveId{};
    int ActiveValue{};
};

struct DocCurrency : ConfigRow {
    static const RowType& Schema();

    CurrencyType Type{};
    int Value{};
    int ValuePower{};  // power of ten, for Money only

    CurrencyInfo Info() const;
};

struct DocAdBool : ConfigRow {
    static const RowType& Schema();

    bool IsAd{};

    // Free for who has bought the end of ads.
    bool GetValue(bool isRewardAdEnable) const { return IsAd && !isRewardAdEnable; }
};

// No feature reads this table any more; its file is still part of the format.
struct DocUnlockCondition : ConfigRow {
    static const RowType& Schema();

    int PreUnlockId{};
    bool IsSelfUnlock{};
    bool IsFree{};
    DocCurrency Cost;
    DocAdBool AdBool;
    std::vector<int> Params;
};

}  // namespace Corvane
