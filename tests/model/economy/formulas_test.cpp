/*
 * Holds the formulas of prices, income and speed to numbers worked out from a small economy. A
 * test sets up producer 1 through At, which changes both its table row and its components, and
 * then calls the formula. Bonuses from other systems come in through Seams, where a test puts a
 * lambda in place of the real source. The prices first need Enter, while the income doesn't.
 */
#include "model/economy/formulas.h"

#include <cmath>
#include <limits>

#include "config/enums/equipment.h"
#include "config/enums/flying_object.h"
#include "config/enums/offer.h"
#include "config/enums/research.h"
#include "config/rows/app.h"
#include "model/kit/level.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/small_economy.h"
#include "model/world/production_line.h"
#include "model/world/world.h"

using namespace Corvane;

namespace {

using namespace NumericalCalculationComponentProducerSystem;
using namespace NumericalCalculationComponentProducerOperatorSystem;

struct FormulasTest : testing::Test {
    // Producer 1 as if its row had this floor.
    Producer& At(float floor, int level = 1, int reset = 0, int vehicleCount = 1) {
        // This changes the row itself, so the floor holds for later calls in the test, also for
        // those that use the producer directly.
        tables.Change(tables->TbProducer, 1).Floor = floor;
        producer->GetComponent<WrapLevelComponent>()->level = level;
        producer->GetComponent<WrapResetComponent>()->reset = reset;
        producer->vehicleCount = vehicleCount;
        return *producer;
    }
    // Until this component exists, a level costs the largest double.
    void Enter() { game.Scene()->AddComponent<NumericalCalculationComponent>(); }

