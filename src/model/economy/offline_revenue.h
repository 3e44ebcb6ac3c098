#pragma once

#include "framework/entity/entity.h"

namespace Corvane {

// The money earned while the game was closed. Worked out once and kept until the player takes it.
struct OfflineRevenueComponent : Entity {
    double cacheRewardValue = 0;
};

namespace OfflineRevenueComponentSystem {

double GetRewardValue(OfflineRevenueComponent& self);
double GetAdRewardValue(const OfflineRevenueComponent& self);
void CalRewardValue(OfflineRevenueComponent& self);
void ClaimReward(OfflineRevenueComponent& self);
void ClaimAdReward(OfflineRevenueComponent& self);

double GetOfflineRevenue(const OfflineRevenueComponent& self);          // of a whole period
int GetOfflineRevenueCalDuration(const OfflineRevenueComponent& self);  // of a period, in seconds
int GetOfflineRevenueMaxDuration(const OfflineRevenueComponent& self);  // what counts at most, in seconds
int GetOfflineAdMul(const OfflineRevenueComponent& self);

}  // namespace OfflineRevenueComponentSystem

}  // namespace Corvane
