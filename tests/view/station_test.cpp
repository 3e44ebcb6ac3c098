/*
 * Follows the airship of a dispatch station, and an engineer who lends a producer a vehicle. The
 * fixture sets the station's times and speed before LoadViews; the tests then move the clock on
 * and look at the views and at the producer's vehicles.
 */
#include <gmock/gmock.h>

#include "config/rows/engineer.h"
#include "config/rows/station.h"
#include "features/engineer/engineer.h"
#include "view/engineer/engineer_view.h"
#include "view/view_game.h"

using namespace Corvane;

namespace {

struct StationTest : ViewTest {
    StationTest() {
        SmallEconomy::Change(tables->TbDispatchConfig).VehicleLeaveDuration = 5;
        SmallEconomy::Change(tables->TbDispatchConfig).VehicleGenarateDuration = 2;
        SmallEconomy::Change(tables->TbDispatchConfig).DispatchVehicleSpeed = 3;
        LoadViews();
    }
};

TEST_F(StationTest, AirshipsComeRestAndLeave) {
    auto station = DispatchHelper::GetComponent(WorldOf(1))->chidDict.Get(1);
    auto view = station->GetComponent<DispatchView>();
    EXPECT_FALSE(view->vehicleView);
    DispatchSystem::DoUnlock(*station);
    DispatchSystem::ManualAvailable(*station);
    Ref<DispatchVehicleView> airship = view->vehicleView;
    ASSERT_TRUE(airship);
    game.Advance(3000);
    Host::Tween::Step();  // it lands
    EXPECT_EQ(view->vehicleView, airship);
    // 6 s in total are past the VehicleLeaveDuration of 5. The 2.5 s that follow exceed the
    // VehicleGenarateDuration of 2, so the next airship is there by then.
    game.Advance(3000);
    EXPECT_FALSE(view->vehicleView);
    EXPECT_FALSE(airship->IsDisposed());  // on its way out
    game.Advance(2500);
    EXPECT_TRUE(airship->IsDisposed());
    EXPECT_TRUE(view->vehicleView);
}

TEST_F(StationTest, AnEngineerLendsTheVehicleWhileAtWork) {
    TestTables::Set(tables->TbEngineerConfig, {.FeatureId = 1, .VehicleId = 1, .SeniorVehicleId = 1});
    Seams().engineerWorld = [&](Entity&) { return &WorldOf(1); };
    auto engineers = WorldOf(1).AddComponent<EngineerComponent>();
    engineers->featureComponent->active = true;
    auto engineer = EngineerComponentSystem::AddChildToWork(*engineers);
    Producer& producer = Start(1);
    // Takes the vehicles from the producer and clears the engineer's loan, so that each part of
    // the test begins with an idle workshop.
    auto standIdle = [&] {
        producer.vehicles.clear();
        producer.isStart = false;
        producer.curVehicle = nullptr;
        engineer->vehicle->producerId = 0;
    };
    EngineerViewSystem::Load(*engineer);
    // A second Load must not lend twice, as the single vehicle in the list shows.
    EngineerViewSystem::Load(*engineer);
    standIdle();
    game.Advance(1000);
    EXPECT_EQ(engineer->vehicle->producerId, 1);
    EXPECT_THAT(producer.vehicles, testing::ElementsAre(engineer->vehicle));

    EngineerViewSystem::StopWork(*engineer->GetComponent<EngineerView>());
    standIdle();
    game.Advance(3000);
    EXPECT_EQ(engineer->vehicle->producerId, 0);
    // Lends at once, before the clock moves on; the test does not wait for the task to end.
    EngineerViewSystem::StartWork(engineer->GetComponent<EngineerView>()).Forget();
    EXPECT_EQ(engineer->vehicle->producerId, 1);
}

}  // namespace
