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
#include "model/world/world.h"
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
}

void Activate(TurntableComponent& self, int producerId, int producerLevel) {
    auto gate = self.GetComponent<WrapFeatureComponent>();
    if (!WrapFeatureComponentSystem::Activate(*gate, producerId, producerLevel) || self.hasUnlock) return;
    self.hasUnlock = true;
    Publish(self, TurntableUnlockEvent{});
}

bool HasTimes(const TurntableComponent& self) {
    return self.dailyTimes < self.DailyMaxTimes();
}

bool IsFree(const TurntableComponent& self) {
    return !Seams().isRewardAdEnable() || self.dailyTimes < Config().TbTurntableConfig->DailyFreeTimes;
}

void AddTimes(TurntableComponent& self) {
    self.dailyTimes++;
    Publish(self, TurntableAddTimesEvent{});
}

void ResetDailyTimes(TurntableComponent& self) {
    self.dailyTimes = 0;
    Publish(self, TurntableResetDailyTimesEvent{});
}

}  // namespace TurntableComponentSystem

namespace TurntableHelper {

int GetRandomReward(const DocTurntable& wheel) {
    std::vector<int> weights;
    for (const DocTurntableRewardProbability& entry : wheel.Rewards) weights.push_back(entry.Weight);
    return std::max(0, ProbabilityHelper::GetWeightedRandom(weights));
}

double GetAmount(const EntityScene& scene, const DocTurntableReward& prize) {
    if (prize.Type != TurntableRewardType::Money) return TruncateToInt(prize.Count);
    return Formulas::GetTotalIncomeInSecondPerWorld(
               *WorldHelper::GetCurrent(scene)) *
           prize.Count;
}

void AddReward(const EntityScene& scene, const DocTurntableReward& prize) {
    double amount = GetAmount(scene, prize);
    if (prize.Type == TurntableRewardType::Money) NumericHelper::AddCurrency(MoneyPrice(amount));
    if (prize.Type == TurntableRewardType::Diamond) NumericHelper::AddCurrency(GemPrice(TruncateToInt(amount)));
}

}  // namespace TurntableHelper

void DailyMidnightResetEventTurntableDailyCountReset(EntityScene& scene, const DailyMidnightCycleEvent&) {
    if (auto wheel = scene.GetComponent<TurntableComponent>()) TurntableComponentSystem::ResetDailyTimes(*wheel);
}

}  // namespace Corvane
