#include "features/ocean_trade/ocean_trade.h"

#include "model/kit/feature.h"
#include "screens/ocean_trade/ocean_trade_page.h"
#include "screens/ocean_trade/port_ship.h"
#include "start/game_test.h"
#include "ui/framework/window.h"

namespace Corvane {

// Ids are made of the date. Those of a wrong one may be negative, and so are all that follow them in that save.
struct PortAfterAWrongDateTest : GameTest {
    void StartOn(std::int64_t date) {
        End();
        clock.milliseconds = date;
        Start();
    }
    // The ships of the front row go to the quay one by one, and are loaded there.
    void ExpectThatThePortWorks() {
        SkipGuide();
        auto& trade = Get<OceanTradeComponent>();
        WrapFeatureComponentSystem::DoActivate(FeatureSystem::GateOf(trade));
        for (const auto& point : trade.portLoadPointDict) PortLoadPointSystem::Unlock(*point);
        UIComponentSystem::ShowWindow<UIOceanTrade>(Ref(trade));
        auto ships = UIComponentSystem::GetWindow<UIOceanTrade>()->Children<ESPortShip>();
        std::erase_if(ships, [](const auto& ship) { return ship->data->rowNum > 1; });
        ASSERT_LT(ships.front()->data->Id, 0);
        auto behind = trade.portShipRowDict.Get(2)->portShipDict.Get(1);
        for (int place = 1; const auto& ship : ships) {
            EXPECT_EQ(PortShipSystem::HasObstacle(*behind), place == 1);
            ship->data->color = OceanTradeHelper::GetFirstVehicle(trade)->color;
            ship->E_BtnButton->Click();
            EXPECT_EQ(trade.portLoadPointDict.Get(place++)->shipId, ship->data->Id);
        }
        EXPECT_EQ(trade.currentRow, 2);
        Advance(8000);
        EXPECT_GT(ships.front()->data->curCount, 0);
    }

    const std::int64_t today = clock.milliseconds;
    static constexpr std::int64_t in1970 = 300'000, in2015 = 1'430'000'000'000;
};

TEST_F(PortAfterAWrongDateTest, WorksInAGameBegunIn1970) {
    clock.milliseconds = in1970;
    Start();
    StartOn(today);
    ExpectThatThePortWorks();
}

TEST_F(PortAfterAWrongDateTest, WorksWhileTheDateIsWrong) {
    Start();
    StartOn(in2015);
    ExpectThatThePortWorks();
}

}  // namespace Corvane
