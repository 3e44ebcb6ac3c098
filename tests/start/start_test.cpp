/*
 * Checks the launch and what runs from then on: repairing a save that lacks parts, the loading
 * screen, the pause, the change of day, touches and the request to rate. Time moves in two ways
 * here. Advance runs frames, and with them the timers, while adding to clock.milliseconds lets
 * time pass that no frame has seen. The tests of the day depend on that difference, and they use
 * the store's daily count to see whether a new day has come.
 */
#include "config/rows/gate.h"
#include "features/store/gems.h"
#include "features/store/store.h"
#include "framework/events/publish.h"
#include "framework/time/time_scale_component.h"
#include "host/assets/check.h"
#include "host/input/input.h"
#include "model/events/app_events.h"
#include "model/kit/feature.h"
#include "model/logistics/dispatch.h"
#include "model/world/world.h"
#include "shell/game_stats.h"
#include "shell/settings.h"
#include "start/daily_midnight_cycle.h"
#include "start/game_test.h"
#include "start/loading_screen.h"
#include "start/rate.h"

namespace Corvane {

using StartTest = GameTest;

TEST_F(StartTest, TemplatesHaveNoMistakes) {
    Start();
    // Compared with an empty list rather than asked for its size, so that a failure prints the
    // mistakes.
    EXPECT_EQ(Host::CheckTemplates(), std::vector<std::string>());
}

TEST_F(StartTest, SavedRootsThatAreMissingBeginAnew) {
    Start();
    auto count = SaveComponentSystem::GetCurrent(Get<SaveComponent>())->entities.Count();
    // A changed setting proves that the old save was loaded. A wholly new game would also have the
    // missing parts, but with the sound on.
    Get<SettingComponent>().soundOn = false;
    // One part is taken from the roots of the save and one from inside a world, as in a save from
    // before these parts existed.
    SaveComponentSystem::GetCurrent(Get<SaveComponent>())->entities.Remove(Get<RateComponent>());
    WorldHelper::GetCurrent(Scene())->RemoveComponent<DispatchComponent>();
    End();
    Start();
    EXPECT_FALSE(Get<SettingComponent>().soundOn);
    EXPECT_TRUE(Scene().GetComponent<RateComponent>());
    EXPECT_TRUE(WorldHelper::GetCurrent(Scene())->GetComponent<DispatchComponent>());
    EXPECT_EQ(SaveComponentSystem::GetCurrent(Get<SaveComponent>())->entities.Count(), count);
}

TEST_F(StartTest, ThePlayerSeesAWorld) {
    Start();
    EXPECT_FALSE(Shown("loading"));
    EXPECT_TRUE(WorldHelper::GetCurrent(Scene())->isShow);
    EXPECT_TRUE(GameStatsComponentSystem::GetBool(Get<GameStatsComponent>(), GameStatsType::HasEnterGame));
}

TEST_F(StartTest, TheLoadingScreenFadesIntoWhite) {
    Start();
    LoadingScreen::Show();
    auto window = UIComponentSystem::GetWindow<UILoading>();
    EXPECT_EQ(window->E_ProgressImage->fillAmount, 0);
    // The bar is full as soon as the fade begins. The fade is still running after 500 milliseconds
    // and done after 1100.
    Host::Task<> fade = UILoadingSystem::DoFadeWindow(window);
    EXPECT_EQ(window->E_ProgressImage->fillAmount, 1);
    Advance(500);
    EXPECT_FALSE(fade.IsDone());
    Advance(600);
    EXPECT_TRUE(fade.IsDone());
    EXPECT_EQ(window->E_WhiteLightImage->color.a, 1);
    LoadingScreen::Hide();
}

TEST_F(StartTest, NothingMovesWhileTheGameIsPaused) {
    Start();
    auto& time = Get<TimeScaleComponent>();
    TimeScaleComponentSystem::Pause(time);
    // Even the timer that ignores the time scale must stand still in a pause, so a whole second of
    // frames leaves its value exactly the same.
    double before = ScaleTimerComponentSystem::GetDeltaNow(*time.unscaleTimerComponent);
    Advance(1000);
    EXPECT_EQ(ScaleTimerComponentSystem::GetDeltaNow(*time.unscaleTimerComponent), before);
    TimeScaleComponentSystem::Restart(time);
}

// Each day the store counts anew what was bought.
struct DayTest : GameTest {
    // Asking changes the answer. The count is set to 1 with each call, and a 0 means that a new
    // day cleared it since the last one. The first call of a test just sets the mark, and its
    // result is not used.
    bool IsNewDay() {
        auto item = Get<InGameStoreComponent>().GetComponent<GemStoreComponent>()->Children<GemStoreItem>().front();
        return std::exchange(item->dayBuyCount, 1) == 0;
    }

