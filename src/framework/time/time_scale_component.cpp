/*
 * Runs two lines of time, one scaled and one not, that both stand still during a pause. Each
 * update takes the frame's length from the host, adds it to the lines that have timers and then
 * runs what is due on them. The timer queue of a line reads its time back through GetDeltaNow. The
 * component must be awake before anything waits on a line, because the waits reach the lines
 * through Instance.
 */
#include "framework/time/time_scale_component.h"

#include "framework/core/time.h"
#include "framework/events/framework_events.h"
#include "framework/events/publish.h"
#include "host/base/clock.h"

namespace Corvane {

namespace ScaleTimerComponentSystem {

// Reading an empty line also resets it. If the first timer is armed at 5000 and three frames of
// 0.5 seconds follow, the line reads 5000 + 1.5 * 1000 = 6500, whatever the wall clock shows by
// then. Once the last entry is gone, the next reading starts from the wall clock again.
double GetDeltaNow(ScaleTimerComponent& self) {
    if (self.timers.IsEmpty()) {
        self.awakeTime = static_cast<double>(TimeHelper::ClientFrameTime());
        self.addDeltaTime = 0;
    }
    return self.deltaTimeNow = self.awakeTime + self.addDeltaTime * 1000;
}

Host::Task<> WaitAsync(ScaleTimerComponent& self, double milliseconds, Host::CancelToken cancel) {
    return self.timers.WaitAsync(milliseconds, std::move(cancel));
}

std::int64_t NewOnceTimer(ScaleTimerComponent& self, double tillTime, int type, Ref<Entity> target) {
    // The end time is meant on this line's own clock: 7000 on a line that reads 6500 is a wait of
    // 500 ms.
    return self.timers.NewOnceTimer(tillTime, GetDeltaNow(self), type, std::move(target));
}

std::int64_t NewRepeatedTimer(ScaleTimerComponent& self, double interval, int type, Ref<Entity> target) {
    return self.timers.NewRepeatedTimer(interval, type, std::move(target));
}

std::int64_t NewRepeatedTimerInner(ScaleTimerComponent& self, double interval, int type, Ref<Entity> target) {
    return self.timers.NewRepeatedTimerInner(interval, type, std::move(target));
}

// Chosen for an id that can be changed. It is set to 0 before the removal, even if the timer is
// already over.
bool Remove(ScaleTimerComponent& self, std::int64_t& id) {
    return self.timers.Remove(std::exchange(id, 0));
}

// Chosen for a constant or temporary id, which keeps its value.
bool Remove(ScaleTimerComponent& self, const std::int64_t& id) {
    return self.timers.Remove(id);
}

std::int64_t GetId(ScaleTimerComponent& self) {
    return self.timers.GetId();
}

// A coroutine that waits here may hold the line itself.
void OnDestroy(ScaleTimerComponent& self) {
    self.timers.Clear();
}

namespace {

// A timer of the line before may have paused the game.
void Update(ScaleTimerComponent& self, const TimeScaleComponent& scale) {
    if (scale.isTimePause || self.timers.IsEmpty()) return;
    // The time is added before the timers are looked at, so one that falls due within this frame
    // runs in this frame. An empty line needs no adding, as its next reading resets it.
    self.addDeltaTime += self.useUnscaleTime ? scale.deltaTime : TimeScaleComponentSystem::GetDeltaTime(scale);
    self.timers.Update();
}

}  // namespace

}  // namespace ScaleTimerComponentSystem

void Awake(TimeScaleComponent& self) {
    TimeScaleComponent::Instance = self;
    // Update uses both lines without a check, so they are made here.
    self.scaleTimerComponent = self.AddChild<ScaleTimerComponent>();
    self.unscaleTimerComponent = self.AddChild<ScaleTimerComponent>();
    self.unscaleTimerComponent->useUnscaleTime = true;
}

namespace TimeScaleComponentSystem {

void Update(TimeScaleComponent& self) {
    self.deltaTime = Host::GetClock().frameDelta;
    ScaleTimerComponentSystem::Update(*self.scaleTimerComponent, self);
    ScaleTimerComponentSystem::Update(*self.unscaleTimerComponent, self);
}

void RefreshTimeScale(TimeScaleComponent& self) {
    // During a pause the scale stays as it was; Restart catches up on it.
    if (self.isTimePause) return;
    self.timeScaleMultiValue = self.timeScaleValue = CalculateTimeScaleMultiValue(self);
    Publish(self, TimeScaleRefreshEvent{});
}

void Pause(TimeScaleComponent& self) {
    // Set before the event, so that its handlers already find the game paused.
    self.isTimePause = true;
    Publish(self, TimeScalePauseEvent{});
}

void Restart(TimeScaleComponent& self) {
    // Must come before the refresh, which does nothing while the flag is set.
    self.isTimePause = false;
    RefreshTimeScale(self);
    Publish(self, TimeScaleRestartEvent{});
}

float GetDeltaTime(const TimeScaleComponent& self) {
    // The pause isn't looked at here: while it lasts, this still gives the length of the last
    // updated frame.
    return self.deltaTime * self.timeScaleValue;
}

float GetUnscaleDeltaTime(const TimeScaleComponent& self) {
    return self.deltaTime;
}

float GetFixedDeltaTime(const TimeScaleComponent& self) {
    return self.fixedDeltaTime * self.timeScaleValue;
}

double GetDeltaTimeMS(const TimeScaleComponent& self) {
    return GetDeltaTime(self) * static_cast<float>(TimeScaleComponent::milliSecondUnit);
}

// Nothing changes the speed of the game yet.
float CalculateTimeScaleMultiValue(const TimeScaleComponent&) {
    return 1;
}

bool IsGamePaused() {
    // Before the component exists, the game counts as not paused.
    return TimeScaleComponent::Instance && TimeScaleComponent::Instance->isTimePause;
}

}  // namespace TimeScaleComponentSystem

Host::Task<> WaitGameTime(float seconds, Host::CancelToken cancel) {
    // 1.5 seconds become 1500 ms. A wait of 0 ends at once, without a frame in between.
    return ScaleTimerComponentSystem::WaitAsync(*TimeScaleComponent::Instance->scaleTimerComponent, seconds * 1000,
                                                cancel);
}

Host::Task<> WaitRealTime(float seconds, Host::CancelToken cancel) {
    return ScaleTimerComponentSystem::WaitAsync(*TimeScaleComponent::Instance->unscaleTimerComponent, seconds * 1000,
                                                cancel);
}

}  // namespace Corvane
