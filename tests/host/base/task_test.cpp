/*
 * Tests coroutine tasks by holding a TaskSource back and completing it by hand, without threads or
 * a clock. The small coroutines at the top wait for a task and leave something to check: a number,
 * a letter, a message or a count of living objects. Completing a source runs its waiters before
 * the call returns, so the results can be read in the next line.
 */
#include "host/base/task.h"

#include <gtest/gtest.h>

#include <string>

using namespace Host;

namespace {

Task<int> AddOne(Task<int> value) {
    int got = co_await value;
    co_return got + 1;
}

Task<void> Note(Task<void> wait, std::string* log, char letter) {
    co_await wait;
    *log += letter;
}

Task<void> FailWith(std::string text) {
    throw Failure(text);
    // Never reached, but it makes this a coroutine. Without it the exception would leave the call
    // itself and not be kept in the task.
    co_return;
}

Task<std::string> MessageOf(Task<void> task) {
    std::string message;
    try {
        co_await task;
    } catch (const Failure& failure) {
        message = failure.what();
    }
    co_return message;
}

struct Counted {
    explicit Counted(int* alive) : alive(alive) { ++*alive; }
    // Copies count too. Declaring this also suppresses the implicit move, so passing one along
    // makes a counted copy.
    Counted(const Counted& other) : Counted(other.alive) {}
    ~Counted() { --*alive; }
    int* alive;
};

Task<void> Hold(Task<void> wait, Counted counted) {
    co_await wait;
    (void)counted;
}

Task<void> HoldDeeper(Task<void> wait, Counted counted) {
    Task<void> inner = Hold(wait, counted);
    co_await inner;
}

TEST(Task, CompletingResumesTheWholeChainInline) {
    TaskSource<int> source;
    // A task starts running when it is called, so both levels are already waiting here. 40 then
    // becomes 41 and 42.
    Task<int> outer = AddOne(AddOne(source.Wait()));
    EXPECT_FALSE(outer.IsDone());
    source.Complete(40);
    ASSERT_TRUE(outer.IsDone());
    EXPECT_EQ(outer.Result(), 42);
    EXPECT_THROW(source.Complete(1), Failure);
}

TEST(Task, WaitersResumeInOrderOfWaiting) {
    TaskSource<void> source;
    std::string log;
    for (char letter : {'a', 'b', 'c'}) Note(source.Wait(), &log, letter).Forget();
    source.Complete();
    EXPECT_EQ(log, "abc");
}

TEST(Task, FailuresReachTheWaiterOrTheSink) {
    std::string sunk;
    SetUnawaitedFailureSink([&](std::exception_ptr failure) {
        try {
            std::rethrow_exception(failure);
        } catch (const Failure& caught) {
            sunk += caught.what();
        }
    });
    EXPECT_EQ(MessageOf(FailWith("awaited")).Result(), "awaited");
    EXPECT_EQ(sunk, "");
    // Nobody waits for this one, so its failure goes to the sink; the awaited one above went only
    // to its waiter.
    FailWith("alone").Forget();
    EXPECT_EQ(sunk, "alone");
    // The sink refers to a local string and must not stay set after the test.
    SetUnawaitedFailureSink(nullptr);
}

TEST(Task, DroppedSourceFreesEverybodyWhoWaited) {
    int alive = 0;
    {
        TaskSource<void> source;
        HoldDeeper(source.Wait(), Counted(&alive)).Forget();
        Hold(source.Wait(), Counted(&alive)).Forget();
        // HoldDeeper keeps one in its own frame and one in that of its inner task, and the plain
        // Hold adds the third.
        EXPECT_EQ(alive, 3);
    }
    // The source went away uncompleted: the waiting coroutines are destroyed, not resumed,
    // together with what they held.
    EXPECT_EQ(alive, 0);
}

TEST(Task, WaitAllAndWaitAny) {
    TaskSource<void> a, b;
    Task<void> all = WaitAll({a.Wait(), b.Wait()});
    Task<int> any = WaitAny({a.Wait(), b.Wait()});
    b.Complete();
    // The result is the index of the first to finish, and b is number 1.
    EXPECT_EQ(any.Result(), 1);
    EXPECT_FALSE(all.IsDone());
    a.Complete();
    EXPECT_TRUE(all.IsDone());
    EXPECT_TRUE(WaitAll({}).IsDone());
}

TEST(CancelToken, RunsRemainingActionsOnce) {
    CancelToken token = CancelToken::Make();
    std::string log;
    token.Add([&] { log += 'a'; });
    int removed = token.Add([&] { log += 'b'; });
    token.Add([&] { log += 'c'; });
    token.Remove(removed);
    token.Cancel();
    token.Cancel();
    EXPECT_EQ(log, "ac");
    EXPECT_TRUE(token.IsCancelled());
    EXPECT_FALSE(CancelToken().IsCancelled());
}

}  // namespace
