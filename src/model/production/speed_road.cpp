/*
 * Unlocks the speed roads of a producer in sequence, for money or for an ad. A road knows only its
 * own row and flag; for its predecessor, the level and the ad count it asks its
 * SpeedRoadComponent, which passes on to the producer what it cannot answer. The sequence runs on
 * across producers: the first road of one waits for the roads that come before that producer.
 * Unlock and AdUnlock do not check the sequence or the level, so callers ask CanUnlock first.
 */
#include "model/production/speed_road.h"

#include <algorithm>

#include "config/rows/producer.h"
#include "config/rows/speed_road.h"
#include "config/tables.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/kit/feature.h"
#include "model/production/producer.h"

namespace Corvane {

void Awake(SpeedRoad& self, int configId) {
    self.configId = configId;
}

const DocSpeedRoad& SpeedRoad::DocData() const {
    return Config().TbSpeedRoad.Get(configId);
}

namespace SpeedRoadSystem {

namespace {

const SpeedRoadComponent& RoadsOf(const SpeedRoad& self) {
    return *self.GetParent<SpeedRoadComponent>();
}

void DoUnlock(SpeedRoad& self) {
    // Set before the event, so that listeners already see the road as unlocked.
    self.isUnlock = true;
    Publish(self, SpeedRoadUnlockEvent{self});
}

}  // namespace

bool IsUnlock(const SpeedRoad& self) {
    return self.isUnlock;
}

bool IsPreUnlock(const SpeedRoad& self) {
    return SpeedRoadComponentSystem::IsPreUnlock(RoadsOf(self), self);
}

bool ReachLevel(const SpeedRoad& self) {
    return SpeedRoadComponentSystem::GetLevel(RoadsOf(self)) >= self.DocData().UnlockLevel;
}

// A road must be locked, its predecessor done and the producer's level high enough, with
// UnlockLevel itself being enough.
bool CanUnlock(const SpeedRoad& self) {
    return !self.isUnlock && IsPreUnlock(self) && ReachLevel(self);
}

CurrencyInfo GetUnlockCost(const SpeedRoad& self) {
    const DocSpeedRoad& row = self.DocData();
    return MoneyPrice(WithPowerOfTen(row.UnlockCost, row.UnlockCostUnit));
}

bool CanCost(const SpeedRoad& self) {
    return NumericHelper::CanCurrencyCost(GetUnlockCost(self));
}

bool Unlock(SpeedRoad& self) {
    // Payment comes first; if it fails, the road stays as it was and no event goes out.
    if (!NumericHelper::CostCurrency(GetUnlockCost(self))) return false;
    DoUnlock(self);
    return true;
}

bool AdUnlock(SpeedRoad& self) {
    // Keeps the unlock event from being published twice for the same road.
    if (self.isUnlock) return false;
    DoUnlock(self);
    return true;
}

void AddRemoveAdCount(const SpeedRoad& self) {
    SpeedRoadComponentSystem::AddRemoveAdCount(RoadsOf(self));
}

bool HasTimer(const SpeedRoad& self) {
    return SpeedRoadComponentSystem::HasTimer(RoadsOf(self));
}

}  // namespace SpeedRoadSystem

void Awake(SpeedRoadComponent& self, int firstConfigId) {
    SpeedRoadComponentSystem::Complete(self, firstConfigId);
}

namespace SpeedRoadComponentSystem {

namespace {

const Producer& ProducerOf(const SpeedRoadComponent& self) {
    return *self.GetParent<Producer>();
}

}  // namespace

void Complete(SpeedRoadComponent& self, int firstConfigId) {
    CompleteRows(self, self.chidDict, ChainOf(Config().TbSpeedRoad, firstConfigId));
}

// chidDict is not among the saved members, so it is filled again from the chain that the
// producer's row names.
void OnDeserialize(SpeedRoadComponent& self) {
    Complete(self, self.GetParent<Producer>()->DocData().SpeedRoadId);
}

Ref<SpeedRoad> GetChild(const SpeedRoadComponent& self, int configId) {
    return self.chidDict.Get(configId);
}

// Looks at the flag alone, so the road found may still lack the level or its predecessor.
Ref<SpeedRoad> GetCanUnlockRoad(const SpeedRoadComponent& self) {
    auto found = std::ranges::find_if(self.chidDict, [](const auto& road) { return !road->isUnlock; });
    return found == self.chidDict.end() ? Ref<SpeedRoad>() : Ref<SpeedRoad>(*found);
}

bool IsPreUnlock(const SpeedRoadComponent& self, const SpeedRoad& road) {
    int previousId = road.DocData().PreId;
    // A PreId below 1 marks the first road of a producer, so the roads before this producer
    // decide.
    if (previousId < 1) return ProducerSystem::IsPreSpeedRoadAllUnlock(ProducerOf(self));
    auto previous = GetChild(self, previousId);
    // A predecessor that this producer does not have counts as unlocked and blocks nothing.
    return !previous || previous->isUnlock;
}

bool IsAllSpeedRoadUnlock(const SpeedRoadComponent& self) {
    // A producer without roads passes on the answer for those before it. A plain true would let
    // later roads open while earlier ones are still locked.
    if (self.chidDict.Count() == 0) return ProducerSystem::IsPreSpeedRoadAllUnlock(ProducerOf(self));
    return !GetCanUnlockRoad(self);
}

int GetLevel(const SpeedRoadComponent& self) {
    return ProducerSystem::GetLevel(ProducerOf(self));
}

void AddRemoveAdCount(const SpeedRoadComponent& self) {
    ProducerSystem::AddRemoveAdCount(ProducerOf(self));
}

bool HasTimer(const SpeedRoadComponent& self) {
    return ProducerSystem::HasTimer(ProducerOf(self));
}

}  // namespace SpeedRoadComponentSystem

}  // namespace Corvane
