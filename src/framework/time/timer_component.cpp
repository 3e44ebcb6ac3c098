#include "framework/time/timer_component.h"

#include <algorithm>

#include "framework/core/time.h"

namespace Corvane {

TimerComponent::TimerComponent() : timers([] { return TimeInfo::Instance().WaitTime; }) {}

Host::Task<> TimerComponent::WaitAsync(std::int64_t milliseconds, Host::CancelToken cancel) {
    return timers.WaitAsync(milliseconds, std::move(cancel));
}

Host::Task<> TimerComponent::WaitTillAsync(std::int64_t tillTime, Host::CancelToken cancel) {
    return WaitAsync(std::max<std::int64_t>(0, tillTime - TimeHelper::ClientFrameTime()), std::move(cancel));
}

Host::Task<> TimerComponent::WaitFrameAsync(Host::CancelToken cancel) {
    return WaitAsync(1, std::move(cancel));
}

}  // namespace Corvane
