/*
 * Tests the clock that counts days since the first opening and seconds of play, by letting
 * simulated time pass and reading preferences and analytics events. The fixture sets up analytics
 * first, because the minutes are reported there. Old preferences are written before a test's first
 * Instance() call, so that the clock finds them as it starts.
 */
#include "publisher/time/sdk_time.h"

#include "publisher/analytics/analytics_manager.h"
#include "publisher/layer_test.h"

namespace Brasklo {

namespace {

using Host::Preferences;

class SdkTimeTest : public LayerTest {
protected:
    SdkTimeTest() {
        SDKBundleSettings settings;
        settings.android.gameAnalyticsGameKey = "key";
        Use(settings);
        AnalyticsManager::Instance().InstantiateGameAnalytics();
        // Takes away what the setup itself has told, so that the tests see their own events alone.
        Told("game_analytics");
    }
    static std::int64_t Ticks(int daysSince1970) { return 621'355'968'000'000'000 + daysSince1970 * 864'000'000'000; }
};

TEST_F(SdkTimeTest, MinutesAreToldOnTheFirstDay) {
    BKSDKTime::Instance();
    Advance(0.1);
    EXPECT_THAT(Told("game_analytics"), ElementsAre("Design name=minutes_thousand:0", "Design name=minutes:0"));
    Advance(60.5);
    EXPECT_THAT(Told("game_analytics"), ElementsAre("Design name=minutes_thousand:1", "Design name=minutes:1"));
    AdvanceDays(1);
    Advance(121);
    // 181.6 seconds in all: minutes 2 and 3 pass after the day has turned, and minute 3 gets just
    // the one event.
    EXPECT_THAT(Told("game_analytics"), ElementsAre("Design name=minutes_thousand:2", "Design name=minutes:2",
                                                    "Design name=minutes_thousand:3"));
    EXPECT_EQ(BKSDKTime::Instance().LivingDays(), 1);
    EXPECT_EQ(Preferences::GetString("BKSDK_FIRST_TIME_KEY"), "5/1/2024 12:00:00 AM");
}

TEST_F(SdkTimeTest, OlderVersionsLeaveTheirDayAndMinutes) {
    Preferences::SetString("BKSDK_FIRST_TIME_KEY", "1/10/2024 12:00:00 AM");
    Preferences::SetInt("BKSDK_COUNT_MINUTE_KEY", 120);
    auto& time = BKSDKTime::Instance();
    EXPECT_EQ(time.PreciseFirstOpenUtc(), Ticks(19733));  // the end of that day
    EXPECT_EQ(time.ActivePlaySeconds(), 7200);
    // 21 + 29 + 31 + 30 + 1 days from 10 January to 1 May.
    EXPECT_EQ(time.LivingDays(), 112);
}

TEST_F(SdkTimeTest, UnreadableTextsBeginAnew) {
    Preferences::SetString("BKSDK_FIRST_TIME_KEY", "yesterday");
    Preferences::SetString("BKSDK_PRECISE_FIRST_OPEN_UTC_TICKS", "-5");
    // Many parsers take this for a number, so it must be refused as well; the minute count then
    // gives 1 * 60 seconds.
    Preferences::SetString("BKSDK_ACTIVE_PLAY_SECONDS", "nan");
    Preferences::SetInt("BKSDK_COUNT_MINUTE_KEY", 1);
    auto& time = BKSDKTime::Instance();
    EXPECT_EQ(time.LivingDays(), 0);
    EXPECT_EQ(time.PreciseFirstOpenUtc(), BKSDKTime::UtcNow());
    EXPECT_EQ(time.ActivePlaySeconds(), 60);
}

TEST_F(SdkTimeTest, OnlyTimeAtTheGameIsPlayTime) {
    BKSDKTime::Instance();
    Advance(10);
    Host::Application::SetFocus(false);
    Advance(100);
    Host::Application::SetFocus(true);
    Advance(10);
    double played = BKSDKTime::Instance().ActivePlaySeconds();
    // The 100 seconds without focus are left out.
    EXPECT_NEAR(played, 19.9, 0.2);
    Host::Application::Quit();
    Restart();
    Preferences::Open();
    EXPECT_EQ(BKSDKTime::Instance().ActivePlaySeconds(), played);
}

}  // namespace

}  // namespace Brasklo
