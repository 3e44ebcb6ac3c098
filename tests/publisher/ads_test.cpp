/*
 * Plays the game and the ad service at once: tests ask the ad manager for films, interstitials and
 * banners, then tell it through FakeAds how they went. Start builds a new run with its own
 * settings and listeners. Ask and those listeners write into one list, so a test can check
 * callbacks and events in their common order. Time moves when a test calls Advance, which lets
 * delays be checked on both sides of their limit.
 */
#include "host/scene/visuals.h"
#include "publisher/ads/ad_manager.h"
#include "publisher/ads/ads_handler.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/fake_ads.h"
#include "publisher/layer_test.h"
#include "publisher/services/outside.h"

namespace Brasklo {

namespace {

constexpr auto Interstitial = AdFormat::Interstitial, Rewarded = AdFormat::Rewarded;

class AdsTest : public LayerTest {
protected:
    // Serves as a second launch too: Restart comes first, and the preferences stay. Outside owns
    // the new FakeAds, so service points to it until the next Start replaces it. The fake has to
    // be in place before Init, and initialized is told by hand because its InitializeSdk does
    // nothing.
    void Start(SDKBundleSettings settings = {}) {
        Restart();
        Use(settings);
        service = new FakeAds;
        Outside::Instance().ads.reset(service);
        AdManager::Instance().Init();
        service->initialized.Tell();
        auto& ads = AdsHandler::Instance();
        // The first pair fixes the element type of the list and the braces after it convert to
        // that, so the events listed here must share one type.
        for (auto [notice, name] : {std::pair(&ads.OnRVShownEvent, "film shown"),
                                    {&ads.OnRVCloseEvent, "film closed"},
                                    {&ads.OnRVFailedToShowEvent, "film failed"},
                                    {&ads.OnInterShownEvent, "interstitial shown"},
                                    {&ads.OnInterCloseEvent, "interstitial closed"}}) {
            notice->Add([this, name = name] { heard.push_back(name); });
        }
    }
    // Both callbacks copy the reward's name, because they can run after the argument is gone.
    void Ask(const std::string& reward = "reward") {
        AdManager::Instance().ShowRewardAD(
            "Place", [=, this] { heard.push_back(reward); }, [=, this] { heard.push_back("no " + reward); });
    }
    // Empties the list as it reads it, so an expectation covers what came since the last one.
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }

