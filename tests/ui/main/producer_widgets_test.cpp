#include "config/rows/app.h"
#include "config/rows/gate.h"
#include "config/rows/reward.h"
#include "in_sight.h"
#include "model/economy/formulas.h"
#include "model/kit/level.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/seams.h"
#include "model/world/production_line.h"
#include "model/world/world.h"
#include "shell/l10n.h"
#include "ui/logistics/order_item.h"
#include "ui/main/main_window.h"
#include "ui/main/new_producer_unlock.h"
#include "ui/main/producer_available_info.h"
#include "ui/main/producer_manual_available_info.h"
#include "ui/main/producer_process_info.h"
#include "ui/main/producer_reset.h"
#include "ui/main/producer_unlock_info.h"
#include "ui/main/producer_upgrade_info.h"
#include "ui/main/production_line_info.h"
#include "ui/main/unlock_first_child.h"
#include "ui/overlays.h"
#include "ui/popups/currency_bar.h"
#include "view/producer/producer_view.h"

namespace Corvane {
namespace {

// The first workshop works.
struct ProducerWidgets : OverlayTest {
    // The base constructor has already set the world that these calls need. Workshop 1 is brought
    // to work without payment, so tests begin with an empty purse and with workshop 2 not yet
    // bought.
    ProducerWidgets() {
        game.Scene()->AddComponent<NumericalCalculationComponent>();
        WorldSystem::UnlockAllProductionLine(*world);
        StartWorking(1);
    }
};

TEST_F(ProducerWidgets, TemplatesAreWhole) {
    // MissingIn names the declared elements whose nodes the template lacks, so a failure lists
    // them beside the type of the widget. An empty vector means that none is missing.
    auto expectWhole = [](const Widget& widget) {
        EXPECT_EQ(Element::MissingIn(widget), std::vector<std::string>()) << widget.Type().name;
    };
    expectWhole(*Make<ESProducerUnlockInfo>("kit/unlock_panel"));
    expectWhole(*Make<ESProducerManualAvailableInfo>("kit/build_info"));
    expectWhole(*Make<ESProducerProcessInfo>("widgets/producer_process_info"));
    expectWhole(*Make<ESProducerUpgradeInfo>("widgets/producer_upgrade_info"));
    expectWhole(*Make<ESUnlockFirstChild>("widgets/unlock_first_child"));
    expectWhole(*Make<UIProducerReset>("windows/producer_reset"));
    expectWhole(*Make<UINewProducerUnlock>("windows/new_producer_unlock"));
    expectWhole(*Make<ESProducerAvailableInfo>("widgets/producer_available_info"));
    expectWhole(*Make<ESProductionLineAvailableInfo>("widgets/production_line_available_info"));
    expectWhole(*Make<ESProductionLineUnlockInfo>("widgets/production_line_unlock_info"));
    expectWhole(*Make<ESResetCondition>("widgets/reset_condition"));
    expectWhole(*Make<ESMainOrderItem>("widgets/main_order_item"));
    expectWhole(*Make<UIMain>("windows/main"));
}

// ShowWindow isn't called here, so the panel has no building to tell of. Refresh must bear that
// and hide the panel.
TEST_F(ProducerWidgets, ABuildingTimeOfNothingIsHidden) {
    auto panel = Make<ESProducerAvailableInfo>("widgets/producer_available_info");
    panel->Refresh();
    EXPECT_FALSE(IsShown(panel));
}

// The upgrade panel of the working workshop 1, at level 1 and without money. The order of the
// members matters little to each other, but both are ready before the body binds them, since
// default initializers run ahead of it.
struct UpgradePanel : ProducerWidgets {
    UpgradePanel() { panel->ShowWindow(producer); }
    // The background is 980 wide while a film is offered beside the purchases and 760 once no such
    // offer is left, so the width tells whether the panel has closed the gap.
    float Width() { return panel->EG_BGRectTransform->Size().x; }