    // In milliseconds, like the clock. The longest jump below, 72 hours, is 259'200'000 and fits
    // an int.
    static constexpr int hour = 3'600'000;
};

TEST_F(DayTest, EndsAtMidnightOnce) {
    Start();
    IsNewDay();
    clock.milliseconds += 12 * hour - 30'000;  // nearly midnight, but the frames saw nothing of it
    Advance(1000);
    EXPECT_FALSE(IsNewDay());
    // Called by hand before midnight, the timer has to look at the clock itself and do nothing.
    DailyMidnightCycleTimer(*Get<TimeCycleComponent>().GetComponent<DailyMidnightCycleComponent>());
    EXPECT_FALSE(IsNewDay());  // the timer came too early
    // The clock stood about 29 seconds before midnight, so these 30 cross it.
    Advance(30'000);
    EXPECT_TRUE(IsNewDay());
    Advance(60'000);
    EXPECT_FALSE(IsNewDay());
}

TEST_F(DayTest, SeveralDaysAwayAreOneNewDay) {
    Start();
    IsNewDay();
    auto& day = *Get<TimeCycleComponent>().GetComponent<DailyMidnightCycleComponent>();
    // Three midnights pass unseen. The first check makes one new day of them, and the second finds
    // nothing left to do.
    clock.milliseconds += 72 * hour;
    DailyMidnightCycleComponentSystem::CheckExpired(day);
    EXPECT_TRUE(IsNewDay());
    DailyMidnightCycleComponentSystem::CheckExpired(day);
    EXPECT_FALSE(IsNewDay());
}

// While the game is in the background no frames run, and no timers.
TEST_F(DayTest, ComesWhenThePlayerComesBack) {
    Start();
    IsNewDay();
    Host::Application::SetFocus(false);
    clock.milliseconds += 24 * hour;
    // No check is called by hand here: coming back has to look at the clock, after a lost focus as
    // well as after a pause.
    Host::Application::SetFocus(true);
    EXPECT_TRUE(IsNewDay());
    Host::Application::SetPaused(true);
    clock.milliseconds += 24 * hour;
    Host::Application::SetPaused(false);
    EXPECT_TRUE(IsNewDay());
    Host::Application::SetFocus(false);
    // Coming back without a midnight in between must leave the day's counts alone.
    Host::Application::SetFocus(true);
    EXPECT_FALSE(IsNewDay());
}

// The handler is passed as a template argument and cannot carry state of its own, so the count
// lives outside it.
int touches;
void CountTouch(EntityScene&, const TouchFingerDownEvent&) {
    ++touches;
}

TEST_F(StartTest, EachTouchIsToldTwice) {
    Start();
    EntityEventSystem::Instance().events.Append<TouchFingerDownEvent, CountTouch>();
    touches = 0;
    Host::Input::Press(0, {100, 100});
    EXPECT_EQ(touches, 2);
    Host::Input::Lift(0, {100, 100});
}

int lifts;
void CountLift(EntityScene&, const TouchFingerUpEvent&) {
    ++lifts;
}

TEST_F(StartTest, AFingerLiftedNowhereIsDropped) {
    Start();
    EntityEventSystem::Instance().events.Append<TouchFingerUpEvent, CountLift>();
    lifts = 0;
    Host::Input::Press(0, {5, 5});
    // A position that is not finite is no place on the screen, and no event is sent for it. The
    // finger can be pressed again afterwards, and a proper lift is told twice like a touch.
    Host::Input::Lift(0, {INFINITY, 5});
    EXPECT_EQ(lifts, 0);
    Host::Input::Press(0, {5, 5});
    Host::Input::Lift(0, {5, 5});
    EXPECT_EQ(lifts, 2);
}

TEST_F(StartTest, ThePlayerIsAskedToRateOnce) {
    Start();
    auto& rate = Get<RateComponent>();
    const DocFeature& row = rate.featureComponent->DocData();
    // One below the value in the table must not be enough; the value itself is.
    FeatureSystem::Activate(rate, row.ActiveId, row.ActiveValue - 1);
    EXPECT_FALSE(rate.featureComponent->active);
    FeatureSystem::Activate(rate, row.ActiveId, row.ActiveValue);
    EXPECT_TRUE(rate.featureComponent->active);
}

}  // namespace Corvane
