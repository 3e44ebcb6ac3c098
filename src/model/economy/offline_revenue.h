#pragma once

#include <cstdint>

#include "framework/entity/entity.h"
#include "framework/entity/scene.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// The money earned while the game was closed. Worked out once and kept until the player takes it, over any number of
// starts: whoever opens the game and switches away finds the same offer again.
struct OfflineRevenueComponent : Entity {
    double cacheRewardValue = 0;
    std::int64_t countedUntil = 0;  // seconds since 1970; the time before is in that value, or taken
    void Saved(SavedMembers& members) { members.AfterEntity(*this, cacheRewardValue); }
};

namespace OfflineRevenueComponentSystem {

double GetRewardValue(OfflineRevenueComponent& self);
double GetAdRewardValue(const OfflineRevenueComponent& self);
void CalRewardValue(OfflineRevenueComponent& self);  // adds the time away since the last save
void ClaimReward(OfflineRevenueComponent& self);
void ClaimAdReward(OfflineRevenueComponent& self);

double GetOfflineRevenue(const OfflineRevenueComponent& self);          // of a whole period
int GetOfflineRevenueCalDuration(const OfflineRevenueComponent& self);  // of a period, in seconds
int GetOfflineRevenueMaxDuration(const OfflineRevenueComponent& self);  // what counts at most, in seconds
int GetOfflineAdMul(const OfflineRevenueComponent& self);

}  // namespace OfflineRevenueComponentSystem

}  // namespace Corvane
