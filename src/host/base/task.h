#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

#include "host/base/failure.h"

// Awaitable single-threaded work.
//
//   Task<int> Answer(TaskSource<int> source) {
//       int value = co_await source.Wait();
//       co_return value + 1;
//   }
//
// A call runs at once up to its first wait that is not over yet. Completing a source resumes whoever waits inside the
// call. A Task that nobody keeps goes on by itself; if it fails, the failure goes to the unawaited-failure sink. When
// the last TaskSource of a wait is dropped without being completed, the coroutines that wait on it are destroyed.
namespace Host {

template <class T>
class Task;
template <class T>
class TaskSource;

using FailureSink = std::function<void(std::exception_ptr)>;
void SetUnawaitedFailureSink(FailureSink sink);

namespace Detail {

void ReportUnawaitedFailure(std::exception_ptr failure);

class TaskState {
public:
    TaskState() = default;
    TaskState(const TaskState&) = delete;
    TaskState& operator=(const TaskState&) = delete;

    void AddRef() { ++refs_; }
    void Release() {
        if (--refs_ > 0) return;
        if (failure_ && !observed_) ReportUnawaitedFailure(std::exchange(failure_, nullptr));
        Free();
    }

    bool IsDone() const { return done_; }
    void AddWaiter(TaskState& frame) {
        if (!firstWaiter_) {
            firstWaiter_ = &frame;
        } else {
            otherWaiters_.push_back(&frame);
        }
    }
    void Fail(std::exception_ptr failure) { failure_ = std::move(failure); }
    void Finish();
    void AbandonWaiters();

    void AddSource() { ++sources_; }
    void DropSource() {
        if (--sources_ == 0 && !done_) AbandonWaiters();
    }

protected:
    virtual ~TaskState() = default;
    virtual void Free() = 0;
    virtual void Resume() {}

    void RethrowFailure() {
        observed_ = true;
        if (failure_) std::rethrow_exception(failure_);
    }

private:
    std::vector<TaskState*> TakeOtherWaiters() { return std::exchange(otherWaiters_, {}); }
    void Abandon();

    int refs_ = 0;
    int sources_ = 0;
    bool done_ = false;
    bool observed_ = false;
    std::exception_ptr failure_;
    TaskState* firstWaiter_ = nullptr;
    std::vector<TaskState*> otherWaiters_;
};

template <class T>
class ResultState : public TaskState {
public:
    template <class Value>
    void Set(Value&& value) {
        result_.emplace(std::forward<Value>(value));
    }
    const T& Result() {
        RethrowFailure();
        if (!result_) throw NoneUsed("the task has no result yet");
        return *result_;
    }

private:
    std::optional<T> result_;
};

template <>
class ResultState<void> : public TaskState {
public:
    void Result() {
        RethrowFailure();
        if (!IsDone()) throw NoneUsed("the task is not over yet");
    }
};

template <class State>
class StateRef {
public:
    StateRef() = default;
    explicit StateRef(State* state) : state_(state) {
        if (state_) state_->AddRef();
    }
    StateRef(const StateRef& other) : StateRef(other.state_) {}
    StateRef(StateRef&& other) noexcept : state_(std::exchange(other.state_, nullptr)) {}
    StateRef& operator=(StateRef other) noexcept {
        std::swap(state_, other.state_);
        return *this;
    }
    ~StateRef() {
        if (state_) state_->Release();
    }
    State* operator->() const { return Need(state_); }
    explicit operator bool() const { return state_ != nullptr; }

private:
    State* state_ = nullptr;
};

template <class T>
class SourceState final : public ResultState<T> {
    void Free() override { delete this; }
};

template <class T, class Promise>
class PromiseBase : public ResultState<T> {
public:
    // The frame keeps itself alive while it runs or waits; the end of the coroutine gives that up.
    PromiseBase() { this->AddRef(); }

    Task<T> get_return_object();
    std::suspend_never initial_suspend() const noexcept { return {}; }
    void unhandled_exception() { this->Fail(std::current_exception()); }

