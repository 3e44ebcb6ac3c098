/*
 * Checks how worlds and their production lines are unlocked, built and reloaded, and how goods and
 * vehicles arrive at their price and speed. The world tests act through the component systems and
 * compare money, state and the names of the events heard on the way. A reload builds the world
 * component anew from what was saved, so references into it must be fetched again before they are
 * used. The vehicle tests begin with one loaded vehicle and need no running production.
 */
#include "model/world/world.h"

#include "config/enums/equipment.h"
#include "config/enums/offer.h"
#include "config/rows/gate.h"
#include "model/economy/price.h"
#include "model/economy_game.h"
#include "model/events/store_events.h"
#include "model/events/world_events.h"
#include "model/world/item.h"

using namespace Corvane;

namespace {

using Names = std::vector<std::string>;

struct WorldTest : EconomyTest {
    WorldTest()
        : EconomyTest([](EventTable& events) {
              // The events named here are noted as they are raised. `TakeHeard` hands out the
              // names in order and starts afresh, so a later check lists just what came since.
              HearAll<WorldUnlockEvent, WorldUnlockFeatureEvent, RemoveAdOnGetStartCoolEvent,
                      RemoveAdOnGetStopCoolEvent, ProductionLineUnlockEvent, ProductionLineAvailableFinishEvent,
                      ProductionLineManuelAvailableEvent>(events);
          }) {}
    Ref<WorldComponent> worlds = WorldHelper::GetComponent(Scene());
};

TEST_F(WorldTest, UnlocksOneAfterTheOtherAndBeginsWithTheFirst) {
    EXPECT_TRUE(WorldSystem::IsUnlock(WorldOf(1)));
    EXPECT_FALSE(WorldSystem::IsUnlock(WorldOf(2)));
    EXPECT_EQ(WorldHelper::GetCurrent(Scene()), WorldOf(1));
    // The player has 1000 and the world costs 25'000. The 24'000 given next make up the exact sum,
    // so the balance ends at 0.
    EXPECT_FALSE(WorldComponentSystem::UnlockChild(*worlds, 2));
    game.Give(CurrencyType::Money, 24'000);
    EXPECT_TRUE(WorldComponentSystem::UnlockChild(*worlds, 2));
    EXPECT_FALSE(WorldComponentSystem::UnlockChild(*worlds, 2));
    EXPECT_EQ(NumericHelper::GetMoney(), 0);
    EXPECT_EQ(TakeHeard(), Names{"WorldUnlockEvent"});

    WorldComponentSystem::SetLastUnlockAsCurrent(*worlds);
    EXPECT_EQ(WorldHelper::GetCurrent(Scene()), WorldOf(2));
    EXPECT_EQ(WorldComponentSystem::GetCurrentPre(*worlds), WorldOf(1));
    EXPECT_FALSE(WorldComponentSystem::GetCurrentNext(*worlds));
    worlds = game.Reload<WorldComponent>();
    // The unlocked world is saved but the choice of the current one is not: after a reload the
    // first is shown again.
    EXPECT_EQ(WorldHelper::GetCurrent(Scene()), WorldOf(1));
    EXPECT_TRUE(WorldSystem::IsUnlock(WorldOf(2)));
}

TEST_F(WorldTest, OneThatWasLeftDrivesAsUsual) {
    Start(1);
    const Vehicle& vehicle = *ProducerOf(1).vehicles.front();
    auto hold = [&](bool isHeld) {
        // The value is captured by copy because the seam keeps this function after `hold` has
        // returned.
        Seams().isVehicleSpeedUp = [=] { return isHeld; };
        VehicleSpeedUpChangeEventViewRefresh(Scene(), VehicleSpeedUpChangeEvent{});
        return vehicle.isSpeedUp;
    };
    EXPECT_TRUE(hold(true));
    WorldComponentSystem::SetNextAsCurrent(*worlds);
    // World 1 is no longer current, yet its vehicle must hear the release, or it would stay fast.
    EXPECT_FALSE(hold(false)) << "the gauge was let go in another world";
}

TEST_F(WorldTest, PartsOfAWorldCanBeMadeAnew) {
    Start(4);
    WorldSystem::RemoveComponents(WorldOf(2));
    EXPECT_FALSE(WorldOf(2).GetComponent<ProductionLineComponent>());
    WorldSystem::AddComponents(WorldOf(2));
    // Components made anew begin from nothing: the producer started above is locked again.
    EXPECT_FALSE(ProducerSystem::IsUnlock(ProducerOf(4)));
}

TEST_F(WorldTest, HiddenWorldsGoOn) {
    Start(1);
    Open(1);
    WorldSystem::Show(WorldOf(1));
    WorldSystem::Hide(WorldOf(1));
    WorldComponentSystem::SetNextAsCurrent(*worlds);
    // A load and its drive take three seconds, so ten seconds in a hidden world must have brought
    // in money.
    game.Advance(10'000);
    EXPECT_GT(Hub(1).saleMoney, 0);
}

TEST_F(WorldTest, RewardsWithoutAdsNeedAPauseNowAndThen) {
    using namespace WorldComponentSystem;
    AddRemoveAdCount(*worlds);
    // As long as reward ads can be shown, nothing is counted.
    EXPECT_EQ(worlds->removeAdCount, 0);
    Seams().isRewardAdEnable = [] { return false; };
    // The third reward reaches the limit of 3, which sets the count back to 0 and starts the pause
    // of five seconds.
    for (int i = 0; i < 3; i++) {
        EXPECT_FALSE(HasTimer(*worlds));
        AddRemoveAdCount(*worlds);
    }
    EXPECT_EQ(worlds->removeAdCount, 0);
    // The pause runs on across the reload: 3.1 + 2.1 = 5.2 seconds, just past its end. The reload
    // announces the running pause again, hence two start events below.
    game.Advance(3'100);
    worlds = game.Reload<WorldComponent>();
    EXPECT_TRUE(HasTimer(*worlds));
    game.Advance(2'100);
    EXPECT_FALSE(HasTimer(*worlds));
    EXPECT_EQ(TakeHeard(),
              (Names{"RemoveAdOnGetStartCoolEvent", "RemoveAdOnGetStartCoolEvent", "RemoveAdOnGetStopCoolEvent"}));
}

TEST_F(WorldTest, LinesUnlockWhenTheOneBeforeIsBuilt) {
    tables.Change(tables->TbAvailable, 1) = {
        .Id = 1, .CostTime = 90'000, .CostType = CurrencyType::Gem, .Cost = 30, .CostReduce = 5};
    using namespace ProductionLineComponentSystem;
    auto lines = WorldOf(1).GetComponent<ProductionLineComponent>();
    auto first = GetFirstChild(*lines);
    // The component was made while the old row was in force, so its price has to be set again from
    // the new one.
    AvailableComponentSystem::InitCurrency(*first->GetComponent<AvailableComponent>());
    EXPECT_FALSE(UnlockChild(*lines, 2));
    EXPECT_TRUE(UnlockChild(*lines, 1));
    EXPECT_FALSE(UnlockChild(*lines, 2));
    // There are no gems yet, so this call changes nothing and raises no event.
    ProductionLineSystem::OnGemAvailable(*first);
    EXPECT_EQ(TakeHeard(), Names{"ProductionLineUnlockEvent"});
    game.Advance(62'000);
    // One full minute of the 90 seconds has passed, so the price is 30 - 5 = 25 gems, and the sum
    // given here is just enough.
    game.Give(CurrencyType::Gem, 25);  // less after the first minute
    ProductionLineSystem::OnGemAvailable(*first);
    EXPECT_EQ(TakeHeard(), Names{"ProductionLineAvailableFinishEvent"});
    EXPECT_EQ(NumericHelper::GetGem(), 0);
    EXPECT_TRUE(UnlockChild(*lines, 2));
    EXPECT_EQ(NumericHelper::GetMoney(), 850);

    EXPECT_TRUE(ProductionLineSystem::ManualAvailable(*first));
    EXPECT_FALSE(ProductionLineSystem::ManualAvailable(*first));
    // The line is open, but its producers are still locked; it counts once both have been started.
    EXPECT_FALSE(GetLastUnlock(*lines));
    for (int id : {1, 2}) Start(id);
    EXPECT_EQ(GetLastUnlock(*lines), first);
    EXPECT_FALSE(AllUnlock(*lines));
}

TEST_F(WorldTest, ALineThatTakesTimeIsBegunWhenAllBeforeItIsUnlocked) {
    tables.Add(tables->TbAvailable, {{.Id = 2, .CostTime = 90'000, .CostType = CurrencyType::Gem, .Cost = 30}});
    auto lines = WorldOf(1).GetComponent<ProductionLineComponent>();
    auto second = ProductionLineComponentSystem::GetChild(*lines, 2);
    second->GetComponent<AvailableComponent>()->configId = 2;
    WorldSystem::UnlockAllProductionLine(WorldOf(1));
    Start(1);
    WorldSystem::UnlockAllProductionLine(WorldOf(1));
    // Producer 2 of the line before is still locked, so the slow line is not begun yet.
    EXPECT_FALSE(ProductionLineSystem::IsUnlock(*second));
    Start(2);
    WorldSystem::Show(WorldOf(1));  // also if the line has come with an update, when all else was open
    EXPECT_TRUE(ProductionLineSystem::IsUnlock(*second));
    game.Advance(30'500);

    worlds = game.Reload<WorldComponent>();
    lines = WorldOf(1).GetComponent<ProductionLineComponent>();
    second = ProductionLineComponentSystem::GetChild(*lines, 2);
    EXPECT_FALSE(ProductionLineSystem::IsReady(*second));
    EXPECT_FALSE(ProducerSystem::IsPreAllManual(ProducerOf(3)));
    // The building time is kept over the reload: 30.5 + 61 = 91.5 seconds, more than the 90
    // needed.
    game.Advance(61'000);
    EXPECT_TRUE(ProductionLineSystem::IsReady(*second));
    // A line that is ready still has to be opened by hand before producer 3 may follow.
    EXPECT_FALSE(ProducerSystem::IsPreAllManual(ProducerOf(3)));
    ProductionLineSystem::ManualAvailable(*second);
    EXPECT_TRUE(ProducerSystem::IsPreAllManual(ProducerOf(3)));
}

TEST_F(WorldTest, TheSizeOfAGoodsPriceGoesByItsKind) {
    auto item = Scene().AddChild<Item>(1);
    item->price = 200;
    EXPECT_EQ(ItemSystem::GetPrice(*item), 200);
    ItemSystem::SetRush(*item, true);
    EXPECT_EQ(ItemSystem::GetPrice(*item), 400);
    ItemSystem::SetPerfect(*item, true);
    // Perfect goes before rush and the two do not multiply: 200 × 1.5 = 300, not 600.
    EXPECT_EQ(ItemSystem::GetPrice(*item), 300);

    auto count = Scene().AddChild<ItemCount>(1);
    EXPECT_EQ(ItemCountSystem::GetMainSpriteName(*count), "raw");
    ProducerOf(1).GetComponent<WrapResetComponent>()->reset = 5;
    EXPECT_EQ(ItemCountSystem::GetMainSpriteName(*count), "fine");
}

struct VehicleTest : EconomyTest {
    VehicleTest() {
        // The good is made as a child of the vehicle, which matters when the vehicle is cleared:
        // it disposes of a good it still owns.
        item = vehicle->AddChild<Item>(1);
        item->price = 100;
        VehicleSystem::AddItem(*vehicle, item);
    }
    Ref<Vehicle> vehicle = ProducerOf(1).vehicles[0];
    Ref<Item> item;
};

TEST_F(VehicleTest, SellsItsLoadAtTheHubsPrice) {
    vehicle->cargoHubId = 2;
    EXPECT_EQ(VehicleSystem::GetCurrency(*vehicle), MoneyPrice(150));
    // No hub has this id, so the load sells at its plain price with no factor.
    vehicle->cargoHubId = 99;
    EXPECT_EQ(VehicleSystem::GetCurrency(*vehicle), MoneyPrice(100));
    // The player takes a rush good at the hub before the vehicle is done.
    Hub(1).AddChild(item);
    item->Dispose();
    game.Frame();
    // The good is gone, but the vehicle still knows what it was worth until it is cleared.
    EXPECT_EQ(VehicleSystem::GetCurrency(*vehicle), MoneyPrice(100));
    VehicleSystem::ClearItem(*vehicle);
    EXPECT_EQ(VehicleSystem::GetCurrency(*vehicle), MoneyPrice(0));
}

TEST_F(VehicleTest, ClearingLeavesAGoodThatHasMovedOn) {
    // This moves the good to the hub as its new owner, so clearing the vehicle must let go of it
    // without disposing of it.
    Hub(1).AddChild(item);
    VehicleSystem::ClearItem(*vehicle);
    EXPECT_FALSE(item->IsDisposed());
}

TEST_F(VehicleTest, RushTimeCanBeAdded) {
    // The good is not a rush good yet, so the call has no effect.
    VehicleSystem::StartRush(*vehicle);
    EXPECT_FALSE(vehicle->isStartRush);
    item->isRush = true;
    VehicleSystem::StartRush(*vehicle);
    vehicle->curTime = 3;
    VehicleSystem::AddRushTime(*vehicle);
    // Added time goes to both the time left and the whole: 3 + 10 = 13 and 20 + 10 = 30, so their
    // ratio stays meaningful.
    EXPECT_EQ(vehicle->curTime, 13);
    EXPECT_EQ(vehicle->totalTime, 30);
}

TEST_F(VehicleTest, SpeedAddsUpInOrder) {
    EXPECT_EQ(VehicleSystem::GetSpeed(*vehicle), 3);
    SetLevel(ProducerOf(1), 10);
    VehicleSystem::SetSpeedUp(*vehicle, true);
    // Level 10 gives 10 / 5 = 2 steps of 0.5. The doubling applies to the base before they are
    // added; the other way round it would be (3 + 1) × 2 = 8.
    EXPECT_EQ(VehicleSystem::GetSpeed(*vehicle), 7);  // 3 × 2 + 2 × 0.5
    Seams().sideBarBoost = [](ESideBarAdType type) {
        return type == ESideBarAdType::VehicleSpeed ? std::optional(2.f) : std::nullopt;
    };
    Seams().flyingObjectValue = [](World&, EFlyingObjectType) { return 0.25f; };
    Seams().ceoStat = [](BonusType type) { return type == BonusType::AllVehicleSpeed ? 0.25f : 0.f; };
    // The side bar multiplies, while the two quarters are summed first: 7 × 2 × (1 + 0.25 + 0.25)
    // = 21. Applied one after the other they would give 21.875.
    EXPECT_EQ(VehicleSystem::GetSpeed(*vehicle), 21);
}

}  // namespace
