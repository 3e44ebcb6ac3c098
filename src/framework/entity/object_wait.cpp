/*
 * Ends pending waits with an error code, on destruction, cancellation or timeout.
 */
#include "framework/entity/object_wait.h"

#include "framework/time/timer_component.h"

namespace Corvane::ObjectWaitSystem {

void OnDestroy(ObjectWait& self) {
    // The map is emptied first, so code that reacts to End can't change the one being looped over.
    for (auto& [type, pending] : std::exchange(self.pending, {})) pending->End(WaitTypeError::Destroy);
}

std::unique_ptr<ObjectWait::Pending> Take(ObjectWait& self, std::type_index type) {
    auto found = self.pending.extract(type);
    return found ? std::move(found.mapped()) : nullptr;
}

void End(ObjectWait& self, std::type_index type, int error) {
    if (auto pending = Take(self, type)) pending->End(error);
}

Host::Task<> EndAfter(Ref<ObjectWait> self, std::type_index type, int timeout, Host::CancelToken isOver) {
    co_await TimerComponent::Instance().WaitAsync(timeout, isOver);
    // Wait cancels isOver once it has its result; otherwise an old timer could end a newer wait of
    // the same type.
    if (!isOver.IsCancelled()) End(*self, type, WaitTypeError::Timeout);
}

}  // namespace Corvane::ObjectWaitSystem
