#include <gmock/gmock.h>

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
    game.Advance(3000);
    EXPECT_FALSE(view->vehicleView);
    EXPECT_FALSE(airship->IsDisposed());  // on its way out
    game.Advance(2500);
    EXPECT_TRUE(airship->IsDisposed());
    EXPECT_TRUE(view->vehicleView);
}

TEST_F(StationTest, AnEngineerLendsTheVehicleWhileAtWork) {
    auto engineer = WorldOf(1).AddChild<Vehicle>(1);  // any entity will do
    auto helper = engineer->AddChild<Vehicle>(1);
    int asked = 0;
    Seams().engineerWorld = [&](Entity&) { return &WorldOf(1); };
    SeamsOfViews().vehicleToLend = [&](Entity&) {
        ++asked;
        return helper->producerId < 1 ? helper : nullptr;
    };
    Producer& producer = Start(1);
    EngineerViewSystem::Load(*engineer);
    EngineerViewSystem::Load(*engineer);
    EXPECT_EQ(asked, 1);

    producer.vehicles.clear();
    producer.isStart = false;
    producer.curVehicle = nullptr;
    game.Advance(1000);
    EXPECT_EQ(helper->producerId, 1);
    EXPECT_THAT(producer.vehicles, testing::ElementsAre(helper));

    EngineerViewSystem::StopWork(*engineer->GetComponent<EngineerView>());
    asked = 0;
    game.Advance(3000);
    EXPECT_EQ(asked, 0);
    EngineerViewSystem::StartWork(engineer->GetComponent<EngineerView>()).Forget();
    game.Advance(3000);
    EXPECT_EQ(asked, 4);
}

}  // namespace
