#pragma once

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/entity/scene.h"
#include "framework/serialize/saved_members.h"
#include "model/events/app_events.h"
#include "model/kit/feature_gate.h"

namespace Corvane {

struct DocTurntable;
struct DocTurntableReward;
struct DocTurntableRewardProbability;

// A wheel of prizes.
struct WheelTurntable : Entity {
    int configId = 0;
    const DocTurntableRewardProbability* reward = nullptr;  // of the spin that turns; paid when it stops

    const DocTurntable& DocData() const;
};
struct LuckyTurntable : WheelTurntable {
    void Saved(SavedMembers& members) { members(*this, configId); }
};
struct RedoubleTurntable : WheelTurntable {  // made and saved; nobody spins it
    void Saved(SavedMembers& members) { members(*this, configId); }
};
void Awake(LuckyTurntable& self, int configId);
void Awake(RedoubleTurntable& self, int configId);

// The lucky wheel: some spins a day, the first of them free.
struct TurntableComponent : Entity {
    bool hasUnlock = false;
    Ref<WrapFeatureComponent> wrapFeatureComponent;  // has its place in the save; the gate is a component
    int dailyTimes = 0;                              // spins since midnight
    void Saved(SavedMembers& members) { members(*this, hasUnlock, wrapFeatureComponent, dailyTimes); }

    int dailyFreeTimes = 0;
    int DailyMaxTimes() const;
};
void Awake(TurntableComponent& self);

namespace TurntableComponentSystem {

void Complete(TurntableComponent& self);

void Activate(TurntableComponent& self, int producerId, int producerLevel);
bool CanUnlock(const TurntableComponent& self);
bool Unlock(TurntableComponent& self);  // once
bool HasTimes(const TurntableComponent& self);
bool IsFree(const TurntableComponent& self);  // the next spin
void AddTimes(TurntableComponent& self);
void ResetDailyTimes(TurntableComponent& self);
void RefreshDailyFreeTimes(TurntableComponent& self);

}  // namespace TurntableComponentSystem

namespace TurntableHelper {

int GetRandomReward(const DocTurntable& wheel);     // the position of a prize, as likely as its weight is great
double GetAmount(const DocTurntableReward& prize);  // money depends on the income
double AddReward(const EntityScene& scene, const DocTurntableRewardProbability& entry, float redoubleCount = 1);
CurrencyInfo GetUnpaid(const EntityScene& scene);  // what the lucky wheel is turning for

}  // namespace TurntableHelper

void DailyMidnightResetEventTurntableDailyCountReset(EntityScene& scene, const DailyMidnightCycleEvent& event);

}  // namespace Corvane
