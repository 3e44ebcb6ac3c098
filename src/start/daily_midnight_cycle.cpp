#include "start/daily_midnight_cycle.h"

#include <algorithm>

#include "framework/core/time.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "model/events/app_events.h"
#include "start/save.h"

namespace Corvane {

namespace {

void Start(DailyMidnightCycleComponent& self) {
    constexpr std::int64_t shortestPeriod = 100;    // of a timer
    constexpr std::int64_t longestPeriod = 60'000;  // the clock may be set, and a device may sleep
    self.expiredTimestamp = TimeFunction::GetTomorrowMidnightTime();
    std::int64_t rest = self.expiredTimestamp - TimeFunction::GetCurrentTime();
    WrapRepeatedTimerSystem::Start(*self.wrapRepeatedTimer, TimerInvokeType::DailyMidnightCycle,
                                   std::clamp(rest, shortestPeriod, longestPeriod));
}

}  // namespace

void Awake(TimeCycleComponent& self) {
    self.AddComponent<DailyMidnightCycleComponent>();
}

void Awake(DailyMidnightCycleComponent& self) {
    self.wrapRepeatedTimer = self.AddComponent<WrapRepeatedTimer>();
    Start(self);
}

void DailyMidnightCycleTimer(DailyMidnightCycleComponent& self) {
    // The timer counts frames and may come a moment before the clock strikes: then the day isn't over yet.
    WrapRepeatedTimerSystem::Stop(*self.wrapRepeatedTimer);
    DailyMidnightCycleComponentSystem::CheckExpired(self);
}

namespace {

void CheckDay(const EntityScene& scene) {
    auto cycles = scene.GetComponent<TimeCycleComponent>();
    // While the game is being loaded, its start will look.
    if (cycles && SaveIOComponentSystem::HasSaveTimer(*SaveIOComponent::Instance)) {
        DailyMidnightCycleTimer(*cycles->GetComponent<DailyMidnightCycleComponent>());
    }
}

}  // namespace

void AppFocusEventDayCheck(EntityScene& scene, const AppFocusEvent& event) {
    if (event.isFocus) CheckDay(scene);
}

void AppPauseEventDayCheck(EntityScene& scene, const AppPauseEvent& event) {
    if (!event.isPause) CheckDay(scene);
}

namespace DailyMidnightCycleComponentSystem {

void OnDeserialize(DailyMidnightCycleComponent& self) {
    self.wrapRepeatedTimer = self.AddComponent<WrapRepeatedTimer>();
}

void CheckExpired(DailyMidnightCycleComponent& self) {
    TimeFunction::GetCurrentTime() < self.expiredTimestamp ? Start(self) : FinishAction(self);
}

void FinishAction(DailyMidnightCycleComponent& self) {
    WrapRepeatedTimerSystem::Stop(*self.wrapRepeatedTimer);
    Publish(self, DailyMidnightCycleEvent{});
    Start(self);
}

}  // namespace DailyMidnightCycleComponentSystem

}  // namespace Corvane
