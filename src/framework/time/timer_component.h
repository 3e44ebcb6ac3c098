#pragma once

#include <cstdint>

#include "framework/core/game.h"
#include "framework/time/timer_queue.h"

namespace Corvane {

// Timers and waits in milliseconds of the wall clock, which a clock set back neither ends nor lengthens.
class TimerComponent : public Singleton<TimerComponent> {
public:
    TimerComponent();

    Host::Task<> WaitAsync(std::int64_t milliseconds, Host::CancelToken cancel = {});
    Host::Task<> WaitTillAsync(std::int64_t tillTime, Host::CancelToken cancel = {});
    Host::Task<> WaitFrameAsync(Host::CancelToken cancel = {});

    void Update() override { timers.Update(); }

    TimerQueue<std::int64_t> timers;
};

}  // namespace Corvane
