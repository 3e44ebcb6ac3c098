/*
 * Counts the spins of a daily prize wheel, draws a prize by weight and pays it.
 * TurntableComponentSystem keeps the counters and the unlocking, while TurntableHelper works on
 * config rows and currency and leaves the counters alone. A caller therefore has to ask HasTimes
 * and call AddTimes itself around a spin. The drawn entry stays in the wheel's reward pointer,
 * from which GetUnpaid prices it. Complete must come before Activate, which uses the gate that it
 * adds.
 */
#include "features/turntable/turntable.h"

#include <algorithm>

#include "config/rows/turntable.h"
#include "config/tables.h"
#include "framework/events/publish.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/events/bonus_events.h"
#include "model/kit/amount.h"
#include "model/seams.h"
#include "shell/probability_helper.h"

namespace Corvane {

const DocTurntable& WheelTurntable::DocData() const {
    return Config().TbTurntableReward.Get(configId);
}

void Awake(LuckyTurntable& self, int configId) {
    self.configId = configId;
}

void Awake(RedoubleTurntable& self, int configId) {
    self.configId = configId;
}

int TurntableComponent::DailyMaxTimes() const {
    return Config().TbTurntableConfig->DailyMaxTimes;
}

void Awake(TurntableComponent& self) {
    TurntableComponentSystem::Complete(self);
}

namespace TurntableComponentSystem {

void Complete(TurntableComponent& self) {
    const DocTurntableConfig& config = *Config().TbTurntableConfig;
    self.AddOrGetComponent<WrapFeatureComponent>(config.FeatureId);
    self.AddOrGetComponent<LuckyTurntable>(config.LuckyTurntableId);
    self.AddOrGetComponent<RedoubleTurntable>(config.RedoubleTurntableId);
    // dailyFreeTimes isn't saved, so it is worked out anew here for a loaded component too.
    RefreshDailyFreeTimes(self);
}

void Activate(TurntableComponent& self, int producerId, int producerLevel) {
    auto gate = self.GetComponent<WrapFeatureComponent>();
    if (WrapFeatureComponentSystem::Activate(*gate, producerId, producerLevel)) Unlock(self);
}

bool CanUnlock(const TurntableComponent& self) {
    return !self.hasUnlock;
}

bool Unlock(TurntableComponent& self) {
    if (!CanUnlock(self)) return false;
    self.hasUnlock = true;
    Publish(self, TurntableUnlockEvent{});
    return true;
}

bool HasTimes(const TurntableComponent& self) {
    // With a maximum of 5, counts 0 to 4 pass, which allows five spins.
    return self.dailyTimes < self.DailyMaxTimes();
}

bool IsFree(const TurntableComponent& self) {
    // Asks about ads afresh, so without them a spin is free even before RefreshDailyFreeTimes has
    // run.
    return !Seams().isRewardAdEnable() || self.dailyTimes < self.dailyFreeTimes;
}

void AddTimes(TurntableComponent& self) {
    self.dailyTimes++;
    Publish(self, TurntableAddTimesEvent{});
}

void ResetDailyTimes(TurntableComponent& self) {
    self.dailyTimes = 0;
    Publish(self, TurntableResetDailyTimesEvent{});
}

void RefreshDailyFreeTimes(TurntableComponent& self) {
    self.dailyFreeTimes =
        Seams().isRewardAdEnable() ? Config().TbTurntableConfig->DailyFreeTimes : self.DailyMaxTimes();
    Publish(self, TurntableRefreshDailyFreeTimesEvent{});
}

}  // namespace TurntableComponentSystem

namespace TurntableHelper {

int GetRandomReward(const DocTurntable& wheel) {
    std::vector<int> weights;
    for (const DocTurntableRewardProbability& entry : wheel.Rewards) weights.push_back(entry.Weight);
    // Weights were added in the order of Rewards, so the index fits both; a negative result
    // becomes 0, the first prize. The wheel needs at least one entry for that to be a valid
    // position.
    return std::max(0, ProbabilityHelper::GetWeightedRandom(weights));
}

double GetAmount(const DocTurntableReward& prize) {
    if (prize.Type != TurntableRewardType::Money) return TruncateToInt(prize.Count);
    // For money, Count is seconds of income: 600 at 50 a second makes 30,000.
    return Formulas::GetTotalIncomeInSecond() * prize.Count;
}

double AddReward(const EntityScene&, const DocTurntableRewardProbability& entry, float redoubleCount) {
    const DocTurntableReward& prize = entry.Reward;
    switch (prize.Type) {
        case TurntableRewardType::Money: {
            double amount = GetAmount(prize) * redoubleCount;
            NumericHelper::AddCurrency(MoneyPrice(amount));
            return amount;
        }
        case TurntableRewardType::Diamond: {
            // Multiplied before truncating: 2.5 gems doubled are 5, where truncating first would
            // give 4.
            int gems = TruncateToInt(prize.Count * redoubleCount);
            NumericHelper::AddCurrency(GemPrice(gems));
            return gems;
        }
        case TurntableRewardType::Redouble:
            // Credits nothing; the count is only returned, and redoubleCount has no part in it.
            return TruncateToInt(prize.Count);
        case TurntableRewardType::None:
        case TurntableRewardType::Prop:
            return 0;
    }
    // The switch has no default label, so a number outside the enum ends up here.
    throw Host::ArgumentOutOfRange("a prize of type " + std::to_string(static_cast<int>(prize.Type)));
}

CurrencyInfo GetUnpaid(const EntityScene& scene) {
    auto component = scene.GetComponent<TurntableComponent>();
    auto wheel = component ? component->GetComponent<LuckyTurntable>() : nullptr;
    if (!wheel || !wheel->reward) return {};
    const DocTurntableReward& prize = wheel->reward->Reward;
    // Money is priced at the income of this moment, so the result can change while the wheel
    // turns.
    double amount = GetAmount(prize);
    if (prize.Type == TurntableRewardType::Money) return MoneyPrice(amount);
    return prize.Type == TurntableRewardType::Diamond ? GemPrice(TruncateToInt(amount)) : CurrencyInfo{};
}

}  // namespace TurntableHelper

void DailyMidnightResetEventTurntableDailyCountReset(EntityScene& scene, const DailyMidnightCycleEvent&) {
    if (auto wheel = scene.GetComponent<TurntableComponent>()) TurntableComponentSystem::ResetDailyTimes(*wheel);
}

}  // namespace Corvane
