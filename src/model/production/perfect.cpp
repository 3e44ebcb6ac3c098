/*
 * Runs the boost of a producer's chance for perfect goods and the pause that follows it.
 * StartAction starts or extends the boost timer; when that runs out, FinishAction starts the pause
 * timer, and FinishReappear ends the pause. Complete has to run before anything else, as it sets
 * the links to both timers.
 */
#include "model/production/perfect.h"

#include "config/enums/equipment.h"
#include "config/rows/production.h"
#include "config/tables.h"
#include "model/kit/feature.h"
#include "model/seams.h"

namespace Corvane {

void Awake(PerfectComponent& self) {
    PerfectComponentSystem::Complete(self);
}

void PerfectComponentStartTimer(PerfectComponent& self) {
    // Run tells whether the time is used up; until then the boost goes on.
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) PerfectComponentSystem::FinishAction(self);
}

void PerfectComponentReappearTimer(PerfectComponent& self) {
    if (WrapRepeatedRestTimerSystem::RunByClock(*self.reappearTimer)) PerfectComponentSystem::FinishReappear(self);
}

namespace PerfectComponentSystem {

void Complete(PerfectComponent& self) {
    // Both timers have the same type, so one is a component and the other a child to keep them
    // apart. Timers that exist already are taken over.
    self.actionTimer = self.AddOrGetComponent<WrapRepeatedRestTimer>();
    self.reappearTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
}

int GetActionDuration(const PerfectComponent&) {
    return Config().TbProducerConfig->PerfectDuration;
}

int GetCoolDownDuration(const PerfectComponent&) {
    return Config().TbProducerConfig->PerfectCoolDuration;
}

float GetPerfectProbability(const PerfectComponent& self) {
    const DocProducerConfig& config = *Config().TbProducerConfig;
    float probability = config.PerfectProbability;
    // The boost is added, not multiplied, and the sum is not capped. With 0.1 from the table, 0.2
    // from the boost and 0.05 from the bonus it is 0.35, and 0.15 once the boost has ended.
    if (HasActionTiemr(self)) probability += config.PerfectValue;
    return probability + Seams().ceoStat(BonusType::PerfectGoodsProbability);
}

void StartAction(PerfectComponent& self) {
    // The tables give seconds and the timer takes milliseconds, so 30 becomes 30000; the 64-bit
    // factor keeps long durations from overflowing int. The pause is not checked here, so callers
    // ask HasReappeaTiemr first if it matters.
    WrapRepeatedRestTimerSystem::AddRestTimeAndCheckStart(*self.actionTimer, TimerInvokeType::PerfectAction,
                                                          GetActionDuration(self) * std::int64_t{1000}, self);
}

void FinishAction(PerfectComponent& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    StartReappear(self);
}

void StartReappear(PerfectComponent& self) {
    WrapRepeatedRestTimerSystem::Start(*self.reappearTimer, TimerInvokeType::PerfectReappear,
                                       GetCoolDownDuration(self) * std::int64_t{1000}, self);
}

void FinishReappear(PerfectComponent& self) {
    WrapRepeatedRestTimerSystem::Stop(*self.reappearTimer);
}

void ContinueActionTimer(PerfectComponent& self) {
    WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, TimerInvokeType::PerfectAction, self);
    // A pause that cannot be continued is stopped, so it does not linger after loading.
    if (!WrapRepeatedRestTimerSystem::Continue(*self.reappearTimer, TimerInvokeType::PerfectReappear)) {
        FinishReappear(self);
    }
}

bool HasActionTiemr(const PerfectComponent& self) {
    return self.actionTimer->hasTimer;
}

bool HasReappeaTiemr(const PerfectComponent& self) {
    return self.reappearTimer->hasTimer;
}

}  // namespace PerfectComponentSystem

}  // namespace Corvane
