/*
 * Runs the build countdown of a parent entity and prices the skipping of its rest. StartAction or
 * ContinueAction sets the timer going and Run takes its ticks; the last tick, a paid skip and a
 * build without duration all end in Available, which sets the flag and stops the timer. Run does
 * not update the price, so RefreshCurrencyCostByTime has to be called whenever a current one is
 * needed. FeatureGroup joins the flag with the unlock and the player's start.
 */
#include "model/kit/available.h"

#include <algorithm>

#include "config/rows/gate.h"
#include "config/tables.h"
#include "framework/core/time.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/unlock.h"

namespace Corvane {

const DocAvailable& AvailableComponent::DocData() const {
    return Config().TbAvailable.Get(configId);
}

void Awake(AvailableComponent& self, int configId) {
    self.configId = configId;
    self.actionTimer = self.AddChild<WrapRepeatedRestTimer>();
    AvailableComponentSystem::InitCurrency(self);
}

namespace AvailableComponentSystem {

// The save holds the countdown twice: as a member, which is the one that counts, and among the children.
void OnDeserialize(AvailableComponent& self) {
    // The copies among the children must go before the member is added below, or this loop would
    // dispose the one that counts.
    for (auto& twin : self.Children<WrapRepeatedRestTimer>()) twin->Dispose();
    if (self.actionTimer) {
        self.AddChild(self.actionTimer);
    } else {
        // The other functions dereference the timer unchecked, so a save without one gets a new
        // one.
        self.actionTimer = self.AddChild<WrapRepeatedRestTimer>();
    }
    // The price is not saved; it stands at the row's full cost until the next refresh.
    InitCurrency(self);
}

void InitCurrency(AvailableComponent& self) {
    const DocAvailable& row = self.DocData();
    self.currencyInfo = {.type = row.CostType, .value = row.Cost};
}

void RefreshCurrencyCostByTime(AvailableComponent& self) {
    const DocAvailable& row = self.DocData();
    // Only whole minutes count. With a CostTime of 10 minutes and 7.5 left, 2 have passed, so a
    // Cost of 50 with a CostReduce of 5 becomes 40.
    std::int64_t minutes = (row.CostTime - self.actionTimer->restTime) / TimeHelper::Minute;
    // A long build may reduce the price by more than it is; skipping never pays the player.
    self.currencyInfo.value = static_cast<int>(std::max<std::int64_t>(row.Cost - row.CostReduce * minutes, 0));
}

bool IsAvailable(const AvailableComponent& self) {
    return self.isAvailable;
}

bool CanAvailable(const AvailableComponent& self) {
    return !self.isAvailable;
}

bool HasTimer(const AvailableComponent& self) {
    return self.actionTimer->hasTimer;
}

void StartAction(AvailableComponent& self, int timerInvokeType) {
    StartAction(self, timerInvokeType, self.DocData().CostTime);
}

void StartAction(AvailableComponent& self, int timerInvokeType, std::int64_t time) {
    // No timer is started in this case; the flag is already set when the call returns.
    if (time < 1) return Available(self);
    WrapRepeatedRestTimerSystem::Start(*self.actionTimer, timerInvokeType, time, *self.GetParent());
}

void ContinueAction(AvailableComponent& self, int timerInvokeType) {
    // This reads the row as it is now, so a saved build whose duration has since dropped to zero
    // ends on loading.
    if (self.DocData().CostTime < 1) return Available(self);
    WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, timerInvokeType, *self.GetParent());
}

bool Run(AvailableComponent& self) {
    if (!WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) return false;
    Available(self);
    return true;
}

void Available(AvailableComponent& self) {
    // Calling this again is harmless, whether the build ended by a tick or by a skip.
    if (self.isAvailable) return;
    self.isAvailable = true;
    StopAction(self);
}

void FinishAction(AvailableComponent& self) {
    Available(self);
}

void StopAction(AvailableComponent& self) {
    WrapRepeatedRestTimerSystem::Stop(*self.actionTimer);
}

}  // namespace AvailableComponentSystem

namespace AvailableHelper {

bool CanAvailableByCurrency(const AvailableComponent& available) {
    return NumericHelper::CanCurrencyCost(available.currencyInfo) && !available.isAvailable;
}

bool AvailableByCurrency(AvailableComponent& available) {
    if (!CanAvailableByCurrency(available)) return false;
    // This charges the price from the last refresh. The check above has already refused a finished
    // build, so nobody pays for one twice.
    NumericHelper::CostCurrency(available.currencyInfo);
    AvailableComponentSystem::Available(available);
    return true;
}

}  // namespace AvailableHelper

namespace ManualAvailableComponentSystem {

bool IsManualAvailable(const ManualAvailableComponent& self) {
    return self.isManualAvailable;
}

bool ManualAvailable(ManualAvailableComponent& self) {
    if (self.isManualAvailable) return false;
    self.isManualAvailable = true;
    return true;
}

}  // namespace ManualAvailableComponentSystem

namespace FeatureGroup {

namespace {

bool IsLocked(const Entity& entity) {
    auto unlock = entity.GetComponent<WrapUnlockComponent>();
    return unlock && !unlock->isUnlock;
}

}  // namespace

bool IsAvailable(const Entity& entity) {
    auto available = entity.GetComponent<AvailableComponent>();
    return available && available->isAvailable && !IsLocked(entity);
}

bool IsManualAvailable(const Entity& entity) {
    auto manual = entity.GetComponent<ManualAvailableComponent>();
    if (!manual || !manual->isManualAvailable || IsLocked(entity)) return false;
    auto available = entity.GetComponent<AvailableComponent>();
    // An entity without a build gate works as soon as it is started; one that has the gate must be
    // built too.
    return !available || available->isAvailable;
}

}  // namespace FeatureGroup

}  // namespace Corvane
