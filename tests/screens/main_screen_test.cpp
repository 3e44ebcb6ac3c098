/*
 * Tests the widgets that features place around the main screen: the quest bar, the boost button,
 * the visitors, the wheel's button and the speed-up gauge. A test puts a feature's component on
 * the scene, shows its widget, changes the model directly and mostly sends OverlayCall::Refresh
 * before it reads texts and visibility. Clicks go the other way, from the widget into the model.
 * FeatureWidgets sets up what the tests share, and SpeedUp adds the offer and the button for the
 * gauge.
 */
#include "config/rows/quest.h"
#include "features/store/ads.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "in_sight.h"
#include "screens/progression/quest_bar.h"
#include "screens/store/boosts.h"
#include "screens/store/information.h"
#include "screens/store/vehicle_speed_up_btn.h"
#include "screens/turntable/turntable_btn.h"
#include "screens/types.h"
#include "shell/assets.h"
#include "ui/held_film.h"
#include "ui/overlays.h"

namespace Corvane {
namespace {

// Used twice: as the table of overlays for OverlayTest, and by ListMainScreenTypes to register the
// types. A widget added here is therefore known in both places.
void ListMainScreenOverlays(OverlayTable& overlays) {
    overlays.Add<ESQuestBar>();
    overlays.Add<ESSideBarAdDoubleIncome>();
    overlays.Add<ESInformationGroup>();
    overlays.Add<ESSlewingBtn>();
    overlays.Add<ESVehicleSpeedUpBtn>();
}

void ListMainScreenTypes(Types& types) {
    RegisterViewTypes(types);
    RegisterScreenTypes(types);
    RegisterOverlayTypes(types, ListMainScreenOverlays);
}

void ListMainScreenWindows(WindowTable& windows) {
    ListUiWindows(windows);
    ListScreenWindows(windows);
}

// What features show around the world.
struct FeatureWidgets : OverlayTest {
    FeatureWidgets()
        : OverlayTest(
              {.windows = ListMainScreenWindows, .overlays = ListMainScreenOverlays, .types = ListMainScreenTypes}) {
        game.Scene()->AddComponent<AdComponent>();
    }
};

TEST_F(FeatureWidgets, QuestsShowTheirWayAndPayByATap) {
    auto quests = game.Scene()->AddComponent<QuestComponent>();
    auto bar = Show<ESQuestBar>("widgets/quest_bar", *game.Scene());
    EXPECT_FALSE(IsShown(bar));
    QuestComponentSystem::Activate(*quests);
    // Makes the first quest of the type current, starts it and returns the bar's text. Progress is
    // written after Start, so the bar reads the number given here whatever Start sets. The search
    // result isn't checked, so the type must be among the quests.
    auto show = [&](QuestType type, double progress) {
        auto quest =
            std::ranges::find_if(quests->childDict, [&](const auto& each) { return each->DocData().Type == type; });
        quests->curQuestId = (*quest)->configId;
        QuestSystem::Start(**quest);
        (*quest)->progress = progress;
        Tell(bar, OverlayCall::Refresh);
        return bar->E_ProgressTextRichTextPanel->Text();
    };
    // A timed quest shows what is left, 120 - 40 = 80 seconds or 01:20, while an income quest
    // shows progress over goal.
    EXPECT_EQ(show(QuestType::GameTime, 40), "01:20");  // two minutes
    EXPECT_EQ(show(QuestType::Income, 150), "150/600");
    EXPECT_FALSE(IsShown(bar->E_ButtonButton));

    // The first income quest has id 3, which the reward below is looked up by.
    EXPECT_EQ(quests->curQuestId, 3);
    EXPECT_EQ(show(QuestType::Income, 600), "600/600");
    EXPECT_TRUE(IsShown(bar->E_ButtonButton));
    bar->E_ButtonButton->Click();
    EXPECT_TRUE(quests->childDict.Get(3)->isFinish);
    // Compares the whole purse, so nothing else may have paid the player by now.
    EXPECT_EQ(game.Scene()->GetComponent<PlayerInfoComponent>()->money, Config().TbQuest.Get(3).Reward.Count);

    // With no quest left to finish, the bar goes away instead of staying empty.
    for (const auto& quest : quests->childDict) quest->isFinish = true;
    Tell(bar, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(bar));
}

TEST_F(FeatureWidgets, BoostsAreOfferedRunAndPause) {
    auto boosts = game.Scene()->AddComponent<SideBarAdComponent>();
    SideBarAd& boost = *SideBarAdComponentSystem::GetChild(*boosts, ESideBarAdType::DoubleIncome);
    auto button = Show<ESSideBarAdDoubleIncome>("widgets/side_bar_ad", *game.Scene());
    EXPECT_FALSE(IsShown(button));
    // Sets the flag directly instead of meeting the feature's condition. The button learns of it
    // by the Refresh.
    boost.featureComponent->active = true;
    Tell(button, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(button) && IsShown(button->esAdCountBtnSideBarAd->E_AdIconImage));

    auto picture = [&] { return button->esAdCountBtnSideBarAd->E_AdIconImage->picture; };
    // The icon follows the wallet as time passes. No Refresh is sent between the two pictures, so
    // a ticket gained elsewhere shows up too.
    Advance(20);
    EXPECT_EQ(picture(), AssetManagementHelper::LoadAsset<Host::Picture>("T_Ad"));
    game.Give(CurrencyType::AdTicket, 1);
    Advance(20);
    EXPECT_EQ(picture(), AssetManagementHelper::LoadAsset<Host::Picture>("T_AdTicket"));
    button->esAdCountBtnSideBarAd->button->Click();
    // 90,500 ms, even less the 20 that pass, hold 90 whole seconds. The fraction is cut off, not
    // rounded up, which gives 01:30.
    boost.actionTimer->restTime = 90'500;
    Advance(20);
    Tell(button, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(button->esAdCountBtnSideBarAd));
    EXPECT_EQ(button->esTimeText->E_TimeTextRichTextPanel->Text(), "01:30");

    // During the boost just the ad part was hidden. With no time left and SideBarAdStartTimer
    // called, the whole button goes.
    boost.actionTimer->restTime = 0;
    SideBarAdStartTimer(boost);
    Tell(button, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(button));
}

TEST_F(FeatureWidgets, VisitorsGiveWhatTheyPromise) {
    game.Scene()->AddComponent<SpecialAdComponent>();
    auto visitors = game.Scene()->AddComponent<SideBarInformationComponent>();
    auto gem = visitors->childDict.Get(3), news = visitors->childDict.Get(5);
    // Both are marked as shown before the group is made, so that it finds them. The gem visitor
    // takes place 0.
    gem->isShow = news->isShow = true;
    Host::Node column = Host::Node::Make("ES_InformationGroup", canvas);
    // Made through the seam on a node built here, not from a widget asset as Show does.
    auto group = SeamsOfViews().addOverlay(*game.Scene(), column, *game.Scene()).As<ESInformationGroup>();
    auto visit = [&](int place) { group->visitors.Find(place)->E_ButtonButton->Click(); };

    EXPECT_FALSE(IsShown(group->visitors.Find(0)->E_RedDotRectTransform));  // it is for a film only
    visit(0);
    auto gift = UIComponentSystem::GetWindow<UISideBarInformation>();
    EXPECT_TRUE(IsShown(gift->esAdBtn) && IsShown(gift->esNoThanksBtn));
    EXPECT_FALSE(IsShown(gift->esGetBtn) || IsShown(gift->esTimeImg));
    EXPECT_EQ(gift->esMoneyTextInformation->label->Text(), GemText(5));
    // Keeps the film from ending by itself, so the state between click and reward can be looked
    // at: the window is closed and the visitor gone, but no gem is paid until End. It has to exist
    // before the click.
    HeldFilm film;
    gift->esAdBtn->button->Click();
    EXPECT_FALSE(UIComponentSystem::IsWindowInVisible("UISideBarInformation") || gem->isShow);
    EXPECT_EQ(NumericHelper::GetGem(), 0);
    film.End();
    Advance(200);
    EXPECT_EQ(NumericHelper::GetGem(), 5);

    // The gem visitor has left, so after this Refresh the news moves up to place 0.
    group->Refresh();
    visit(0);
    UIComponentSystem::GetWindow<UISideBarInformationNews>()->esGetBtn->button->Click();
    EXPECT_FALSE(news->isShow);
}

TEST_F(FeatureWidgets, TheWheelIsThereWhileItCanSpin) {
    auto wheel = game.Scene()->AddComponent<TurntableComponent>();
    // Set before the overlay is made, because the button is expected to be visible without a
    // Refresh.
    wheel->hasUnlock = true;
    Host::Node node = Host::Instantiate("windows/main", canvas).FindDeep("ES_SlewingBtn");
    auto button = SeamsOfViews().addOverlay(*game.Scene(), node, *game.Scene()).As<ESSlewingBtn>();
    EXPECT_TRUE(IsShown(button));
    button->button->Click();
    EXPECT_TRUE(HasDone(GameStatsType::HasClickTurntableBtn));
    // The red dot stands for free spins and the button for spins at all. At dailyTimes equal to
    // dailyFreeTimes the dot goes, and at DailyMaxTimes the button goes as well.
    EXPECT_TRUE(IsShown(button->E_RedDotRectTransform));
    wheel->dailyTimes = wheel->dailyFreeTimes;
    Tell(button, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(button->E_RedDotRectTransform));
    wheel->dailyTimes = wheel->DailyMaxTimes();
    Tell(button, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(button));
}

struct SpeedUp : FeatureWidgets {
    float Needle() { return button->E_AccelerateFlameImage.GetNode().LocalAngle(); }
    bool Breathes() { return button->uiTransform.FindDeep("E_BackLight").IsActiveSelf(); }
    // Zero clears the timer as well as the time, which is how a test lets the offer run out.
    void SetFreeTime(std::int64_t milliseconds) {  // which doesn't pass here
        offer->actionTimer->hasTimer = milliseconds > 0;
        offer->actionTimer->restTime = milliseconds;
        Tell(button, OverlayCall::Refresh);
    }
    void Buy() {
        offer->hasBuy = true;
        Tell(button, OverlayCall::Refresh);
    }

