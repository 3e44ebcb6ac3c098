/*
 * Tests how the publisher layer starts: consent, the age question and, on iOS, the tracking
 * question are put first, and advertisements are initialised once these have answered, failed or
 * run out of time. Doubles for the services are placed in Outside before Start() adds the
 * behaviour, and Advance() then lets simulated seconds pass. Restart() stands for a new run of the
 * program with its preferences kept, so one test can go through several cases. The last tests
 * cover the settings file and the score that sets the pause between interstitials.
 */
#include <thread>

#include "publisher/ads/ad_behavior_score.h"
#include "publisher/ads/ad_manager.h"
#include "publisher/ads/ads_handler.h"
#include "publisher/layer_test.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/services/stand_ins/permissions.h"
#include "publisher/start/age_signals.h"
#include "publisher/start/behaviour.h"
#include "publisher/start/consent.h"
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

    // The number is the second by which the start must be through; two seconds earlier it must
    // still be waiting. Silent consent is thus given up between seconds 59 and 61, a late age
    // answer between 5 and 7.
    const std::tuple<const char*, Mood, int> cases[] = {{"consent", Mood::Fails, 2},
                                                        {"consent", Mood::Silent, 61},
                                                        {"age_signals", Mood::Fails, 2},
                                                        {"age_signals", Mood::Late, 7}};
    for (const auto& [service, mood, seconds] : cases) {
        Restart();
        // Clears the mood of the case before, so that one service misbehaves at a time.
        StandIn::ForgetMoods();
        StandIn::SetMood(service, mood);
        Start();
        Advance(seconds > 2 ? seconds - 2 : 0);
        EXPECT_FALSE(HasStarted()) << service;
        Advance(2);
        EXPECT_TRUE(HasStarted()) << service;
        Advance(100);  // a late answer changes nothing
        // A failure is logged as an error, running out of time is not.
        EXPECT_EQ(errors.empty(), mood != Mood::Fails) << service;
        errors.clear();
    }
}

// Says what the test wants when iOS asks.
struct AskingPhone : TrackingPermission {
    std::string SystemVersion() const override { return version; }
    Status GetStatus() const override { return status; }
    // Answers within the call and keeps the answer as the status. If that is NotDetermined nothing
    // has changed, and the caller may ask again.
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
    // Begins a new run with a phone of its own. Outside owns the phone, so the returned pointer is
    // good until the next call replaces it.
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

    // iOS demands the question from 14.5 on; below that the start goes ahead without it.
    phone = start("iOS", "14.4");
    Advance(2);
    EXPECT_EQ(phone->requests, 0);
    EXPECT_TRUE(HasStarted());

    phone = start("iOS", "17.0", Status::NotDetermined);  // the question can't be shown
    Advance(8);
    // The status stays open after each answer, so three tries are made before the state becomes
    // Failed and the start goes on.
    EXPECT_EQ(phone->requests, 3);
    EXPECT_EQ(Tracking::Instance().CurrentATTState(), ATTState::Failed);
    EXPECT_TRUE(HasStarted());
}

struct Refusal : ConsentStandIn {
    bool AllowsTracking() const override { return false; }
};

// Refused consent alone does not spare the player the question: without the gate setting it is
// still put once. The start finishes either way.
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

struct Age : AgeSignalsAnswer {
    explicit Age(AgeSignalsResult result) : result(std::move(result)) {}
    std::optional<int> UserStatus() const override { return result.userStatus; }
    std::optional<int> AgeLower() const override { return result.ageLower; }
    std::optional<int> AgeUpper() const override { return result.ageUpper; }
    // One field that cannot be read must not spoil the answer; the tests still expect status and
    // ages to arrive.
    std::optional<std::string> InstallId() const override { throw Host::Failure("not for you"); }
    std::optional<std::int64_t> MostRecentApprovalDate() const override { return 1'700'000'000'000; }
    AgeSignalsResult result;
};

// A code of 0 makes ErrorCode() throw, for a refusal whose code cannot be read. The class name can
// be chosen because it decides whether the code is believed.
struct Refused : AgeSignalsRefusal {
    Refused(std::string className, int code) : className(std::move(className)), code(code) {}
    std::string Message() const override { return "sorry"; }
    std::string ClassName() const override { return className; }
    int ErrorCode() const override { return code != 0 ? code : throw Host::Failure("no code"); }
    std::string className;
    int code;
};

