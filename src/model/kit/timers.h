#pragma once

#include <cstdint>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "host/base/task.h"

// The timers of features. They tick on the real-time line, which stands still while the game is paused or closed.
// Every kind has a number in TimerInvokeType, and beside it its handler, a function that takes the timer's target:
//
//     void ResearchAdCooldownTimer(ResearchAd& self) {
//         if (WrapRepeatedRestTimerSystem::Run(*self.cooldown)) ResearchAdSystem::FinishCooldown(self);
//     }
//
// A timer is made like any entity, by AddChild or AddComponent. Times are in milliseconds.
namespace Corvane {

namespace TimerInvokeType {
constexpr int CoolDown = 1229;
constexpr int WorldLevelAd = 1262, SpecialOrderAction = 1263, SpecialOrderCool = 1264;  // never armed
}  // namespace TimerInvokeType

// A saved countdown, one second per tick. After loading, its owner goes on with it by one of the `Continue` calls.
struct WrapRepeatedRestTimer : Entity {
    std::int64_t restTime = 0;
    std::int64_t finishTime = 0;  // on the wall clock, which also runs while the game is paused or closed
    bool hasTimer = false;
    std::int64_t timerId = 0;
    int timerInvokeType = 0;
    std::int64_t duration = 0;
    void Saved(SavedMembers& members) { members(*this, restTime, finishTime, hasTimer, duration); }
};

namespace WrapRepeatedRestTimerSystem {

void OnDestroy(WrapRepeatedRestTimer& self);

bool CanStart(const WrapRepeatedRestTimer& self, std::int64_t duration);
bool Start(WrapRepeatedRestTimer& self, int timerInvokeType, std::int64_t duration, Entity& timerTarget);
bool ReStart(WrapRepeatedRestTimer& self, Entity& timerTarget);
// Makes a running countdown longer. True only if it was idle and has started.
bool AddRestTimeAndCheckStart(WrapRepeatedRestTimer& self, int timerInvokeType, std::int64_t duration,
                              Entity& timerTarget);
void AddRestTime(WrapRepeatedRestTimer& self, std::int64_t time);

// A tick. True when the time is up; the countdown is then idle. A `step` of 0 is one second.
bool Run(WrapRepeatedRestTimer& self, std::int64_t step = 0);
// The same for what the player waits for: it also ends by the wall clock, whatever time the game stood still.
bool RunByClock(WrapRepeatedRestTimer& self);
bool SkipTime(WrapRepeatedRestTimer& self, std::int64_t time);  // true when the time is up
void Stop(WrapRepeatedRestTimer& self);                         // keeps the rest time
void Finish(WrapRepeatedRestTimer& self);

// Call one of them once after loading. False: the countdown does not run.
bool ContinueWithTarget(WrapRepeatedRestTimer& self, int timerInvokeType, Entity& timerTarget);
// The same for what the player waits for, with the parent as target. False too when the wall clock has passed the end:
// then the owner finishes.
bool Continue(WrapRepeatedRestTimer& self, int timerInvokeType);

bool HasTimer(const WrapRepeatedRestTimer& self);
bool IsExpired(const WrapRepeatedRestTimer& self);
float GetProgress(const WrapRepeatedRestTimer& self);  // the part that remains

}  // namespace WrapRepeatedRestTimerSystem

// Ticks for its parent until it is stopped. Not saved.
struct WrapRepeatedTimer : Entity {
    std::int64_t timerId = 0;
    int timerInvokeType = 0;
};

namespace WrapRepeatedTimerSystem {

void OnDestroy(WrapRepeatedTimer& self);

bool CanStart(const WrapRepeatedTimer& self);
bool Start(WrapRepeatedTimer& self, int timerInvokeType, std::int64_t period);  // a period of 0 is one second
bool ReStart(WrapRepeatedTimer& self);                                          // with a period of one second
void Stop(WrapRepeatedTimer& self);
bool HasTimer(const WrapRepeatedTimer& self);

}  // namespace WrapRepeatedTimerSystem

// Fires for its parent once. Stop it before it can start again. Not saved.
struct WrapOnceTimer : Entity {
    std::int64_t timerId = 0;
    int timerInvokeType = 0;
};

namespace WrapOnceTimerSystem {

void OnDestroy(WrapOnceTimer& self);

bool CanStart(const WrapOnceTimer& self);
bool Start(WrapOnceTimer& self, int timerInvokeType, std::int64_t tillTime);  // on the wall clock
void Stop(WrapOnceTimer& self);
bool HasTimer(const WrapOnceTimer& self);

}  // namespace WrapOnceTimerSystem

// A wait on the wall clock, also while the game is paused. Not saved.
struct WrapWaitTimer : Entity {
    bool hasTimer = false;
    Host::CancelToken cancellationToken;
};

namespace WrapWaitTimerSystem {

Host::Task<> Start(Ref<WrapWaitTimer> self, std::int64_t duration);
void Stop(WrapWaitTimer& self);  // the wait ends at once

}  // namespace WrapWaitTimerSystem

// A flag that stays set for a while. Not saved.
struct WrapCoolDownComponent : Entity {
    bool isCoolDown = false;
    Link<WrapRepeatedRestTimer> actionTimer;
};
void Awake(WrapCoolDownComponent& self);
void WrapCoolDownComponentTimer(WrapCoolDownComponent& self);

namespace WrapCoolDownComponentSystem {

void StartAction(WrapCoolDownComponent& self, std::int64_t duration);
void FinishAction(WrapCoolDownComponent& self);

}  // namespace WrapCoolDownComponentSystem

}  // namespace Corvane