    // Members are built in this order, and it matters: the tables before the game, and the world
    // before its first producer is looked up.
    SmallEconomy tables;
    ModelGame game;
    Ref<WorldComponent> worlds = game.Scene()->AddComponent<WorldComponent>();
    Ref<Producer> producer = ProducerHelper::GetFirst(*game.Scene());
};

// Worked out step by step from the constants of SmallEconomy, each step at its width.
TEST_F(FormulasTest, PricesOfTheTable) {
    Enter();
    // The float factor lies a little above 0.4, so the product is just over a half and goes up to
    // 23. An exact 22.5 would go to 22.
    EXPECT_EQ(GetProducerUnlockCost(At(1)), 23);  // 7.5² × 0.4 = 22.5…
    EXPECT_EQ(GetProducerUnlockCost(At(2.5f)), 670);
    EXPECT_EQ(GetProducerUnlockCost(At(12)), 408'624'976'228);

    EXPECT_EQ(GetProducerLevelUpCost(At(1, 1)), 3);  // 3.49999994
    // Level 7 after three resets.
    EXPECT_EQ(GetProducerLevelUpCost(At(2, 7, 3)), 1960);
    EXPECT_EQ(GetProducerLevelUpCost(At(12, 50, 2)), 410'156'243'015);

    EXPECT_EQ(GetProducerAddVehicleCost(At(1, 1, 0, 0)), 4);  // 1² × 4 × 0.9 × 1.1
    EXPECT_EQ(GetProducerAddVehicleCost(At(3, 1, 0, 3)), 3041);
    EXPECT_EQ(GetProducerAddVehicleCost(At(12, 1, 1, 5)), 14'350'559'409);
}

TEST_F(FormulasTest, HalvesGoToTheEvenNeighbour) {
    Enter();
    // 0.5 is exact in binary, so the costs are true halves, 2.5 for each level. Rounding halves up
    // would give 3 and 13 in the first and last case.
    tables.Change(tables->TbCommonConfig).BaseUpgradeCostMul = 0.5f;
    EXPECT_EQ(GetProducerLevelUpCost(At(1, 1)), 2);   // 2.5
    EXPECT_EQ(GetProducerLevelUpCost(At(1, 3)), 8);   // 7.5
    EXPECT_EQ(GetProducerLevelUpCost(At(1, 5)), 12);  // 12.5
}

TEST_F(FormulasTest, IncomeGrowsWithResetsAndBonuses) {
    EXPECT_DOUBLE_EQ(GetIncome(At(1)), 4.100000083446503);
    EXPECT_DOUBLE_EQ(GetIncome(At(3, 8)), 43.160004439354054);
    EXPECT_DOUBLE_EQ(GetIncome(At(12, 50, 2)), 42172683.38420624);

    double plain = GetIncome(At(1));
    Seams().researchSum = [](World&, ResearchItemType type, int lineId) {
        return type == ResearchItemType::ProductionLinePrice && lineId == 1 ? 0.25f : 0.f;
    };
    Seams().ceoTotalRevenue = [] { return 0.25f; };
    // Shares of research and CEO are added before they multiply: 1 + 0.25 + 0.25. Multiplied one
    // by one they would give 1.5625.
    EXPECT_DOUBLE_EQ(GetIncome(*producer), plain * 1.5);
    Seams().ceoStat = [](BonusType type) { return type == BonusType::DoubleRevenue ? 3.f : 0.f; };
    Seams().sideBarBoost = [](ESideBarAdType type) {
        return type == ESideBarAdType::DoubleIncome ? std::optional(2.f) : std::nullopt;
    };
    // The two doublings, in contrast, are factors of their own, 2 from the side bar and 3 from the
    // CEO.
    EXPECT_DOUBLE_EQ(GetIncome(*producer), plain * 1.5 * 2 * 3);
}

TEST_F(FormulasTest, SpeedAndTheTimesThatFollowFromIt) {
    tables.Change(tables->TbProducer, 1).ProductionActionCount = 3;
    tables.Change(tables->TbProducerSpeed, 7).Speed = 0.5f;
    At(1, 7);
    EXPECT_EQ(GetProductionSpeed(*producer), 0.5f);
    // One action takes 1 / 0.5 = 2 seconds, and a product needs three of them.
    EXPECT_EQ(GetProductionOnceTime(*producer), 2);
    EXPECT_EQ(GetProductFinishTime(*producer), 6);
    EXPECT_EQ(GetProductionAnimTimeScale(*producer), 4.f / 6);

    Seams().flyingObjectValue = [](World&, EFlyingObjectType type) {
        return type == EFlyingObjectType::AllFacilitiesSpeedUp ? 1.f : 0.f;
    };
    Seams().sideBarBoost = [](ESideBarAdType type) {
        return type == ESideBarAdType::DoubleSpeed ? std::optional(2.f) : std::nullopt;
    };
    // The flying object adds its share, the side bar multiplies: 0.5 × (1 + 1) × 2.
    EXPECT_EQ(GetProductionSpeed(*producer), 2);

    // One step of the bonus for every five levels.
    EXPECT_EQ(GetAddVehicleSpeed(*game.Scene(), 1), 0.5f);
    At(1, 4);
    // Level 7 had one full step, level 4 has none, as steps are counted whole.
    EXPECT_EQ(GetAddVehicleSpeed(*game.Scene(), 1), 0);
    EXPECT_EQ(GetAddVehicleSpeed(*game.Scene(), 99), 0);
    // A setting of 0 must give no bonus rather than something infinite.
    tables.Change(tables->TbProducerConfig).PerLevelAddSpeed = 0;
    EXPECT_EQ(GetAddVehicleSpeed(*game.Scene(), 1), 0);
}

TEST_F(FormulasTest, NobodyLevelsUpBeforeTheGameIsEntered) {
    EXPECT_EQ(GetProducerLevelUpCost(*producer), std::numeric_limits<double>::max());
    // No purse can hold that price, so the check of the money is enough to refuse.
    EXPECT_FALSE(ProducerSystem::CanLevelUp(*producer));
    Enter();
    EXPECT_TRUE(ProducerSystem::CanLevelUp(*producer));
}

TEST_F(FormulasTest, IncomePerSecondCountsStartedProducersOnly) {
    EXPECT_EQ(GetTotalIncomeInSecond(), 0);
    auto world = WorldComponentSystem::GetFirstChild(*worlds);
    WorldSystem::UnlockAllProductionLine(*world);
    WorldSystem::UnlockFirstChild(*world);
    // Lines and producer are unlocked, but the producer hasn't been started yet.
    EXPECT_EQ(GetTotalIncomeInSecond(), 0);
    ProducerSystem::ManualAvailable(*producer);
    EXPECT_DOUBLE_EQ(GetTotalIncomeInSecond(), GetIncome(*producer));
}

}  // namespace
