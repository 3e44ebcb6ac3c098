/*
 * Plays all worlds of the late game for eight minutes and checks that every producer sends a
 * vehicle each minute and that each world earns about what the income formula promises.
 */
#include "view/late_game.h"

using namespace Corvane;

namespace {

using AuthoredWorldsTest = LateGame;

// What is left of the income that the game shows: the farthest producers with a dispatch point would need more
// vehicles.
TEST_F(AuthoredWorldsTest, EveryProducerDeliversEveryMinuteAndEarnsItsIncome) {
    auto worlds = WorldComponentSystem::AllOf(*WorldHelper::GetComponent(Scene()));
    // Static, so that the hook below can use it without a capture.
    static std::set<int> senders;
    Seams().disposeVehicleView = [](Vehicle& vehicle) {
        senders.insert(vehicle.producerId);
        vehicle.RemoveComponent<VehicleView>();
    };
    constexpr int minutes = 8;
    // A minute to get going; what it earned is collected and dropped.
    game.Advance(60'000);
    for (auto& world : worlds) Collect(*world);
    for (int minute = 0; minute < minutes; ++minute) {
        senders.clear();
        for (int frame = 0; frame < 600; ++frame) game.Frame(100);
        for (auto& world : worlds) {
            for (auto& producer : ProducerHelper::GetAll(*world)) {
                ASSERT_TRUE(senders.contains(producer->ConfigId())) << producer->ConfigId() << " in minute " << minute;
            }
        }
    }
    for (auto& world : worlds) {
        double formula = Formulas::GetTotalIncomeInSecondPerWorld(*world);
        // With a formula of 10 a second, eight minutes promise 4800, so between 3840 and 5040 must
        // come in.
        double share = Collect(*world) / (minutes * 60) / formula;
        EXPECT_GT(share, 0.8) << "in world " << world->ConfigId();
        EXPECT_LT(share, 1.05) << "in world " << world->ConfigId();
    }
}

}  // namespace
