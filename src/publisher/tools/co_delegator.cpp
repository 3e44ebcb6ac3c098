/*
 * Runs routines over many frames by keeping a list of what they wait for. A routine gets a
 * numbered handle from Coroutine and awaits its Seconds, which adds an entry to waits_; OnFrame
 * ages the entries and completes those that are due, and Drop takes out those of stopped routines.
 */
#include "publisher/tools/co_delegator.h"

#include <algorithm>
#include <utility>

#include "host/base/clock.h"

namespace Brasklo {

Host::Task<> FrameRoutine::Seconds(float seconds) const {
    if (number_ == 0) return Host::CompletedTask();
    Host::TaskSource<> source;
    BKCoDelegator::Instance().waits_.push_back({*this, seconds, true, source});
    return source.Wait();
}

FrameRoutine BKCoDelegator::Coroutine(const std::string& name, const Routine& routine) {
    SetFlag();
    FrameRoutine handle;
    // Numbers start at 1, so 0 marks a handle that was never started. The handle must be filled in
    // before the call, because the routine takes a copy.
    handle.number_ = ++lastRoutine_;
    handle.name_ = name;
    routine(handle).Forget();
    return handle;
}

// What goes on may start and stop others, and begin new waits, which count from the next frame on.
void BKCoDelegator::OnFrame() {
    float seconds = Host::GetClock().frameDelta;
    for (Wait& wait : waits_) {
        wait.seconds -= seconds;
        wait.isNew = false;
    }
    // The search starts over each time, since completing a source may change waits_ and invalidate
    // iterators; for the same reason the entry is erased first. isNew keeps a routine that loops
    // on Frame() from being due again at once, which would never let this loop end.
    while (true) {
        auto due = std::ranges::find_if(waits_, [](const Wait& wait) { return !wait.isNew && wait.seconds <= 0; });
        if (due == waits_.end()) return;
        Host::TaskSource<> source = std::move(due->source);
        waits_.erase(due);
        source.Complete();
    }
}

void BKCoDelegator::StopCoroutineEx(const FrameRoutine& routine) {
    Drop([&](const FrameRoutine& each) { return each.number_ == routine.number_; });
}

void BKCoDelegator::StopCoroutineEx(const std::string& name) {
    Drop([&](const FrameRoutine& each) { return each.name_ == name; });
}

void BKCoDelegator::Drop(const std::function<bool(const FrameRoutine&)>& isMeant) {
    SetFlag();
    auto stopped = std::ranges::stable_partition(waits_, [&](const Wait& wait) { return !isMeant(wait.routine); });
    // The stopped waits move out first and die at the end of the function, when waits_ is whole
    // again, in case ending a routine leads back here.
    std::vector<Wait> ending(std::make_move_iterator(stopped.begin()), std::make_move_iterator(stopped.end()));
    waits_.erase(stopped.begin(), stopped.end());
}

}  // namespace Brasklo
