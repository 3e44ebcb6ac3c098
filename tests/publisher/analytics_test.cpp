#include "publisher/services/stand_ins/analytics.h"

#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/appsflyer_mgr.h"
#include "publisher/analytics/fb_mgr.h"
#include "publisher/analytics/firebase_mgr.h"
#include "publisher/analytics/milestone_tracker.h"
#include "publisher/layer_test.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/time/sdk_time.h"

namespace Brasklo {

namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

// The fixture gives the services in its constructor a key; a test changes settings before Start,
// since Start is what puts them in use.
class AnalyticsTest : public LayerTest {
protected:
    AnalyticsTest() {
        settings.android.gameAnalyticsGameKey = settings.facebookAppId = settings.DefaultAppsFlyerDevKey =
            settings.SingularAPIkey = settings.SingularSecretkey = "key";
    }
    // Doesn't restart by itself, so a second launch within a test needs Restart first. The second
    // at the end gives the services ten steps to come up.
    void Start() {
        Use(settings);
        BKSDKTime::Instance();
        AnalyticsManager::Instance().Initialize();
        Advance(1);
    }
    // Pays through the ad service's own notice, the way revenue arrives in the game, so the whole
    // path from the ad to the analytics services is run.
    void Earn(double revenue, AdFormat format = AdFormat::Rewarded) {
        Outside::Instance().ads->On(format).revenuePaid.Tell("unit", {.revenue = revenue, .networkName = "Films"});
    }
    // The names of the events alone.
    std::vector<std::string> Events(const std::string& service) {
        // Goes through Told, so these lines count as read for later calls of either. A line
        // without a space is kept whole, because find then returns npos.
        std::vector<std::string> names = Told(service);
        for (std::string& line : names) line = line.substr(0, line.find(' '));
        return names;
    }

