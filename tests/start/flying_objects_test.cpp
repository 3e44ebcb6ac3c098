/*
 * Takes the helicopter through its rounds in a started game: it arrives, waits with gifts, is
 * emptied and leaves, and the gifts bring gems, shorter breaks, crates or faster production. Open
 * activates the sky, Offer puts a known gift into the first place of the pad, and the tests then
 * tap signs and windows. KillAndStart plays a sudden end, to check what had been written at that
 * moment. The helpers find their objects through the current scene on each call, so they work
 * after a restart, while a reference kept from before does not.
 */
#include "config/rows/flying_object.h"
#include "config/tables.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/store/ads.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/start_producer.h"
#include "start/game_test.h"
#include "ui/framework/window.h"
#include "view/flying_objects/flying_object_view.h"

namespace Corvane {

// In the whole game, by taps.
struct FlyingObjectsGameTest : GameTest {
    void Open() {
        Start();
        FlyingObjectComponentSystem::Activate(Sky(), 5, 5);
        Advance(1000);
    }
    static FlyingObjectComponent& Sky() { return *FlyingObjectHelper::GetCurrent(Scene()); }
    static FlyingObjectGroup& Pad() { return *Sky().groupChildDict.Get(1); }
    static Ref<HelicopterView> Helicopter() { return Pad().GetComponent<FlyingObjectGroupView>()->helicopterView; }
    static void ClickIn(Host::Node branch, const std::string& button) {
        Host::Need(branch.FindDeep(button)).Get<Host::Button>()->Click();
    }
    // What was not written by now is lost.
    void KillAndStart() {
        // Must come before End, whose quit could otherwise still write the unsaved state.
        SaveIOComponentSystem::Forget(*SaveIOComponent::Instance);
        End();
        Start();
    }
    void OpenGifts() {
        ClickIn(Helicopter()->templateObjTransform, "ES_FlyingObjectGroupInfo/E_Btn");
        Advance(1000);
    }
    void Offer(int kind, int bonus) {
        // Replaces the first gift by a fixed pair of config rows, so that a test knows what it
        // gets whatever the pad held.
        Pad().list.at(0)->info = {&Config().TbFlyingObject.Get(kind), &Config().TbFlyingObjectBonusInfo.Get(bonus)};
    }
};

TEST_F(FlyingObjectsGameTest, HelicopterLandsIsEmptiedAndLeaves) {
    Open();
    EXPECT_FALSE(Shown("ES_FlyObjectTipBtn"));
    // Six minutes and half a second bring the helicopter, but it is still flying then.
    Advance(360'500);
    ASSERT_TRUE(Helicopter());
    EXPECT_FALSE(Helicopter()->isWaiting);
    Advance(12'000);  // the way is long, and it stops exactly there
    EXPECT_TRUE(Helicopter()->isWaiting);
    EXPECT_TRUE(Shown("ES_FlyObjectTipBtn"));

    Offer(6, 9);
    ClickIn(Helicopter()->templateObjTransform, "ES_FlyingObjectGroupInfo/E_Btn");
    // The window doesn't open in the same moment as the tap, hence the second that follows.
    EXPECT_FALSE(Shown("flying_object_gift"));
    Advance(1000);
    Click("ES_FlyingObject_1/BG/ES_GetBtn/E_GetButton");
    EXPECT_EQ(NumericHelper::GetGem(), 3);
    EXPECT_FALSE(Shown("flying_object_gift"));
    EXPECT_FALSE(Shown("ES_FlyObjectTipBtn"));
    Click("get_reward_flying_object/Panel/ES_GetBtn/E_GetButton");
    Advance(15'000);
    EXPECT_FALSE(Helicopter());
}

TEST_F(FlyingObjectsGameTest, NeitherATicketNorItsGiftIsLostWhenTheGameIsKilled) {
    Open();
    NumericHelper::AddCurrency({.type = CurrencyType::AdTicket, .value = 1});
    ClickIn(Pad().GetComponent<FlyingObjectGroupView>()->templateObjTransform, "ES_AdBtn/E_AdButton");
    // Killed right after the tap with no step in between, so the spent ticket and the helicopter
    // it brought must have been written at once.
    KillAndStart();
    EXPECT_EQ(NumericHelper::GetAdTicket(), 0);
    ASSERT_TRUE(Helicopter() && Helicopter()->isWaiting);
    EXPECT_TRUE(Shown("ES_FlyObjectTipBtn"));

    // Set after the restart, because the pad is a new object by then.
    Offer(6, 9);
    OpenGifts();
    Click("ES_FlyingObject_1/BG/ES_GetBtn/E_GetButton");
    KillAndStart();
    EXPECT_EQ(NumericHelper::GetGem(), 3);
    EXPECT_FALSE(Helicopter());
    EXPECT_TRUE(FlyingObjectGroupSystem::HasReappearTimer(Pad()));
}

TEST_F(FlyingObjectsGameTest, GiftsWithoutAFilmAreSavedAtOnceToo) {
    Open();
    AdComponentSystem::SetRemoveReward(*AdComponent::Instance, true);
    FlyingObjectGroupSystem::SkipReappear(Pad());
    Offer(6, 9);
    OpenGifts();
    Click("ES_ClaimAllGetBtn/E_GetButton");
    KillAndStart();
    // At least 3, as claiming all also takes the gifts that Offer left alone.
    EXPECT_GE(NumericHelper::GetGem(), 3);
    EXPECT_FALSE(Helicopter());
}

TEST_F(FlyingObjectsGameTest, TheShortBreakIsAsLongAsItsOfferSays) {
    Open();
    FlyingObjectGroupSystem::SkipReappear(Pad());
    Offer(7, 11);
    UIComponentSystem::ShowWindow("UIFlyingObjectGift", Pad());
    EXPECT_EQ(Host::Need(Shown("ES_FlyingObject_1/BG/DescBg/E_Desc")).Get<Host::Label>()->Text(),
              "The next 3 helicopters take only 3 min each");
    Click("ES_FlyingObject_1/BG/ES_GetBtn/E_GetButton");
    Advance(1000);
    // Three minutes are 3 * 60,000 = 180,000 ms, the same as the text promises.
    EXPECT_EQ(Pad().reappearTimer->duration, 3 * 60'000);
}

TEST_F(FlyingObjectsGameTest, CratesAreLoosenedAndOpened) {
    Open();
    FlyingObjectGroupSystem::SkipReappear(Pad());
    Offer(8, 12);
    OpenGifts();
    WatchFilm("ES_ClaimAllAdBtn/E_AdButton");
    // Claiming the gifts has filled the first place, and the rest of the test follows its crate.
    AirDrop& place = *Sky().GetComponent<AirDropComponent>()->childDict.Get(1);
    ASSERT_FALSE(place.isEmpty);
    Host::Node crate = place.GetComponent<AirDropView>()->templateObjTransform;
    ClickIn(crate, "ES_OpenUIBtn/E_GetButton");
    EXPECT_TRUE(Shown("air_drop/Panel"));
    // After this film the window closes and the tip appears; the gems come with the tap on the
    // crate itself.
    WatchFilm("air_drop/Panel/Bg/Btns/ES_AdBtn/E_AdButton");
    EXPECT_FALSE(Shown("air_drop"));
    EXPECT_TRUE(Shown("ES_AirDropTipBtn"));
    // Read just before the tap, because the gifts claimed above may have brought gems of their
    // own.
    int gems = NumericHelper::GetGem();
    ClickIn(crate, "EG_NoTimer/Image/ES_GetBtn/E_GetButton");
    EXPECT_EQ(NumericHelper::GetGem(), gems + 5);
    EXPECT_FALSE(Shown("ES_AirDropTipBtn"));
    EXPECT_FALSE(crate.Find("Crate").IsActiveSelf());
}

TEST_F(FlyingObjectsGameTest, NobodyPaysForACrateThatOpensByItself) {
    Open();
    AirDropComponent& places = *Sky().GetComponent<AirDropComponent>();
    AirDropComponentSystem::AddAirDrop(places, EFlyingObjectType::SmallAirDrop, FlyingObjectQualityType::Blue);
    Ref<AirDrop> crate = AirDropComponentSystem::GetAirDrop(places, 1);
    UIComponentSystem::ShowWindow("UIKongTou", crate);
    // With 3 s left the window is still open after 1.5 s and must be gone after 3.5 s, when there
    // is nothing left to pay for.
    crate->appearTimer->restTime = 3000;
    Advance(1500);
    EXPECT_TRUE(Shown("air_drop/Panel"));
    Advance(2000);
    EXPECT_FALSE(Shown("air_drop/Panel"));
}

TEST_F(FlyingObjectsGameTest, BonusesChangeTheEconomyWhileTheyRun) {
    Open();
    using ProductionFormulas::GetProductionSpeed;
    Producer& workshop = StartProducer(*ProducerHelper::GetProducerById(Scene(), 1));
    NumericHelper::AddCurrency({.type = CurrencyType::Money, .doubleValue = 1});
    auto income = [] { return Host::Need(Shown("E_TotalIncomePerSecondText")).Get<Host::Label>()->Text(); };
    // The speed and its shown text are both kept, to compare them while the bonus runs and again
    // when it is over.
    float before = GetProductionSpeed(workshop);
    std::string shownBefore = income();
    FlyingObjectGroupSystem::SkipReappear(Pad());
    Offer(3, 5);
    FlyingObjectRewardItemSystem::Select(*Pad().list.at(0));
    FlyingObjectGroupSystem::ClaimSelectReward(Pad());
    // A speed of 2 would rise to 3 here and be back at 2 after 301 s, one second more than five
    // minutes.
    EXPECT_FLOAT_EQ(GetProductionSpeed(workshop), before * 1.5f);
    EXPECT_NE(income(), shownBefore);
    Advance(301'000);
    EXPECT_FLOAT_EQ(GetProductionSpeed(workshop), before);
    EXPECT_EQ(income(), shownBefore);
}

}  // namespace Corvane
