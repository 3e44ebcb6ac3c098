/*
 * Opens the store's windows in the running game and checks that what they show agrees with what
 * the game pays. A test brings the game into a state, opens a window, then changes something
 * behind it by a purchase, a boost or a field, and reads the texts and buttons again. Where
 * Refresh is called, the test changed a field directly or asks for a new drawing; elsewhere the
 * window has to follow by itself. Purchases are published as events, so no payment takes place.
 */
#include "features/store/store.h"

#include "config/rows/offer.h"
#include "config/rows/store.h"
#include "config/rows/turntable.h"
#include "config/tables.h"
#include "features/equipment/ceo.h"
#include "features/store/piggy_bank.h"
#include "features/store/vehicle_speed_up.h"
#include "framework/events/framework_events.h"
#include "framework/events/publish.h"
#include "host/input/input.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/offline_revenue.h"
#include "model/events/app_events.h"
#include "model/kit/feature_gate.h"
#include "model/production/producer_component.h"
#include "model/seams.h"
#include "model/start_producer.h"
#include "screens/equipment/open_suitcase.h"
#include "screens/store/boosts.h"
#include "screens/store/information.h"
#include "screens/store/offline_revenue.h"
#include "screens/store/piggy_bank.h"
#include "screens/store/rest.h"
#include "screens/store/store_window.h"
#include "screens/store/vehicle_speed_up.h"
#include "screens/turntable/lucky_turntable.h"
#include "shell/formats.h"
#include "start/game_test.h"
#include "ui/main/main_window.h"
#include "ui/main/producer_reset.h"

