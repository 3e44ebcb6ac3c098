#pragma once

#include <cstdint>

#include "framework/entity/entity.h"
#include "framework/time/timer_queue.h"

namespace Corvane {

struct ScaleTimerComponent;

namespace ScaleTimerComponentSystem {

// The line follows the wall clock while it has no timers, and counts the frames from the first one on.
double GetDeltaNow(ScaleTimerComponent& self);

// A cancelled wait ends normally: ask the token.
Host::Task<> WaitAsync(ScaleTimerComponent& self, double milliseconds, Host::CancelToken cancel = {});

std::int64_t NewOnceTimer(ScaleTimerComponent& self, double tillTime, int type, Ref<Entity> target);
std::int64_t NewRepeatedTimer(ScaleTimerComponent& self, double interval, int type, Ref<Entity> target);
std::int64_t NewRepeatedTimerInner(ScaleTimerComponent& self, double interval, int type, Ref<Entity> target);
bool Remove(ScaleTimerComponent& self, std::int64_t& id);  // sets the id to 0
bool Remove(ScaleTimerComponent& self, const std::int64_t& id);
std::int64_t GetId(ScaleTimerComponent& self);  // a new one

void OnDestroy(ScaleTimerComponent& self);

}  // namespace ScaleTimerComponentSystem

// A line of time that stands still while the game is paused, in milliseconds.
struct ScaleTimerComponent : Entity {
    bool useUnscaleTime = false;
    double awakeTime = 0;     // when the line began to count
    double addDeltaTime = 0;  // seconds counted since then
    double deltaTimeNow = 0;  // what was last read of it
    TimerQueue<double> timers{[this] { return ScaleTimerComponentSystem::GetDeltaNow(*this); }};
};

// The pause of the game and its two lines of time.
struct TimeScaleComponent : Entity {
    static constexpr std::int64_t milliSecondUnit = 1000;
    static inline Link<TimeScaleComponent> Instance;

    bool isTimePause = false;
    Link<ScaleTimerComponent> scaleTimerComponent;    // game time
    Link<ScaleTimerComponent> unscaleTimerComponent;  // real time
    float timeScaleMultiValue = 1;
    float timeScaleValue = 1;
    float deltaTime = 0;  // seconds, of this frame
    float fixedDeltaTime = 0;
};
void Awake(TimeScaleComponent& self);

namespace TimeScaleComponentSystem {

void Update(TimeScaleComponent& self);

void RefreshTimeScale(TimeScaleComponent& self);
void Pause(TimeScaleComponent& self);
void Restart(TimeScaleComponent& self);

float GetDeltaTime(const TimeScaleComponent& self);  // seconds of game time
float GetUnscaleDeltaTime(const TimeScaleComponent& self);
float GetFixedDeltaTime(const TimeScaleComponent& self);
double GetDeltaTimeMS(const TimeScaleComponent& self);
float CalculateTimeScaleMultiValue(const TimeScaleComponent& self);

// While it is, the host's frame loop leaves out Game::Update and Game::LateUpdate.
bool IsGamePaused();

}  // namespace TimeScaleComponentSystem

// Waits on the two lines. A cancelled one ends normally: ask the token.
Host::Task<> WaitGameTime(float seconds, Host::CancelToken cancel = {});
Host::Task<> WaitRealTime(float seconds, Host::CancelToken cancel = {});

}  // namespace Corvane
