#pragma once

#include <functional>
#include <mutex>
#include <type_traits>
#include <vector>

#include "publisher/tools/singleton.h"

namespace Brasklo {

// Carries what services call on threads of their own to the next frame of the main thread.
class HostMainThreadDispatcher : public Singleton<HostMainThreadDispatcher> {
public:
    static void Enqueue(std::function<void()> action);  // on any thread
    void OnFrame() override;

private:
    static inline std::mutex mutex_;
    static inline std::vector<std::function<void()>> actions_;
};

// A callback that may be called on any thread.
template <class... Args>
std::function<void(Args...)> OnMainThread(std::function<void(Args...)> callback) {
    HostMainThreadDispatcher::Instance();
    return [callback = std::move(callback)](std::decay_t<Args>... args) {
        HostMainThreadDispatcher::Enqueue([=] { callback(args...); });
    };
}

}  // namespace Brasklo
