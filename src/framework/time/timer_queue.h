#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <optional>
#include <unordered_map>

#include "framework/core/multi_map.h"
#include "framework/entity/entity.h"
#include "host/base/task.h"

namespace Corvane {

// The timers and waits of one line of time, in milliseconds.
template <class Time>
class TimerQueue {
public:
    explicit TimerQueue(std::function<Time()> now) : now_(std::move(now)) {}

    bool IsEmpty() const { return due_.empty(); }

    // `now` is what the clock of `tillTime` shows.
    std::int64_t NewOnceTimer(Time tillTime, Time now, int type, Ref<Entity> target);
    std::int64_t NewRepeatedTimer(Time interval, int type, Ref<Entity> target);       // refused under 100 ms: 0
    std::int64_t NewRepeatedTimerInner(Time interval, int type, Ref<Entity> target);  // of any length; 0: every update
    bool Remove(std::int64_t id);                                                     // false when it is over already
    std::int64_t GetId() { return ++lastId_; }

    // A cancelled wait ends normally: ask the token.
    Host::Task<> WaitAsync(Time duration, Host::CancelToken cancel);

    // Waits that are given up never end, and free what their coroutines hold.
    void Clear();

    // Runs what is due, by due time, then in the order of arming. What is armed meanwhile waits for the next update.
    // A repeated timer runs once however late it is.
    void Update();

private:
    struct Timer {
        int type = 0;
        Ref<Entity> target;
        Time interval = 0;
        bool isRepeated = false;
        std::optional<Host::TaskSource<>> wait;  // completed instead of running a handler
    };

    std::int64_t Arm(Time due, Timer timer);
    void Enter(Time due, std::int64_t id);
    void Run(std::int64_t id);
    void EndWait(std::int64_t id);

    std::function<Time()> now_;
    MultiMap<Time, std::int64_t> due_;  // removed timers stay until their time has come
    std::unordered_map<std::int64_t, Timer> timers_;
    std::int64_t lastId_ = 0;
};

extern template class TimerQueue<std::int64_t>;
extern template class TimerQueue<double>;

}  // namespace Corvane
