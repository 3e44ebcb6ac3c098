#pragma once

#include <cstdint>

#include "framework/core/game.h"
#include "framework/time/timer_queue.h"

namespace Corvane {

// Timers and waits on the wall clock, in UTC milliseconds. A cancelled wait ends normally: ask the token.
class TimerComponent : public Singleton<TimerComponent> {
public:
    Host::Task<> WaitAsync(std::int64_t milliseconds, Host::CancelToken cancel = {});
    Host::Task<> WaitTillAsync(std::int64_t tillTime, Host::CancelToken cancel = {});
    Host::Task<> WaitFrameAsync(Host::CancelToken cancel = {});

    std::int64_t NewOnceTimer(std::int64_t tillTime, int type, Ref<Entity> target);
    std::int64_t NewRepeatedTimer(std::int64_t interval, int type, Ref<Entity> target);  // 0 if under 100 ms
    std::int64_t NewFrameTimer(int type, Ref<Entity> target);
    bool Remove(std::int64_t& id);  // sets the id to 0

    void Update() override;

private:
    TimerQueue<std::int64_t> queue_;
};

}  // namespace Corvane
