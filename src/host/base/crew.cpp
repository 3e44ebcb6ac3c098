/*
 * Runs the parts of a job on the calling thread and a few sleeping helpers. Do publishes the job
 * under the mutex and wakes the helpers; then all draw part numbers from one atomic counter until
 * it reaches the count.
 */
#include "host/base/crew.h"

#include <SDL.h>

#include <algorithm>

namespace Host {

namespace {
constexpr int mostCores = 4;  // more fight over the memory
}

Crew::~Crew() {
    {
        std::lock_guard lock(mutex_);
        hasEnded_ = true;
    }
    hasJob_.notify_all();
    for (std::thread& helper : helpers_) helper.join();
}

void Crew::Begin() {
    if (!helpers_.empty()) return;
    // Eight cores are cut to 4, which makes 3 helpers beside the caller. An unknown core count is
    // 0 and makes none, so the caller does all parts.
    int cores = std::min<int>(std::thread::hardware_concurrency(), mostCores);
    while (static_cast<int>(helpers_.size()) < cores - 1) helpers_.emplace_back([this] {
            Help();
            SDL_TLSCleanup();  // SDL keeps a thread's last error until then
        });
}

void Crew::TakeParts(const std::function<void(int)>& part, int count) {
    for (int i = next_++; i < count; i = next_++) part(i);
}

void Crew::Help() {
    int lastJob = 0;
    std::unique_lock lock(mutex_);
    while (true) {
        // The job number keeps a helper from joining the same job twice; the null part_ keeps out
        // one that wakes too late.
        hasJob_.wait(lock, [&] { return hasEnded_ || (part_ && job_ != lastJob); });
        if (hasEnded_) return;
        lastJob = job_;
        ++busy_;
        const auto& part = *part_;
        const int count = count_;
        lock.unlock();
        TakeParts(part, count);
        lock.lock();
        if (--busy_ == 0) isDone_.notify_one();
    }
}

void Crew::Do(int count, bool isShared, const std::function<void(int)>& part) {
    if (!isShared) {
        for (int i = 0; i < count; ++i) part(i);
        return;
    }
    Begin();
    {
        std::lock_guard lock(mutex_);
        part_ = &part;
        count_ = count;
        next_ = 0;
        ++job_;
    }
    hasJob_.notify_all();
    TakeParts(part, count);
    // Who hasn't woken up by now isn't waited for.
    std::unique_lock lock(mutex_);
    part_ = nullptr;
    // `part` belongs to the caller, so Do can't return while a helper still uses it.
    isDone_.wait(lock, [&] { return busy_ == 0; });
}

}  // namespace Host
