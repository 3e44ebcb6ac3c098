#pragma once

#include <cstdint>

#include "framework/entity/entity.h"
#include "framework/events/framework_events.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/timers.h"

namespace Corvane {

namespace TimerInvokeType {
constexpr int DailyMidnightCycle = 200;
}  // namespace TimerInvokeType

// Publishes DailyMidnightCycleEvent once a day: at midnight, or when the player comes back later.
struct DailyMidnightCycleComponent : Entity {
    std::int64_t expiredTimestamp = 0;  // the next midnight, local milliseconds
    Link<WrapRepeatedTimer> wrapRepeatedTimer;
    void Saved(SavedMembers& members) { members(*this, expiredTimestamp); }
};
void Awake(DailyMidnightCycleComponent& self);
void DailyMidnightCycleTimer(DailyMidnightCycleComponent& self);

// The game stood still meanwhile, and its timers with it.
void AppFocusEventDayCheck(EntityScene& scene, const AppFocusEvent& event);
void AppPauseEventDayCheck(EntityScene& scene, const AppPauseEvent& event);

struct TimeCycleComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(TimeCycleComponent& self);

namespace DailyMidnightCycleComponentSystem {

void OnDeserialize(DailyMidnightCycleComponent& self);
void CheckExpired(DailyMidnightCycleComponent& self);  // when the game is entered
void FinishAction(DailyMidnightCycleComponent& self);  // the day ends now

}  // namespace DailyMidnightCycleComponentSystem

}  // namespace Corvane