    SDKBundleSettings settings;
};

// The order in which Firebase hears the saved events isn't that of the calls: the plain event
// comes first and the detailed one, logged before the others, comes last. TrackEvent sends an
// event for each parameter, while Log_Event sends one with both.
TEST_F(AnalyticsTest, EarlyEventsWaitForTheirService) {
    Use(settings);
    SDKBundle::TrackCustomEvent("Game_Event", {"reward", 3});
    FirebaseMgr::Instance().Log_Event("detailed", {{"a", 1}, {"b", 2}});
    FirebaseMgr::Instance().TrackEvent("each", {{"a", 1}, {"b", 2}});
    SDKBundle::TrackFirebaseCustomEvent("plain");
    SDKBundle::TrackFaceBookCustomEvent("liked");
    EXPECT_THAT(Told("game_analytics"), IsEmpty());
    Start();
    EXPECT_THAT(Told("game_analytics"), Contains("Design name=Game_Event:reward:3"));
    EXPECT_THAT(Told("firebase"), ElementsAre("CheckDependencies", "GetMessagingToken", "plain", "each a=1", "each b=2",
                                              "detailed a=1 b=2"));
    EXPECT_THAT(Events("facebook"), Contains("liked"));
}

TEST_F(AnalyticsTest, AFailingServiceCostsTheGameNothing) {
    Start();
    // The moods change after a good start, so the failures hit calls to services that are already
    // running.
    for (const char* service : {"game_analytics", "firebase", "facebook", "appsflyer", "singular", "ads"}) {
        StandIn::SetMood(service, Mood::Fails);
    }
    EXPECT_NO_THROW(SDKBundle::TrackCustomEvent("Event"));
    EXPECT_NO_THROW(SDKBundle::GameSuccess(7));
    EXPECT_NO_THROW(SDKBundle::LevelTotalEvent());
    EXPECT_NO_THROW(SDKBundle::TrackPurchaseEvent({"gems", "1", "USD", 5}, 5, "gems", "store"));
    EXPECT_NO_THROW(Earn(1));
}

// Can't even be started until the test says so.
struct LateFacebook : FacebookStandIn {
    void Init(const std::string& id, const std::string& token, std::function<void()> completed,
              std::function<void(bool)> hidden) override {
        if (!works) throw Host::Failure("no client");
        FacebookStandIn::Init(id, token, std::move(completed), std::move(hidden));
    }
    bool works = false;
};

// AppsFlyer starts although three others fail around it. The event tracked meanwhile is held back
// and reaches GameAnalytics after the resume that starts it.
TEST_F(AnalyticsTest, AServiceThatCannotStartIsTriedAgainAndKeepsNoOther) {
    auto* facebook = new LateFacebook;
    Outside::Instance().facebook.reset(facebook);
    for (const char* service : {"singular", "game_analytics"}) StandIn::SetMood(service, Mood::Fails);
    Start();
    EXPECT_THAT(Events("appsflyer"), Contains("Start"));
    SDKBundle::TrackCustomEvent("early");

    StandIn::ForgetMoods();
    facebook->works = true;
    AnalyticsManager::Instance().OnApplicationResume();
    Advance(1);
    EXPECT_TRUE(FBMgr::Instance().IsReady());
    EXPECT_THAT(Events("singular"), Contains("Initialize"));
    EXPECT_THAT(Told("game_analytics"), Contains("Design name=early"));
    // Called for its side effect: the lines so far are marked as read, so the next question shows
    // what the second resume adds.
    Events("appsflyer");
    AnalyticsManager::Instance().OnApplicationResume();
    EXPECT_THAT(Events("appsflyer"), IsEmpty()) << "what runs isn't started again";
}

TEST_F(AnalyticsTest, ServicesWithoutAKeyAreNotStarted) {
    settings = {};
    Start();
    SDKBundle::TrackCustomEvent("Event");
    SDKBundle::LevelTotalEvent();
    SDKBundle::TrackAppsFlyerCustomEvent("event");
    Earn(1);
    for (const char* service : {"facebook", "appsflyer", "singular", "tiktok"}) EXPECT_THAT(Told(service), IsEmpty());
    // GameAnalytics is told the build even without a key, but neither an initialization nor the
    // event.
    EXPECT_THAT(Told("game_analytics"), ElementsAre("SetBuild build=1.0.0"));
}

TEST_F(AnalyticsTest, GameAnalyticsStartsAlsoWithoutFirebase) {
    StandIn::SetMood("firebase", Mood::Fails);
    Start();
    EXPECT_THAT(Told("game_analytics"), Contains("Initialize"));
}

TEST_F(AnalyticsTest, EarningsAddUpToThresholds) {
    Start();
    Told("firebase");
    // Three times 0.004 is 0.012. The sum passes 0.01 with the third film, so each of the two
    // events comes once and not three times.
    for (int film = 0; film < 3; ++film) Earn(0.004);
    auto events = Events("firebase");
    EXPECT_EQ(std::ranges::count(events, "Total_Ads_Revenue_001"), 1);
    EXPECT_EQ(std::ranges::count(events, "Total_Revenue"), 1);
    EXPECT_THAT(events, Not(Contains("Total_Ads_Revenue_002")));

    StandIn::SetMood("firebase", Mood::Fails);  // the second threshold is reached, and told at the next start
    // Brings the sum to 0.022, past the second threshold. Firebase fails at that moment, so the
    // event has to survive the restart to be told.
    Earn(0.01);
    StandIn::ForgetMoods();
    Restart();
    Start();
    EXPECT_THAT(Events("firebase"), Contains("Total_Ads_Revenue_002"));

    // After 32 days the 0.2 lifts the sum to 0.222, yet no further Total_Ads event comes; the
    // revenue shows up under other names.
    AdvanceDays(32);
    Earn(0.2);
    events = Events("firebase");
    EXPECT_THAT(events, Contains("Ad_Impression_Revenue"));
    EXPECT_THAT(events, Contains("BK_Ad_After24H_001"));
    EXPECT_THAT(events, Not(Contains("ad_impression")));
    EXPECT_THAT(events, Not(Contains(StartsWith("Total_Ads"))));
}

TEST_F(AnalyticsTest, LifetimeValueReachesEveryServiceOnce) {
    StandIn::SetMood("facebook", Mood::Fails);
    Start();
    // 0.12 passes two steps at once, 0.05 and 0.10, and both are told in rising order.
    Earn(0.12);
    auto isValue = [](const std::string& name) { return name.starts_with("bk_ltv"); };
    // Reads the service's new lines and keeps the lifetime value events, so impressions and
    // startup lines don't disturb the exact lists below.
    auto values = [&](const std::string& service) {
        auto events = Events(service);
        std::erase_if(events, std::not_fn(isValue));
        return events;
    };
    EXPECT_THAT(values("appsflyer"), ElementsAre("bk_ltv_1d_5", "bk_ltv_1d_10"));
    EXPECT_THAT(Told("game_analytics"), Contains("Design name=user_value_achieved:bk_ltv_1d_10"));
    EXPECT_THAT(values("facebook"), IsEmpty());

    StandIn::ForgetMoods();
    Restart();
    Start();
    // Facebook missed both values in the first run and gets them at the next launch.
    EXPECT_THAT(values("facebook"), ElementsAre("bk_ltv_1d_5", "bk_ltv_1d_10"));
    AdvanceDays(2);
    // 0.12 + 0.05 = 0.17 passes 0.15. The list for AppsFlyer also covers the restart, so it shows
    // that the two earlier values weren't sent there again.
    Earn(0.05);
    EXPECT_THAT(values("appsflyer"), ElementsAre("bk_ltv_2d_15"));
    EXPECT_THAT(values("facebook"), ElementsAre("bk_ltv_2d_15"));
}

TEST_F(AnalyticsTest, FacebookHearsOfPurchasesOnceTheyAreWorthIt) {
    Start();
    Told("facebook");
    Earn(0.004);
    Earn(0.004);
    EXPECT_THAT(Events("facebook"), ElementsAre("AdImpression", "AdImpression"));
    // The sum goes from 0.008 to 0.012, and the purchase carries all of it, not just the last
    // 0.004.
    Earn(0.004);
    EXPECT_THAT(Told("facebook"), Contains(HasSubstr("Purchase amount=0.012")));
}

TEST_F(AnalyticsTest, MilestonesDependOnTheDay) {
    StandIn::SetMood("firebase", Mood::Late);
    Start();
    AdvanceDays(1);
    Told("appsflyer");
    // The second round repeats the same minutes and must add nothing: a milestone is told once.
    for (int twice = 0; twice < 2; ++twice) BKMilestoneTracker::OnActiveMinutes(7);
    EXPECT_THAT(Told("appsflyer"), ElementsAre("bk_time5_d2", "bk_time6_d3", "bk_time6_d7"));
    EXPECT_THAT(Events("firebase"), Not(Contains("bk_time5_d2")));
    // Firebase answers late here; the milestones wait for it instead of being lost, while
    // AppsFlyer had them at once.
    Advance(90);
    EXPECT_THAT(Events("firebase"), Contains("bk_time5_d2"));
    EXPECT_THAT(Told("game_analytics"), Contains("Design name=user_value_achieved:bk_time6_d7"));
}

TEST_F(AnalyticsTest, RevenueThatAnOlderVersionOwesIsTold) {
    constexpr const char* key = "BK_GRT_PENDING_REVENUE_EVENTS";
    Host::Preferences::SetString(
        key, R"({"Events":[{"SchemaVersion":2,"EventName":"Total_Ads_Revenue_01","TotalRevenue":0.1}]})");
    // With Firebase failing, the saved event can't be delivered. It is rewritten in the newer
    // form, with the platforms it still has to reach, and stays in the preferences. The next
    // launch delivers it and removes the key.
    StandIn::SetMood("firebase", Mood::Fails);
    Start();
    EXPECT_THAT(Host::Preferences::GetString(key), HasSubstr(R"("SchemaVersion":3,"RequiredPlatforms":1)"));
    StandIn::ForgetMoods();
    Restart();
    Start();
    EXPECT_THAT(Events("firebase"), Contains("Total_Ads_Revenue_01"));
    EXPECT_FALSE(Host::Preferences::HasKey(key));
}

TEST_F(AnalyticsTest, AParameterWithoutANameIsAMistake) {
    Start();
    Told("firebase");
    Told("facebook");
    SDKBundle::TrackFirebaseCustomEvent("event", "", 1);
    SDKBundle::TrackFaceBookCustomEvent("event", {{"", 1}});
    // One error for each of the two calls. The list runs from the beginning of the test, so the
    // start must not have logged errors either.
    EXPECT_EQ(errors.size(), 2u);
    EXPECT_THAT(Told("firebase"), IsEmpty());
    EXPECT_THAT(Told("facebook"), IsEmpty());
}

TEST_F(AnalyticsTest, AppsFlyerCountsOnlySoManyFilms) {
    Start();
    for (int film = 0; film < 50; ++film) {
        EXPECT_TRUE(AppsFlyerMgr::Instance().LogEvent("ad_Total_Reward_Showed"));
    }
    // The 51st film is refused, and the refusal is reported to the caller. Other events don't
    // share this count.
    EXPECT_FALSE(AppsFlyerMgr::Instance().LogEvent("ad_Total_Reward_Showed"));
    EXPECT_TRUE(AppsFlyerMgr::Instance().LogEvent("other"));
}

TEST_F(AnalyticsTest, AttributionHearsOfMoneyInFull) {
    Start();
    Told("appsflyer");
    Told("singular");
    Earn(0.5);
    EXPECT_THAT(Told("appsflyer"),
                Contains(HasSubstr("AdRevenue mediation=AppLovin MAX network=Films revenue=0.5 currency=USD")));
    EXPECT_THAT(Told("singular"), ElementsAre(HasSubstr("mediation=AppLovin network=Films revenue=0.5 currency=USD")));
    // The caller's own af_price of 99 loses against the one worked out from the purchase, and the
    // parameter without a name is dropped. The price of 10 arrives as 8, both as price and as
    // revenue.
    AppsFlyerMgr::Instance().InAppPurchase({"gems", "7", "EUR", 10}, {{"", 1}, {"source", "shop"}, {"af_price", 99}},
                                           0);
    EXPECT_THAT(Told("appsflyer"), ElementsAre("af_purchase source=shop af_content_id=gems af_receipt_id=7 "
                                               "af_currency=EUR af_price=8 af_quantity=1 af_revenue=8"));
    // After Clear, revenue no longer reaches AppsFlyer. A new Init brings it back once, so a
    // payment isn't reported twice.
    AppsFlyerMgr::Instance().Clear();
    Earn(0.5);
    EXPECT_THAT(Told("appsflyer"), IsEmpty());
    AppsFlyerMgr::Instance().Init();
    Told("appsflyer");
    Earn(0.5);
    EXPECT_EQ(Told("appsflyer").size(), 1u);
}

TEST_F(AnalyticsTest, KeysAndIdsAreCleaned) {
    // Spaces around both values go, and so does the id in front of the number. The own key counts
    // once the override is switched on; until then the default one is used.
    settings.appsFlyerDevKey = " own ";
    settings.appsFlyerIosAppId = " id123456 ";
    Use(settings);
    EXPECT_EQ(SDKBundle::GetAppsFlyerDevKey(), "key");
    EXPECT_EQ(SDKBundle::GetAppsFlyerIosAppId(), "123456");
    settings.enableAppsFlyerDevKeyOverride = true;
    Use(settings);
    EXPECT_EQ(SDKBundle::GetAppsFlyerDevKey(), "own");
}

TEST_F(AnalyticsTest, LevelsAreReportedUpToALimit) {
    Start();
    Told("game_analytics");
    // Of these three calls one leads to a line, which the exact list below makes sure of.
    SDKBundle::LevelReliveEvent(250);
    SDKBundle::LevelReliveEvent(250, 0);
    SDKBundle::LevelReliveEvent(-1, 0);
    // Times are told in minutes, rounded up and held at 60: 61 seconds become 2, and 4000, which
    // would be 67, become 60.
    SDKBundle::LevelSuccessTimeEvent(5, 61);
    SDKBundle::LevelTotalTimeEvent(5, 4000);
    // A negative number of lives is told as 0.
    SDKBundle::LevelLifeEvent(5, -2);
    // Level 300 is the last to be reported, so 301 leaves no line.
    SDKBundle::GameFailed(301);
    SDKBundle::GameFailed(300);
    SDKBundle::TrackCustomEvents("shop", {{"gems", 3}, {"coins", "few"}});
    SDKBundle::SetGABuildNumber("2.0");  // the service numbers builds by itself
    EXPECT_THAT(Told("game_analytics"),
                ElementsAre("Design name=level_relive:250", "Design name=level_play_time:success_time:5:2",
                            "Design name=level_play_time:total_time:5:60", "Design name=level_life:5:0",
                            StartsWith("Progression status=Fail progression01=300"), "Design name=shop:gems:3",
                            "Design name=shop:coins:few"));
}

}  // namespace

}  // namespace Brasklo
