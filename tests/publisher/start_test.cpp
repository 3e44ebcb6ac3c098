#include <thread>

#include "publisher/ads/ad_behavior_score.h"
#include "publisher/ads/ads_handler.h"
#include "publisher/layer_test.h"
#include "publisher/services/outside.h"
#include "publisher/services/stand_ins/permissions.h"
#include "publisher/start/age_signals.h"
#include "publisher/start/behaviour.h"
#include "publisher/start/tracking.h"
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
        EXPECT_EQ(errors.empty(), mood != Mood::Fails) << service;
        errors.clear();
    }
}

// Says what the test wants when iOS asks.
struct AskingPhone : TrackingPermission {
    std::string SystemVersion() const override { return version; }
    Status GetStatus() const override { return status; }
    void Request(std::function<void(Status)> answer) override {
        ++requests;
        answer(status = willAnswer);
    }
    std::string version = "17.0";
    Status status = Status::NotDetermined, willAnswer = Status::Authorized;
    int requests = 0;
};

TEST_F(StartTest, OnlyIOSAsksForTracking) {
    using Status = TrackingPermission::Status;
    auto start = [this](const char* platform, const char* version = "17.0", Status willAnswer = Status::Authorized) {
        Restart();
        Host::PretendPlatform(platform);
        auto* phone = new AskingPhone;
        phone->version = version;
        phone->willAnswer = willAnswer;
        Outside::Instance().tracking.reset(phone);
        Start();
        return phone;
    };
    EXPECT_EQ(start("Android")->requests, 0);
    Advance(2);
    EXPECT_TRUE(HasStarted());

    auto* phone = start("iOS");
    Advance(2);
    EXPECT_EQ(phone->requests, 1);
    EXPECT_TRUE(HasStarted());
    EXPECT_TRUE(Tracking::IsAdvertisingTrackingAuthorized());

    phone = start("iOS", "14.4");
    Advance(2);
    EXPECT_EQ(phone->requests, 0);
    EXPECT_TRUE(HasStarted());

    phone = start("iOS", "17.0", Status::NotDetermined);  // the question can't be shown
    Advance(8);
    EXPECT_EQ(phone->requests, 3);
    EXPECT_EQ(Tracking::Instance().CurrentATTState(), ATTState::Failed);
    EXPECT_TRUE(HasStarted());
}

struct Refusal : ConsentStandIn {
    bool AllowsTracking() const override { return false; }
};

TEST_F(StartTest, WhoRefusesConsentIsNotAskedForTracking) {
    Host::PretendPlatform("iOS");
    for (bool isGated : {false, true}) {
        Restart();
        Use({.enableIOSUmpAttConsentGate = isGated});
        auto* phone = new AskingPhone;
        Outside::Instance().tracking.reset(phone);
        Outside::Instance().consent = std::make_unique<Refusal>();
        Start();
        Advance(3);
        EXPECT_EQ(phone->requests, isGated ? 0 : 1);
        EXPECT_TRUE(HasStarted());
    }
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
        settings.android.enableAdBehaviorScoreTiering = true;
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
        Score().OnColdStart();
        Score().OnAdClicked({});
        Advance(1);
        Application::SetPaused(true);  // and the program is ended
        Restart();
        clock.ticks += minutes * std::int64_t{600'000'000};
        Score().OnColdStart();
        bool hasQuit = records().find("\"actionType\":10") != std::string::npos;
        EXPECT_EQ(hasQuit, minutes == 9);
        Restart();
        Host::Preferences::DeleteKey("SDKBundle_AD_BEHAVIOR_PROFILE");
    }
    Score().OnColdStart();
    Score().OnAdClicked({});
    Advance(2);
    Application::SetPaused(true);  // too late to come from the click
    Restart();
    Score().OnColdStart();
    EXPECT_EQ(records().find("\"actionType\":10"), std::string::npos);
}

}  // namespace

}  // namespace Brasklo
