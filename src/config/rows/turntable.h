/*
 * Plain value structs for the wheel, its segments and its settings, declared from the inside out
 * because a member held by value needs its complete type.
 */
#pragma once

#include <string>
#include <vector>

#include "config/enums/turntable.h"
#include "config/row.h"

namespace Corvane {

struct DocTurntableReward : ConfigRow {
    static const RowType& Schema();

    int Id{};
    TurntableRewardType Type{};
    std::string SpritePath;
    float Count{};  // gems, or seconds of income
    int Param{};
};

struct DocTurntableRewardProbability : ConfigRow {
    static const RowType& Schema();

    // Stored by value, so a reward that appears in two segments exists twice and must be changed
    // in both.
    DocTurntableReward Reward;
    int Weight{};
};

// One wheel: its segments in order.
struct DocTurntable : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::vector<DocTurntableRewardProbability> Rewards;
};

struct DocTurntableConfig : ConfigRow {
    static const RowType& Schema();

    int LuckyTurntableId{};
    int RedoubleTurntableId{};
    int DailyMaxTimes{};
    // May be 0 for no free turns, while DailyMaxTimes must be at least 1.
    int DailyFreeTimes{};
    int FeatureId{};
    float FlickerIntervalTime{};
    int FlickerCount{};
    int ExtraTurnCount{};
    float RotationMinTime{};
    float RotationMaxTime{};
};

}  // namespace Corvane
