#include "view_game.h"

using namespace Corvane;

namespace {

struct FreightTest : ViewTest {
    // How many loads were sold until now, if each brings the same.
    double Sold(int hubId, const Producer& producer) {
        double price = NumericalCalculationComponentProducerSystem::GetProducerIncome(producer);
        return Hub(hubId).saleMoney / (price * Hub(hubId).DocData().RevenueMul);
    }
};

TEST_F(FreightTest, TwoVehiclesEarnMoney) {
    LoadViews();
    Open(1);
    Producer& producer = Start(1);
    ProducerSystem::AdAddVehicle(producer);
    game.Advance(60'000);
    // A load takes 1 s, the way to the hub 10 units at 3 a second, unloading 2 s.
    EXPECT_NEAR(Sold(1, producer), 60 * 2 / (1 + 10 / 3.0 + 2), 3);
}

}  // namespace
