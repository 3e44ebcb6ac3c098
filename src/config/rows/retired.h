/*
 * Keeps the shapes of the retired tables as plain fields, so that their descriptions have members
 * to bind to.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "config/row.h"

namespace Corvane {

// Tables of features that no longer exist. Their files are still part of the format.

struct DocOrderConfig : ConfigRow {
    static const RowType& Schema();

    int FeatureId{};
    int PriceMul{};
    int GemRewardCount{};
    int MinItemCount{};
    int MaxItemCount{};
    // These three times are 64-bit, so values above 2147483647 fit.
    std::int64_t SpecialOrderCoolTime{};
    std::int64_t SpecialOrderSecondCoolTime{};
    std::int64_t SpecialOrderWaitTime{};
};

struct DocCashierCounter : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    std::string TemplatePath;
    float Speed{};
    int CashierActionMaxCount{};
};

struct DocCashierCounterConfig : ConfigRow {
    static const RowType& Schema();

    float SpeedUpMulValue{};
    float CashierSpeedUpDuration{};
    int FirstUnlockID{};
    int FirstUnlockValue{};
    std::vector<int> MoneyState;
    float CashierMoneyMul{};
};

struct DocProp : ConfigRow {
    static const RowType& Schema();

    int Id{};
    // A string and not an enum, so the type system doesn't limit which text is stored.
    std::string Type;
    std::string Icon;
    // Empty by default, and its length isn't fixed by the type.
    std::vector<int> Params;
};

}  // namespace Corvane