// Answers from a thread of its own, as phones do; or throws, or says nothing.
struct AgeFromThread : AgeSignalsService {
    explicit AgeFromThread(AgeSignalsResult result) : answer(std::make_shared<Age>(std::move(result))) {}
    explicit AgeFromThread(std::shared_ptr<Refused> refusal) : refusal(std::move(refusal)) {}
    void Create() override {
        if (!works) throw Host::Failure("no such service");
    }
    void CheckAgeSignals(std::function<void(std::shared_ptr<const AgeSignalsAnswer>)> onSuccess,
                         std::function<void(std::shared_ptr<const AgeSignalsRefusal>)> onFailure) override {
        // The callback runs on the other thread but is through before this returns, so capturing
        // by reference holds. Without an answer the failure callback is called, with null if there
        // is no refusal either.
        std::thread([&] { answer ? onSuccess(answer) : onFailure(refusal); }).join();
    }
    std::shared_ptr<Age> answer;
    std::shared_ptr<Refused> refusal;
    bool works = true;
};

// Ages or status can restrict: 0-12 does and 13-15 does not, though both have status 5, while
// status 2 does so without ages. An empty answer restricts nothing. The outcome must also reach
// the ads service as SetDoNotSell.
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

TEST_F(StartTest, EachWayToHearNothingOfTheAgeHasItsCode) {
    auto& ages = AgeSignalsMgr::Instance();
    std::vector<std::string> told;
    ages.OnAgeSignalsSuccessEvent.Add([&](const auto&) { told.push_back("success"); });
    ages.OnAgeSignalsErrorEvent.Add([&](const auto& error) { told.push_back(std::to_string(error.errorCode)); });
    ages.OnAgeSignalsComplete.Add([&](const auto& result) { told.push_back(result ? "known" : "unknown"); });
    ages.AgeSignalsCallBackEvent.Add([&] { told.push_back("end"); });
    // Puts one question with a limit of 5 seconds and lets 6.5 pass, so that a timeout falls
    // within the wait. Returns what the events told and empties the list for the next question.
    auto ask = [&](std::unique_ptr<AgeSignalsService> service) {
        Outside::Instance().ageSignals = std::move(service);
        BKCoDelegator::Instance().Coroutine(
            "ages", [&](const FrameRoutine& routine) { return ages.RequestAgeSignalsCoroutine(routine, 5); });
        Advance(6.5);
        return std::exchange(told, {});
    };
    auto refuse = [&](const char* className, int code) {
        return ask(std::make_unique<AgeFromThread>(std::make_shared<Refused>(className, code)));
    };
    EXPECT_THAT(refuse("any", 1), IsEmpty()) << "nothing is asked before Init";
    ages.Init();
    // The refusal's own code is passed on if its class is AgeSignalsException and the code can be
    // read; otherwise -100 takes its place. A null refusal gives -102, no answer in time -200.
    EXPECT_THAT(refuse("shop.AgeSignalsException", -10), ElementsAre("-10", "unknown", "end"));
    EXPECT_THAT(refuse("shop.AgeSignalsException", 0), ElementsAre("-100", "unknown", "end"));
    EXPECT_THAT(refuse("shop.OtherException", -10), ElementsAre("-100", "unknown", "end"));
    EXPECT_THAT(ask(std::make_unique<AgeFromThread>(std::shared_ptr<Refused>())),
                ElementsAre("-102", "unknown", "end"));
    StandIn::SetMood("age_signals", Mood::Late);
    EXPECT_THAT(ask(std::make_unique<AgeSignalsStandIn>()), ElementsAre("-200", "unknown", "end"));

    EXPECT_THAT(ask(std::make_unique<AgeFromThread>(AgeSignalsResult{.userStatus = 3})),
                ElementsAre("success", "known", "end"));
    EXPECT_TRUE(ages.CurrentResult()->RequiresParentalApproval());
    // This question fails, yet it completes as known, because the result of the question before is
    // kept.
    EXPECT_THAT(refuse("shop.AgeSignalsException", -3), ElementsAre("-3", "known", "end"));
    EXPECT_TRUE(ages.ShouldRestrictAds()) << "what was known still holds";
    Advance(100);
    EXPECT_THAT(told, IsEmpty()) << "a late answer counts no more";
}

TEST_F(StartTest, AShopThatKnowsNoAgesHoldsNobodyUp) {
    auto service = std::make_unique<AgeFromThread>(AgeSignalsResult{});
    // Create() throws then, and the start must not wait out the time limit for the age.
    service->works = false;
    Outside::Instance().ageSignals = std::move(service);
    Start();
    Advance(1);
    EXPECT_TRUE(HasStarted());
}

