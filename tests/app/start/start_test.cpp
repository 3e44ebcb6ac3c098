/*
 * Starts the whole game and checks what it is put together from: its lists, templates and saved
 * roots, then pausing, the change of day, touches and the request to rate. The fixture drives
 * time, so hours pass by setting its clock, and frames run only in Advance. Some tests append a
 * handler of their own to the event list and count how often it is called.
 */
#include "app/shell/game_stats.h"
#include "app/shell/settings.h"
#include "app/start/daily_midnight_cycle.h"
#include "app/start/game_test.h"
#include "app/start/handler_lists.h"
#include "app/start/rate.h"
#include "framework/events/publish.h"
#include "framework/serialize/saved_types.h"
#include "framework/time/time_scale_component.h"
#include "host/assets/check.h"
#include "host/input/input.h"
#include "model/events/app_events.h"
#include "model/world/world.h"

namespace Corvane {

using StartTest = GameTest;

TEST_F(StartTest, ListsWhatTheGameIsMadeOf) {
    Start();
    // Comparing with an empty list instead of asking for emptiness makes a failure print the
    // names.
    EXPECT_EQ(MissingSavedTypes(), std::vector<std::string_view>());
    EXPECT_EQ(FaultsOf(EntityEventSystem::Instance().events), std::vector<std::string>());
    EXPECT_EQ(FaultsOf(EntityEventSystem::Instance().timers), std::vector<std::string>());
}

TEST_F(StartTest, TemplatesHaveNoMistakes) {
    Start();
    EXPECT_EQ(Host::CheckTemplates(), std::vector<std::string>());
}

TEST_F(StartTest, SavedRootsStandInTheirOrderAndMissingOnesBeginAnew) {
    // The order is part of the check. A new saved root must be entered here at its place, and the
    // count of 22 below raised with it.
    constexpr const char* roots[] = {"DBComponent",
                                     "RoleComponent",
                                     "SettingComponent",
                                     "CurrencyComponent",
                                     "PlayerInfoComponent",
                                     "GameStatsComponent",
                                     "AdComponent",
                                     "SideBarAdComponent",
                                     "SideBarInformationComponent",
                                     "SpecialAdComponent",
                                     "WorldComponent",
                                     "TimeCycleComponent",
                                     "RateComponent",
                                     "TurntableComponent",
                                     "PiggyBankComponent",
                                     "QuestComponent",
                                     "GuideComponent",
                                     "InGameStoreComponent",
                                     "DevEvaluationComponent",
                                     "CEOComponent",
                                     "BattlePassComponent",
                                     "OceanTradeComponent"};
    Start();
    std::vector<std::string_view> found;
    for (const auto& root : SaveIOComponent::Instance->save->entities) found.push_back(root->Type().name);
    EXPECT_TRUE(std::ranges::equal(found, roots));

    // A changed setting shows that the other roots are really loaded, while the removed one is
    // made anew, which brings the count back to 22.
    Get<SettingComponent>().soundOn = false;
    SaveIOComponent::Instance->save->entities.Remove(Get<RateComponent>());
    End();
    Start();
    EXPECT_FALSE(Get<SettingComponent>().soundOn);
    EXPECT_TRUE(Scene().GetComponent<RateComponent>());
    EXPECT_EQ(SaveIOComponent::Instance->save->entities.Count(), 22u);
}

TEST_F(StartTest, ThePlayerSeesAWorld) {
    Start();
    EXPECT_FALSE(Shown("loading"));
    EXPECT_TRUE(WorldHelper::GetCurrent(Scene())->isShow);
    EXPECT_TRUE(GameStatsComponentSystem::GetBool(Get<GameStatsComponent>(), GameStatsType::HasEnterGame));
}

TEST_F(StartTest, NothingMovesWhileTheGameIsPaused) {
    Start();
    auto& time = Get<TimeScaleComponent>();
    TimeScaleComponentSystem::Pause(time);
    // The values are compared exactly, since a timer that stands still gives the very same number.
    double before = ScaleTimerComponentSystem::GetDeltaNow(*time.unscaleTimerComponent);
    Advance(1000);
    EXPECT_EQ(ScaleTimerComponentSystem::GetDeltaNow(*time.unscaleTimerComponent), before);
    TimeScaleComponentSystem::Restart(time);
}

struct DayTest : GameTest {
    void StartCounting() {
        Start();
        // The counter is static because the handler is a plain function without a fixture. It is
        // set back after Start, so neither an earlier test nor the start itself counts.
        days = 0;
        EntityEventSystem::Instance().events.Append<DailyMidnightCycleEvent, Count>();
    }
    static void Count(EntityScene&, const DailyMidnightCycleEvent&) { ++days; }
    static inline int days;

    // In milliseconds, like the clock. An int holds up to 596 hours, enough for the 72 used below.
    static constexpr int hour = 3'600'000;
};

TEST_F(DayTest, EndsAtMidnightOnce) {
    StartCounting();
    // Twelve hours less 30 seconds are 43,170,000 milliseconds. After one more second, 29 seconds
    // are left to midnight.
    clock.milliseconds += 12 * hour - 30'000;  // nearly midnight, but the frames saw nothing of it
    Advance(1000);
    EXPECT_EQ(days, 0);
    DailyMidnightCycleTimer(*Get<TimeCycleComponent>().GetComponent<DailyMidnightCycleComponent>());
    EXPECT_EQ(days, 0);  // the timer came too early
    // Passes midnight by one second.
    Advance(30'000);
    EXPECT_EQ(days, 1);
    Advance(60'000);
    EXPECT_EQ(days, 1);
}

TEST_F(DayTest, SeveralDaysAwayAreOneNewDay) {
    StartCounting();
    auto& day = *Get<TimeCycleComponent>().GetComponent<DailyMidnightCycleComponent>();
    // Three midnights go by without a frame. The first check tells of one new day and settles all
    // three, so the second finds nothing.
    clock.milliseconds += 72 * hour;
    DailyMidnightCycleComponentSystem::CheckExpired(day);
    EXPECT_EQ(days, 1);
    DailyMidnightCycleComponentSystem::CheckExpired(day);
    EXPECT_EQ(days, 1);
}

int touches;
void CountTouch(EntityScene&, const TouchFingerDownEvent&) {
    ++touches;
}

TEST_F(StartTest, EachTouchIsToldTwice) {
    Start();
    EntityEventSystem::Instance().events.Append<TouchFingerDownEvent, CountTouch>();
    touches = 0;
    Host::Input::Press(0, {100, 100});
    // Counted before the finger is lifted, so both calls come from the press alone.
    EXPECT_EQ(touches, 2);
    Host::Input::Lift(0, {100, 100});
}

TEST_F(StartTest, ThePlayerIsAskedToRateOnce) {
    Start();
    auto& rate = Get<RateComponent>();
    const DocFeature& row = rate.featureComponent->DocData();
    // One below the value in the row must not activate it; reaching the value exactly is enough.
    RateComponentSystem::Activate(rate, row.ActiveId, row.ActiveValue - 1);
    EXPECT_FALSE(rate.featureComponent->active);
    RateComponentSystem::Activate(rate, row.ActiveId, row.ActiveValue);
    EXPECT_TRUE(rate.featureComponent->active);
}

}  // namespace Corvane
