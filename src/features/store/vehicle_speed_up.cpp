/*
 * Gives the player a faster drive for a free period, then makes them wait through a pause before
 * it can be had again, unless they buy it for good. Two timers hold that state: StartAction fills
 * the first, its callback ends in FinishAction, which fills the second, and the end of that one
 * leads to FinishReappear. Buy cuts the cycle short. Complete has to run before the functions that
 * use the timers, because it sets the links to both.
 */
#include "features/store/vehicle_speed_up.h"

#include "config/rows/store.h"
#include "config/rows/vehicle.h"
#include "config/tables.h"
#include "features/store/iap_data.h"
#include "framework/events/publish.h"
#include "model/events/store_events.h"
#include "model/kit/feature.h"

namespace Corvane {

const DocBusSpeedUp& VehicleSpeedUpComponent::DocData() const {
    return Config().TbBusSpeedUp.Get(configId);
}

void Awake(VehicleSpeedUpComponent& self) {
    // Complete leaves configId alone, so a loaded component depends on the saved one.
    self.configId = Config().TbInGameStoreConfig->BusSpeedUpId;
    VehicleSpeedUpComponentSystem::Complete(self);
}

void CheckBuy(VehicleSpeedUpComponent& self, const std::string& productId) {
    if (IAPDataHelper::IsProduct(self.DocData().IapDataId, productId)) VehicleSpeedUpComponentSystem::Buy(self);
}

namespace VehicleSpeedUpComponentSystem {

void Complete(VehicleSpeedUpComponent& self) {
    // Both timers are of one class and a component is looked up by its class, so one of them is a
    // child instead.
    self.actionTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
    self.reappearTimer = self.AddOrGetComponent<WrapRepeatedRestTimer>();
}

// The pause also ends by the wall clock; the free period waits for the player.
void CheckExpired(VehicleSpeedUpComponent& self) {
    if (self.hasBuy) return;
    if (WrapRepeatedRestTimerSystem::Continue(*self.reappearTimer, TimerInvokeType::VehicleSpeedUpComponentReappear)) {
        Publish(self, VehicleSpeedUpActionStartEvent{self});
    } else {
        FinishReappear(self);
    }
    ContinueActionTimer(self);
}

void ContinueActionTimer(VehicleSpeedUpComponent& self) {
    if (WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer,
                                                        TimerInvokeType::VehicleSpeedUpComponentStart, self)) {
        Publish(self, VehicleSpeedUpActionStartEvent{self});
    }
}

void FinishAction(VehicleSpeedUpComponent& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    self.needShowUI = true;
    StartReappear(self);
    // Published last, so listeners find needShowUI set and the pause already requested.
    Publish(self, VehicleSpeedUpActionStopEvent{self});
}

void StartReappear(VehicleSpeedUpComponent& self) {
    // Cooldown is in seconds and the timer counts milliseconds; the 64-bit factor leaves room for
    // 30 days, 2,592,000 * 1000, which a 32-bit int can't hold.
    WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.reappearTimer,
                                                          TimerInvokeType::VehicleSpeedUpComponentReappear,
                                                          self.DocData().Cooldown * std::int64_t{1000}, self);
}

void FinishReappear(VehicleSpeedUpComponent& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.reappearTimer);
    Publish(self, VehicleSpeedUpReappearFinishEvent{self});
}

void Buy(VehicleSpeedUpComponent& self) {
    self.hasBuy = true;
    // Finishing the timers directly bypasses FinishAction, so no stop event is published and no
    // pause begins.
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    WrapRepeatedRestTimerSystem::Finish(*self.reappearTimer);
    Publish(self, VehicleSpeedUpBuyEvent{});
}

bool StartAction(VehicleSpeedUpComponent& self) {
    bool hasStarted = WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(
        *self.actionTimer, TimerInvokeType::VehicleSpeedUpComponentStart, self.DocData().Duration * std::int64_t{1000},
        self);
    // Time added to a running period counts without a second start event.
    if (!hasStarted) return false;
    self.hasOnceAction = true;
    Publish(self, VehicleSpeedUpActionStartEvent{self});
    return true;
}

void SetSpeedUp(VehicleSpeedUpComponent& self, bool isHeld) {
    self.isSpeedUp = isHeld;
    Publish(self, VehicleSpeedUpChangeEvent{self});
}

bool HasTimer(const VehicleSpeedUpComponent& self) {
    return self.actionTimer->hasTimer;
}

bool IsFree(const VehicleSpeedUpComponent& self) {
    return !self.hasBuy && !self.actionTimer->hasTimer && !self.reappearTimer->hasTimer;
}

bool CanShowSpeedUpBtn(const VehicleSpeedUpComponent& self) {
    return self.hasBuy || HasTimer(self);
}

std::int64_t GetActionRemainTime(const VehicleSpeedUpComponent& self) {
    // Whole seconds, rounded down: 59,999 ms gives 59, and the last 999 ms give 0.
    return self.actionTimer->restTime / 1000;
}

std::int64_t GetReappearRemainTime(const VehicleSpeedUpComponent& self) {
    // Only restTime is in milliseconds; Cooldown is in seconds already.
    return self.reappearTimer->hasTimer ? self.reappearTimer->restTime / 1000 : self.DocData().Cooldown;
}

}  // namespace VehicleSpeedUpComponentSystem

void VehicleSpeedUpComponentStartTimer(VehicleSpeedUpComponent& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) VehicleSpeedUpComponentSystem::FinishAction(self);
}

void VehicleSpeedUpComponentReappearTimer(VehicleSpeedUpComponent& self) {
    if (WrapRepeatedRestTimerSystem::RunByClock(*self.reappearTimer))
        VehicleSpeedUpComponentSystem::FinishReappear(self);
}

}  // namespace Corvane
