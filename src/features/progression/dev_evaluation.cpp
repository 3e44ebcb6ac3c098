/*
 * Runs a timed rating: deeds add points while the timer runs, points lift the current grade, and
 * claiming pays the reached grades and starts over. Complete has to come first, as it links the
 * timer, fills both maps and makes sure of a current grade, on which the other functions rely.
 * AddPoints raises a count and moves the grade, FinishAction records the best result and stops the
 * timer, and ClaimReward pays, resets and starts the timer again. Events go out after the state
 * has changed, so listeners read the new values.
 */
#include "features/progression/dev_evaluation.h"

#include <algorithm>

#include "config/rows/season.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass_task.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/events/bonus_events.h"
#include "model/events/equipment_events.h"
#include "model/events/producer_events.h"
#include "model/events/research_events.h"
#include "model/kit/amount.h"
#include "model/kit/config_chain.h"
#include "model/kit/feature.h"

namespace Corvane {

void Awake(DevEvaluation& self, int configId) {
    self.configId = configId;
}

const DocDevEvaluation& DevEvaluation::DocData() const {
    return Config().TbDevEvaluation.Get(configId);
}

namespace DevEvaluationSystem {

// For PerSecondIncome the row holds seconds of income: 600 at an income of 50 a second gives
// 30,000. Other types pay the row's value as it stands.
double GetRewardValue(const DevEvaluation& self) {
    const DocDevEvaluation& row = self.DocData();
    if (row.RewardType != ERewardType::PerSecondIncome) return row.RewardValue;
    return Formulas::GetTotalIncomeInSecond() * row.RewardValue;
}

bool CanClaimReward(const DevEvaluation& self) {
    return self.isUnlock && !self.hasClaimReward;
}

void ClaimReward(DevEvaluation& self) {
    if (!CanClaimReward(self)) return;
    // Set before the payment, so a claim made while the currency is being added finds the grade
    // already taken.
    self.hasClaimReward = true;
    double value = GetRewardValue(self);
    switch (self.DocData().RewardType) {
        case ERewardType::Money:
        case ERewardType::PerSecondIncome:
            return NumericHelper::AddCurrency(MoneyPrice(value));
        case ERewardType::Gem:
            return NumericHelper::AddCurrency(GemPrice(TruncateToInt(value)));
        default:
            return;
    }
}

}  // namespace DevEvaluationSystem

void Awake(DevEvaluationPoint& self, int configId) {
    self.configId = configId;
    self.isUnlock = self.DocData().Unlock;
}

const DocDevEvaluationPoint& DevEvaluationPoint::DocData() const {
    return Config().TbDevEvaluationPoint.Get(configId);
}

namespace DevEvaluationPointSystem {

float GetPoints(const DevEvaluationPoint& self) {
    return self.DocData().Point * static_cast<float>(self.times);
}

}  // namespace DevEvaluationPointSystem

void Awake(DevEvaluationComponent& self) {
    DevEvaluationComponentSystem::Complete(self);
}

void DevEvaluationStartTimer(DevEvaluationComponent& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) DevEvaluationComponentSystem::FinishAction(self);
}

