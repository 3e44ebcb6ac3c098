#pragma once

#include <cstdint>

#include "framework/core/game.h"
#include "framework/time/timer_queue.h"

namespace Corvane {

// Timers and waits in milliseconds of the wall clock, which a clock set back neither ends nor lengthens.
class TimerComponent : public Singleton<TimerComponent> {
public:
    TimerComponent();

    // A cancelled wait ends normally: ask the token.
    Host::Task<> WaitAsync(std::int64_t milliseconds, Host::CancelToken cancel = {});
    Host::Task<> WaitTillAsync(std::int64_t tillTime, Host::CancelToken cancel = {});
    Host::Task<> WaitFrameAsync(Host::CancelToken cancel = {});

    std::int64_t NewOnceTimer(std::int64_t tillTime, int type, Ref<Entity> target);
    std::int64_t NewRepeatedTimer(std::int64_t interval, int type, Ref<Entity> target);  // refused under 100 ms: 0
    std::int64_t NewFrameTimer(int type, Ref<Entity> target);
    bool Remove(std::int64_t& id);  // sets the id to 0

    void Update() override { timers_.Update(); }

private:
    TimerQueue<std::int64_t> timers_;
};

}  // namespace Corvane
