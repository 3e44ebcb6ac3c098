/*
 * Keeps timers in two places: one map owns them by id, the other sorts the ids by due time. Arming
 * enters both, but removing touches only the first, so an id that comes due without a timer is
 * passed over. An update takes the due ids out before it runs them; each then either calls its
 * handler or completes a wait.
 */
#include "framework/time/timer_queue.h"

#include <string>

#include "framework/core/list_component.h"
#include "framework/core/log.h"
#include "framework/systems/entity_event_system.h"

namespace Corvane {

namespace {

// Takes the cancel action back when the wait is over, or given up together with its timers.
class CancelAction {
public:
    // The token member is declared before the id, so it is already filled when the action is added
    // to it.
    CancelAction(Host::CancelToken token, Host::CancelToken::Action action)
        : token_(std::move(token)), id_(token_.Add(std::move(action))) {}
    CancelAction(const CancelAction&) = delete;
    CancelAction& operator=(const CancelAction&) = delete;
    ~CancelAction() { token_.Remove(id_); }

private:
    Host::CancelToken token_;
    int id_;
};

}  // namespace

template <class Time>
std::int64_t TimerQueue<Time>::NewOnceTimer(Time tillTime, Time now, int type, Ref<Entity> target) {
    if (tillTime < now) LogPrinter::Error("new once time too small: " + std::to_string(tillTime));
    // Carries the remaining time over to this queue's clock: 10500 seen from 10000 is 500 ms, so
    // at a reading of 300 it is due at 800. A time already past is logged but still armed, and
    // runs at the next update.
    return Arm(now_() + (tillTime - now), {.type = type, .target = std::move(target)});
}

template <class Time>
std::int64_t TimerQueue<Time>::NewRepeatedTimer(Time interval, int type, Ref<Entity> target) {
    if (interval < 100) {
        LogPrinter::Error("time too small: " + std::to_string(interval));
        // Ids start at 1, so 0 never names a timer.
        return 0;
    }
    return NewRepeatedTimerInner(interval, type, std::move(target));
}

template <class Time>
std::int64_t TimerQueue<Time>::NewRepeatedTimerInner(Time interval, int type, Ref<Entity> target) {
    return Arm(now_() + interval, {type, std::move(target), interval, true, {}});
}

template <class Time>
bool TimerQueue<Time>::Remove(std::int64_t id) {
    // The due entry stays behind, so the queue doesn't count as empty until that time has passed.
    return timers_.erase(id) > 0;
}

template <class Time>
Host::Task<> TimerQueue<Time>::WaitAsync(Time duration, Host::CancelToken cancel) {
    if (duration == 0) co_return;
    Timer timer{.wait = Host::TaskSource<>()};
    // Taken before the timer moves into the map.
    Host::Task<> wait = timer.wait->Wait();
    std::int64_t id = Arm(now_() + duration, std::move(timer));
    CancelAction action(cancel, [this, id] { EndWait(id); });
    co_await wait;
}

template <class Time>
void TimerQueue<Time>::EndWait(std::int64_t id) {
    // Nothing is found if the wait has already ended, so it can't be completed twice.
    if (auto timer = timers_.extract(id)) timer.mapped().wait->Complete();
}

template <class Time>
std::int64_t TimerQueue<Time>::Arm(Time due, Timer timer) {
    std::int64_t id = GetId();
    timers_.emplace(id, std::move(timer));
    Enter(due, id);
    return id;
}

template <class Time>
void TimerQueue<Time>::Enter(Time due, std::int64_t id) {
    if (due != due) due = now_();  // a time that is no number would break the order of the map
    due_.Add(due, id);
}

template <class Time>
void TimerQueue<Time>::Clear() {
    due_.clear();
    // The map is emptied before its timers are destroyed, because freeing a coroutine can run
    // destructors that call back into this queue.
    std::exchange(timers_, {}).clear();
}

template <class Time>
void TimerQueue<Time>::Update() {
    // Finds the first time after now, so a timer due exactly now runs too: of 100, 200 and 300, a
    // reading of 200 takes the first two.
    auto firstLater = due_.upper_bound(now_());
    if (firstLater == due_.begin()) return;
    auto ids = ListComponent<std::int64_t>::Create();
    for (auto it = due_.begin(); it != firstLater; ++it) ids->insert(ids->end(), it->second.begin(), it->second.end());
    due_.erase(due_.begin(), firstLater);
    for (std::int64_t id : *ids) Run(id);
}

template <class Time>
void TimerQueue<Time>::Run(std::int64_t id) {
    auto found = timers_.find(id);
    if (found == timers_.end()) return;
    // A copy, since the handler may remove this timer or arm others.
    Timer timer = found->second;
    if (timer.isRepeated) {
        // Entered before the handler runs, so the handler can still remove it. Counting starts
        // from now: an interval of 100 due at 1000 but reached at 1350 is next due at 1450, and
        // the missed turns are dropped.
        Enter(now_() + timer.interval, id);
    } else {
        timers_.erase(found);
    }
    if (timer.wait) return timer.wait->Complete();
    LogPrinter::Guarded("timer",
                        [&] { EntityEventSystem::Instance().Invoke(timer.type, TimerCallback{timer.target}); });
}

// The member functions are defined only in this source, so a queue with another time type needs
// its own line here.
template class TimerQueue<std::int64_t>;
template class TimerQueue<double>;

}  // namespace Corvane
