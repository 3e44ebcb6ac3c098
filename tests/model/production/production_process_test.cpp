/*
 * Runs the loading loop of the producers against simulated game time and checks which vehicles set
 * out, for which hub and with what load. A test starts producers, opens a hub and advances the
 * clock; the drive handler in road.h writes each departure to the shared `trips` list, which the
 * tests read or empty. A load takes one second and a drive two, so a lone vehicle needs three
 * seconds a round, and the odd milliseconds in the waits are a margin past such a boundary. Config
 * rows and seams that matter for a load must be set before it begins.
 */
#include "model/production/production_process.h"

#include "model/economy_game.h"
#include "model/kit/level.h"
#include "model/world/item.h"

using namespace Corvane;

namespace {

using namespace ProducerProductionProcessSystem;

using Road::Trip;
using Road::trips;

struct ProductionTest : EconomyTest {
    std::vector<int> HubsAfter(int milliseconds) {
        game.Advance(milliseconds);
        std::vector<int> hubs;
        // Taking the list out leaves it empty, so a call reports the departures since the last
        // one, in the order they happened.
        for (const Trip& trip : std::exchange(trips, {})) hubs.push_back(trip.hubId);
        return hubs;
    }
};

TEST_F(ProductionTest, LoadsGoToTheOpenHubsInTurn) {
    Producer& producer = Start(1);
    ProducerSystem::AdAddVehicle(producer);
    ProducerSystem::AdAddVehicle(producer);
    Open(1);
    EXPECT_EQ(HubsAfter(2'100), (std::vector{1, 1}));
    Open(2);
    // Three vehicles keep up one departure a second: the one that left at second 1 is back at 3.
    // The load begun at second 2, before hub 2 opened, still goes to hub 1, and the turns then run
    // on from it.
    EXPECT_EQ(HubsAfter(4'000), (std::vector{1, 2, 1, 2}));  // the load in work keeps its hub
    double price = Formulas::GetIncome(producer);
    // Hub 2 got loads at seconds 4 and 6. At 6.1 just the first has arrived, so one price times
    // its factor of 1.5 is booked.
    EXPECT_DOUBLE_EQ(Hub(2).saleMoney, price * 1.5f);
}

TEST_F(ProductionTest, WithoutAHubEveryProducerKeepsOneLoad) {
    for (int id : {1, 2}) ProducerSystem::AdAddVehicle(Start(id));
    EXPECT_EQ(HubsAfter(5'000), std::vector<int>());
    for (int id : {1, 2}) {
        EXPECT_TRUE(ProducerOf(id).curVehicle->item);
        EXPECT_FALSE(ProducerOf(id).isStart);
        // Of its two vehicles one holds the finished load and the other stays empty, so no second
        // load is made while there is nowhere to send it.
        EXPECT_EQ(GetEmptyVehicleCount(ProducerOf(id)), 1);
    }
    Open(1);
    // No time passes after the hub opens: the loads were ready and leave at once.
    EXPECT_EQ(trips, (std::vector<Trip>{{1, 1}, {2, 1}}));
    EXPECT_TRUE(ProducerOf(1).isStart && ProducerOf(2).isStart);
}

TEST_F(ProductionTest, StepsTakeGameTimeUnlessTheWorldStandsStill) {
    tables.Change(tables->TbProducer, 1).ProductionActionCount = 2;
    Producer& producer = ProducerOf(1);
    SetMaxLevel(producer);
    Start(1);
    Open(1);
    EXPECT_EQ(producer.totalTime, 2);  // two steps of two seconds
    // The step needs 2000 ms: 1900 pass here, the 5000 under the pause do not count, and the last
    // 100 complete it.
    game.Frame(1'900);
    EXPECT_EQ(producer.curCount, 0);
    WorldHelper::PauseWorld(Scene());
    game.Frame(5'000);
    EXPECT_EQ(producer.curCount, 0);
    WorldHelper::ResumeWorld(Scene());
    game.Frame(100);
    EXPECT_EQ(producer.curCount, 1);
    game.Frame(2'000);
    EXPECT_EQ(trips.size(), 1u);
}

TEST_F(ProductionTest, LostVehiclesAndGoodsDoNotStopIt) {
    Producer& producer = Start(1);
    ProducerSystem::AdAddVehicle(producer);
    Open(1);
    producer.curItem->Dispose();
    game.Frame();
    EXPECT_TRUE(producer.isStart);
    // The reference is held so that the disposed vehicle can still be compared with its successor.
    Ref<Vehicle> lost = producer.curVehicle;
    lost->Dispose();
    game.Frame();
    EXPECT_TRUE(producer.isStart);
    EXPECT_EQ(GetTotalVehicleCount(producer), 1);
    EXPECT_NE(producer.curVehicle.Get(), lost.Get());
}

TEST_F(ProductionTest, AVehicleWithoutAViewIsLoadedAgain) {
    Producer& producer = Start(1);
    Open(1);
    // With no view the drive ends right after it is recorded: the vehicle is not marked busy and
    // no money is booked.
    Road::shown.clear();
    game.Advance(1'100);
    EXPECT_EQ(trips.size(), 1u);
    EXPECT_TRUE(producer.isStart);  // the load is lost, the vehicle has the next one
    game.Advance(3'100);
    // The second load leaves at about second 2 and is paid at 4, so the hub holds the price of one
    // good although two set out.
    EXPECT_EQ(Hub(1).saleMoney, producer.curItem->price);
}

TEST_F(ProductionTest, AFailedLoadIsTriedAgain) {
    // No item has the id 99, so the load cannot be made. The old id is kept to mend the row below.
    int itemId = std::exchange(tables.Change(tables->TbProducer, 1).ItemIdList[0], 99);
    Producer& producer = Start(1);
    EXPECT_FALSE(producer.curVehicle);
    EXPECT_EQ(game.TakeErrors().size(), 1u);
    tables.Change(tables->TbProducer, 1).ItemIdList[0] = itemId;
    StartProduction(producer);
    EXPECT_TRUE(producer.isStart);
}

TEST_F(ProductionTest, DispatchVehiclesWaitForAPointOneByOne) {
    Producer& producer = Start(3);
    ProducerSystem::AdAddVehicle(producer);
    ProducerSystem::AdAddVehicle(producer);
    Open(1);
    auto atPoints = [&] {
        return std::ranges::count_if(producer.vehicles,
                                     [](const auto& vehicle) { return vehicle->dispatchPointId > 0; });
    };
    EXPECT_EQ(atPoints(), 1);  // there is one point, taken before the vehicle stands there
    game.Advance(1'900);
    EXPECT_EQ(atPoints(), 1);
    // An hour is played minute by minute with an emptied list, so a loop that stalls late is seen,
    // and the message tells in which minute.
    for (int minute = 0; minute < 60; minute++) {
        trips.clear();
        game.Advance(60'000);
        EXPECT_GT(trips.size(), 20u) << minute;
    }
}

// While a vehicle is loaded, its queue may name it once more as ready.
TEST_F(ProductionTest, ALoadedVehicleIsNotTakenForOneThatCameBack) {
    Producer& producer = Start(3);
    ProducerSystem::AdAddVehicle(producer);
    Open(1);
    while (!producer.isStart) game.Frame();
    Ref<Vehicle> vehicle = producer.curVehicle;
    // This makes the stale entry: the vehicle is in work and also queued. The loop has to drop it,
    // not take it for an arrival.
    producer.dispatchVehicles.push_back(vehicle);
    game.Advance(1'100);
    EXPECT_TRUE(vehicle->isBusy);
    EXPECT_TRUE(producer.dispatchVehicles.empty());
    game.Advance(2'000);
    EXPECT_FALSE(vehicle->item);
}

TEST_F(ProductionTest, APointIsFreeAgainWhenTheVehicleCannotBeShown) {
    Seams().hasVehicleView = [](const Vehicle&) { return false; };
    Producer& producer = Start(3);
    // No game time has passed, so the point was not released by the timed wait in road.h but by
    // the production code itself.
    EXPECT_EQ(producer.vehicles[0]->dispatchPointId, -1);
    EXPECT_TRUE(DispatchHelper::GetEmptyPoint(WorldOf(1), 1));
}

TEST_F(ProductionTest, HelpersComeForOneTripToWhoStandsIdle) {
    auto engineer = Scene().AddChild<ItemCount>(1);  // any owner will do
    auto helper = engineer->AddChild<Vehicle>(1);
    helper->isHelper = true;
    Seams().engineerWorld = [this](Entity&) { return &WorldOf(1); };
    Open(1);
    Producer& producer = Start(1);
    EXPECT_FALSE(ProducerHelper::GetNeedHelper(WorldOf(1)));
    Start(3);  // has its dispatch loop
    // The load has left with the sole vehicle, so producer 1 has nothing to fill and asks for
    // help.
    game.Advance(1'100);
    EXPECT_EQ(ProducerHelper::GetNeedHelper(WorldOf(1)), producer);

    // The helper is assigned before it is loaded; the end of its trip sets this back to -1, and it
    // does not count among the producer's own vehicles.
    helper->producerId = 1;
    HelpStartProduction(producer, *helper);
    EXPECT_EQ(producer.curVehicle, helper);
    game.Advance(3'100);
    EXPECT_EQ(helper->producerId, -1);
    EXPECT_EQ(GetTotalVehicleCount(producer), 1);
    EXPECT_FALSE(VehicleSystem::IsBusy(*helper));

    VehicleSystem::FinishTransport(*helper);  // without a producer it only ends its trip
}

TEST_F(ProductionTest, RollsPerfectThenRushGoods) {
    auto& config = tables.Change(tables->TbProducerConfig);
    config.PerfectProbability = config.RushProbability = 1;
    Producer& producer = Start(1);
    EXPECT_FALSE(producer.isPerfect || producer.isRush);  // it has not come so far
    Open(1);
    SetLevel(producer, 2);
    game.Advance(3'100);
    // Both probabilities are 1, yet the good is not rush as well: a perfect roll rules out the
    // other.
    EXPECT_TRUE(producer.curItem->isPerfect && !producer.curItem->isRush);

    config.PerfectProbability = 0;
    std::vector<bool> rush;
    for (int i = 0; i < 3; i++) {
        game.Advance(3'050);
        rush.push_back(producer.curItem->isRush);
    }
    EXPECT_EQ(rush, (std::vector{true, true, true}));  // what was sold by the way leaves its place to the next
    EXPECT_LE(Hub(1).tempRushItems.size(), 2u);
}

TEST_F(ProductionTest, ALoadedGameStartsWithEmptyVehicles) {
    ProducerSystem::AdAddVehicle(Start(1));
    Open(1);
    game.Advance(1'500);
    game.Reload<WorldComponent>();
    Producer& producer = ProducerOf(1);
    EXPECT_EQ(producer.vehicleCount, 2);
    EXPECT_EQ(GetEmptyVehicleCount(producer), 2);
    EXPECT_FALSE(producer.isStart);
    // The list is a global that outlives the reload and still holds the trip from second 1.
    trips.clear();
    WorldSystem::Show(WorldOf(1));
    EXPECT_EQ(HubsAfter(1'100), std::vector{1});
}

}  // namespace
