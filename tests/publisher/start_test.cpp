#include <thread>

#include "publisher/ads/ad_behavior_score.h"
#include "publisher/ads/ads_handler.h"
#include "publisher/layer_test.h"
#include "publisher/services/outside.h"
#include "publisher/start/age_signals.h"
#include "publisher/start/behaviour.h"
#include "publisher/time/sdk_time.h"

namespace Brasklo {

namespace {

using Host::Application;

class StartTest : public LayerTest {
protected:
    void Start() { LayerNode().Add<BKSDKBundleBehaviour>(); }
    static bool HasStarted() { return AdsHandler::Instance().IsInitSuccess(); }
};

TEST_F(StartTest, WaitsForConsentAndAgeButNotForEver) {
    Start();
    EXPECT_FALSE(HasStarted());
    Advance(2);
    EXPECT_TRUE(HasStarted());

    const std::tuple<const char*, Mood, int> cases[] = {{"consent", Mood::Fails, 2},
                                                        {"consent", Mood::Silent, 61},
                                                        {"age_signals", Mood::Fails, 2},
                                                        {"age_signals", Mood::Late, 7}};
    for (const auto& [service, mood, seconds] : cases) {
        Restart();
        StandIn::ForgetMoods();
        StandIn::SetMood(service, mood);
        Start();
        Advance(seconds > 2 ? seconds - 2 : 0);
        EXPECT_FALSE(HasStarted()) << service;
        Advance(2);
        EXPECT_TRUE(HasStarted()) << service;
        Advance(100);  // a late answer changes nothing
    }
    EXPECT_THAT(errors, IsEmpty());
}

// Answers from a thread of its own, as phones do.
struct AgeFromThread : AgeSignalsService {
    explicit AgeFromThread(AgeSignalsResult result) : result(result) {}
    void CheckAgeSignals(std::function<void(AgeSignalsResult)> onSuccess,
                         std::function<void(AgeSignalsError)>) override {
        std::thread([&] { onSuccess(result); }).join();
    }
    AgeSignalsResult result;
};

TEST_F(StartTest, ChildrenGetNoPersonalAdvertisements) {
    const std::tuple<AgeSignalsResult, bool, const char*> cases[] = {
        {{.userStatus = 5, .ageLower = 0, .ageUpper = 12}, true, "0-12"},
        {{.userStatus = 5, .ageLower = 13, .ageUpper = 15}, false, "13-15"},
        {{.userStatus = 5}, false, "Declared"},
        {{.userStatus = 2}, true, "SupervisedApprovalPending"},
        {{.userStatus = 0, .ageLower = 18}, false, "18+ (Verified)"},
        {{.userStatus = 9, .ageLower = 3}, false, "3+"},
        {{}, false, "N/A"},
    };
    for (const auto& [result, isRestricted, description] : cases) {
        Restart();
        Outside::Instance().ageSignals = std::make_unique<AgeFromThread>(result);
        Start();
        Advance(2);
        EXPECT_EQ(AgeSignalsMgr::Instance().ShouldRestrictAds(), isRestricted) << description;
        EXPECT_EQ(AgeSignalsMgr::Instance().CurrentResult()->GetAgeRangeDescription(), description);
        EXPECT_THAT(Told("ads"),
                    testing::Contains(isRestricted ? "SetDoNotSell value=true" : "SetDoNotSell value=false"));
    }
}

class ScoreTest : public StartTest {
protected:
    ScoreTest() {
        SDKBundleSettings settings;
        settings.enableAndroidAdBehaviorScoreTiering = true;
        Use(settings);
    }
    static AdBehaviorScoreService& Score() { return AdBehaviorScoreService::Instance(); }
    static float Pause() { return Score().GetCurrentInterstitialCooldown(); }
};

TEST_F(ScoreTest, WhoPutsUpWithFilmsWaitsLess) {
    EXPECT_EQ(Pause(), 180);  // too little is known
    for (int click = 0; click < 6; ++click) Score().AddLivingDaysAdRecord(LivingDaysAdActionType::ClickRewardAdBtn);
    EXPECT_EQ(Pause(), 120);
    for (int film = 0; film < 5; ++film) Score().IncrementSessionInterstitialShown();
    EXPECT_EQ(Pause(), 90);
    Score().RecordAdPlay();
    EXPECT_EQ(Pause(), 108);
    Score().RecordAdCompleted();
    EXPECT_EQ(Pause(), 90);
    Restart();
    EXPECT_EQ(Pause(), 120);
    AdvanceDays(11);
    EXPECT_EQ(Pause(), 180);
}

TEST_F(ScoreTest, LeavingThroughAnAdvertisementCounts) {
    auto records = [] { return Host::Preferences::GetString("SDKBundle_AD_BEHAVIOR_PROFILE"); };
    for (int minutes : {9, 11}) {
        Score().OnAdClicked({});
        Advance(1);
        Application::SetPaused(true);
        Score().OnHostPause();  // and the program is ended
        Restart();
        clock.ticks += minutes * std::int64_t{600'000'000};
        Score().OnColdStart();
        bool hasQuit = records().find("\"actionType\":10") != std::string::npos;
        EXPECT_EQ(hasQuit, minutes == 9);
        Restart();
        Host::Preferences::DeleteKey("SDKBundle_AD_BEHAVIOR_PROFILE");
    }
    Score().OnAdClicked({});
    Advance(2);
    Score().OnHostPause();  // too late to come from the click
    Restart();
    Score().OnColdStart();
    EXPECT_EQ(records().find("\"actionType\":10"), std::string::npos);
}

}  // namespace

}  // namespace Brasklo
