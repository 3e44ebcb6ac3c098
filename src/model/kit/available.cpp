#include "model/kit/available.h"

#include "config/rows/gate.h"
#include "config/tables.h"
#include "model/kit/unlock.h"

namespace Corvane {

const DocAvailable& AvailableComponent::DocData() const {
    return Config().TbAvailable.Get(configId);
}

void Awake(AvailableComponent& self, int configId) {
    self.configId = configId;
    self.actionTimer = self.AddChild<WrapRepeatedRestTimer>();
}

namespace AvailableComponentSystem {

// The save holds the countdown twice: as a member, which is the one that counts, and among the children.
void OnDeserialize(AvailableComponent& self) {
    for (auto& twin : self.Children<WrapRepeatedRestTimer>()) twin->Dispose();
    if (self.actionTimer) {
        self.AddChild(self.actionTimer);
    } else {
        self.actionTimer = self.AddChild<WrapRepeatedRestTimer>();
    }
}

bool HasTimer(const AvailableComponent& self) {
    return self.actionTimer->hasTimer;
}

void StartAction(AvailableComponent& self, int timerInvokeType) {
    int time = self.DocData().CostTime;
    if (time < 1) return Available(self);
    WrapRepeatedRestTimerSystem::Start(*self.actionTimer, timerInvokeType, time, *self.GetParent());
}

void ContinueAction(AvailableComponent& self, int timerInvokeType) {
    if (self.DocData().CostTime < 1) return Available(self);
    WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, timerInvokeType, *self.GetParent());
}

bool Run(AvailableComponent& self) {
    if (!WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) return false;
    Available(self);
    return true;
}

void Available(AvailableComponent& self) {
    if (self.isAvailable) return;
    self.isAvailable = true;
    WrapRepeatedRestTimerSystem::Stop(*self.actionTimer);
}

}  // namespace AvailableComponentSystem

namespace ManualAvailableComponentSystem {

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
    return !available || available->isAvailable;
}

}  // namespace FeatureGroup

}  // namespace Corvane