// An abandoned flow counts as completed but tells nobody, even when time for an answer has passed.
// The second Init() finds the matter settled and tells within the call, once.
TEST_F(StartTest, ConsentThatNobodyWaitsForIsIgnored) {
    auto& consent = ConsentMgr::Instance();
    int told = 0;
    consent.ConsentCallBackEvent.Add([&] { ++told; });
    consent.Init();
    consent.AbandonPendingConsentFlow("test");
    Advance(2);
    EXPECT_EQ(told, 0);
    EXPECT_TRUE(consent.IsConsentUpdateCompleted());
    consent.Init();  // known by now
    EXPECT_EQ(told, 1);
    Advance(2);
    EXPECT_EQ(told, 1);
}

// Whatever stands in the file, the game goes on, with all that can be read.
TEST_F(StartTest, ABadSettingCostsOnlyItself) {
    std::filesystem::create_directory(Folder() / "SDKBundle");
    // Unloading drops the settings already read, so that the next SDKSettings() sees the new text.
    auto write = [this](const char* text) {
        std::ofstream(Folder() / "SDKBundle/Settings.yaml") << text;
        Host::Assets::Unload("SDKBundle/Settings");
    };
    write(
        "enableMaxAdReview: true\nenableAppsFlyerDevKeyOverride: true\nEditorIdfa: 1-2\ninterstitialIntervalTime: 7\n");
    EXPECT_EQ(SDKBundle::SDKSettings().EditorIdfa, "1-2");
    EXPECT_THAT(errors, IsEmpty());
    write("interstitialIntervalTime: soon\nunknown: 1\nenableFPS: true\n");
    // The unreadable number gives 60, not the 7 of the file before. The unknown key is the second
    // error, and the setting after it is still read.
    EXPECT_EQ(SDKBundle::SDKSettings().interstitialIntervalTime, 60);
    EXPECT_TRUE(SDKBundle::SDKSettings().enableFPS);
    EXPECT_EQ(errors.size(), 2u);
    // This is no YAML at all. Callers must not notice by an exception; the reward advertisement
    // reports through its failure callback.
    write("a: [");
    EXPECT_NO_THROW(SDKBundle::TrackCustomEvent("Event"));
    int failed = 0;
    EXPECT_NO_THROW(AdManager::Instance().ShowRewardAD(
        "Place", [] {}, [&] { ++failed; }));
    EXPECT_EQ(failed, 1);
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
    // A film begun but not finished makes the pause a fifth longer, 90 * 1.2 = 108, until its
    // completion is recorded.
    Score().RecordAdPlay();
    EXPECT_EQ(Pause(), 108);
    Score().RecordAdCompleted();
    EXPECT_EQ(Pause(), 90);
    // The five interstitials belonged to the session and are gone, while the six clicks were
    // stored and keep the pause at 120.
    Restart();
    EXPECT_EQ(Pause(), 120);
    AdvanceDays(11);
    EXPECT_EQ(Pause(), 180);
}

// A click on an advertisement followed quickly by leaving is recorded as action type 10, but not
// until the next cold start, and then just if the player is back soon enough: after 9 minutes yes,
// after 11 no.
TEST_F(ScoreTest, LeavingThroughAnAdvertisementCounts) {
    auto records = [] { return Host::Preferences::GetString("SDKBundle_AD_BEHAVIOR_PROFILE"); };
    for (int minutes : {9, 11}) {
        Score().OnColdStart();
        Score().OnAdClicked("Rewarded", {});
        Advance(1);
        Application::SetPaused(true);  // and the program is ended
        Restart();
        // A minute has 600,000,000 ticks of 100 nanoseconds. The clock is moved directly because
        // no frames run while the program is closed.
        clock.ticks += minutes * std::int64_t{600'000'000};
        Score().OnColdStart();
        bool hasQuit = records().find("\"actionType\":10") != std::string::npos;
        EXPECT_EQ(hasQuit, minutes == 9);
        Restart();
        // Otherwise the record of the 9 minute case would be found again in the cases after it.
        Host::Preferences::DeleteKey("SDKBundle_AD_BEHAVIOR_PROFILE");
    }
    Score().OnColdStart();
    Score().OnAdClicked("Rewarded", {});
    Advance(2);
    Application::SetPaused(true);  // too late to come from the click
    // No time is added here, so the two seconds between click and pause alone decide.
    Restart();
    Score().OnColdStart();
    EXPECT_EQ(records().find("\"actionType\":10"), std::string::npos);
}

}  // namespace

}  // namespace Brasklo