    FakeAds* service = nullptr;
    std::vector<std::string> heard;
};

TEST_F(AdsTest, ARewardComesAMomentAfterItsFilm) {
    Start();
    EXPECT_FALSE(AdManager::Instance().IsRewardADReady());
    Ask();
    EXPECT_THAT(Heard(), ElementsAre("no reward"));

    service->Loaded(Rewarded);
    Ask();
    Ask("another");  // nothing is left to show; the first film still brings its reward
    service->Watch(Rewarded);
    EXPECT_THAT(Heard(), ElementsAre("no another", "film shown", "film closed"));
    // The reward is still missing when the film closes; two steps of 0.1 seconds bring it.
    Advance(0.2);
    EXPECT_THAT(Heard(), ElementsAre("reward"));
    EXPECT_EQ(Host::Preferences::GetInt("PLAYER_AD_COUNT"), 1);
}

TEST_F(AdsTest, AFilmClosedEarlyBringsNothing) {
    Start();
    service->Loaded(Rewarded);
    Ask();
    // With no receivedReward between the two, neither callback of Ask runs, not even the one for
    // failure. The second that follows would bring out a late one.
    service->On(Rewarded).displayed.Tell("unit", {});
    service->On(Rewarded).hidden.Tell("unit", {});
    Advance(1);
    EXPECT_THAT(Heard(), ElementsAre("film shown", "film closed"));
}

TEST_F(AdsTest, AnInterstitialStandsInForAFilm) {
    Start();
    service->Loaded(Interstitial);
    Ask();
    // Watch tells no receivedReward for an interstitial. The reward comes all the same, and the
    // events heard are those of a film.
    service->Watch(Interstitial);
    Advance(1);
    EXPECT_THAT(Heard(), ElementsAre("film shown", "film closed", "reward"));

    service->Loaded(Rewarded, 0.01);
    service->Loaded(Interstitial, 0.02);  // pays more
    Ask();
    // The interstitial went first, 0.02 against 0.01. Since the film takes its place, no failure
    // is heard.
    service->On(Interstitial).displayFailed.Tell("unit", {});
    service->Watch(Rewarded);
    Advance(1);
    EXPECT_THAT(Heard(), ElementsAre("film shown", "film closed", "reward"));
    EXPECT_THAT(service->shown, ElementsAre(Interstitial, Interstitial, Rewarded));

    Start({.android = {.enableInterstitialAsReward = false}});
    service->Loaded(Interstitial);
    EXPECT_FALSE(AdManager::Instance().IsRewardADReady());
}

TEST_F(AdsTest, AFilmThatCannotBeShownIsReplacedOrGivenUp) {
    Start();
    service->Loaded(Rewarded);
    // Worth nothing, so the film at its default 0.01 goes first and this one is the replacement.
    // When it fails too, the game's callback runs before the event.
    service->Loaded(Interstitial, 0);
    Ask();
    service->On(Rewarded).displayFailed.Tell("unit", {});
    service->On(Interstitial).displayFailed.Tell("unit", {});
    EXPECT_THAT(Heard(), ElementsAre("no reward", "film failed"));
}

TEST_F(AdsTest, FailedLoadsAreTriedAgainLaterAndLater) {
    Start();
    EXPECT_EQ(service->loads[Rewarded], 1);
    int loads = 1;
    // The pause doubles from 2 seconds up to 64 and stays there. Each round looks 0.3 seconds
    // before and after the limit: for 2, nothing has happened at 1.7 and the load is there at 2.3.
    for (double pause : {2, 4, 8, 16, 32, 64, 64}) {
        service->On(Rewarded).loadFailed.Tell("unit", {});
        Advance(pause - 0.3);
        EXPECT_EQ(service->loads[Rewarded], loads);
        Advance(0.6);
        EXPECT_EQ(service->loads[Rewarded], ++loads);
    }
    // A success sets the pause back to 2 seconds; without that the next try would wait for 64.
    service->Loaded(Rewarded);
    service->On(Rewarded).loadFailed.Tell("unit", {});
    Advance(2.3);
    EXPECT_EQ(service->loads[Rewarded], loads + 1);
}

TEST_F(AdsTest, InterstitialsKeepTheirDistance) {
    Start({.firstOpenInterstitialIntervalTime = 20, .interstitialIntervalTime = 10});
    service->Loaded(Interstitial);
    // Tells whether an interstitial came. If so, it is watched and another is loaded, so the next
    // answer depends on the time passed and not on a lack of ads.
    auto shows = [&] {
        AdManager::Instance().ShowInterstitialAD();
        if (service->shown.empty()) return false;
        service->shown.clear();
        service->Watch(Interstitial);
        service->Loaded(Interstitial);
        return true;
    };
    Advance(19);
    EXPECT_FALSE(shows());
    Advance(1.5);
    EXPECT_TRUE(shows());
    Advance(9);
    EXPECT_FALSE(shows());
    Advance(1.5);
    EXPECT_TRUE(shows());

    AdManager::Instance().RemoveAds();
    // Longer than both intervals, 20 and 10, so waiting can't be the reason for the refusal.
    Advance(30);
    EXPECT_FALSE(shows());
    Start({.enableOpenIntervalTime = false});
    service->Loaded(Interstitial);
    Advance(1);
    EXPECT_FALSE(shows());
}

// Films that are watched to the end are no reason to be left in peace for longer.
TEST_F(AdsTest, AWatchedFilmKeepsTheUsualPause) {
    Start({.android = {.enableAdBehaviorScoreTiering = true}, .enableOpenIntervalTime = false});
    service->Loaded(Rewarded);
    service->Loaded(Interstitial);
    Ask();
    service->Watch(Rewarded);
    // The clock hasn't moved since Start, so the film and the launch share one moment: 179 seconds
    // after it is too soon, 181 is enough.
    Advance(179);
    EXPECT_FALSE(AdManager::Instance().IsInterstitialCanShow());
    Advance(2);
    EXPECT_TRUE(AdManager::Instance().IsInterstitialCanShow());
}

TEST_F(AdsTest, ABannerIsShownOnceThereIsOne) {
    SDKBundleSettings settings{.android = {.bannerAdUnitID = "strip", .enableBanner = true},
                               .enableAndroidTikTokIaaSdk = true,
                               .androidTikTokAppSecret = "secret",
                               .androidTikTokAppId = "app",
                               .androidTikTokTTAppId = "1",
                               .bannerBGColor = {0, 0, 0, 1}};
    settings.android.gameAnalyticsGameKey = "key";
    Restart();
    // The wish outlives Init: the banner is created when the service reports itself initialized,
    // and shown within 1.2 seconds more, without a second call.
    AdManager::Instance().ShowBannerAD();  // too early
    Use(settings);
    service = new FakeAds;
    Outside::Instance().ads.reset(service);
    AnalyticsManager::Instance().InstantiateGameAnalytics();
    AdManager::Instance().Init();
    EXPECT_EQ(service->banner, "");
    service->initialized.Tell();
    EXPECT_EQ(service->banner, "strip created");
    Advance(1.2);
    EXPECT_EQ(service->banner, "strip shown");
    service->On(AdFormat::Banner).loaded.Tell("unit", {});
    EXPECT_TRUE(AdManager::Instance().IsBannerADReady());
    EXPECT_EQ(service->bannerColor, settings.bannerBGColor);

    // Drops what TikTok heard during the setup. Of the three payments that follow, it is told of
    // one.
    Told("tiktok");
    for (AdFormat format : {Rewarded, Interstitial, AdFormat::Banner}) {
        service->On(format).revenuePaid.Tell("unit", {.revenue = 0.5, .networkName = "Films"});
    }
    EXPECT_THAT(Told("tiktok"), ElementsAre("AdRevenue revenue=0.5 network_name=Films ad_unit_id=unit "
                                            "device_ad_mediation_platform=applovin_max_sdk"));
    EXPECT_THAT(Told("game_analytics"),
                testing::Contains("Ad action=Show type=Banner sdk=MAX placement=ad_Total_Banner_Showed"));
    AdManager::Instance().HideBannerAD();
    EXPECT_EQ(service->banner, "strip hidden");
}

TEST_F(AdsTest, TheGameLeavesRoomForABanner) {
    Host::Vec2 screen = Host::Screen::Size();
    float width = screen.x / 2;  // so a unit of the canvas is two pixels
    Start({.android = {.enableBanner = true}, .canvasDesignWidth = width});
    // 60 units at a density of 3 are 180 pixels, or 90 units of the canvas; with the margin of 10
    // that makes 100. A real layout of 50 gives 85.
    EXPECT_FLOAT_EQ(AdManager::Instance().GetBannerHeigh(), 60 * 3 / 2 + 10);  // not there yet: what it will have
    service->bannerHeight = 50;
    EXPECT_FLOAT_EQ(AdManager::Instance().GetBannerHeigh(), 50 * 3 / 2 + 10);
    // The new fake has no layout height again, so 60 counts. A match of 7 works like full weight
    // on the height, where the scale is 1: 180 + 10 = 190.
    Start({.android = {.enableBanner = true}, .canvasDesignHeight = screen.y, .canvasMatchWidthOrHeight = 7});
    EXPECT_FLOAT_EQ(AdManager::Instance().GetBannerHeigh(), 60 * 3 + 10);
}

TEST_F(AdsTest, EachPhoneHasItsOwnSettings) {
    Host::PretendPlatform("iOS");
    Start({.android = {.enableInterstitialAsReward = false}});
    service->Loaded(Interstitial);
    EXPECT_TRUE(AdManager::Instance().IsRewardADReady());
    // Changed without a restart, so the platform's settings are looked up at the time of the
    // question.
    Host::PretendPlatform("Android");
    EXPECT_FALSE(AdManager::Instance().IsRewardADReady());
}

TEST_F(AdsTest, TheStandInCanFail) {
    AdManager::Instance().Init();
    Advance(2);
    StandIn::SetMood("ads", Mood::Fails);
    Ask();
    Advance(1);
    EXPECT_THAT(Heard(), ElementsAre("no reward"));
}

}  // namespace

}  // namespace Brasklo