    // Members are made in the order they are declared, after the base constructor. The offer must
    // stay above the button, which is shown as soon as it is made.
    Ref<VehicleSpeedUpComponent> offer =
        game.Scene()->AddComponent<InGameStoreComponent>()->GetComponent<VehicleSpeedUpComponent>();
    Ref<ESVehicleSpeedUpBtn> button = Show<ESVehicleSpeedUpBtn>("widgets/vehicle_speed_up_btn", *game.Scene());
};

TEST_F(SpeedUp, LastsWhileTheGaugeIsHeld) {
    EXPECT_FALSE(IsShown(button));
    SetFreeTime(90'500);
    Advance(20);
    EXPECT_TRUE(IsShown(button));
    EXPECT_EQ(button->esTimeText->E_TimeTextRichTextPanel->Text(), "01:30");

    InSight(button->hold)->OnPointerDown();
    EXPECT_TRUE(offer->isSpeedUp);
    Advance(700);
    // The needle rests at 115 and swings to -115 while held. The angles are compared exactly, so
    // the waits must outlast the swing: 700 ms there and 900 ms back.
    EXPECT_EQ(Needle(), -115);
    button->hold->OnPointerUp();
    EXPECT_FALSE(offer->isSpeedUp);
    Advance(900);
    EXPECT_EQ(Needle(), 115);

    InSight(button->hold)->OnPointerDown();
    // The time runs out with the finger still down. The speed-up has to end without waiting for
    // OnPointerUp.
    SetFreeTime(0);
    EXPECT_FALSE(offer->isSpeedUp || IsShown(button));
    Buy();
    EXPECT_TRUE(IsShown(button) && IsShown(button->EG_BuyRectTransform));
}

TEST_F(SpeedUp, IsExplainedToWhoOnlyTapsIt) {
    Buy();
    auto press = [&](int milliseconds) {
        InSight(button->hold)->OnPointerDown();
        Advance(milliseconds);
        button->hold->OnPointerExit();  // the finger has slipped
        button->hold->OnPointerUp();
        return IsShown(button->EG_HintRectTransform);
    };
    // The long press comes first, so no hint left by a tap can be on the screen when its absence
    // is checked. The hint depends on how long the gauge was held, even if the finger slid off
    // before it was lifted.
    EXPECT_FALSE(press(1000));
    EXPECT_TRUE(press(100));
}

TEST_F(SpeedUp, InvitesWhoForgetsIt) {
    Buy();
    Advance(14'000);
    // By the end of this hold 16 seconds have passed since the purchase, yet nothing breathes: use
    // interrupts the wait. After the release, 15.1 seconds without a touch are enough.
    InSight(button->hold)->OnPointerDown();
    Advance(2'000);
    EXPECT_FALSE(Breathes());
    button->hold->OnPointerUp();
    Advance(15'100);
    EXPECT_TRUE(Breathes());
}

}  // namespace
}  // namespace Corvane