namespace DevEvaluationComponentSystem {

namespace {

void SetCurrent(DevEvaluationComponent& self, int configId) {
    self.currentId = configId;
    // CanClaimReward looks at this flag, so a grade has to become current through here to be paid
    // later.
    if (auto current = GetCurrent(self)) current->isUnlock = true;
}

// One grade a deed, however high the score.
void SetNextAsCurrent(DevEvaluationComponent& self) {
    auto next = GetNext(self);
    // A row's Point is the score that leads out of its grade, not into it. With Points of 100 and
    // 300 and a score of 350, this deed leaves the first grade and the following deed leaves the
    // second.
    if (!next || GetTotalPoints(self) < GetCurrent(self)->DocData().Point) return;
    SetCurrent(self, next->configId);
    Publish(self, DevEvaluationChangeEvent{self});
}

void SetHighestInfo(DevEvaluationComponent& self) {
    // Grades are compared by id, so a better grade needs a larger id. Grade and score are kept
    // apart and may stem from different periods.
    self.highestId = std::max(self.highestId, self.currentId);
    self.highestPoints = std::max(self.highestPoints, GetTotalPoints(self));
}

// The flags must be cleared before SetCurrent, which unlocks the first grade again; the other way
// round that grade would stay locked and unpaid. The deeds lose their counts but stay visible.
void Reset(DevEvaluationComponent& self) {
    for (const auto& child : self.childDict) child->isUnlock = child->hasClaimReward = false;
    for (const auto& point : self.pointDict) point->times = 0;
    SetCurrent(self, Config().TbDevEvaluationConfig->FirstId);
    StartAction(self);
}

// The factor is 64 bits wide so that the product is too; a 32-bit int would overflow above
// 2,147,483 seconds, not quite 25 days.
std::int64_t Milliseconds(int seconds) {
    return std::int64_t{1000} * seconds;
}

}  // namespace

// Can run again on an entity that is already filled: parts are added or fetched, and a current
// grade that exists is kept. Only a missing one falls back to the first.
void Complete(DevEvaluationComponent& self) {
    const DocDevEvaluationConfig& config = *Config().TbDevEvaluationConfig;
    self.AddOrGetComponent<WrapFeatureComponent>(config.FeatureId);
    self.actionTimer = self.AddOrGetComponent<WrapRepeatedRestTimer>();
    CompleteRows(self, self.childDict, ChainOf(Config().TbDevEvaluation, config.FirstId));
    CompleteRows(self, self.pointDict, Config().TbDevEvaluationPoint.DataList());
    if (!GetCurrent(self)) SetCurrent(self, config.FirstId);
}

void Activate(DevEvaluationComponent& self, int producerId, int producerLevel) {
    if (!WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) return;
    StartAction(self);
    FeatureSystem::PublishActivate(self);
}

bool HasTimer(const DevEvaluationComponent& self) {
    return self.actionTimer->hasTimer;
}

void StartAction(DevEvaluationComponent& self) {
    if (WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.actionTimer, TimerInvokeType::DevEvaluationAdStart,
                                                              Milliseconds(Config().TbDevEvaluationConfig->Duration),
                                                              self)) {
        Publish(self, DevEvaluationActionStartEvent{self});
    }
}

void ContinueActionTimer(DevEvaluationComponent& self) {
    if (FeatureSystem::IsActivate(self) && WrapRepeatedRestTimerSystem::ContinueWithTarget(
                                               *self.actionTimer, TimerInvokeType::DevEvaluationAdStart, self)) {
        Publish(self, DevEvaluationActionStartEvent{self});
    }
}

bool CanContinue(const DevEvaluationComponent& self) {
    // The division drops the rest of a second: with a limit of 60, a rest of 60,999 ms counts as
    // 60 and still qualifies.
    return HasTimer(self) && self.continueTimes <= 0 &&
           self.actionTimer->restTime / 1000 <= Config().TbDevEvaluationConfig->ShowContinueBtnTime;
}

void AddActionTimer(DevEvaluationComponent& self) {
    if (!CanContinue(self)) return;
    WrapRepeatedRestTimerSystem::AddRestTime(*self.actionTimer,
                                             Milliseconds(Config().TbDevEvaluationConfig->ContinueDuration));
    Publish(self, DevEvaluationActionContinueEvent{self});
}

// The score and the unlocked grades stay until ClaimReward resets them, so the rewards can still
// be taken after the end.
void FinishAction(DevEvaluationComponent& self) {
    SetHighestInfo(self);
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    Publish(self, DevEvaluationActionStopEvent{self});
}

void AddPoints(DevEvaluationComponent& self, DevEvaluationPointType type) {
    if (!FeatureSystem::IsActivate(self) || !HasTimer(self)) return;
    auto point = GetDevEvaluationPoint(self, type);
    if (!point) return;
    point->times++;
    // Comes after the count has gone up, so this deed already helps towards the move. A change of
    // grade is announced before the added point.
    SetNextAsCurrent(self);
    Publish(self, DevEvaluationAddPointEvent{self});
}

float GetTotalPoints(const DevEvaluationComponent& self) {
    float sum = 0;
    for (const auto& point : self.pointDict) sum += DevEvaluationPointSystem::GetPoints(*point);
    return sum;
}