namespace Corvane {
namespace {

// The store's windows in the whole game.
struct StoreScreensTest : GameTest {
    // Shows the window and hands it back for a look at its parts. The entity is what the window is
    // about; without one the window chooses for itself what to show.
    template <class Window>
    Window& Open(Ref<Entity> shown = {}) {
        UIComponentSystem::ShowWindow<Window>(shown);
        return *UIComponentSystem::GetWindow<Window>();
    }
    static bool IsOpen(std::string_view window) { return UIComponentSystem::IsWindowInVisible(window); }
    static bool IsShown(const Element& element) { return element.GetNode().IsActive(); }
    // Tells the game that a purchase succeeded, which is all it needs to hand out the goods.
    static void Buy(const std::string& product) { Publish(Scene(), IAPPurchaseSuccessEvent{product}); }
};

TEST_F(StoreScreensTest, CardsFollowWhatWasBought) {
    Start();
    UIInGameStore& store = Open<UIInGameStore>();
    auto gems = store.esGemList->cards.Find(0);
    // The first purchase is doubled: the card for 80 gems promises 160 and pays 160. Afterwards
    // the mark is gone and the card says 80.
    EXPECT_EQ(gems->E_DiscountTextRichTextPanel->Text(), "160");
    Buy("corvane.gems.80");
    EXPECT_EQ(NumericHelper::GetGem(), 160);
    EXPECT_FALSE(IsShown(gems->E_DoubleImage));
    EXPECT_EQ(gems->E_CountTextRichTextPanel->Text(), "80");

    ESGemItem& forFilms = store.esGemList->esGemItemAd;
    EXPECT_TRUE(IsShown(forFilms.esAdCountBtn));
    Buy("corvane.noads.all");
    // Without films there are no tickets to show and no button that asks for one. The reward
    // itself stays and is taken with the plain button, once in ten minutes.
    EXPECT_FALSE(Shown("ES_MenuAdTickets") || IsShown(forFilms.esAdCountBtn));
    forFilms.esGetBtn->button->Click();
    EXPECT_EQ(forFilms.E_CooldownRichTextPanel->Text(), "10:00");
    EXPECT_FALSE(IsShown(forFilms.esGetBtn));
}

TEST_F(StoreScreensTest, WhatIsSoldOutCannotBeTapped) {
    Start();
    SkipGuide();
    UIInGameStore& store = Open<UIInGameStore>();
    ESGemItem& forFilms = store.esGemList->esGemItemAd;
    Host::Node button = forFilms.esAdCountBtn->button.GetNode();
    // Gives the window time to settle, since PointOf throws for a button that cannot be reached.
    Advance(1'000);
    EXPECT_NO_THROW(Host::Input::PointOf(button));
    // As many as the table allows in a day. The field is set directly, so the window has to be
    // told to draw itself anew.
    forFilms.data->dayBuyCount = forFilms.data->DocData().DayTimes;
    store.Refresh();
    Advance(100);
    // Looking different is not enough: a finger must not reach the button of a card that is sold
    // out.
    EXPECT_THROW(Host::Input::PointOf(button), Host::Failure);
}

TEST_F(StoreScreensTest, OpensAtThePartThatSomebodyAsksFor) {
    Start();
    UIInGameStore& store = Open<UIInGameStore>(InGameStoreHelper::Get<RemoveAdStoreComponent>(Scene()));
    EXPECT_TRUE(IsShown(store.esAdRemoveList) && !IsShown(store.esGemList));
    Click("E_CloseButton");
    // Opened without a wish, the store goes back to the gems and does not remember the part it
    // showed last.
    Open<UIInGameStore>();
    EXPECT_TRUE(IsShown(store.esGemList));
}

TEST_F(StoreScreensTest, WhatEndsWithTheFilmsIsSaidAboveTheirPrice) {
    Start();
    // The same list stands in two windows, so one check serves both.
    auto expectTerms = [](ESAdRemoveList& list) {
        auto place = [](Host::Node node) { return node.Get<Host::RectTransform>()->WorldRect(); };
        Host::Node terms = Host::Need(list.esAdRemoveItem_2->uiTransform.FindDeep("Ended"));
        Host::Rect price = place(list.esAdRemoveItem_2->esRealCurrencyBtn->uiTransform);
        EXPECT_TRUE(terms.IsActive());
        EXPECT_NE(terms.Get<Host::Label>()->Text().find("piggy bank"), std::string::npos);
        // Heights grow upwards. If the price begins at 100 and is 40 high, the terms must begin at
        // 140 or above, so that they do not overlap.
        EXPECT_GE(place(terms).y, price.y + price.height);
    };
    expectTerms(Open<UIRemoveAd>().esAdRemoveList);
    expectTerms(Open<UIInGameStore>(InGameStoreHelper::Get<RemoveAdStoreComponent>(Scene())).esAdRemoveList);
}

TEST_F(StoreScreensTest, ARebuildingForGemsSaysWhatIsEarnedAfterwards) {
    Start();
    SkipGuide();
    World& world = *WorldHelper::GetCurrent(Scene());
    Producer& producer = StartProducer(*ProducerHelper::GetFirst(world));  // the only one that earns
    for (int i = 0; i < 3; i++) RebuildProducer(producer);
    // Sets the level as high as it goes, so that the fall to level 1 makes a clear difference to
    // the income.
    producer.GetComponent<WrapLevelComponent>()->level = ProducerSystem::GetMaxLevel(producer);
    NumericHelper::AddCurrency({.type = CurrencyType::Gem, .value = 100'000});
    // Two bonuses that are not neutral. A promise that left one of them out would differ from what
    // is earned after the rebuilding.
    Seams().ceoTotalRevenue = [] { return 0.35f; };
    Seams().sideBarBoost = [](auto...) { return std::optional(2.f); };
    // Worked out anew with each call, so the same words give the income before the rebuilding and
    // after it.
    auto earned = [&] { return NumberUnitConversion::ToUnit(Formulas::GetTotalIncomeInSecondPerWorld(world)) + "/s"; };

    UIProducerReset& window = Open<UIProducerReset>(producer);
    EXPECT_EQ(window.E_NowRichTextPanel->Text(), "Earns now: " + earned());
    // Copied before the tap, because the promise is to be compared with the income that follows
    // it.
    std::string promised = window.E_ThenRichTextPanel->Text();
    Click("DownBarArea/ES_GemBtn/E_GemButton");
    Advance(1000);
    EXPECT_EQ(ProducerSystem::GetLevel(producer), 1);
    EXPECT_EQ(promised, "Right after: " + earned());
}

// From there pieces can be worn and raised.
TEST_F(StoreScreensTest, CardsOutOfASuitcaseFollowTheirPieces) {
    Start();
    auto piece = EquipmentHelper::AddEquip(Scene(), EquipmentType::Role, QualityType::Common);
    // The event opens the window with this piece in it. The next six seconds let the suitcase open
    // and lay out its cards.
    Publish(Scene(), SuitcaseRewardEvent{SuitcaseHelper::GetComponent(Scene())->childDict.Get(2), {piece}});
    Advance(6'000);
    auto card = UIComponentSystem::GetWindow<UIOpenSuitcase>()->items.Find(0);
    // The piece is changed past the window, and the card has to notice this without a Refresh.
    EquipmentComponentSystem::Equip(*EquipmentHelper::GetComponent(Scene()), *piece);
    EXPECT_TRUE(IsShown(card->E_EquippedImage));
    std::string level = card->look.level->Text();
    // Likewise for experience: the level on the card must change with the piece.
    EquipmentSystem::AddExp(*piece, EquipmentSystem::GetTotalExpForLevel(*piece, 0));
    EXPECT_NE(card->look.level->Text(), level);
}

TEST_F(StoreScreensTest, AFullPigPaysOnce) {
    Start();
    auto& bank = Get<PiggyBankComponent>();
    WrapFeatureComponentSystem::DoActivate(*bank.GetComponent<WrapFeatureComponent>());
    UIPiggyBank& window = Open<UIPiggyBank>(bank);
    // A pig that is not full offers neither way of being emptied.
    EXPECT_FALSE(IsShown(window.esGetBtn) || IsShown(window.esAdCurrencyValueBtn));

    bank.nowStarCount = PiggyBankComponentSystem::GetMaxStarCount(bank);
    window.Refresh();
    Advance(2'000);  // until there is a film
    // Both buttons are pressed before the film has ended. The plain one empties the pig, and the
    // film must not pay again when it is over.
    window.esAdCurrencyValueBtn->button->Click();
    window.esGetBtn->button->Click();
    EXPECT_EQ(bank.nowStarCount, 0);
    // Three new stars serve as a trap: a late second payment would take them and leave 0.
    bank.nowStarCount = 3;
    Advance(6'000);
    EXPECT_EQ(bank.nowStarCount, 3);
}

// Also in a young world, which earns a millionth of the others.
TEST_F(StoreScreensTest, PrizesAreWorthWhatTheWholeGameEarns) {
    Start();
    SkipGuide();
    auto& worlds = Get<WorldComponent>();
    StartProducer(*ProducerHelper::GetFirst(*WorldComponentSystem::GetCurrent(worlds)));
    auto second = WorldComponentSystem::GetCurrentNext(worlds);
    // The next world has to be open and working, since its income is the large part that a prize
    // must include.
    WorldComponentSystem::UnlockChild(worlds, second->ConfigId());
    Producer& far = *ProducerHelper::GetFirst(*second);
    far.GetComponent<ManualAvailableComponent>()->isManualAvailable = true;  // as loaded; nobody sees it work
    StartProducer(far);
    // Makes sure that the test can fail: if the second world earned next to nothing, leaving it
    // out would go unnoticed.
    ASSERT_GT(Formulas::GetTotalIncomeInSecondPerWorld(*second), 1000);  // beside a few of the first world, shown now

    auto& bank = Get<PiggyBankComponent>();
    bank.nowStarCount = PiggyBankComponentSystem::GetMaxStarCount(bank);
    UIPiggyBank& pig = Open<UIPiggyBank>(bank);
    // The income of all worlds in a second, times the number of seconds in the table.
    double worth = Formulas::GetTotalIncomeInSecond() * Config().TbPiggyBankConfig->Value;
    EXPECT_EQ(pig.esGetBtn->text->Text(), MoneyText(worth));
    // The difference is measured, as the wallet need not be empty. One unit of tolerance leaves
    // room for rounding and for what is earned meanwhile.
    double before = NumericHelper::GetMoney();
    pig.esGetBtn->button->Click();
    EXPECT_NEAR(NumericHelper::GetMoney() - before, worth, 1);

    UILuckyTurntable& wheel = Open<UILuckyTurntable>();
    // The prize with index 1 in the table is also the one that the wheel shows under 1, so text
    // and payment can be compared.
    const auto& prize = Config().TbTurntableReward.Get(Config().TbTurntableConfig->LuckyTurntableId).Rewards.at(1);
    worth = Formulas::GetTotalIncomeInSecond() * prize.Reward.Count;
    EXPECT_EQ(wheel.prizes.Find(1)->text->Text(), NumberUnitConversion::ToUnit(worth));
    // The amount given back is what was really paid, and it must be what the wheel promised.
    EXPECT_DOUBLE_EQ(TurntableHelper::AddReward(Scene(), prize), worth);

    // What it pays changes before the player's eyes.
    auto boost = SideBarAdComponentSystem::GetChild(Get<SideBarAdComponent>(), ESideBarAdType::DoubleIncome);
    SideBarAdSystem::StartAction(*boost);
    // The start of the boost is followed by a Refresh, but its end is not: the wheel has to go
    // back from twice the worth to the plain one by itself.
    wheel.Refresh();
    EXPECT_EQ(wheel.prizes.Find(1)->text->Text(), NumberUnitConversion::ToUnit(2 * worth));
    SideBarAdSystem::FinishAction(*boost);
    EXPECT_EQ(wheel.prizes.Find(1)->text->Text(), NumberUnitConversion::ToUnit(worth));
}

TEST_F(StoreScreensTest, MoneyThatIsOfferedFollowsTheIncome) {
    Start();
    SkipGuide();
    StartProducer(*ProducerHelper::GetFirst(Scene()));
    auto boost = SideBarAdComponentSystem::GetChild(Get<SideBarAdComponent>(), ESideBarAdType::DoubleIncome);
    // The boost runs before the windows open, so both begin with the doubled amount.
    SideBarAdSystem::StartAction(*boost);
    auto visitor = Get<SideBarInformationComponent>().childDict.Get(1);
    UISideBarInformation& gift = Open<UISideBarInformation>(visitor);
    UIRest& pause = Open<UIRest>();
    // A copy, because the label changes when the boost ends.
    std::string atRest = pause.esMoneyText->label->Text();
    SideBarAdSystem::FinishAction(*boost);
    // The value is asked for again after the boost, so a text left over from before would not
    // match.
    EXPECT_EQ(gift.esGetBtn->text->Text(), MoneyText(SideBarInformationSystem::GetRewardValue(*visitor)));
    EXPECT_NE(pause.esMoneyText->label->Text(), atRest);
}

TEST_F(StoreScreensTest, MoneyOfTheAbsentIsTakenOnce) {
    Start();
    auto& income = Get<OfflineRevenueComponent>();
    // Coming back with nothing earned must not bring up an empty window.
    Publish(Scene(), AppFocusEvent{true});
    EXPECT_FALSE(IsOpen("UIOfflineRevenue"));
    income.cacheRewardValue = 100;
    Publish(Scene(), AppFocusEvent{true});
    auto window = UIComponentSystem::GetWindow<UIOfflineRevenue>();
    // With no film to be had, the button for it stays away. The ticket added next is the other way
    // to pay.
    EXPECT_FALSE(IsShown(window->esAdGetBtn));
    NumericHelper::AddCurrency({.type = CurrencyType::AdTicket, .value = 1});
    window->esAdCurrencyValueBtn->button->Click();
    // The wallet was empty, so it holds 100 times the factor and nothing else. The window closes
    // with the payment, which leaves no button for a second one.
    EXPECT_EQ(NumericHelper::GetMoney(), 100 * OfflineRevenueComponentSystem::GetOfflineAdMul(income));
    EXPECT_FALSE(IsOpen("UIOfflineRevenue"));
}

TEST_F(StoreScreensTest, SeveralBoostsLeaveTheWorldItsRoomUntilTheyAreAskedFor) {
    Start();
    SkipGuide();
    // The boosts are made available directly on their fields, so the main window has to be
    // refreshed before it knows of them.
    for (const auto& boost : Get<SideBarAdComponent>().childDict) boost->featureComponent->active = true;
    auto& main = *UIComponentSystem::GetWindow<UIMain>();
    UIMainSystem::RefreshAd(main);
    EXPECT_FALSE(Shown("ES_SideBarAdDoubleIncome"));
    // A boost that runs is shown even while the others are folded away, because the player wants
    // to see its time.
    SideBarAdSystem::StartAction(
        *SideBarAdComponentSystem::GetChild(Get<SideBarAdComponent>(), ESideBarAdType::DoubleSpeed));
    EXPECT_TRUE(Shown("ES_SideBarAdDoubleSpeed"));  // its clock

    Shown("ES_OffersBtn").FindDeep("E_Button").Get<Host::Button>()->Click();
    EXPECT_TRUE(Shown("ES_SideBarAdDoubleIncome"));
    // Lets the unfolded buttons come to rest, so that the point found next is really on the
    // button.
    Advance(1'000);
    Host::Vec2 boost = Host::Input::PointOf(Shown("ES_SideBarAdDoubleIncome").FindDeep("E_AdCountButton"));
    Host::Input::Press(1, boost);
    // A move this small on a button must not fold the boosts away, or they would vanish under the
    // finger before it is lifted.
    Host::Input::Move(1, boost + Host::Vec2{2, 1});
    EXPECT_TRUE(Shown("ES_SideBarAdDoubleIncome")) << "a finger on it trembles";
    Host::Input::LiftAll();
    Host::Vec2 world = Host::Screen::Size() * 0.5f;
    Host::Input::Press(1, world);
    // The same small move over the world folds them away: what counts is where the finger is, not
    // how far it goes.
    Host::Input::Move(1, world + Host::Vec2{2, 1});
    EXPECT_FALSE(Shown("ES_SideBarAdDoubleIncome"));
    Host::Input::LiftAll();
}

TEST_F(StoreScreensTest, TheSpeedUpIsOfferedOnceAfterItsFreeTime) {
    Start();
    SkipGuide();
    auto& offer = *InGameStoreHelper::Get<VehicleSpeedUpComponent>(Scene());
    VehicleSpeedUpComponentSystem::StartAction(offer);
    // The store stands open when the free time ends. The offer must wait until the store is closed
    // instead of covering it.
    Open<UIInGameStore>();
    // Cuts the free time down to its last second, which the next 1100 milliseconds use up.
    offer.actionTimer->restTime = 1;
    Advance(1100);
    EXPECT_FALSE(IsOpen("UIVehicleSpeedUpPurchase"));
    UIComponentSystem::HideWindow<UIInGameStore>();
    EXPECT_TRUE(IsOpen("UIVehicleSpeedUpPurchase"));
    Buy("corvane.speed");
    EXPECT_FALSE(IsOpen("UIVehicleSpeedUpPurchase"));
    // A thank-you, and a hand at what was bought.
    auto thanks = UIComponentSystem::GetWindow<UIGetVehicleSpeedUp>();
    EXPECT_TRUE(IsShown(thanks->thanks));
    thanks->esGetBtn->button->Click();
    // What was bought has no end, so the timer of the free time must be gone while the button
    // stays.
    EXPECT_FALSE(offer.actionTimer->hasTimer);
    EXPECT_TRUE(Shown("ES_VehicleSpeedUpBtn"));
}

TEST_F(StoreScreensTest, NobodyIsThankedForWhatANewGameGivesBack) {
    Start();
    // Before the guide is over a purchase counts as one given back to a new game, and no window
    // thanks for it. The same event after the guide does bring the thanks.
    Buy("corvane.double");
    EXPECT_FALSE(IsOpen("UIGetDoubleRevenue"));
    SkipGuide();
    Buy("corvane.double");
    EXPECT_TRUE(IsOpen("UIGetDoubleRevenue"));
}

}  // namespace
}  // namespace Corvane
