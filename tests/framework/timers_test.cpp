/*
 * Moves a game's clock by hand and checks when timers and waits go off. Timer callbacks and
 * waiting coroutines leave their traces in one shared list, steps, which the fixture empties
 * before each test, so the order of its entries is the order in which things ran. What goes wrong
 * in a timer becomes error text that TakeErrors hands over. Some tests use the wall clock's
 * timers, others wait on the line of a TimeScaleComponent, which can be paused.
 */
#include <cmath>

#include "framework/core/time.h"
#include "framework/events/framework_events.h"
#include "framework/fixture.h"
#include "framework/time/timer_component.h"

namespace Corvane::TimersTest {

using Steps = std::vector<std::string>;
Steps steps;

struct Clockwork : Entity {
    std::int64_t timerId = 0;
    std::int64_t otherTimerId = 0;
};

// The fixture registers a callback under each of these numbers; a timer armed with another one,
// such as 1262, finds none.
enum Kind { Tick = 100, Fails = 101, StopsOther = 102, WrongTarget = 103 };

void TickTimer(Clockwork&) {
    steps.push_back("tick " + std::to_string(TimeHelper::ClientFrameTime() % 100'000));
}
void FailingTimer(Clockwork&) {
    throw Host::Failure("jammed");
}
void StopOtherTimer(Clockwork& self) {
    TimerComponent::Instance().Remove(self.otherTimerId);
}
// Takes a scene, while the test arms it with a Clockwork, so that the mismatch has to be reported.
void SceneTimer(EntityScene&) {}

// Task and name come by value because the coroutine outlives the call, and a reference to a
// temporary would dangle.
Host::Task<> NoteAfter(Host::Task<> wait, std::string name) {
    co_await wait;
    steps.push_back(name);
}

class Timers : public testing::Test {
protected:
    Timers() { steps.clear(); }

    std::int64_t Now() { return TimeHelper::ClientFrameTime(); }

    // Members are built in the order written, so the game has to stand before the components and
    // entities taken from it.
    RunningGame game{{.listTypes = [](Types& types) { types.Add<Clockwork>(); },
                      .listTimers =
                          [](TimerTable& timers) {
                              timers.On<Tick, TickTimer>();
                              timers.On<Fails, FailingTimer>();
                              timers.On<StopsOther, StopOtherTimer>();
                              timers.On<WrongTarget, SceneTimer>();
                          }}};
    TimerComponent& wall = TimerComponent::Instance();
    Ref<Clockwork> clockwork = game.Scene()->AddChild<Clockwork>();
    Ref<TimeScaleComponent> timeScale = game.Scene()->AddComponent<TimeScaleComponent>();
    ScaleTimerComponent& realTime = *timeScale->unscaleTimerComponent;
};

TEST_F(Timers, ARepeatedTimerCountsFromTheFrameInWhichItFired) {
    clockwork->timerId = wall.NewRepeatedTimer(100, Tick, clockwork);
    for (int i = 0; i < 12; ++i) game.Frame(30);
    // Frames end at 30, 60, 90 and 120, so 100 ms are first over at 120. Counting on from there
    // gives 220, met at 240, and 340, met at 360. Counting from the due time would give 200, met
    // at 210.
    EXPECT_EQ(steps, (Steps{"tick 120", "tick 240", "tick 360"}));
    // A frame much longer than the interval fires the timer once; the missed rounds are not made
    // up for.
    game.Frame(600'000);
    EXPECT_EQ(steps.size(), 4);

    EXPECT_TRUE(wall.Remove(clockwork->timerId));
    // Remove sets the caller's id to 0, and removing 0 finds nothing.
    EXPECT_EQ(clockwork->timerId, 0);
    EXPECT_FALSE(wall.Remove(clockwork->timerId));
    game.Advance(1000);
    EXPECT_EQ(steps.size(), 4);
    EXPECT_EQ(wall.NewRepeatedTimer(99, Tick, clockwork), 0);
    EXPECT_EQ(game.TakeErrors(), Steps{"time too small: 99"});
}

TEST_F(Timers, DueTimersRunByTimeThenByArmingAndFailAlone) {
    NoteAfter(wall.WaitAsync(20), "late").Forget();
    NoteAfter(wall.WaitAsync(10), "early").Forget();
    wall.NewOnceTimer(Now() + 10, Fails, clockwork);
    wall.NewOnceTimer(Now() + 10, WrongTarget, clockwork);
    wall.NewOnceTimer(Now() + 10, 1262, clockwork);
    wall.NewOnceTimer(Now() + 10, StopsOther, clockwork);
    clockwork->otherTimerId = wall.NewOnceTimer(Now() + 11, Tick, clockwork);
    NoteAfter(wall.WaitAsync(10), "second early").Forget();
    // One frame covers times 10, 11 and 20. Those due at 10 run in the order of arming, though
    // "late" was armed before them. StopsOther runs at 10 and takes away the Tick due at 11, so no
    // tick appears. The three failures do not keep "second early" from running.
    game.Frame(30);
    EXPECT_EQ(steps, (Steps{"early", "second early", "late"}));
    EXPECT_EQ(game.TakeErrors(),
              (Steps{"timer: jammed", "timer: none used: EntityScene", "timer: Invoke error: TimerCallback 1262"}));
}

TEST_F(Timers, WaitsGoOnWhenTheClockIsSetBack) {
    NoteAfter(wall.WaitAsync(100), "over").Forget();
    game.Frame(60);
    // A step backwards counts as no time for a wait: 60 and 40 make up the 100.
    game.Frame(-3'600'000);
    EXPECT_EQ(steps, Steps());
    game.Frame(40);
    EXPECT_EQ(steps, Steps{"over"});
}

TEST_F(Timers, ATimerOfTheClockIsNotEarlyWhenTheClockIsSetBack) {
    game.Frame(-3'600'000);
    // A once timer is given a point on the clock, not a duration, so it is measured from the time
    // after the setback.
    wall.NewOnceTimer(Now() + 5000, Tick, clockwork);
    game.Advance(4950);
    EXPECT_EQ(steps, Steps());
    game.Advance(50);
    EXPECT_EQ(steps.size(), 1);
    wall.NewOnceTimer(Now() - 1, Tick, clockwork);
    game.Frame();
    EXPECT_EQ(steps.size(), 2);
    // A time already past is reported but still armed for the next frame. That frame moves the
    // clock by 16, so the refused time, 1 before the old now, is 17 before the new one.
    EXPECT_EQ(game.TakeErrors(), Steps{"new once time too small: " + std::to_string(Now() - 17)});
}

TEST_F(Timers, WaitsOfNoTimeEndAtOnceAndOthersInALaterFrame) {
    EXPECT_TRUE(wall.WaitAsync(0).IsDone());
    EXPECT_TRUE(wall.WaitTillAsync(Now()).IsDone());
    EXPECT_TRUE(ScaleTimerComponentSystem::WaitAsync(realTime, 0).IsDone());
    // Negative and NaN durations are not taken as zero: such a wait still needs a frame to end.
    std::vector<Host::Task<>> waits{wall.WaitAsync(-5), wall.WaitFrameAsync(),
                                    ScaleTimerComponentSystem::WaitAsync(realTime, -1),
                                    ScaleTimerComponentSystem::WaitAsync(realTime, std::nan(""))};
    EXPECT_TRUE(std::ranges::none_of(waits, &Host::Task<>::IsDone));
    game.Frame();
    EXPECT_TRUE(std::ranges::all_of(waits, &Host::Task<>::IsDone));
}

TEST_F(Timers, ACancelledWaitEndsNormallyInsideTheCancel) {
    auto cancel = Host::CancelToken::Make();
    NoteAfter(wall.WaitAsync(1000, cancel), "ended").Forget();
    // The waiter runs on before Cancel returns, without an exception, and the old due time adds
    // nothing later.
    cancel.Cancel();
    EXPECT_EQ(steps, Steps{"ended"});
    game.Advance(1000);
    EXPECT_EQ(steps, Steps{"ended"});
}

// The coroutine's own Ref keeps the entity in memory for as long as the wait lasts.
Host::Task<> WaitHolding(Ref<ScaleTimerComponent> line, Ref<Clockwork> held, Host::CancelToken cancel) {
    co_await ScaleTimerComponentSystem::WaitAsync(*line, 1000, cancel);
    steps.push_back(std::to_string(held->Id));
}

TEST_F(Timers, AWaitEndsWithItsLineAndFreesWhatItHeld) {
    auto cancel = Host::CancelToken::Make();
    Link<Clockwork> held = game.Scene()->AddChild<Clockwork>();
    WaitHolding(realTime, held, cancel).Forget();
    held->Dispose();
    game.Frame();
    // Disposed, but still held by the waiting coroutine.
    EXPECT_TRUE(held);
    // Ending the line drops the coroutine without resuming it: what it held is freed, and the push
    // after its co_await never happens.
    timeScale->Dispose();
    game.Frame();
    EXPECT_FALSE(held);
    cancel.Cancel();
    EXPECT_EQ(steps, Steps{});
}

TEST_F(Timers, TheLinesCountFramesAndStandStillWhilePaused) {
    auto wait = ScaleTimerComponentSystem::WaitAsync(realTime, 5000);
    game.Advance(3000);
    TimeScaleComponentSystem::Pause(*timeScale);
    // Paused time does not count: 3000 and 1950 make 4950, short of 5000, and the next 100 go past
    // it.
    game.Advance(600'000);
    TimeScaleComponentSystem::Restart(*timeScale);
    game.Advance(1950);
    EXPECT_FALSE(wait.IsDone());
    game.Advance(100);
    EXPECT_TRUE(wait.IsDone());
    EXPECT_EQ(ScaleTimerComponentSystem::GetDeltaNow(realTime), static_cast<double>(Now()));
}

TEST_F(Timers, AFrameCountsForTimersArmedBeforeIt) {
    // 0.03125 s is 31.25 ms, exact in binary. Three updates make 93.75, short of 100, and the
    // fourth makes 125.
    game.clock.frameDelta = 0.03125f;
    auto wait = ScaleTimerComponentSystem::WaitAsync(realTime, 100);
    for (int i = 0; i < 3; ++i) TimeScaleComponentSystem::Update(*timeScale);
    EXPECT_FALSE(wait.IsDone());
    TimeScaleComponentSystem::Update(*timeScale);
    EXPECT_TRUE(wait.IsDone());
}

}  // namespace Corvane::TimersTest
