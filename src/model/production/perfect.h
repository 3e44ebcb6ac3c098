#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/timers.h"

namespace Corvane {

namespace TimerInvokeType {
constexpr int PerfectAction = 1275;
constexpr int PerfectReappear = 1276;
}  // namespace TimerInvokeType

// How likely its producer makes a perfect good, and the boost of that, which needs a pause afterwards.
struct PerfectComponent : Entity {
    Link<WrapRepeatedRestTimer> actionTimer;
    Link<WrapRepeatedRestTimer> reappearTimer;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(PerfectComponent& self);
void PerfectComponentStartTimer(PerfectComponent& self);
void PerfectComponentReappearTimer(PerfectComponent& self);

namespace PerfectComponentSystem {

void Complete(PerfectComponent& self);

int GetActionDuration(const PerfectComponent& self);    // seconds
int GetCoolDownDuration(const PerfectComponent& self);  // seconds
float GetPerfectProbability(const PerfectComponent& self);

void StartAction(PerfectComponent& self);  // makes a running boost longer
void FinishAction(PerfectComponent& self);
void StartReappear(PerfectComponent& self);
void FinishReappear(PerfectComponent& self);
void ContinueActionTimer(PerfectComponent& self);  // after loading: both timers

bool HasActionTiemr(const PerfectComponent& self);
bool HasReappeaTiemr(const PerfectComponent& self);

}  // namespace PerfectComponentSystem

}  // namespace Corvane
