#include "publisher/tools/main_thread_dispatcher.h"

#include <utility>

#include "host/base/log.h"

namespace Brasklo {

void HostMainThreadDispatcher::Enqueue(std::function<void()> action) {
    std::lock_guard lock(mutex_);
    actions_.push_back(std::move(action));
}

// The actions run without the lock: they may be long, and may bring others.
void HostMainThreadDispatcher::OnFrame() {
    std::vector<std::function<void()>> actions;
    {
        std::lock_guard lock(mutex_);
        actions = std::exchange(actions_, {});
    }
    for (const auto& action : actions) Host::Guarded("action of a service", action);
}

}  // namespace Brasklo
