/*
 * Offers timers and waits that run on the wait time of TimeInfo, while callers give end times by
 * the client frame time. Only the difference between an end time and the present one reaches the
 * queue, so the two clocks needn't agree.
 */
#include "framework/time/timer_component.h"

#include <algorithm>

#include "framework/core/time.h"

namespace Corvane {

TimerComponent::TimerComponent() : timers_([] { return TimeInfo::Instance().WaitTime; }) {}

Host::Task<> TimerComponent::WaitAsync(std::int64_t milliseconds, Host::CancelToken cancel) {
    return timers_.WaitAsync(milliseconds, std::move(cancel));
}

Host::Task<> TimerComponent::WaitTillAsync(std::int64_t tillTime, Host::CancelToken cancel) {
    // An end time already past becomes 0, which ends at once; 10500 at a frame time of 10000 waits
    // 500 ms.
    return WaitAsync(std::max<std::int64_t>(0, tillTime - TimeHelper::ClientFrameTime()), std::move(cancel));
}

Host::Task<> TimerComponent::WaitFrameAsync(Host::CancelToken cancel) {
    // Not 0, because a wait of 0 wouldn't wait for an update at all.
    return WaitAsync(1, std::move(cancel));
}

std::int64_t TimerComponent::NewOnceTimer(std::int64_t tillTime, int type, Ref<Entity> target) {
    return timers_.NewOnceTimer(tillTime, TimeHelper::ClientFrameTime(), type, std::move(target));
}

std::int64_t TimerComponent::NewRepeatedTimer(std::int64_t interval, int type, Ref<Entity> target) {
    return timers_.NewRepeatedTimer(interval, type, std::move(target));
}

std::int64_t TimerComponent::NewFrameTimer(int type, Ref<Entity> target) {
    // The inner call has no lower limit, and an interval of 0 is due again at every update.
    return timers_.NewRepeatedTimerInner(0, type, std::move(target));
}

bool TimerComponent::Remove(std::int64_t& id) {
    return timers_.Remove(std::exchange(id, 0));
}

}  // namespace Corvane
