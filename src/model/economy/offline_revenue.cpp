/*
 * Turns the time since the last save into money, holds it in cacheRewardValue and pays it into the
 * wallet when it is claimed. Time is counted in whole periods at the income of the moment of
 * counting, without the passing boosts. A claim empties the value, and countedUntil keeps the same
 * seconds from being counted again.
 */
#include "model/economy/offline_revenue.h"

#include <algorithm>
#include <cstdint>
#include <utility>

#include "config/rows/offer.h"
#include "config/tables.h"
#include "framework/core/time.h"
#include "framework/entity/scene.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/economy/wallet.h"

namespace Corvane::OfflineRevenueComponentSystem {

double GetRewardValue(OfflineRevenueComponent& self) {
    if (self.cacheRewardValue <= 0) CalRewardValue(self);
    return self.cacheRewardValue;
}

// Multiplies what is cached and works nothing out, so GetRewardValue or CalRewardValue has to run
// first.
double GetAdRewardValue(const OfflineRevenueComponent& self) {
    return self.cacheRewardValue * GetOfflineAdMul(self);
}

void CalRewardValue(OfflineRevenueComponent& self) {
    auto scene = self.DomainScene();
    if (!scene->GetComponent<PlayerInfoComponent>()) return;
    std::int64_t now = TimeHelper::ClientNowSeconds();
    // The later of the two marks wins: after a start countedUntil is 0 and the last save counts,
    // later on the previous calculation may.
    std::int64_t away = now - std::max(scene->GetComponent<RoleComponent>()->lastLoginTime, self.countedUntil);
    self.countedUntil = now;
    // Less than nothing, should the clock have been set back since.
    std::int64_t longest = std::max(0, GetOfflineRevenueMaxDuration(self));
    // Only whole periods pay: with a period of 60, 150 seconds give 150 / 60 = 2 periods and the
    // other 30 are dropped. A period of 0 pays nothing instead of dividing by zero.
    int period = GetOfflineRevenueCalDuration(self);
    auto revenueOf = [&](std::int64_t seconds) {
        return period ? GetOfflineRevenue(self) * static_cast<double>(seconds / period) : 0;
    };
    // An offer kept from before may exceed what the longest absence pays now. It is then not cut,
    // but nothing is added to it either.
    double most = std::max(self.cacheRewardValue, revenueOf(longest));
    self.cacheRewardValue =
        std::min(self.cacheRewardValue + revenueOf(std::clamp<std::int64_t>(away, 0, longest)), most);
}

void ClaimReward(OfflineRevenueComponent& self) {
    NumericHelper::AddCurrency(MoneyPrice(std::exchange(self.cacheRewardValue, 0)));
}

void ClaimAdReward(OfflineRevenueComponent& self) {
    // Read before the cache is emptied, since the product is taken from it.
    double reward = GetAdRewardValue(self);
    self.cacheRewardValue = 0;
    NumericHelper::AddCurrency(MoneyPrice(reward));
}

double GetOfflineRevenue(const OfflineRevenueComponent&) {
    return Formulas::GetTotalIncomeInSecond(Boosts::None) * Config().TbOfflineRevenueConfig->OfflineRevenueMul;
}

int GetOfflineRevenueCalDuration(const OfflineRevenueComponent&) {
    return Config().TbOfflineRevenueConfig->OfflineRevenueCalDuration;
}

int GetOfflineRevenueMaxDuration(const OfflineRevenueComponent&) {
    return Config().TbOfflineRevenueConfig->OfflineRevenueMaxDuration;
}

int GetOfflineAdMul(const OfflineRevenueComponent&) {
    return Config().TbOfflineRevenueConfig->OfflineRevenueAdMul;
}

}  // namespace Corvane::OfflineRevenueComponentSystem
