/*
 * Holds the parts of the coroutine tasks that aren't templates: waking or abandoning waiters,
 * reporting failures nobody observed, waiting for several tasks, and cancelling. Waiters are
 * resumed inside the call that finishes a state, so lists are moved out before foreign code runs
 * and can change them.
 */
#include "host/base/task.h"

#include <algorithm>
#include <cstdio>

namespace Host {

namespace {
FailureSink& UnawaitedFailureSink() {
    static FailureSink sink;
    return sink;
}
}  // namespace

void SetUnawaitedFailureSink(FailureSink sink) {
    UnawaitedFailureSink() = std::move(sink);
}

namespace Detail {

// Lets no exception out, because Release calls it from destructors. What the sink itself throws is
// printed too.
void ReportUnawaitedFailure(std::exception_ptr failure) {
    try {
        if (UnawaitedFailureSink()) return UnawaitedFailureSink()(failure);
        std::rethrow_exception(failure);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "unawaited failure: %s\n", error.what());
    } catch (...) {
        std::fprintf(stderr, "unawaited failure of an unknown kind\n");
    }
}

void TaskState::Finish() {
    // Set before anyone resumes: a waiter reads the result at once, and a new co_await must not
    // queue up on a finished state.
    done_ = true;
    TaskState* first = std::exchange(firstWaiter_, nullptr);
    auto others = TakeOtherWaiters();
    if (first) first->Resume();
    for (TaskState* waiter : others) waiter->Resume();
}

void TaskState::AbandonWaiters() {
    TaskState* first = std::exchange(firstWaiter_, nullptr);
    auto others = TakeOtherWaiters();
    if (first) first->Abandon();
    for (TaskState* waiter : others) waiter->Abandon();
}

// This frame will never be resumed, so neither will those that wait for it: they hold it, so they go first.
void TaskState::Abandon() {
    AbandonWaiters();
    Release();
}

}  // namespace Detail

Task<void> WaitAll(std::vector<Task<void>> tasks) {
    std::exception_ptr failure;
    // The tasks already run by themselves, so waiting in turn costs no time. The failure passed on
    // is the first in list order: if task 2 fails before task 0 does, task 0's is thrown.
    for (const Task<void>& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            if (!failure) failure = std::current_exception();
        }
    }
    if (failure) std::rethrow_exception(failure);
}

namespace {
Task<void> ReportEnd(Task<void> task, int index, TaskSource<int> first) {
    std::exception_ptr failure;
    try {
        co_await task;
    } catch (...) {
        failure = std::current_exception();
    }
    // A source can be completed once, so later ends are dropped. Their failures count as observed
    // through the co_await above.
    if (first.IsCompleted()) co_return;
    if (failure) {
        first.Fail(failure);
    } else {
        first.Complete(index);
    }
}
}  // namespace

Task<int> WaitAny(std::vector<Task<void>> tasks) {
    TaskSource<int> first;
    Task<int> wait = first.Wait();
    for (int i = 0; i < static_cast<int>(tasks.size()); ++i) ReportEnd(tasks[i], i, first).Forget();
    // Gives up this frame's own source. Otherwise it would keep its own wait alive, and be stuck
    // for good if every task were abandoned.
    first = TaskSource<int>();
    int index = co_await wait;
    co_return index;
}

CancelToken CancelToken::Make() {
    CancelToken token;
    token.state_ = std::make_shared<State>();
    return token;
}

void CancelToken::Cancel() const {
    if (!state_ || state_->cancelled) return;
    // An action may drop the last token, so the state is held here. The flag is set first, which
    // makes a nested Cancel return at once.
    auto keep = state_;
    keep->cancelled = true;
    auto actions = std::exchange(keep->actions, {});
    for (auto& [id, action] : actions) action();
}

int CancelToken::Add(Action action) const {
    if (!state_) return 0;
    // Ids start at 1, which leaves 0 free for no token.
    state_->actions.emplace_back(++state_->lastId, std::move(action));
    return state_->lastId;
}

void CancelToken::Remove(int id) const {
    if (!state_) return;
    std::erase_if(state_->actions, [id](const auto& entry) { return entry.first == id; });
}

}  // namespace Host