    struct FinalStep {
        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<Promise> frame) const noexcept {
            Promise& promise = frame.promise();
            promise.Finish();
            promise.Release();
        }
        void await_resume() const noexcept {}
    };
    FinalStep final_suspend() const noexcept { return {}; }

protected:
    std::coroutine_handle<Promise> Frame() {
        return std::coroutine_handle<Promise>::from_promise(static_cast<Promise&>(*this));
    }
    void Free() override { Frame().destroy(); }
    void Resume() override { Frame().resume(); }
};

template <class T>
class Promise final : public PromiseBase<T, Promise<T>> {
public:
    template <class Value>
    void return_value(Value&& value) {
        this->Set(std::forward<Value>(value));
    }
};

template <>
class Promise<void> final : public PromiseBase<void, Promise<void>> {
public:
    void return_void() const noexcept {}
};

template <class T>
struct Awaiter {
    StateRef<ResultState<T>> state;

    bool await_ready() const { return state->IsDone(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> frame) const {
        state->AddWaiter(frame.promise());
    }
    T await_resume() const { return state->Result(); }
};

}  // namespace Detail

template <class T = void>
class Task {
public:
    using promise_type = Detail::Promise<T>;

    Task() = default;  // none: waiting for it is a failure
    explicit Task(Detail::ResultState<T>* state) : state_(state) {}

    bool Exists() const { return static_cast<bool>(state_); }
    bool IsDone() const { return state_->IsDone(); }
    decltype(auto) Result() const { return state_->Result(); }

    // Says that nobody waits for the task on purpose.
    void Forget() const {}

    Detail::Awaiter<T> operator co_await() const { return {state_}; }

private:
    Detail::StateRef<Detail::ResultState<T>> state_;
};

// The side that ends a wait. Copies share one wait.
template <class T = void>
class TaskSource {
public:
    TaskSource() : TaskSource(new Detail::SourceState<T>) {}
    TaskSource(const TaskSource& other) : TaskSource(other.raw_) {}
    TaskSource(TaskSource&& other) noexcept
        : state_(std::move(other.state_)), raw_(std::exchange(other.raw_, nullptr)) {}
    TaskSource& operator=(TaskSource other) noexcept {
        std::swap(state_, other.state_);
        std::swap(raw_, other.raw_);
        return *this;
    }
    ~TaskSource() {
        if (raw_) raw_->DropSource();
    }

    Task<T> Wait() const { return Task<T>(Need(raw_)); }
    bool IsCompleted() const { return state_->IsDone(); }

    template <class... Value>
    void Complete(Value&&... value) const {
        FailIfCompleted();
        auto keep = state_;
        if constexpr (!std::is_void_v<T>) keep->Set(std::forward<Value>(value)...);
        keep->Finish();
    }
    void Fail(std::exception_ptr failure) const {
        FailIfCompleted();
        auto keep = state_;
        keep->Fail(std::move(failure));
        keep->Finish();
    }

private:
    explicit TaskSource(Detail::SourceState<T>* state) : state_(state), raw_(state) {
        if (raw_) raw_->AddSource();
    }
    void FailIfCompleted() const {
        if (state_->IsDone()) throw Failure("the wait was already completed");
    }

    Detail::StateRef<Detail::SourceState<T>> state_;
    Detail::SourceState<T>* raw_ = nullptr;
};

template <class T, class P>
Task<T> Detail::PromiseBase<T, P>::get_return_object() {
    return Task<T>(this);
}

inline Task<void> CompletedTask() { co_return; }

// Ends when all have ended; the first failure is passed on after that.
Task<void> WaitAll(std::vector<Task<void>> tasks);
// Ends with the index of the first task that has ended.
Task<int> WaitAny(std::vector<Task<void>> tasks);

// Copies share one state. A default-made token is none: it is never cancelled.
class CancelToken {
public:
    using Action = std::function<void()>;

    CancelToken() = default;
    static CancelToken Make();

    bool Exists() const { return state_ != nullptr; }
    bool IsCancelled() const { return state_ && state_->cancelled; }
    // Runs the actions in the order of adding, inside this call. Cancelling again does nothing.
    void Cancel() const;
    // Gives the id to remove the action by; 0 for no token. A cancelled token keeps the action without running it.
    int Add(Action action) const;
    void Remove(int id) const;

private:
    struct State {
        bool cancelled = false;
        int lastId = 0;
        std::vector<std::pair<int, Action>> actions;
    };
    std::shared_ptr<State> state_;
};

}  // namespace Host
