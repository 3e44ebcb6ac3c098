#include "ui/kit/films.h"

#include "config/enums/season.h"
#include "config/rows/ad.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ads.h"
#include "features/store/special_ad.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "framework/time/time_scale_component.h"
#include "host/input/input.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/feature_gate.h"
#include "model/seams.h"
#include "publisher/ads/ad_manager.h"
#include "publisher/ads/ads_handler.h"
#include "publisher/purchases/purchase_service.h"
#include "publisher/services/stand_ins/stand_in.h"
#include "screens/announcements.h"
#include "screens/store/information.h"
#include "screens/store/remove_ad.h"
#include "screens/store/rest.h"
#include "start/game_loop.h"
#include "start/game_test.h"
#include "ui/framework/window.h"

namespace Corvane {
namespace {

// Films that players ask for, and those that come by themselves.
struct FilmsTest : GameTest {
    FilmsTest() {
        Start();
        // Gives the service up to 10 s, 100 times 100 ms, to get a film ready, since a request
        // before that would show none.
        for (int i = 0; i < 100 && !Brasklo::AdManager::Instance().IsRewardADReady(); ++i) Advance(100);
    }
    // The mood outlives the fixture, so it goes back to Works for the next test.
    ~FilmsTest() override { Brasklo::StandIn::SetMood("ads", Brasklo::StandIn::Mood::Works); }

    static bool IsOpen(std::string_view window) { return UIComponentSystem::IsWindowInVisible(window); }
    // Looks through all scene roots and returns the one that holds the film; an empty node means
    // that none is there.
    static Host::Node Film() {
        for (Host::Node root : Host::Scene::Roots()) {
            if (root.Find("Film")) return root;
        }
        return {};
    }
    void Ask() {
        ShowRewarded(&DocAdEventConfig::TurntableAdReward, nullptr, [this] { ++rewards; });
        Advance(400);
    }
    // Finishes the guide and activates the feature before the loop starts. The loop belongs to the
    // running game, so the reference must not be used after a restart.
    AdInterstitialLoopComponent& StartBreaks() {
        SkipGuide();
        auto& breaks = AdComponentSystem::GetAdInterstitial(*AdComponent::Instance);
        WrapFeatureComponentSystem::DoActivate(*breaks.GetComponent<WrapFeatureComponent>());
        auto& loop = AdInterstitialComponentSystem::GetAdInterstitialLoop(breaks);
        AdInterstitialLoopComponentSystem::Start(loop);
        return loop;
    }

