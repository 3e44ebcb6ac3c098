#pragma once

#include <span>
#include <vector>

#include "config/enums/reward.h"
#include "framework/entity/entity.h"

namespace Corvane {

struct DocReward;

// A reward without a row: only currencies and random equipment can be given this way.
struct RewardItem {
    ERewardType rewardType{};
    double count = 0;
};

// Hands out rewards. Showing them is the caller's business.
namespace RewardHelper {

// What a reward is paid as: tickets come as gems once there are no films that they could stand in for.
ERewardType PaidAs(ERewardType type);
DocReward PaidAs(DocReward reward);

void GetReward(const EntityScene& scene, const DocReward& reward);
void GetRewards(const EntityScene& scene, std::span<const DocReward> rewards);
void GetRewards(const EntityScene& scene, const std::vector<RewardItem>& rewards);
// One of the rewards, as likely as its weight is great.
void GetWeightedRandomReward(const EntityScene& scene, std::span<const int> weights,
                             std::span<const DocReward> rewards);

void AddRewardItem(std::vector<RewardItem>& rewards, ERewardType rewardType, double count);

}  // namespace RewardHelper

}  // namespace Corvane
