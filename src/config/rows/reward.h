#pragma once

#include <string>
#include <vector>

#include "config/enums/reward.h"
#include "config/row.h"

namespace Corvane {

// One thing handed to the player; other rows carry it inline.
struct DocReward : ConfigRow {
    static const RowType& Schema();

    int Id{};
    ERewardType Type{};
    std::string Image;
    std::string Desc;  // shown as written, not a text key
    int Count{};
    int Param{};         // a suitcase's id, or the QualityType of equipment
    std::string Param1;  // icon of summed rewards
};

struct DocRewardPack : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string Name;
    std::vector<DocReward> Rewards;
};

}  // namespace Corvane