    int rewards = 0;
};

TEST_F(FilmsTest, OnlyAWatchedOnePaysAndTheGameStandsMeanwhile) {
    Ask();
    ASSERT_TRUE(Film());
    EXPECT_TRUE(TimeScaleComponentSystem::IsGamePaused());
    // With the 400 ms in Ask the film has had 2.9 s when it is closed, too little to pay. The
    // second one below is left alone for 6.4 s and pays.
    Advance(2'500);
    Film().Find("E_CloseBtn").Get<Host::Button>()->Click();
    Advance(1'500);
    EXPECT_EQ(rewards, 0);
    EXPECT_FALSE(TimeScaleComponentSystem::IsGamePaused());

    Ask();
    Advance(6'000);
    EXPECT_EQ(rewards, 1);
    EXPECT_FALSE(TimeScaleComponentSystem::IsGamePaused());
}

TEST_F(FilmsTest, NothingElseIsTappedUntilTheRewardIsThereOrCantCome) {
    using Mood = Brasklo::StandIn::Mood;
    SkipGuide();
    Advance(1'000);
    // Taken while nothing lies over the button, because PointOf throws for a covered one. The
    // probe then taps the bare point, whatever is there.
    const Host::Vec2 settings = Host::Input::PointOf(Shown("E_SettingButton"));
    auto opensSettings = [&] {
        Host::Input::Press(0, settings);
        Host::Input::Lift(0, settings);
        Advance(20);
        bool opens = IsOpen("UISetting");
        // Hidden again, so that the next probe starts with the window closed.
        UIComponentSystem::HideWindow("UISetting");
        return opens;
    };
    const struct {
        const char* what;
        Mood mood;
        bool isClosed, isPaid, failsToPay;
    } films[] = {{"watched", Mood::Works, false, true, false},
                 {"closed by the player", Mood::Works, true, false, false},
                 {"its reward fails", Mood::Works, false, false, true},
                 {"can't be shown", Mood::Fails, false, false, false},
                 {"no answer", Mood::Silent, false, false, false}};
    for (const auto& film : films) {
        SCOPED_TRACE(film.what);
        Brasklo::StandIn::SetMood("ads", Mood::Works);
        // A film must be ready before the mood changes, otherwise the failing and silent cases
        // would test a missing film instead. The wait ends after 20 s at the latest.
        for (int i = 0; i < 200 && !Brasklo::AdsHandler::Instance().IsRewardADReady(); ++i) Advance(100);
        Brasklo::StandIn::SetMood("ads", film.mood);
        rewards = 0;
        ShowRewarded(&DocAdEventConfig::TurntableAdReward, nullptr, [&] {
            if (film.failsToPay) throw Host::Failure("no reward");
            ++rewards;
        });
        // Probed at once and again after 200 ms, so that the gap before the film appears is
        // covered too.
        EXPECT_FALSE(opensSettings());
        Advance(200);
        EXPECT_FALSE(opensSettings());
        if (film.isClosed) {
            Advance(2'500);
            Film().Find("E_CloseBtn").Get<Host::Button>()->Click();
        }
        // Gives up quietly after 350 steps of 20 ms, 7 s, so the expectations that follow must
        // tell whether the thing happened.
        auto waitUntil = [this](auto isSo) {
            for (int i = 0; i < 350 && !isSo(); ++i) Advance(20);
        };
        if (film.isPaid) {
            // The film has to come before its end can be waited for. Taps must still be held back
            // 40 ms after that end.
            waitUntil([] { return Film(); });
            waitUntil([] { return !Film(); });
            Advance(40);
            EXPECT_FALSE(opensSettings()) << "the reward is on its way";
        }
        // A film that pays nothing uses up the whole 7 s here.
        if (!film.isClosed) waitUntil([this] { return rewards > 0; });
        Advance(600);
        EXPECT_TRUE(opensSettings());
        EXPECT_EQ(rewards, film.isPaid ? 1 : 0);
    }
    // Drops the errors logged on the way, because the base destructor fails the test if one is
    // left.
    TakeErrors();
}

TEST_F(FilmsTest, ALentEngineerIsSeenOnlyWhileSheHelps) {
    SkipGuide();
    EXPECT_FALSE(Shown("ES_SpecialAd"));
    SpecialAdSystem::StartAction(SpecialAdHelper::GetEngineerAd(Get<SpecialAdComponent>()));
    EXPECT_FALSE(Shown("ES_SpecialAd/E_SpecialAdsBtn"));
    EXPECT_TRUE(Shown("ES_SpecialAd/EG_SpecialAdsEffect"));
    // One second more than five minutes.
    Advance(301'000);
    EXPECT_FALSE(Shown("ES_SpecialAd"));
}

TEST_F(FilmsTest, TheyPlayOnceAlsoAfterTheGameBeganAnew) {
    GameLoop::Restart();
    Advance(1'000);
    Ask();
    EXPECT_TRUE(TimeScaleComponentSystem::IsGamePaused());
    Advance(6'000);
    // A film that paid twice after the restart would give 2 here.
    EXPECT_EQ(rewards, 1);
    EXPECT_FALSE(TimeScaleComponentSystem::IsGamePaused());
}

TEST_F(FilmsTest, ATicketOrTheEndOfFilmsStandsInForOne) {
    int watched = 0;  // for the season's task
    // The lambda refers to the local count, so it is replaced at the end of the test, before the
    // base destructor quits the game.
    Seams().addBattlePassTask = [&](TaskType type, int count) { watched += type == TaskType::WatchAd ? count : 0; };
    NumericHelper::AddCurrency({.type = CurrencyType::AdTicket, .value = 1});
    Ask();
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(NumericHelper::GetAdTicket(), 0);
    // From here the reward needs neither film nor ticket. Both ways count as watched for the task,
    // 1 + 1 = 2.
    AdComponentSystem::SetRemoveReward(*AdComponent::Instance, true);
    Ask();
    EXPECT_EQ(rewards, 2);
    EXPECT_EQ(watched, 2);
    Seams().addBattlePassTask = [](auto...) {};
}

TEST_F(FilmsTest, WithoutOneThePlayerIsTold) {
    Brasklo::StandIn::SetMood("ads", Brasklo::StandIn::Mood::Fails);
    // The constructor has already waited for a film, so the first pass fails on showing it and the
    // second finds none ready.
    for (const char* why : {"ready, but can't be shown", "not ready"}) {
        Ask();
        Advance(600);  // services take a moment to fail
        EXPECT_FALSE(Film()) << why;
        EXPECT_TRUE(IsOpen("UIAdNotReady")) << why;
        Advance(2'100);
        EXPECT_FALSE(IsOpen("UIAdNotReady") || TimeScaleComponentSystem::IsGamePaused()) << why;
    }
    EXPECT_EQ(rewards, 0);
}

TEST_F(FilmsTest, ABreakWarnsWaitsForWindowsAndPays) {
    auto& loop = StartBreaks();
    Advance(61'000);
    EXPECT_EQ(loop.dt, 1'000);  // also while nobody touches the screen
    // Makes the break due: 1,000 ms are left and 1,100 pass.
    loop.spawnTimer->restTime = 1'000;
    Advance(1'100);
    EXPECT_TRUE(IsOpen("UIAdInterstitialTip"));
    UIComponentSystem::ShowWindow("UISetting");
    Advance(4'000);
    EXPECT_FALSE(IsOpen("UIAdInterstitialTip") || IsOpen("UIRest"));
    // A purchase under way holds the break back although the window closes. After it is cancelled
    // a window is opened and closed once more, since closing is the moment when a waiting break
    // gets its turn.
    Brasklo::PurchaseService::Purchase("corvane.speed");
    UIComponentSystem::HideWindow("UISetting");
    EXPECT_FALSE(IsOpen("UIRest")) << "the player is about to pay";
    Host::Node::FindRoot("/purchase").FindDeep("E_CancelBtn").GetInChildren<Host::Button>()->Click();
    UIComponentSystem::ShowWindow("UISetting");
    Advance(100);
    UIComponentSystem::HideWindow("UISetting");
    ASSERT_TRUE(IsOpen("UIRest"));

    auto rest = UIComponentSystem::GetWindow<UIRest>();
    EXPECT_TRUE(rest->E_OpenAdBtnButton.GetNode().IsActive());
    Advance(5'400);  // it ends by itself, with the film
    EXPECT_FALSE(IsOpen("UIRest"));
    ASSERT_TRUE(Film());
    // Read while the film is there; a smaller value 7 s later shows that the countdown to the next
    // break goes on.
    std::int64_t left = loop.spawnTimer->restTime;
    Advance(7'000);
    EXPECT_TRUE(IsOpen("UIRemoveAd"));  // offered after the first one
    EXPECT_LT(loop.spawnTimer->restTime, left);
}

TEST_F(FilmsTest, WhoRefusesAllOffersSeesOne) {
    auto refuse = [&](int times) {
        for (int refused = 0; refused < times; ++refused) CountNoThanks();
        Advance(400);
    };
    auto& loop = StartBreaks();
    Advance(61'000);  // until there is a film
    refuse(4);
    EXPECT_FALSE(Film());  // none is due

    // Keeps the due break from opening its own window, so that the refusals are what brings the
    // film.
    UIComponentSystem::ShowWindow("UISetting");
    auto makeDue = [&] {
        loop.spawnTimer->restTime = 1'000;
        Advance(1'100);
    };
    makeDue();
    // The four refusals from before the break was due no longer count: three more bring nothing,
    // and the fourth does.
    refuse(3);
    EXPECT_FALSE(Film());
    refuse(1);
    EXPECT_TRUE(Film());
    Advance(7'000);
    UIComponentSystem::HideWindow("UISetting");
    EXPECT_FALSE(IsOpen("UIRest"));  // the break has had its film

    AdComponentSystem::SetRemoveInterstitial(*AdComponent::Instance, true);
    makeDue();
    refuse(4);
    EXPECT_FALSE(Film());
}

TEST_F(FilmsTest, NoneFollowsOneThatThePlayerChose) {
    auto& loop = StartBreaks();
    UIComponentSystem::ShowWindow("UISetting");
    loop.spawnTimer->restTime = 1'000;
    Advance(1'100);
    Ask();
    Advance(7'000);
    EXPECT_EQ(rewards, 1);
    UIComponentSystem::HideWindow("UISetting");
    EXPECT_FALSE(IsOpen("UIRest"));
    // The timer had run out before the film, so more than 600,000 ms, ten minutes, shows that it
    // was set anew.
    EXPECT_GT(loop.spawnTimer->restTime, 600'000);
}

// A window may close by the very tap that brings a film. What waited for its end then comes another time.
TEST_F(FilmsTest, NothingOpensBelowOneThatIsOnItsWay) {
    auto& loop = StartBreaks();
    // Gives a second window a reason to open, so that there are two that must hold back.
    InGameStoreHelper::Get<VehicleSpeedUpComponent>(Scene())->needShowUI = true;
    auto visitor = Get<SideBarInformationComponent>().childDict.Get(2);  // money for a film, or no thanks
    auto expectNothingBut = [&](const char* what, auto bring) {
        SCOPED_TRACE(what);
        Advance(61'000);  // until there is a film
        UIComponentSystem::ShowWindow<UISideBarInformation>(visitor);
        loop.spawnTimer->restTime = 1'000;
        Advance(1'100);
        bring(*UIComponentSystem::GetWindow<UISideBarInformation>());
        // Checked right after the tap, while the film is still on its way, and again when it is
        // over.
        EXPECT_FALSE(IsOpen("UIRest") || IsOpen("UIVehicleSpeedUpPurchase"));
        Advance(400);
        EXPECT_TRUE(Film());
        Advance(7'000);
        EXPECT_FALSE(IsOpen("UIRest") || IsOpen("UIVehicleSpeedUpPurchase"));
    };
    expectNothingBut("the player's own", [](UISideBarInformation& window) { window.esAdBtn->button->Click(); });
    expectNothingBut("refused once too often", [](UISideBarInformation& window) {
        // Three refusals are counted by hand and the click makes the fourth, which brings the
        // film.
        for (int refused = 0; refused < 3; ++refused) CountNoThanks();
        window.esNoThanksBtn->button->Click();
    });
}

TEST_F(FilmsTest, AnnouncementsWaitForItsEnd) {
    SkipGuide();
    // Announced first, but no step passes before the film is asked for, so the film must win
    // although it came second.
    Announce(Scene(), "UIRate");
    Ask();
    EXPECT_TRUE(Film());
    EXPECT_FALSE(IsOpen("UIRate"));
    Advance(7'000);
    EXPECT_TRUE(IsOpen("UIRate"));
}

TEST_F(FilmsTest, NothingWaitsForOneThatNeverComes) {
    SkipGuide();
    Brasklo::StandIn::SetMood("ads", Brasklo::StandIn::Mood::Silent);
    Ask();
    Announce(Scene(), "UIRate");
    // With the 400 ms in Ask that makes 3.4 s without an answer, enough for the announcement to
    // stop waiting.
    Advance(3'000);
    EXPECT_TRUE(IsOpen("UIRate"));
}

}  // namespace
}  // namespace Corvane
