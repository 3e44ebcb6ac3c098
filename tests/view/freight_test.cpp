/*
 * Lets vehicles load, drive and unload in a small economy and measures them by the loads sold at
 * the hubs. One round takes 1 s to load, 3.33 s to drive and 2 s to unload, about 6.33 s, and most
 * times and counts below follow from it. Hubs have to be opened and producers started before
 * anything moves.
 */
#include "view/view_game.h"

using namespace Corvane;

namespace {

struct FreightTest : ViewTest {
    FreightTest() { LoadViews(); }

    // How many loads were sold until now, if each brings the same.
    double Sold(int hubId, const Producer& producer) {
        // Money is turned back into loads: 45 at the hub, with a price of 10 and a factor of 1.5,
        // are 3 loads.
        double price = Formulas::GetProducerIncome(producer);
        return Hub(hubId).saleMoney / (price * Hub(hubId).DocData().RevenueMul);
    }
    Ref<VehicleView> FirstVehicle(const Producer& producer) {
        // May be null, as a vehicle has a view only on its trips; the producer must have at least
        // one vehicle.
        return producer.vehicles.at(0)->GetComponent<VehicleView>();
    }
};

TEST_F(FreightTest, TwoVehiclesEarnMoney) {
    Open(1);
    Producer& producer = Start(1);
    ProducerSystem::AdAddVehicle(producer);
    game.Advance(60'000);
    // A load takes 1 s, the way to the hub 10 units at 3 a second, unloading 2 s.
    EXPECT_NEAR(Sold(1, producer), 60 * 2 / (1 + 10 / 3.0 + 2), 3);
}

TEST_F(FreightTest, LoadsGoToTheHubsInTurnByTheWayOfEach) {
    Open(1);
    Open(2);
    Producer& producer = Start(1);
    // The first load is ready after 1 s, so the vehicle has just set out.
    game.Advance(1100);
    EXPECT_EQ(FirstVehicle(producer)->path, ViewOf(producer).paths[0]);
    // Now at 7.7 s: the first round ended at 6.33 and the second load was ready at 7.33, so the
    // vehicle is on its way to the other hub.
    game.Advance(6600);
    EXPECT_EQ(FirstVehicle(producer)->path, ViewOf(producer).paths[1]);
    game.Advance(60'000);
    // Taking turns, the hubs can differ by one load at most.
    EXPECT_NEAR(Sold(1, producer), Sold(2, producer), 1.01);
    EXPECT_GT(Sold(2, producer), 3);
}

TEST_F(FreightTest, GoesOnInWorldsThatAreNotShown) {
    Open(1);
    Producer& producer = Start(1);
    WorldViewSystem::Hide(WorldViewOf(1));
    game.Advance(30'000);
    // About 4.7 loads, as many as in a world that is shown.
    EXPECT_NEAR(Sold(1, producer), 30 / (1 + 10 / 3.0 + 2), 1);
}

TEST_F(FreightTest, StandsStillWhileTheWorldIsPaused) {
    Open(1);
    Producer& producer = Start(1);
    game.Advance(2000);
    Host::Vec3 position = FirstVehicle(producer)->templateObjTransform.WorldPosition();
    WorldHelper::PauseWorld(Scene());
    game.Advance(5000);
    EXPECT_EQ(FirstVehicle(producer)->templateObjTransform.WorldPosition(), position);
    WorldHelper::ResumeWorld(Scene());
    game.Advance(1000);
    EXPECT_NE(FirstVehicle(producer)->templateObjTransform.WorldPosition(), position);
}

// Vehicles come back by way of the one dispatch point. While one is loaded the others arrive behind it.
TEST_F(FreightTest, VehiclesThatNeedADispatchPointNeverJam) {
    Open(1);
    // The third producer sends its vehicles by this point, so it has to be active first.
    StationSystem::DoActivate(*DispatchHelper::GetComponent(WorldOf(1))->chidDict.Get(1));
    Producer& producer = Start(3);
    SmallEconomy::Change(tables->TbProducerSpeed, 1).Speed = 0.2f;  // 5 s for a load
    while (ProducerSystem::AdAddVehicle(producer)) continue;
    game.Advance(60'000);
    for (int minute = 0; minute < 20; ++minute) {
        double before = Sold(1, producer);
        game.Advance(60'000);
        // Loading one at a time limits the producer to 12 loads a minute, however many vehicles it
        // has. A jam would show as a minute with fewer.
        ASSERT_NEAR(Sold(1, producer) - before, 60 / 5, 1.01) << "in minute " << minute;
    }
}

TEST_F(FreightTest, AnUnfinishedUnloadingPaysNothingAndFreesThePoint) {
    Open(1);
    Producer& producer = Start(1);
    while (!FirstVehicle(producer) || !FirstVehicle(producer)->isStartUnload) game.Frame();
    auto point = Hub(1).unloadPointDict.Get(1);
    EXPECT_FALSE(point->isEmpty);
    FirstVehicle(producer)->Dispose();
    // Without this the point would stay taken and no other vehicle could park there.
    EXPECT_TRUE(point->isEmpty);
    game.Advance(3000);
    EXPECT_EQ(Hub(1).saleMoney, 0);
}

TEST_F(FreightTest, AVehicleWithoutAWayKeepsWorking) {
    Open(1);
    Producer& producer = ProducerOf(1);
    // Taken away before the start, so the loaded vehicle finds no way; it has to try again once
    // the paths are back.
    auto paths = std::exchange(ViewOf(producer).paths, {});
    Start(1);
    game.Advance(3000);
    ViewOf(producer).paths = paths;
    game.Advance(10'000);
    EXPECT_GE(Sold(1, producer), 0.9);
}

TEST_F(FreightTest, GoesOnAfterLoading) {
    Open(1);
    Start(1);
    Start(3);
    // Longer than one round, so each pass through the loop sells a load before the next reload.
    game.Advance(7300);
    for (int load = 0; load < 3; ++load) {
        game.Reload<WorldComponent>();
        EXPECT_EQ(Hub(1).saleMoney, 0);
        // The reload makes new worlds, and their views have to be loaded again before vehicles
        // drive.
        LoadViews();
        game.Advance(7300);
        EXPECT_GE(Sold(1, ProducerOf(1)), 0.9);
    }
}

}  // namespace