// The share of the way from the previous grade's Point to this one's: with 100 and 300 and a score
// of 150 it is 50 / 200, or 0.25. The first grade starts at 0.
float GetProgress(const DevEvaluationComponent& self) {
    const DocDevEvaluation& row = GetCurrent(self)->DocData();
    auto before = GetPre(self);
    if (before && !GetNext(self)) return 1;
    float start = before ? before->DocData().Point : 0;
    // Keeps the divisor below above zero when a row asks for no more than the one before.
    if (row.Point <= start) return 1;
    return (GetTotalPoints(self) - start) / (row.Point - start);
}

Ref<DevEvaluation> GetCurrent(const DevEvaluationComponent& self) {
    return self.childDict.Get(self.currentId);
}

Ref<DevEvaluation> GetPre(const DevEvaluationComponent& self) {
    return self.childDict.Get(GetCurrent(self)->DocData().PreId);
}

Ref<DevEvaluation> GetNext(const DevEvaluationComponent& self) {
    return self.childDict.Get(GetCurrent(self)->DocData().NextId);
}

Ref<DevEvaluation> GetHighestChild(const DevEvaluationComponent& self) {
    return self.childDict.Get(self.highestId);
}

// Pays each reached and unpaid grade, not just the current one, then starts over even if there was
// nothing to pay. It doesn't look at the timer; call it once the period has ended.
bool ClaimReward(DevEvaluationComponent& self) {
    SetHighestInfo(self);
    self.rewardItems.clear();
    for (const auto& child : self.childDict) {
        if (!DevEvaluationSystem::CanClaimReward(*child)) continue;
        DevEvaluationSystem::ClaimReward(*child);
        self.rewardItems.push_back(child);
        // A grade of type A also counts when the player has climbed past it, for its flag stays
        // set.
        if (child->DocData().Type == DevEvaType::A) {
            BattlePassHelper::AddTask(*self.DomainScene(), TaskType::DevEvaluation, 1);
        }
    }
    // Clears the grades' flags but not rewardItems, from which listeners and the result below
    // learn what was granted.
    Reset(self);
    Publish(self, DevEvaluationClaimRewardEvent{self});
    return !self.rewardItems.empty();
}

Ref<DevEvaluationPoint> GetDevEvaluationPoint(const DevEvaluationComponent& self, DevEvaluationPointType type) {
    auto point = std::ranges::find_if(self.pointDict, [&](const auto& each) { return each->DocData().Type == type; });
    return point == self.pointDict.end() ? nullptr : Ref<DevEvaluationPoint>(*point);
}

std::vector<Ref<DevEvaluationPoint>> GetPointList(const DevEvaluationComponent& self) {
    std::vector<Ref<DevEvaluationPoint>> points = self.pointDict.All();
    // Stable, so that kinds with equal scores keep their order in the list.
    std::ranges::stable_sort(points, std::ranges::greater(),
                             [](const auto& point) { return DevEvaluationPointSystem::GetPoints(*point); });
    return points;
}

std::vector<Ref<DevEvaluation>> GetUnlockList(const DevEvaluationComponent& self) {
    std::vector<Ref<DevEvaluation>> grades = self.childDict.All();
    std::erase_if(grades, [](const auto& grade) { return !grade->isUnlock; });
    return grades;
}

}  // namespace DevEvaluationComponentSystem

namespace DevEvaluationHelper {

Ref<DevEvaluationComponent> GetComponent(const EntityScene& scene) {
    return scene.GetComponent<DevEvaluationComponent>();
}

void AddPoints(const EntityScene& scene, DevEvaluationPointType type) {
    DevEvaluationComponentSystem::AddPoints(*GetComponent(scene), type);
}

void UnlockDevEvaluationPoint(const EntityScene& scene, DevEvaluationPointType type) {
    auto point = DevEvaluationComponentSystem::GetDevEvaluationPoint(*GetComponent(scene), type);
    if (point) point->isUnlock = true;
}

}  // namespace DevEvaluationHelper

void TurntableUnlockEventUnlockDevEvaluationPoint(EntityScene& scene, const TurntableUnlockEvent&) {
    using enum DevEvaluationPointType;
    for (auto type : {CardDraw, Helicopter, Research, Turntable}) {
        DevEvaluationHelper::UnlockDevEvaluationPoint(scene, type);
    }
}

}  // namespace Corvane
