/*
 * Checks how a hub handles its queue: parking on free points, selling, rush goods, its own
 * collecting vehicle and what it displays in each state. The fixture opens hub 1 and keeps its
 * view. Tests put vehicles into the queue directly, so they need no producer, and unloading takes
 * 2 s.
 */
#include <gmock/gmock.h>

#include "config/rows/station.h"
#include "model/world/item.h"
#include "view/view_game.h"

using namespace Corvane;

namespace {

struct HubTest : ViewTest {
    HubTest() {
        LoadViews();
        Open(1);
        view = Hub(1).GetComponent<CargoHubView>();
    }

    // At the end of its way to the hub, or still on it, with a good that sells for 10.
    Ref<Vehicle> Waiting(bool isArrived = true, bool isRush = false) {
        Ref<Vehicle> vehicle = Place({}, isArrived)->data;
        vehicle->cargoHubId = 1;
        auto item = vehicle->AddChild<Item>(1);
        item->price = 10;
        item->isRush = isRush;
        VehicleSystem::AddItem(*vehicle, item);
        // Comes last, because an arrived vehicle can be parked at once and needs its good by then.
        CargoHubViewQueueSyetem::EnqueueForUnload(*view, *vehicle);
        return vehicle;
    }
    Ref<Vehicle> ParkedAt(int pointId) {
        // Null for a point that is free or locked.
        auto parked = Hub(1).unloadPointDict.Get(pointId)->GetComponent<UnloadPointView>()->vehicleView;
        return parked ? Ref<Vehicle>(parked->data) : nullptr;
    }

    Ref<CargoHubView> view;
};

TEST_F(HubTest, ParksThoseThatHaveArrivedOnFreePoints) {
    // Made from left to right, so the one still driving is first in the queue, yet it does not
    // hold up the two behind it.
    auto driving = Waiting(false), first = Waiting(), second = Waiting();
    EXPECT_EQ(ParkedAt(1), first);
    EXPECT_EQ(ParkedAt(2), nullptr);  // locked
    game.Advance(1000);
    CargoHubUnloadPointSystem::Unlock(*Hub(1).unloadPointDict.Get(2));
    EXPECT_EQ(ParkedAt(2), second);
    // The first has now stood for 2.1 s and is done, the second for 1.1 s.
    game.Advance(1100);
    EXPECT_EQ(ParkedAt(1), nullptr);
    EXPECT_EQ(Hub(1).saleMoney, 10);  // the second is still unloading
    auto third = Waiting();
    EXPECT_EQ(ParkedAt(1), third);
    EXPECT_THAT(view->waitingVehicleList, testing::ElementsAre(driving));
}

TEST_F(HubTest, RushGoodsStayAtTheHubUntilThePlayerTakesThem) {
    auto vehicle = Waiting(true, true);
    Ref<Item> item = vehicle->item;
    EXPECT_THAT(Hub(1).rushItems, testing::ElementsAre(item));
    // Taking the good early neither stops the unloading nor loses the money: it brings 20, twice
    // its price, and the vehicle is free again.
    CargoHubSystem::RemoveRushItem(Hub(1), item);  // before the vehicle is empty
    game.Advance(2100);
    EXPECT_EQ(Hub(1).saleMoney, 20);
    EXPECT_FALSE(vehicle->isBusy);
}

TEST_F(HubTest, TheWholeQueueIsSoldAtOnceAndDrivesOn) {
    Producer& producer = Start(1);
    game.Advance(2000);
    Ref<Vehicle> onItsWay = producer.vehicles.at(0);
    // Queued while it is still on the road, so clearing the queue has to end its trip as well.
    WaitingQueueSystem::InsertVehicle(*view, *onItsWay, -1);
    Ref<VehicleView> trip = onItsWay->GetComponent<VehicleView>();
    // The first takes the only open point; the rush one has to wait behind it.
    auto parked = Waiting(), rush = Waiting(true, true);
    Ref<Item> item = rush->item;
    Hub(1).saleMoney = 0;

    CargoHubViewQueueSyetem::ClearWaitingQueue(*view);
    EXPECT_TRUE(view->waitingVehicleList.empty());
    // The rush good brings 20, and the load that was under way comes on top.
    EXPECT_GT(Hub(1).saleMoney, 20);
    // Sold, but kept for the player to take.
    EXPECT_FALSE(item->IsDisposed());
    EXPECT_EQ(ParkedAt(1), parked);
    EXPECT_TRUE(trip->IsDisposed());
    EXPECT_TRUE(onItsWay->GetComponent<VehicleView>());  // it is being loaded again
}

TEST_F(HubTest, ItsOwnVehicleCarriesOffWhatWasSold) {
    SmallEconomy::Change(tables->TbCargoHubConfig).VehicleGenarateDuration = 1;
    SmallEconomy::Change(tables->TbCargoHub, 1).IsMove = true;
    Ref<CargoHubVehicleView> first = view->vehicleView;
    first->speed = 5;  // a second to the end of its way
    Hub(1).saleMoney = 5;
    game.Advance(7000);
    EXPECT_EQ(first->curLeaveCount, 1);
    // Collecting the money sends the vehicle off: the view lets go of it at once, but it lives
    // until it has driven its second.
    CargoHubSystem::ClearMoney(Hub(1));
    EXPECT_FALSE(view->vehicleView);
    game.Advance(500);
    EXPECT_FALSE(first->IsDisposed());
    game.Advance(600);
    EXPECT_TRUE(first->IsDisposed());
    // A new one has come after the 1 s set above.
    EXPECT_TRUE(view->vehicleView);
}

TEST_F(HubTest, ShowsHowFarItIs) {
    auto& hub = Hub(2);
    auto& second = *hub.GetComponent<CargoHubView>();
    // One letter for each node, in the order of the array, x for an active one.
    auto shown = [&] {
        std::string names;
        const Host::Node nodes[] = {second.lockedTransform,     second.unlockedTransform, second.waitManualTransform,
                                    second.manualTransform,     second.wrapCanvas,        second.uiLockedTransform,
                                    second.uiAvailableTransform};
        for (Host::Node node : nodes) names += node.IsActiveSelf() ? 'x' : '-';
        return names;
    };
    EXPECT_EQ(shown(), "--x----");
    CargoHubSystem::DoActivate(hub);
    // Activating needs this call before it shows; unlocking shows by itself.
    CargoHubViewSystem::Refresh(second);
    EXPECT_EQ(shown(), "x-x-xx-");
    CargoHubSystem::DoUnlock(hub);
    EXPECT_EQ(shown(), "-xx-x-x");
    CargoHubSystem::ManualAvailable(hub);
    // The change to manual shows only after some game time.
    game.Advance(600);
    EXPECT_EQ(shown(), "-x-xx--");
}

}  // namespace
