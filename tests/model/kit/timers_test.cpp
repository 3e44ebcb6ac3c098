/*
 * Drives five kinds of timer in a game whose clock moves as far as the tests tell it, and counts
 * the calls of the registered handler. The tests start a timer below the unit component target,
 * let time pass, and compare ticks with the timer's own fields. For the countdown these are
 * separate things: scheduled ticks reach the handler, while the rest falls when Run, SkipTime or
 * RunByClock is called.
 */
#include "model/kit/timers.h"

#include "framework/core/time.h"
#include "model/fixture.h"

using namespace Corvane;

namespace {

namespace Countdown = WrapRepeatedRestTimerSystem;

constexpr int kind = 1;
constexpr int otherKind = 2;
// Global because the handler is passed as a template argument and has no object to count in; the
// fixture sets it back to 0 for each test.
int ticks;

void CountTick(UnitComponent&) {
    ++ticks;
}

struct TimersTest : testing::Test {
    TimersTest() { ticks = 0; }

    // The order of the members matters: tables outlive the game, target comes from the game's
    // scene, and timer becomes a child of target.
    TestTables tables;
    ModelGame game{{.listTimers = [](TimerTable& timers) {
        // otherKind gets no handler; it just shows that a running timer keeps the kind it was
        // started with.
        timers.On<kind, CountTick>();
        timers.On<TimerInvokeType::CoolDown, WrapCoolDownComponentTimer>();
    }}};
    UnitComponent& target = *game.Scene()->GetComponent<UnitComponent>();
    Ref<WrapRepeatedRestTimer> timer = target.AddChild<WrapRepeatedRestTimer>();
};

TEST_F(TimersTest, CountdownEndsOnItsLastTick) {
    EXPECT_FALSE(Countdown::Start(*timer, kind, 0, target));
    EXPECT_TRUE(Countdown::Start(*timer, kind, 3000, target));
    EXPECT_FALSE(Countdown::Start(*timer, kind, 9000, target));
    // Run without an amount takes off one second: 3000 becomes 2000, hence the progress of 2/3.
    // The third call takes 5000 from a rest of 1000 and stops at 0, not at -4000.
    EXPECT_FALSE(Countdown::Run(*timer));
    EXPECT_FLOAT_EQ(Countdown::GetProgress(*timer), 2.f / 3);
    EXPECT_FALSE(Countdown::Run(*timer));
    EXPECT_TRUE(Countdown::Run(*timer, 5000));
    EXPECT_EQ(timer->restTime, 0);
    EXPECT_FALSE(timer->hasTimer);
    // Reaching the end also takes the timer off the schedule, so three more seconds bring no tick.
    game.Advance(3000);
    EXPECT_EQ(ticks, 0);
}

TEST_F(TimersTest, TicksComeEverySecondExceptInAPause) {
    Countdown::Start(*timer, kind, 60'000, target);
    game.Advance(5'500);
    EXPECT_EQ(ticks, 5);
    auto& time = *TimeScaleComponent::Instance;
    TimeScaleComponentSystem::Pause(time);
    game.Advance(5'000);
    EXPECT_EQ(ticks, 5);
    TimeScaleComponentSystem::Restart(time);
    game.Advance(1'000);
    EXPECT_EQ(ticks, 6);
    timer->Dispose();
    game.Advance(3'000);
    EXPECT_EQ(ticks, 6);
}

TEST_F(TimersTest, ARunningCountdownCanBeMadeLongerAndShorter) {
    EXPECT_TRUE(Countdown::AddRestTimeAndCheckStart(*timer, kind, 5000, target));
    std::int64_t end = timer->finishTime;
    // On a running timer this returns false, as nothing is started, but the time still counts:
    // 5000 + 2000 = 7000, and the finish time moves by the same 2000.
    EXPECT_FALSE(Countdown::AddRestTimeAndCheckStart(*timer, otherKind, 2000, target));
    EXPECT_EQ(timer->timerInvokeType, kind);
    EXPECT_EQ(timer->restTime, 7000);
    EXPECT_EQ(timer->finishTime, end + 2000);

    // A negative skip is refused and must not lengthen the rest: 7000 - 6999 leaves 1, which the
    // last call uses up.
    EXPECT_FALSE(Countdown::SkipTime(*timer, -1));
    EXPECT_FALSE(Countdown::SkipTime(*timer, 6999));
    EXPECT_TRUE(timer->hasTimer);
    EXPECT_TRUE(Countdown::SkipTime(*timer, 1));
    EXPECT_FALSE(timer->hasTimer);

    // Starts again with the 5000 of the first start, without the 2000 added later. Stop keeps this
    // rest, Finish clears it.
    EXPECT_TRUE(Countdown::ReStart(*timer, target));
    Countdown::Stop(*timer);
    EXPECT_EQ(timer->restTime, 5000);
    Countdown::Finish(*timer);
    EXPECT_EQ(timer->restTime, 0);
}

// As its owner finds the timer after loading: running, but without ticks.
TEST_F(TimersTest, ContinuesFromTheSavedRest) {
    EXPECT_FALSE(Countdown::ContinueWithTarget(*timer, kind, target));
    timer->hasTimer = true;
    timer->restTime = 10'000;
    // With a finish time that is already reached, Continue refuses although 10 seconds of rest are
    // saved.
    timer->finishTime = TimeHelper::ClientFrameTime();
    EXPECT_FALSE(Countdown::Continue(*timer, kind));
    game.Advance(2'000);
    EXPECT_EQ(ticks, 0);

    timer->finishTime += 60'000;
    EXPECT_TRUE(Countdown::Continue(*timer, kind));
    // ContinueWithTarget does not ask for a finish time ahead. It also replaces the ticks that
    // Continue began: 3.1 seconds give 3 ticks, not 6.
    timer->finishTime = 0;
    EXPECT_TRUE(Countdown::ContinueWithTarget(*timer, kind, target));
    game.Advance(3'100);
    EXPECT_EQ(ticks, 3);
    EXPECT_EQ(timer->restTime, 10'000);
}

// A wait of 8 hours, in hours: the clock moves on while no frame runs, and may have been wrong.
TEST_F(TimersTest, WhatThePlayerWaitsForEndsByTheClock) {
    struct Case {
        const char* what;
        int wrongAtStart, closed;
        double left;
    };
    constexpr std::int64_t hour = 3'600'000;
    for (const Case& each : {Case{"away for a while", 0, 7, 1},
                             {"away for long", 0, 9, 0},
                             {"a clock two weeks fast at the start", 336, 0, 8},
                             {"and then away", 336, 7, 1},
                             {"a clock that was slow at the start", -336, 0, 0}}) {
        for (bool isRestarted : {false, true}) {
            SCOPED_TRACE(each.what);
            // The clock is wrong just while the timer starts. Two weeks fast, the finish time lies
            // 336 + 8 hours ahead of the true time, yet the rest must stay within the 8 hours.
            game.clock.milliseconds += each.wrongAtStart * hour;
            game.Frame();
            Countdown::Start(*timer, kind, 8 * hour, target);
            game.clock.milliseconds -= each.wrongAtStart * hour;
            game.Frame();
            if (!Countdown::RunByClock(*timer)) {  // the clock was put right while the game was open
                game.clock.milliseconds += each.closed * hour;
                game.Frame();
                // Continue returns false if the finish time passed meanwhile, as after 9 of 8
                // hours; the timer is then left to the check for expiry below.
                if (!isRestarted || Countdown::Continue(*timer, kind)) Countdown::RunByClock(*timer);
            }
            if (Countdown::IsExpired(*timer)) Countdown::Finish(*timer);
            EXPECT_NEAR(static_cast<double>(timer->restTime) / hour, each.left, 0.01);
            EXPECT_EQ(timer->hasTimer, each.left > 0);
            // The next round uses the same timer, and Start refuses one that is still running.
            Countdown::Finish(*timer);
        }
    }
}

TEST_F(TimersTest, RepeatedTimerTicksForItsParent) {
    auto repeated = target.AddChild<WrapRepeatedTimer>();
    EXPECT_TRUE(WrapRepeatedTimerSystem::Start(*repeated, kind, 200));
    EXPECT_FALSE(WrapRepeatedTimerSystem::Start(*repeated, kind, 200));
    game.Advance(1'100);
    EXPECT_EQ(std::exchange(ticks, 0), 5);
    // The interval of 200 is not kept by ReStart: the same 1100 ms now hold one tick instead of
    // five.
    EXPECT_TRUE(WrapRepeatedTimerSystem::ReStart(*repeated));
    game.Advance(1'100);
    EXPECT_EQ(std::exchange(ticks, 0), 1);
    WrapRepeatedTimerSystem::Stop(*repeated);
    game.Advance(2'000);
    EXPECT_EQ(ticks, 0);
}

TEST_F(TimersTest, OnceTimerFiresAtItsTime) {
    auto once = target.AddChild<WrapOnceTimer>();
    // Takes a moment, not a length: now + 3000 means no tick at 2500 and a single one by 5000.
    EXPECT_TRUE(WrapOnceTimerSystem::Start(*once, kind, TimeHelper::ClientFrameTime() + 3'000));
    game.Advance(2'500);
    EXPECT_EQ(ticks, 0);
    game.Advance(2'500);
    EXPECT_EQ(ticks, 1);
    EXPECT_FALSE(WrapOnceTimerSystem::Start(*once, kind, 0));
    WrapOnceTimerSystem::Stop(*once);
    EXPECT_TRUE(WrapOnceTimerSystem::CanStart(*once));
}

TEST_F(TimersTest, WaitEndsByTimeOrByHand) {
    auto wait = target.AddChild<WrapWaitTimer>();
    Host::Task<> byTime = WrapWaitTimerSystem::Start(wait, 1'000);
    EXPECT_TRUE(wait->hasTimer);
    game.Advance(1'100);
    EXPECT_TRUE(byTime.IsDone());
    EXPECT_FALSE(wait->hasTimer);

    Host::Task<> byHand = WrapWaitTimerSystem::Start(wait, 1'000);
    // Stop completes the task at once, without a frame, so that code waiting for it goes on.
    WrapWaitTimerSystem::Stop(*wait);
    EXPECT_TRUE(byHand.IsDone());
    EXPECT_FALSE(wait->hasTimer);
}

TEST_F(TimersTest, CoolDownEndsByItself) {
    auto coolDown = target.AddComponent<WrapCoolDownComponent>();
    WrapCoolDownComponentSystem::StartAction(*coolDown, 2'000);
    game.Advance(1'500);
    EXPECT_TRUE(coolDown->isCoolDown);
    game.Advance(1'000);
    EXPECT_FALSE(coolDown->isCoolDown);
}

}  // namespace