    Ref<Producer> producer = Get(1);
    Ref<ESProducerUpgradeInfo> panel = Make<ESProducerUpgradeInfo>("widgets/producer_upgrade_info");
};

TEST_F(UpgradePanel, RaisesForMoneyAndOffersHelpToThoseWhoAreShort) {
    EXPECT_TRUE(IsShown(panel->esMoneyGrayBtn));
    EXPECT_TRUE(IsShown(panel->vehicleFilm.esAdBtn));
    EXPECT_EQ(Width(), 980);

    // The wallet changes behind the panel's back, hence the Refresh before the buttons are read
    // again.
    game.Give(CurrencyType::Money, 1000);
    panel->Refresh();
    EXPECT_TRUE(IsShown(panel->esMoneyBtn));
    EXPECT_FALSE(IsShown(panel->esMoneyGrayBtn));
    EXPECT_FALSE(IsShown(panel->vehicleFilm.esAdBtn));
    EXPECT_EQ(Width(), 760);

    // No Refresh follows the click: the handler itself must raise the level and rewrite the label.
    panel->esMoneyBtn->button->Click();
    EXPECT_EQ(ProducerSystem::GetLevel(*producer), 2);
    EXPECT_EQ(panel->esLevelText->E_LevelTextRichTextPanel->Text(), "Level 2");
    EXPECT_TRUE(HasDone(GameStatsType::HasClickUpgradeBtn));

    // What is left of the 1000 after the level also pays for one vehicle. The count is taken
    // beforehand, so the test holds whatever number the workshop starts with.
    int vehicles = ProducerProductionProcessSystem::GetTotalVehicleCount(*producer);
    panel->esVehicleMoneyBtn->button->Click();
    EXPECT_EQ(ProducerProductionProcessSystem::GetTotalVehicleCount(*producer), vehicles + 1);
}

TEST_F(UpgradePanel, HeldItBuysLevelAfterLevel) {
    // The view is given a node for the panel's place by hand, as this fixture makes no views of
    // the workshops.
    producer->AddComponent<ProducerView>()->upgradeInfoTransform = Host::Node::Make("Above");
    game.Give(CurrencyType::Money, 1e9);
    panel->Refresh();
    InSight(panel->levelHold)->OnPointerDown();
    // After 260 ms the press still counts as a tap, which buys on its click and not before. The
    // next 600 ms bring it to 860 ms, by when three to five levels have been bought on top of the
    // first.
    Advance(260);
    EXPECT_EQ(ProducerSystem::GetLevel(*producer), 1);
    Advance(600);
    int level = ProducerSystem::GetLevel(*producer);
    EXPECT_GE(level, 4);
    EXPECT_LE(level, 6);
    // A release is followed by a click on the same button, as with a real finger. After a long
    // press that click must be swallowed, or letting go would buy one level more.
    panel->levelHold->OnPointerUp();
    panel->esMoneyBtn->button->Click();
    EXPECT_EQ(ProducerSystem::GetLevel(*producer), level) << "letting go buys nothing";
}

TEST_F(UpgradePanel, APressOfAnyLengthBuysALevel) {
    producer->AddComponent<ProducerView>()->upgradeInfoTransform = Host::Node::Make("Above");
    game.Give(CurrencyType::Money, 1e9);
    panel->Refresh();
    // Tries 25 presses, from 0 to 480 ms in steps of one frame, around the moment where a tap
    // turns into a hold. No length may fall between the two and buy nothing, nor may the hold and
    // the click both buy in a short press. Four of the lengths are above 400 ms and may buy two
    // levels, so the workshop ends at level 30 at most and never reaches 50, where buying stops.
    for (int milliseconds = 0; milliseconds < 500; milliseconds += 20) {
        int level = ProducerSystem::GetLevel(*producer);
        InSight(panel->levelHold)->OnPointerDown();
        Advance(milliseconds);
        panel->levelHold->OnPointerUp();
        panel->esMoneyBtn->button->Click();
        int bought = ProducerSystem::GetLevel(*producer) - level;
        EXPECT_TRUE(bought == 1 || (bought == 2 && milliseconds > 400)) << milliseconds << " ms bought " << bought;
    }
}

TEST_F(UpgradePanel, OffersTwoLevelsJustBeforeRoundOnes) {
    // The film's button depends on the remainder by five: 3, 4, 8 and 9 give 3 or 4 and show it,
    // while 2 and 7 give 2, and 5, 10 and 50 give 0.
    for (int level : {2, 3, 4, 5, 7, 8, 9, 10, 50}) {
        SetLevel(producer, level);
        panel->Refresh();
        EXPECT_EQ(IsShown(panel->esLevelAdBtn), level % 5 >= 3) << level;
    }
    // From 49 two levels would lead to 51, but the limit at this stage is 50, so the film brings
    // only one. At the limit the ways to buy a level give way to the maximum and rebuild buttons.
    SetLevel(producer, 49);
    panel->Refresh();
    game.Give(CurrencyType::AdTicket, 1);  // in place of the film
    panel->esLevelAdBtn->button->Click();
    EXPECT_EQ(ProducerSystem::GetLevel(*producer), 50);
    EXPECT_TRUE(IsShown(panel->esMaxBtn));
    EXPECT_TRUE(IsShown(panel->esResetBtn));
    EXPECT_FALSE(IsShown(panel->esMoneyBtn) || IsShown(panel->esMoneyGrayBtn) || IsShown(panel->esLevelAdBtn));
    EXPECT_EQ(panel->esProgressBarUpGrade->E_ProgressImage->fillAmount, 1);
}

TEST_F(UpgradePanel, HelpsForFreeNowAndThenOnceAdvertisementsAreGone) {
    // Without advertisements the film's button is replaced by one that gives the same help for
    // nothing, a limited number of times.
    Seams().isRewardAdEnable = [] { return false; };
    panel->Refresh();
    EXPECT_FALSE(IsShown(panel->vehicleFilm.esAdBtn));
    int vehicles = ProducerProductionProcessSystem::GetTotalVehicleCount(*producer);
    panel->vehicleFilm.esGetBtn->button->Click();
    EXPECT_EQ(ProducerProductionProcessSystem::GetTotalVehicleCount(*producer), vehicles + 1);
    EXPECT_TRUE(IsShown(panel->vehicleFilm.esGetBtn));
    // Starts at 1 because the click above has already used one of the free helps. The allowance is
    // shared: once it is spent, the offer of perfect goods goes along with that of the vehicle,
    // and the panel narrows.
    for (int i = 1; i < Config().TbCommonConfig->RemoveAdGetCount; ++i) ProducerSystem::AddRemoveAdCount(*producer);
    panel->Refresh();
    EXPECT_FALSE(IsShown(panel->vehicleFilm.esGetBtn));
    EXPECT_FALSE(IsShown(panel->perfectFilm.esGetBtn));
    EXPECT_EQ(Width(), 760);
}

TEST_F(UpgradePanel, OpensAgainBeforeItHasClosed) {
    AnswerUpgradePanel();
    // The place lies high up, so that a panel put there without a limit could reach beyond the
    // upper edge of the screen.
    Host::Node place = producer->AddComponent<ProducerView>()->upgradeInfoTransform = Host::Node::Make("Place");
    place.SetWorldPosition({0, 50});
    // Forget doesn't wait for the hiding, which goes on as Advance passes the frames. Only 40 ms
    // later the panel is opened again, and the hiding already under way must not switch it off
    // when its time comes.
    SeamsOfViews().hideUpgradePanel(panel).Forget();
    Advance(40);
    panel->ShowWindow(producer);
    Advance(200);
    EXPECT_TRUE(panel->uiTransform.IsActive());
    Host::Rect frame = panel->EG_BGRectTransform->WorldRect(), screen = canvas.Get<Host::RectTransform>()->WorldRect();
    EXPECT_LT(frame.y + frame.height, screen.y + screen.height) << "the topmost workshop's stays on the screen";
    // Without an opening in between, the same 200 ms are enough for the panel to vanish. This
    // shows that the wait above was long enough to catch a late closing.
    SeamsOfViews().hideUpgradePanel(panel).Forget();
    Advance(200);
    EXPECT_FALSE(panel->uiTransform.IsActive());
}

TEST_F(UpgradePanel, FollowsTheLanguage) {
    // The open panel must translate itself, as nothing refreshes it here. English is put back
    // afterwards, since the texts expected in the other tests are English.
    L10NEventSystem::ChangeLanguage(LanguageType::German);
    EXPECT_EQ(panel->esLevelText->E_LevelTextRichTextPanel->Text(), "Stufe 1");
    L10NEventSystem::ChangeLanguage(LanguageType::English);
}

TEST_F(UpgradePanel, TellsOfPerfectGoods) {
    // The chance starts at 3 percent and the film adds 25 points, not a quarter of the chance: 3 +
    // 25 gives the 28 expected after the click. Once taken, the offer is withdrawn.
    EXPECT_EQ(panel->E_PerfectProbabilityRichTextPanel->Text(), "3%");
    EXPECT_EQ(panel->perfectFilm.esAdBtn->text->Text(), "+25%");
    game.Give(CurrencyType::AdTicket, 1);  // in place of the film
    panel->perfectFilm.esAdBtn->button->Click();
    EXPECT_EQ(panel->E_PerfectProbabilityRichTextPanel->Text(), "28%");
    EXPECT_FALSE(IsShown(panel->perfectFilm.esAdBtn));
}

struct ProducerUnlock : ProducerWidgets {
    // Binds the one panel to the workshop asked about and reads whether it stayed visible. The
    // binding remains after the call, so the last id asked is the workshop that later clicks act
    // on.
    bool IsOffered(int id) {
        panel->ShowWindow(Get(id));
        return panel->uiTransform.IsActiveSelf();
    }
    Ref<ESProducerUnlockInfo> panel = Make<ESProducerUnlockInfo>("kit/unlock_panel");
};

TEST_F(ProducerUnlock, IsOfferedOnceTheOneBeforeHasComeFarEnough) {
    // Workshop 1 is already working and has nothing to unlock. Workshop 2 waits until workshop 1
    // reaches level 5.
    EXPECT_FALSE(IsOffered(1));
    EXPECT_FALSE(IsOffered(2));
    SetLevel(Get(1), 5);
    EXPECT_TRUE(IsOffered(2));
    EXPECT_FALSE(IsOffered(4));  // the next line
    // While the guide component exists, the offer that stood a moment ago is withdrawn.
    game.Scene()->AddComponent<GuideComponent>();
    EXPECT_FALSE(IsOffered(2));
}

TEST_F(ProducerUnlock, OpensItsPricesAndTakesMoney) {
    SetLevel(Get(1), 5);
    // Does more than check: it leaves the panel bound to workshop 2 for the rest of the test.
    ASSERT_TRUE(IsOffered(2));
    EXPECT_TRUE(IsShown(panel->esMoneyGrayBtn));
    EXPECT_FALSE(IsShown(panel->esAdBtn));  // players first learn to pay

    // The second click falls into the opening animation. If it counted as a toggle, the prices
    // would close again and the flag below would be false.
    panel->E_BtnButton->Click();
    panel->E_BtnButton->Click();  // while it opens
    Advance(400);
    EXPECT_TRUE(panel->unlockUIShow);
    EXPECT_TRUE(panel->uiTransform.Find("BG").IsActive());

    game.Give(CurrencyType::Money, 1000);
    panel->Refresh();
    panel->esMoneyBtn->button->Click();
    EXPECT_TRUE(ProducerSystem::IsUnlock(*Get(2)));
    // The price itself comes from the tables, so it is only checked that something was paid.
    EXPECT_LT(NumericHelper::GetMoney(), 1000);
}

TEST_F(ProducerWidgets, BuildsAndWaitsForTheStart) {
    auto info = Make<ESProducerManualAvailableInfo>("kit/build_info");
    Ref<Producer> producer = Get(2);
    // Starts the building without a click and without a price. The bar is full at this moment.
    ProducerComponentSystem::DoUnlock(*producer->GetParent<ProducerComponent>(), 2);
    info->ShowWindow(producer);
    EXPECT_TRUE(IsShown(info->EG_AvailableRectTransform));
    EXPECT_EQ(info->esProgressBar->E_ProgressImage->fillAmount, 1);

    // A reference into the running timer, so writing to it changes the building time that the
    // panel reads on its next Refresh.
    auto& duration = producer->GetComponent<AvailableComponent>()->actionTimer->duration;
    // A film may shorten only what takes longer than 30 seconds: exactly 30000 ms offers none, one
    // millisecond more does. The loop ends on the longer time, which leaves the button in place
    // for the click below.
    for (auto [milliseconds, canSkip] : {std::pair{30000, false}, {30001, true}}) {
        duration = milliseconds;
        info->Refresh();
        EXPECT_EQ(IsShown(info->skip.esAdBtn), canSkip);
    }
    game.Give(CurrencyType::AdTicket, 1);  // in place of the film
    info->skip.esAdBtn->button->Click();
    // The film ends the building but doesn't start the work. The panel changes to its manual part,
    // and only that button makes the workshop available and hides the panel.
    info->Refresh();
    EXPECT_TRUE(IsShown(info->EG_ManualRectTransform));

    info->esManualBtn->button->Click();
    info->Refresh();
    EXPECT_TRUE(ProducerSystem::IsManualAvailable(*producer));
    EXPECT_FALSE(info->uiTransform.IsActiveSelf());
    EXPECT_TRUE(HasDone(GameStatsType::HasClickProducerManulBtn));
}

TEST_F(ProducerWidgets, ShowsWhatIsMade) {
    auto info = Make<ESProducerProcessInfo>("widgets/producer_process_info");
    Ref<Producer> producer = Get(1);
    info->ShowWindow(producer);
    // Update is what moves the bar, so each reading runs it first and sees the values just
    // written.
    auto part = [&] {
        info->Update();
        return info->esProgressBar->E_ProgressImage->fillAmount;
    };
    producer->isStart = true;
    // One of four seconds gives 0.25, which a float holds exactly, so plain equality will do.
    producer->curTime = 1;
    producer->totalTime = 4;
    EXPECT_EQ(part(), 0.25f);
    // A total of zero must give an empty bar and no division by it. A process that hasn't started
    // gives an empty bar too, even though curTime still stands at 1.
    producer->totalTime = 0;
    EXPECT_EQ(part(), 0);
    producer->totalTime = 4;
    producer->isStart = false;
    EXPECT_EQ(part(), 0);

    // Perfect and rushed goods at once have a bar colour of their own, told here by its blue part.
    // The colour is set by Refresh, unlike the length.
    producer->isPerfect = producer->isRush = true;
    info->Refresh();
    EXPECT_EQ(info->esProgressBar->E_ProgressImage->color.b, 76 / 255.f);
}

TEST_F(ProducerWidgets, TheVeryFirstRebuildIsAGift) {
    // Shows the window for a workshop and hands back the widget. Opening it anew rebinds it.
    auto open = [&](int id) {
        UIComponentSystem::ShowWindow<UIProducerReset>(Get(id));
        return UIComponentSystem::GetWindow<UIProducerReset>();
    };
    // Level 50 makes the workshop ready for its first rebuild. It is free, so neither film nor
    // gems may be offered, and it carries the workshop on to level 51 instead of back to the
    // start.
    SetLevel(Get(1), 50);
    auto window = open(1);
    EXPECT_EQ(window->E_IncomeRichTextPanel->Text(), "+100%");
    EXPECT_TRUE(IsShown(window->film.esGetBtn));
    EXPECT_FALSE(IsShown(window->film.esAdBtn) || IsShown(window->esGemBtn) || IsShown(window->esGemGrayBtn));
    EXPECT_FALSE(window->E_ThenRichTextPanel.GetNode().IsActive());
    window->film.esGetBtn->button->Click();
    EXPECT_EQ(ProducerSystem::GetLevel(*Get(1)), 51);
    EXPECT_FALSE(UIComponentSystem::IsWindowInVisible("UIProducerReset"));

    // The workshop is past 50 now, so the limit is asked for anew instead of being written as a
    // number.
    SetLevel(Get(1), ProducerSystem::GetMaxLevel(*Get(1)));
    game.Give(CurrencyType::Gem, 1000);
    // The result isn't needed: closing only hides the window, so the widget fetched at first shows
    // the second rebuild as well.
    open(1);
    EXPECT_EQ(window->E_IncomeRichTextPanel->Text(), "+100%");  // it doubles each time
    EXPECT_TRUE(IsShown(window->film.esAdBtn) && IsShown(window->esGemBtn));
    // From the second time on a rebuild has a price and sends the workshop back to level 1.
    window->esGemBtn->button->Click();
    EXPECT_EQ(ProducerSystem::GetLevel(*Get(1)), 1);
    EXPECT_LT(NumericHelper::GetGem(), 1000);
}

TEST_F(ProducerWidgets, BesideATicketStandsWhatItBringsButNeverFree) {
    auto panel = Make<ESProducerUpgradeInfo>("widgets/producer_upgrade_info");
    ESAdBtn &vehicle = panel->vehicleFilm.esAdBtn, &twoLevels = panel->esLevelAdBtn;
    game.Give(CurrencyType::AdTicket, 1);
    // SetActive on such a button also decides whether its text stands beside the ticket, and it
    // looks at the wallet at that moment. That is why it is called again once the ticket is spent.
    SetActive(vehicle, true);
    SetActive(twoLevels, true);
    EXPECT_FALSE(vehicle.text.GetNode().IsActiveSelf());
    EXPECT_TRUE(twoLevels.text.GetNode().IsActiveSelf());
    NumericHelper::CostCurrency({.type = CurrencyType::AdTicket, .value = 1});
    SetActive(vehicle, true);
    EXPECT_TRUE(vehicle.text.GetNode().IsActiveSelf());
}

// A widget of a feature, as the main window sees it.
struct ESStoreBtn : Widget {
    // Counts the calls, so that a test can tell one refresh from none or from two.
    int refreshes = 0;
    void Refresh() override { ++refreshes; }
};
void ListStore(OverlayTable& overlays) {
    overlays.Add<ESStoreBtn>();
}

// Lists the store as the only feature widget. The same list goes to the types and to
// AnswerOverlays, since the widget has to be both known and made on request. The functions are
// static because UiTest takes plain function pointers, before this object exists.
struct MainWindow : UiTest {
    static void ListEvents(EventTable& events) {
        events.On<GemRefreshEvent, refreshesMain<&UIMain::esStoreBtn>>();
        // Listed although no widget stands behind this button, so that an event for it can be
        // published below.
        events.On<TurntableUnlockEvent, refreshesMain<&UIMain::esSlewingBtn>>();
    }
    static void ListTypes(Types& types) {
        RegisterViewTypes(types);
        RegisterOverlayTypes(types, ListStore);
    }
    MainWindow() : UiTest(ListUiWindows, ListEvents, ListTypes) {
        game.Scene()->AddComponent<WorldComponent>();
        AnswerOverlays(ListStore);
    }
};

TEST_F(MainWindow, ShowsTheWidgetsThereAreAndKeepsThemUpToDate) {
    UIComponentSystem::ShowWindow<UIMain>();
    // The main window brings the currency bar along, which nobody has asked for here.
    EXPECT_TRUE(UIComponentSystem::IsWindowInVisible("UICurrencyBar"));
    auto main = UIComponentSystem::GetWindow<UIMain>();
    EXPECT_TRUE(main->esStoreBtn.GetNode().IsActive());
    // No widget is listed for this node, so the window hides it.
    EXPECT_FALSE(main->esCeoBtn.GetNode().IsActive());

    auto store = main->esStoreBtn.Get().As<ESStoreBtn>();
    // Opening the window may have refreshed the widget already, so the count is compared with its
    // value from just before the gems arrive.
    int before = store->refreshes;
    game.Give(CurrencyType::Gem, 5);
    EXPECT_EQ(store->refreshes, before + 1);
    Publish(*game.Scene(), TurntableUnlockEvent{});  // a feature that isn't there
}

TEST_F(MainWindow, RewardsFlyToWhereTheyAreKept) {
    UIComponentSystem::ShowWindow<UIMain>();
    ESCurrencyBar& counters = UIComponentSystem::GetWindow<UICurrencyBar>()->esCurrencyBar;
    Host::Node store = UIComponentSystem::GetWindow<UIMain>()->esStoreBtn.GetNode();
    // Icons stand for the reward up to the limit of 10 passed to FlyReward: 5000 coins of money
    // still make 10, two tickets make 2. A suitcase flies to the store button, and the equipment
    // has no place to fly to, so nothing appears.
    struct {
        ERewardType type;
        int count, icons;
        Host::Node target;
    } cases[] = {{ERewardType::Money, 5000, 10, counters.esMoneyBar->E_FlyImageImage.GetNode()},
                 {ERewardType::Coin, 50, 10, counters.esCoinBar->E_FlyImageImage.GetNode()},
                 {ERewardType::AdTicket, 2, 2, counters.esAdTicketBar->E_FlyImageImage.GetNode()},
                 {ERewardType::Suitcase, 1, 1, store},
                 {ERewardType::GreenEquip, 1, 0, {}}};
    for (const auto& [type, count, icons, target] : cases) {
        DocReward reward;
        reward.Type = type;
        reward.Count = count;
        UIUtil::FlyReward({}, reward, 10);
        auto burst = Global::Instance->uiNormalRoot.GetInChildren<Host::ParticleSystem>();
        // An assertion, since the burst is used below. Where none is due, the loop goes on to the
        // next reward.
        ASSERT_EQ(static_cast<bool>(burst), icons > 0);
        if (!burst) continue;
        EXPECT_EQ(burst->count, icons);
        EXPECT_EQ(burst->attractor, target);
        // Lets the burst run out. Otherwise the search under the root could find the old one in
        // the next round, above all in the last case, which expects none.
        Advance(2100);
    }
}

// The second line is unlocked and takes 100 seconds to build; a film takes a minute.
struct LineWidgets : ProducerWidgets {
    LineWidgets() {
        auto lines = world->GetComponent<ProductionLineComponent>();
        line = ProductionLineComponentSystem::GetChild(*lines, 2);
        // The base fixture has unlocked the lines, so the second one is set back by hand to a
        // state where it is neither built nor started.
        line->GetComponent<ManualAvailableComponent>()->isManualAvailable = false;
        auto available = line->GetComponent<AvailableComponent>();
        available->isAvailable = false;
        timer = available->actionTimer;
        timer->hasTimer = true;
        // Rest and duration are in milliseconds and begin equal, as when building has just
        // started.
        timer->restTime = timer->duration = 100'000;
        game.Give(CurrencyType::AdTicket, 2);  // in place of films
    }
    Ref<ProductionLine> line;
    Ref<WrapRepeatedRestTimer> timer;
};

TEST_F(LineWidgets, WithoutALineThePanelIsHidden) {
    auto info = Make<ESProductionLineAvailableInfo>("widgets/production_line_available_info");
    // The template starts out visible, which makes sure that it is Refresh that hides it.
    ASSERT_TRUE(IsShown(info));
    info->Refresh();
    EXPECT_FALSE(IsShown(info));
}

TEST_F(LineWidgets, AFilmTakesAwayAMinute) {
    auto info = Make<ESProductionLineAvailableInfo>("widgets/production_line_available_info");
    info->ShowWindow(line);
    // One frame writes the time: 100 seconds read as 01:40.
    Advance(20);
    EXPECT_EQ(info->esTimeText->E_TimeTextRichTextPanel->Text(), "01:40");
    EXPECT_FALSE(IsShown(info->esGetBtn));

    info->esAdSkipBtn->button->Click();
    // The first click takes 100 000 to 40 000 at once, while the label only runs down to it. The
    // second must be ignored until inAd is cleared, or another minute and the other ticket would
    // be gone.
    info->esAdSkipBtn->button->Click();  // while the time runs down
    EXPECT_EQ(timer->restTime, 40'000);  // should the player leave now
    Advance(300);
    EXPECT_EQ(info->esTimeText->E_TimeTextRichTextPanel->Text(), "00:40");
    Advance(300);
    EXPECT_EQ(timer->restTime, 40'000);
    EXPECT_FALSE(info->inAd);

    // Only 40 seconds are left, less than a film takes away, so the line is finished. It still
    // waits for the player to claim it.
    info->esAdSkipBtn->button->Click();
    Advance(600);
    EXPECT_TRUE(ProductionLineSystem::IsAvailable(*line));
    EXPECT_TRUE(IsShown(info->esGetBtn));
    info->esGetBtn->button->Click();
    Advance(320);
    EXPECT_TRUE(ProductionLineSystem::IsManualAvailable(*line));
    EXPECT_FALSE(IsShown(info));
    // Closing shrinks the panel, so its scale must be restored afterwards.
    EXPECT_EQ(info->uiTransform.LocalScale(), (Host::Vec2{1, 1})) << "it may show another line";
}

TEST_F(LineWidgets, GemsSkipTheRestForAPriceThatFalls) {
    AvailableComponent& build = *line->GetComponent<AvailableComponent>();
    // Another row of the table takes effect first, and the timer is set to its full time, before
    // InitCurrency works out the price from them.
    build.configId = 5;
    const DocAvailable& row = build.DocData();
    timer->restTime = timer->duration = row.CostTime;
    AvailableComponentSystem::InitCurrency(build);
    // The wallet lacks exactly one reduction: the full price is Cost, and Cost less CostReduce is
    // what the player has.
    game.Give(CurrencyType::Gem, row.Cost - row.CostReduce);
    auto info = Make<ESProductionLineAvailableInfo>("widgets/production_line_available_info");
    info->ShowWindow(line);
    EXPECT_TRUE(IsShown(info->esGemGrayBtn));
    EXPECT_FALSE(IsShown(info->esGemBtn));

    // A minute less brings the price down by one reduction, to just what is in the wallet. Nothing
    // is left after the click, which proves the lower price was taken.
    timer->restTime -= 60'000;
    AvailableComponentSystem::RefreshCurrencyCostByTime(build);
    Advance(20);
    EXPECT_FALSE(IsShown(info->esGemGrayBtn));
    ASSERT_TRUE(IsShown(info->esGemBtn));
    info->esGemBtn->button->Click();
    EXPECT_EQ(NumericHelper::GetGem(), 0);
    EXPECT_TRUE(IsShown(info->esGetBtn));
}

TEST_F(ProducerWidgets, ANewWorkshopPresentsItself) {
    // The call returns the window's entity, and the widget is a component of it. It can still be
    // read after the click, since the window is hidden and not destroyed.
    auto window = UIComponentSystem::ShowWindow<UINewProducerUnlock>(Get(2))->GetComponent<UINewProducerUnlock>();
    EXPECT_EQ(window->E_NameRichTextPanel->Text(), "Bakery");
    window->esGetBtn->button->Click();
    EXPECT_FALSE(window->uiTransform.IsActive());
    EXPECT_TRUE(HasDone(GameStatsType::HasClickGreat));
}

}  // namespace
}  // namespace Corvane
