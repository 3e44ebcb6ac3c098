/*
 * Tests a team of engineers who bring vehicles to workshops: how it grows with its level, how its
 * senior member works for a limited time, and what becomes of a vehicle whose engineer goes. The
 * fixture fills the tables, adds the team to the list of world parts and only then creates the
 * worlds, so that they are built with it. Events are recorded by name; TakeHeard returns that
 * record and empties it, so tests also call it just to drop what their setup caused.
 */
#include "config/rows/engineer.h"

#include "features/engineer/engineer.h"
#include "features/types.h"
#include "model/economy_game.h"
#include "model/kit/feature.h"
#include "model/seams.h"
#include "model/world/vehicle.h"
#include "model/world/world_parts.h"

using namespace Corvane;

namespace {

using namespace EngineerComponentSystem;

struct EngineerTest : testing::Test {
    EngineerTest() {
        Tables& t = *tables.operator->();
        TestTables::Set(t.TbEngineerConfig, {.FeatureId = 1,
                                             .VehicleId = 1,
                                             .SeniorVehicleId = 1,
                                             .MaxLevel = 4,
                                             .SeniorEngineerDuration = 90'000,
                                             .SeniorMul = 0.5f,
                                             .PerLevelAddSpeed = 0.05f,
                                             .StarInterval = 2});
        TestTables::Add(t.TbEngineerLevel, {{.Level = 1, .CostType = CurrencyType::Coin, .Cost = 3},
                                            {.Level = 2, .CostType = CurrencyType::Money, .Cost = 5},
                                            {.Level = 3, .Cost = 5},
                                            {.Level = 4, .Cost = 5}});
        // WorldParts outlives a single test, so the destructor puts this copy back; otherwise
        // later tests would build their worlds with the added part too.
        before = WorldParts();
        WorldParts().push_back(PartOfWorld<EngineerComponent>);
        game.Scene()->AddComponent<WorldComponent>();
        Seams().engineerWorld = [](Entity& engineer) {
            return EngineerSystem::GetWorld(dynamic_cast<Engineer&>(engineer)).Get();
        };
        TakeHeard();
    }
    ~EngineerTest() { WorldParts() = before; }

    EngineerComponent& Team(int world = 1) {
        return *EngineerHelper::GetComponent(*WorldHelper::GetChild(*game.Scene(), world));
    }

    // Members are built in this order, so the tables are there before the game starts and outlive
    // it.
    SmallEconomy tables;
    ModelGame game{
        {.listTypes = RegisterFeatureTypes,
         .listEvents =
             [](EventTable& events) {
                 HearAll<EngineerAddEvent, EngineerFeatureActivateEvent, EngineerLevelUpEvent, EngineerStarUpEvent,
                         SeniorEngineerActionStartEvent, SeniorEngineerActionStopEvent>(events);
             },
         .listTimers =
             [](TimerTable& timers) { timers.On<TimerInvokeType::SeniorEngineerStart, EngineerStartTimer>(); }}};
    std::vector<WorldPart> before;
};

TEST_F(EngineerTest, TheyJoinWithTheFeatureAndWithEachStar) {
    // The senior engineer is there before the feature is active.
    EXPECT_EQ(Team().engineers.size(), 1);
    Activate(Team(), 1000, 1000);
    // The same trigger again adds nobody and raises no second event.
    Activate(Team(), 1000, 1000);
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"EngineerAddEvent", "EngineerFeatureActivateEvent"}));

    EXPECT_FALSE(LevelUp(Team()));
    // Coins and gems are just enough for two steps; the third comes from an ad and reaches
    // MaxLevel 4.
    game.Give(CurrencyType::Coin, 3);
    game.Give(CurrencyType::Gem, 5);
    EXPECT_FLOAT_EQ(GetStarProgress(Team()), 0.5f);
    EXPECT_TRUE(LevelUp(Team()));  // level 1 counts, so 2 is a star
    EXPECT_EQ(Team().engineers.size(), 3);
    EXPECT_TRUE(LevelUp(Team()));
    EXPECT_EQ(game.Scene()->GetComponent<PlayerInfoComponent>()->gem, 0);
    EXPECT_TRUE(AdLevelUp(Team()));
    EXPECT_FALSE(AdLevelUp(Team()));
    EXPECT_EQ(Team().engineers.size(), 4);
    EXPECT_EQ(GetStarProgress(Team()), 1);
    EXPECT_FALSE(HasRedDot(Team()));

    Seams().researchSum = [](auto&&...) { return 0.1f; };
    // Level 4 gives 4 * 0.05 = 0.2, times 1.1 for research is 0.22. The senior one adds SeniorMul
    // before that: (0.2 + 0.5) * 1.1 = 0.77.
    EXPECT_FLOAT_EQ(EngineerHelper::GetAddVehicleSpeed(*Team().engineers.back()), 0.22f);
    EXPECT_FLOAT_EQ(EngineerHelper::GetAddVehicleSpeed(*Team().seniorEngineer), 0.77f);
}

TEST_F(EngineerTest, TheSeniorWorksForAWhileAlsoAcrossASave) {
    Activate(Team(), 1000, 1000);
    EXPECT_FALSE(EngineerSystem::CanHelper(*Team().seniorEngineer));
    EngineerSeniorSystem::ClaimAdReward(*Team().seniorEngineer);
    // A second claim while he works doesn't lengthen his time: 30 of the 90 seconds pass, and
    // about 60 are left below.
    EngineerSeniorSystem::ClaimAdReward(*Team().seniorEngineer);
    EXPECT_TRUE(EngineerSystem::CanHelper(*Team().seniorEngineer));
    game.Advance(30'000);
    // Lends the vehicle to producer 2, so that the reload has a loan to end.
    Team().engineers.back()->vehicle->producerId = 2;
    TakeHeard();

    game.Reload<WorldComponent>();
    EXPECT_EQ(Team().engineers.size(), 2);
    EXPECT_TRUE(Team().engineers.front()->isSenior);
    EXPECT_TRUE(EngineerSystem::CanHelper(*Team().engineers.back()));  // the loan is over
    EXPECT_NEAR(Team().seniorEngineer->actionTimer->restTime, 60'000, 1000);
    game.Advance(61'000);
    EXPECT_FALSE(EngineerSystem::CanHelper(*Team().seniorEngineer));
    EXPECT_EQ(std::ranges::count(TakeHeard(), "SeniorEngineerActionStopEvent"), 1);
}

TEST_F(EngineerTest, WhoGoesTakesHisVehicleOutOfItsWork) {
    Activate(Team(), 1000, 1000);
    Producer& producer = StartProducer(*ProducerHelper::GetProducerById(*game.Scene(), 1));
    // Loops over a copy, since disposing a vehicle may change the producer's own list.
    for (auto& own : std::vector(producer.vehicles)) own->Dispose();
    ProducerProductionProcessSystem::TryRecoverInvalidProductionTarget(producer);

    Ref<Vehicle> lent = Team().engineers.back()->vehicle;
    lent->producerId = 1;
    ProducerProductionProcessSystem::HelpStartProduction(producer, *lent);
    ASSERT_EQ(producer.curVehicle, lent);
    // The vehicle goes with its engineer, and the producer must drop it both as the current one
    // and from its list, or it would hold on to a disposed vehicle.
    RemoveChild(Team());
    EXPECT_TRUE(lent->IsDisposed());
    EXPECT_FALSE(producer.curVehicle);
    EXPECT_TRUE(producer.vehicles.empty());
    RemoveChild(Team());
    EXPECT_EQ(Team().engineers.size(), 1);  // the senior one stays
}

}  // namespace
