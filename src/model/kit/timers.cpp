/*
 * Runs saved countdowns, repeated ticks, single shots, awaited waits and a cooldown flag. The
 * first three arm a timer on the shared unscaled line and keep its id, where 0 means none; their
 * OnDestroy takes it off again. For a countdown, each tick goes to the handler of its target,
 * which calls Run or RunByClock and ends its action when the answer is true. The countdown holds
 * both a rest and an end on the wall clock, and whatever adds or skips time must move the two
 * together.
 */
#include "model/kit/timers.h"

#include <algorithm>

#include "framework/core/time.h"
#include "framework/time/time_scale_component.h"
#include "framework/time/timer_component.h"

namespace Corvane {

namespace {

// Both the period at which a countdown is armed and the time that a tick takes off it by default.
// The two must agree, or the countdown would run faster or slower than its line of time.
constexpr std::int64_t tick = TimeScaleComponent::milliSecondUnit;

ScaleTimerComponent& RealTime() {
    return *TimeScaleComponent::Instance->unscaleTimerComponent;
}

std::int64_t NewTicks(std::int64_t period, int timerInvokeType, Entity& target) {
    return ScaleTimerComponentSystem::NewRepeatedTimer(RealTime(), static_cast<double>(period), timerInvokeType,
                                                       target);
}

// At the end of the game the line of time may be gone before its timers.
void RemoveTimer(std::int64_t& timerId) {
    // Makes a second removal harmless, so Stop may be called on an idle timer.
    if (timerId == 0) return;
    const auto& time = TimeScaleComponent::Instance;
    if (time && time->unscaleTimerComponent) ScaleTimerComponentSystem::Remove(RealTime(), timerId);
    timerId = 0;
}

}  // namespace

namespace WrapRepeatedRestTimerSystem {

namespace {

// Finish also sets the rest to 0, so a last step that overshoots leaves no negative rest.
bool EndIfTimeIsUp(WrapRepeatedRestTimer& self) {
    if (self.restTime > 0) return false;
    Finish(self);
    return true;
}

// Neither of the two may hold the player up longer than the other: the clock also runs while the game stands still,
// and one that was wrong at the start, and put right since, has left an end that is far away.
void MatchDeadline(WrapRepeatedRestTimer& self) {
    // The nearer end wins. A rest of 10000 with the end 4000 away becomes 4000; a rest of 4000
    // with the end 10000 away pulls the end in to 4000. An end already past gives a rest of 0 or
    // less, which EndIfTimeIsUp then finishes.
    std::int64_t now = TimeHelper::ClientFrameTime();
    self.restTime = std::min(self.restTime, self.finishTime - now);
    self.finishTime = now + self.restTime;
}

}  // namespace

void OnDestroy(WrapRepeatedRestTimer& self) {
    Stop(self);
}

bool CanStart(const WrapRepeatedRestTimer& self, std::int64_t duration) {
    return !self.hasTimer && duration > 0;
}

bool Start(WrapRepeatedRestTimer& self, int timerInvokeType, std::int64_t duration, Entity& timerTarget) {
    if (!CanStart(self, duration)) return false;
    self.duration = duration;
    self.restTime = duration;
    self.finishTime = TimeHelper::ClientFrameTime() + duration;
    // Must be set before the next call, which refuses an idle countdown.
    self.hasTimer = true;
    return ContinueWithTarget(self, timerInvokeType, timerTarget);
}

// Stop comes first because Start refuses a running countdown. The new run has the duration of the
// last Start, without time added later. The invoke type is not saved, so after loading a Start or
// a Continue call must have set it.
bool ReStart(WrapRepeatedRestTimer& self, Entity& timerTarget) {
    Stop(self);
    return Start(self, self.timerInvokeType, self.duration, timerTarget);
}

bool AddRestTimeAndCheckStart(WrapRepeatedRestTimer& self, int timerInvokeType, std::int64_t duration,
                              Entity& timerTarget) {
    if (!self.hasTimer) return Start(self, timerInvokeType, duration, timerTarget);
    AddRestTime(self, duration);
    return false;
}

// Moves both ends, or the next MatchDeadline would take the added time away again. The duration
// stays as it was.
void AddRestTime(WrapRepeatedRestTimer& self, std::int64_t time) {
    if (!self.hasTimer) return;
    self.restTime += time;
    self.finishTime += time;
}

// Does not look at finishTime, so time in which no ticks come is not counted.
bool Run(WrapRepeatedRestTimer& self, std::int64_t step) {
    self.restTime -= step == 0 ? tick : step;
    return EndIfTimeIsUp(self);
}

// With 5000 left, three seconds of standstill and then one tick, the rest falls to 4000, but the
// end is only 1000 away, so 1000 remains.
bool RunByClock(WrapRepeatedRestTimer& self) {
    self.restTime -= tick;
    MatchDeadline(self);
    return EndIfTimeIsUp(self);
}

bool SkipTime(WrapRepeatedRestTimer& self, std::int64_t time) {
    if (time <= 0) return false;
    self.restTime -= time;
    self.finishTime -= time;
    return EndIfTimeIsUp(self);
}

void Stop(WrapRepeatedRestTimer& self) {
    RemoveTimer(self.timerId);
    self.hasTimer = false;
}

void Finish(WrapRepeatedRestTimer& self) {
    Stop(self);
    self.restTime = 0;
}

// The old timer goes first, so that a repeated call does not leave two of them ticking. After
// loading there is none, as timerId is not saved.
bool ContinueWithTarget(WrapRepeatedRestTimer& self, int timerInvokeType, Entity& timerTarget) {
    if (!self.hasTimer) return false;
    RemoveTimer(self.timerId);
    self.timerInvokeType = timerInvokeType;
    self.timerId = NewTicks(tick, timerInvokeType, timerTarget);
    return true;
}

// Takes off the time the game was closed: a rest of 60000 after 20 seconds away goes on with
// 40000. An expired countdown keeps hasTimer set until its owner calls Finish.
bool Continue(WrapRepeatedRestTimer& self, int timerInvokeType) {
    if (!HasTimer(self) || IsExpired(self)) return false;
    MatchDeadline(self);
    return ContinueWithTarget(self, timerInvokeType, *self.GetParent());
}

bool HasTimer(const WrapRepeatedRestTimer& self) {
    return self.hasTimer;
}

bool IsExpired(const WrapRepeatedRestTimer& self) {
    return self.hasTimer && TimeHelper::ClientFrameTime() >= self.finishTime;
}

// Needs a duration other than 0, so a Start must have come before. It is not clamped: 10000 made
// longer by 5000 at once gives 1.5.
float GetProgress(const WrapRepeatedRestTimer& self) {
    return static_cast<float>(self.restTime) / static_cast<float>(self.duration);
}

}  // namespace WrapRepeatedRestTimerSystem

namespace WrapRepeatedTimerSystem {

void OnDestroy(WrapRepeatedTimer& self) {
    Stop(self);
}

bool CanStart(const WrapRepeatedTimer& self) {
    return !HasTimer(self);
}

// A running timer keeps its period; the call is refused.
bool Start(WrapRepeatedTimer& self, int timerInvokeType, std::int64_t period) {
    if (!CanStart(self)) return false;
    self.timerInvokeType = timerInvokeType;
    self.timerId = NewTicks(period == 0 ? tick : period, timerInvokeType, *self.GetParent());
    return true;
}

bool ReStart(WrapRepeatedTimer& self) {
    Stop(self);
    return Start(self, self.timerInvokeType, 0);
}

void Stop(WrapRepeatedTimer& self) {
    RemoveTimer(self.timerId);
}

bool HasTimer(const WrapRepeatedTimer& self) {
    return self.timerId > 0;
}

}  // namespace WrapRepeatedTimerSystem

namespace WrapOnceTimerSystem {

void OnDestroy(WrapOnceTimer& self) {
    Stop(self);
}

bool CanStart(const WrapOnceTimer& self) {
    return !HasTimer(self);
}

bool Start(WrapOnceTimer& self, int timerInvokeType, std::int64_t tillTime) {
    if (!CanStart(self)) return false;
    self.timerInvokeType = timerInvokeType;
    // Turns a wall-clock time into one on the timer line: if the line stands at 5000 and tillTime
    // is 3000 ahead, the timer is due at 8000.
    double due = ScaleTimerComponentSystem::GetDeltaNow(RealTime()) +
                 static_cast<double>(tillTime - TimeHelper::ClientFrameTime());
    self.timerId = ScaleTimerComponentSystem::NewOnceTimer(RealTime(), due, timerInvokeType, self.GetParent());
    return true;
}

void Stop(WrapOnceTimer& self) {
    RemoveTimer(self.timerId);
}

bool HasTimer(const WrapOnceTimer& self) {
    return self.timerId > 0;
}

}  // namespace WrapOnceTimerSystem

namespace WrapWaitTimerSystem {

// The Ref is copied into the coroutine, so it is still there to clear the flag after the wait.
// Stop cancels the token of the latest Start, so run one wait at a time.
Host::Task<> Start(Ref<WrapWaitTimer> self, std::int64_t duration) {
    self->hasTimer = true;
    self->cancellationToken = Host::CancelToken::Make();
    co_await TimerComponent::Instance().WaitAsync(duration, self->cancellationToken);
    self->hasTimer = false;
}

void Stop(WrapWaitTimer& self) {
    self.cancellationToken.Cancel();
}

}  // namespace WrapWaitTimerSystem

// Makes the countdown at once, as StartAction and the handler use it without a check.
void Awake(WrapCoolDownComponent& self) {
    self.actionTimer = self.AddChild<WrapRepeatedRestTimer>();
}

// The handler of TimerInvokeType::CoolDown. It uses Run, so the cooldown lasts by ticks and not by
// the wall clock.
void WrapCoolDownComponentTimer(WrapCoolDownComponent& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) WrapCoolDownComponentSystem::FinishAction(self);
}

namespace WrapCoolDownComponentSystem {

// The flag is set only if the countdown started, so a duration of 0 cannot leave it set with no
// tick to clear it. A call during a cooldown does not make it longer.
void StartAction(WrapCoolDownComponent& self, std::int64_t duration) {
    bool started = WrapRepeatedRestTimerSystem::Start(*self.actionTimer, TimerInvokeType::CoolDown, duration, self);
    if (started) self.isCoolDown = true;
}

void FinishAction(WrapCoolDownComponent& self) {
    self.isCoolDown = false;
}

}  // namespace WrapCoolDownComponentSystem

}  // namespace Corvane
