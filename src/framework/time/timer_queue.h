#pragma once

#include <cstdint>
#include <deque>
#include <limits>
#include <map>
#include <unordered_map>
#include <variant>
#include <vector>

#include "framework/entity/entity.h"
#include "host/base/task.h"

namespace Corvane {

// The timers of one line of time. The owner knows the line's now, in milliseconds of type Time.
template <class Time>
class TimerQueue {
public:
    bool IsEmpty() const { return due_.empty(); }
    bool IsDue(Time now) const { return now >= earliest_; }

    // Every operation takes the line's now.
    std::int64_t NewOnceTimer(Time now, Time tillTime, int type, Ref<Entity> target);
    std::int64_t NewRepeatedTimer(Time now, Time interval, int type, Ref<Entity> target);  // 0 if under 100 ms
    std::int64_t NewFrameTimer(Time now, int type, Ref<Entity> target);
    Host::Task<> Wait(Time now, Time duration, Host::CancelToken cancel);

    bool Remove(std::int64_t id);

    // Runs what is due, by due time, then in the order of arming. What is armed meanwhile waits for the next call.
    void RunDue(Time now);

private:
    struct Timer {
        Time interval = 0;
        bool isRepeated = false;
        int type = 0;
        std::variant<Ref<Entity>, Host::TaskSource<>> target;
    };

    std::int64_t Arm(Time due, Timer timer);
    void Enter(Time due, std::int64_t id);
    void Run(std::int64_t id, Time now);

    // Ids of removed timers stay in `due_` until their time has come.
    std::map<Time, std::vector<std::int64_t>> due_;
    std::unordered_map<std::int64_t, Timer> timers_;
    std::int64_t lastId_ = 0;
    Time earliest_ = std::numeric_limits<Time>::max();
};

extern template class TimerQueue<std::int64_t>;
extern template class TimerQueue<double>;

}  // namespace Corvane
