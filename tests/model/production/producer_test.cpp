/*
 * Takes producers through levels, resets, vehicles, building, speed roads and the perfect boost.
 * The tests work on producer 1 with 1000 money to begin with, and compare the return value, the
 * money left and the events heard. Several go through a reload to see what is saved; after it they
 * look the producer up again. The second half deals with the gates: what must be open, at which
 * level, and in which order.
 */
#include "model/production/producer.h"

#include "config/enums/equipment.h"
#include "config/rows/gate.h"
#include "model/economy/price.h"
#include "model/economy_game.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"
#include "model/production/speed_road.h"
#include "model/production/upgrade_ad.h"
#include "model/world/item.h"

using namespace Corvane;

namespace {

using namespace ProducerSystem;

using Names = std::vector<std::string>;

struct ProducerTest : EconomyTest {
    ProducerTest()
        : EconomyTest([](EventTable& events) {
              HearAll<ProducerAvailableTimerRunEvent, ProducerFinishAvailableEvent, ProducerLevelUpEvent,
                      ProducerManualAvailableEvent, ProducerResetEvent, ProducerStarEvent, ProducerStartAvailableEvent,
                      ProducerUnlockEvent, ProducerUpgradeAdComponentActivateEvent, SpeedRoadUnlockEvent,
                      UnlockFirstProducer>(events);
          }) {}

    // Valid until a reload; afterwards the tests ask ProducerOf again.
    Producer& producer = ProducerOf(1);
    ProducerComponent& producers = *producer.GetParent<ProducerComponent>();
};

TEST_F(ProducerTest, LevelsCostMoneyAndMakeStars) {
    EXPECT_FALSE(LevelUp(producer).isStar);
    // The step from level 1 to 2 costs 3. The next one is paid by an ad and leaves the money
    // alone.
    EXPECT_EQ(NumericHelper::GetMoney(), 997);
    EXPECT_EQ(TakeHeard(), Names{"ProducerLevelUpEvent"});
    EXPECT_TRUE(AdLevelUp(producer).isStar);  // level 3
    EXPECT_EQ(NumericHelper::GetMoney(), 997);
    EXPECT_EQ(TakeHeard(), (Names{"ProducerLevelUpEvent", "ProducerStarEvent"}));
    EXPECT_EQ(GetSkin(producer), "golden");

    NumericHelper::CostCurrency(MoneyPrice(997));
    EXPECT_FALSE(LevelUp(producer).isLevelUp);
    // 50 is the highest level before a reset, so neither money nor an ad leads further. Refused
    // calls send no event, and neither does SetLevel.
    SetLevel(producer, 50);
    game.Give(CurrencyType::Money, 100'000);
    EXPECT_FALSE(LevelUp(producer).isLevelUp);
    EXPECT_FALSE(AdLevelUp(producer).isLevelUp);
    EXPECT_EQ(TakeHeard(), Names());
}

TEST_F(ProducerTest, ResetsForAnAdGoOnAndForGemsBeginAgain) {
    EXPECT_FALSE(Reset(producer));
    SetLevel(producer, 50);
    // This way of resetting keeps the level and goes on: 50 becomes 51, and the cap rises by 10 to
    // 60.
    DoReset(producer);
    EXPECT_EQ(GetReset(producer), 1);
    EXPECT_EQ(GetLevel(producer), 51);
    EXPECT_EQ(GetMaxLevel(producer), 60);
    EXPECT_EQ(GetCurSkin(producer), "fine");

    SetLevel(producer, 60);
    EXPECT_EQ(GetResetCost(producer), GemPrice(60));
    // Refused for want of gems. The free first reset is used up by the call of DoReset above.
    EXPECT_FALSE(Reset(producer));
    game.Give(CurrencyType::Gem, 60);
    EXPECT_TRUE(Reset(producer));
    EXPECT_EQ(NumericHelper::GetGem(), 0);
    EXPECT_EQ(GetLevel(producer), 1);
    EXPECT_EQ(GetMaxLevel(producer), 60);  // the higher cap comes with the next start of the game
    EXPECT_EQ(GetCurSkin(producer), "fine");
    game.Reload<WorldComponent>();
    // Two resets by now: 50 + 2 × 10 = 70.
    EXPECT_EQ(GetMaxLevel(ProducerOf(1)), 70);
    EXPECT_EQ(GetFinalMaxLevel(ProducerOf(1)), 80);

    EXPECT_EQ(GetResetCost(ProducerOf(2)), GemPrice(30));
    auto reset = ProducerOf(2).GetComponent<WrapResetComponent>();
    reset->reset = 3;
    SetLevel(ProducerOf(2), 50);
    // Level 50 would do, but three resets are the limit here. A maxReset of 0 means no limit, not
    // that none is allowed.
    EXPECT_FALSE(CanReset(ProducerOf(2)));
    reset->maxReset = 0;
    EXPECT_TRUE(CanReset(ProducerOf(2)));
}

TEST_F(ProducerTest, TheFirstResetOfTheGameIsFree) {
    SetLevel(producer, 50);
    // Nothing was given to pay with, and no reset came before.
    EXPECT_TRUE(Reset(producer));
}

TEST_F(ProducerTest, BuysVehiclesUpToAMaximum) {
    EXPECT_TRUE(MoneyAddVehicle(producer));
    // 15.84 is charged as 16, which leaves 984.
    EXPECT_EQ(NumericHelper::GetMoney(), 984);  // 2² × 3.96
    EXPECT_TRUE(AdAddVehicle(producer));
    EXPECT_FALSE(MoneyAddVehicle(producer));
    EXPECT_FALSE(AdAddVehicle(producer));
    EXPECT_EQ(NumericHelper::GetMoney(), 984);
    // One vehicle was there from the start; one for money and one for an ad make the maximum of 3.
    EXPECT_EQ(producer.vehicles.size(), 3u);
}

TEST_F(ProducerTest, EquipmentVehiclesLeaveAfterTheirNextDelivery) {
    Start(1);
    Open(1);
    // Static, so the lambda can read it without a capture and the test can change the bonus later
    // on.
    static float limit;
    Seams().ceoStat = [](BonusType type) { return type == BonusType::VehicleLimitForAllFacilities ? limit : 0.f; };
    // The fraction is cut off: 2.9 gives two vehicles on top of the first.
    limit = 2.9f;
    ProducerHelper::RefreshEquipVehicleCount(Scene());
    EXPECT_EQ(producer.vehicles.size(), 3u);
    EXPECT_EQ(ProducerOf(4).vehicles.size(), 3u);  // in every world, locked or not

    limit = 0;
    ProducerHelper::RefreshEquipVehicleCount(Scene());
    // The count drops at once, while the list keeps the vehicles still on the road until they have
    // delivered.
    EXPECT_EQ(GetCurrentVehicleCount(producer), 1);
    EXPECT_EQ(producer.vehicles.size(), 3u);
    game.Advance(5'000);
    EXPECT_EQ(producer.vehicles.size(), 1u);
}

TEST_F(ProducerTest, UnlocksBuildsAndStarts) {
    // Has to be set before the unlock, which starts the building.
    tables.Change(tables->TbAvailable, 1).CostTime = 3'000;
    EXPECT_EQ(GetUnlockCost(producer), MoneyPrice(0));  // the first of the world that the player sees
    // Producer 1 is still locked, so its successor cannot be had, whatever the money.
    EXPECT_FALSE(ProducerComponentSystem::UnlockChild(producers, 2));
    ProducerComponentSystem::UnlockFirstChild(producers);
    EXPECT_EQ(TakeHeard(), (Names{"ProducerStartAvailableEvent", "ProducerUnlockEvent", "UnlockFirstProducer"}));
    EXPECT_FALSE(ProducerSystem::Unlock(producer, producers));
    game.Advance(2'100);
    EXPECT_FALSE(IsAvailable(producer));
    game.Advance(1'100);
    // One event for each of the three seconds, and the end right after the last.
    EXPECT_EQ(TakeHeard(), (Names{"ProducerAvailableTimerRunEvent", "ProducerAvailableTimerRunEvent",
                                  "ProducerAvailableTimerRunEvent", "ProducerFinishAvailableEvent"}));
    // Reminds of the first producer again as long as it is built but not started; after
    // ManualAvailable the same call is silent.
    ProducerComponentSystem::CheckFirstChildManual(producers);
    EXPECT_EQ(TakeHeard(), Names{"UnlockFirstProducer"});

    ManualAvailable(producer);
    ManualAvailable(producer);
    ProducerComponentSystem::CheckFirstChildManual(producers);
    EXPECT_EQ(TakeHeard(), Names{"ProducerManualAvailableEvent"});
    EXPECT_EQ(GetLines(producer)->lastUnlockId, 1);

    EXPECT_TRUE(ProducerComponentSystem::UnlockChild(producers, 2));
    EXPECT_EQ(NumericHelper::GetMoney(), 1000 - GetUnlockCost(ProducerOf(2)).doubleValue);
}

TEST_F(ProducerTest, TheGuideBuildsAtOnce) {
    tables.Change(tables->TbAvailable, 1).CostTime = 3'000;
    EXPECT_TRUE(GuideUnlock(producer, producers));
    EXPECT_TRUE(IsAvailable(producer));
    // Neither the start nor the end of a building is announced, as the 3 seconds are left out.
    EXPECT_EQ(TakeHeard(), Names{"ProducerUnlockEvent"});
    EXPECT_FALSE(GuideUnlock(producer, producers));
}

TEST_F(ProducerTest, RoadsUnlockInOneSequence) {
    auto road = [this](int producerId, int id) {
        return SpeedRoadComponentSystem::GetChild(*ProducerOf(producerId).GetComponent<SpeedRoadComponent>(), id);
    };
    EXPECT_FALSE(SpeedRoadSystem::CanUnlock(*road(1, 11)));
    Start(1);
    // The producer works now, but its level is still 1; road 11 asks for 2.
    EXPECT_FALSE(SpeedRoadSystem::CanUnlock(*road(1, 11)));
    SetLevel(producer, 2);
    EXPECT_TRUE(SpeedRoadSystem::CanUnlock(*road(1, 11)));
    EXPECT_FALSE(SpeedRoadSystem::CanUnlock(*road(1, 12)));
    EXPECT_EQ(ProducerHelper::GetCanUnlockSpeedRoad(WorldOf(1)), road(1, 11));
    EXPECT_TRUE(SpeedRoadSystem::Unlock(*road(1, 11)));
    // Road 11 costs 150 of the 1000.
    EXPECT_EQ(NumericHelper::GetMoney(), 850);

    NumericHelper::CostCurrency(MoneyPrice(850));
    EXPECT_EQ(ProducerHelper::GetCanUnlockSpeedRoad(WorldOf(1)), road(1, 12));  // costs an ad only
    Start(3);
    // Producer 3 works, yet its road waits for road 12 of producer 1: the sequence runs across
    // producers.
    EXPECT_FALSE(SpeedRoadSystem::CanUnlock(*road(3, 31)));
    EXPECT_TRUE(SpeedRoadSystem::AdUnlock(*road(1, 12)));
    EXPECT_FALSE(SpeedRoadSystem::AdUnlock(*road(1, 12)));
    EXPECT_FALSE(SpeedRoadSystem::CanUnlock(*road(3, 31)));  // producer 2 has no road but must work
    Start(2);
    // CanUnlock looks at the sequence and the producers, not at the money; GetCanUnlockSpeedRoad
    // below also asks whether the road can be paid.
    EXPECT_TRUE(SpeedRoadSystem::CanUnlock(*road(3, 31)));
    EXPECT_FALSE(ProducerHelper::GetCanUnlockSpeedRoad(WorldOf(1)));  // nothing to pay it with

    game.Reload<WorldComponent>();
    // Both ways of buying are saved: road 11 was paid with money, road 12 with an ad.
    EXPECT_TRUE(IsAllSpeedRoadUnlock(ProducerOf(1)));
    EXPECT_FALSE(IsAllSpeedRoadUnlock(ProducerOf(3)));
}

TEST_F(ProducerTest, TheAdForLevelsOpensOncePerWorld) {
    auto gate = GetLines(producer)->GetComponent<ProducerUpgradeAdComponent>();
    // The wrong id does not open the gate, however high the value.
    FeatureSystem::Activate(*gate, 1, 50);
    EXPECT_FALSE(FeatureSystem::IsActivate(*gate));
    FeatureSystem::Activate(*gate, 2, 3);
    // The second call changes nothing and sends no further event.
    FeatureSystem::Activate(*gate, 2, 3);
    EXPECT_EQ(TakeHeard(), Names{"ProducerUpgradeAdComponentActivateEvent"});
    auto other = GetLines(ProducerOf(4))->GetComponent<ProducerUpgradeAdComponent>();
    EXPECT_FALSE(FeatureSystem::IsActivate(*other));
}

TEST_F(ProducerTest, ThePerfectBoostGrowsAndNeedsAPause) {
    auto perfect = producer.GetComponent<PerfectComponent>();
    using namespace PerfectComponentSystem;
    StartAction(*perfect);
    // Started twice, the boost still runs after 61 seconds and is over after 123.
    StartAction(*perfect);
    EXPECT_EQ(GetPerfectProbability(*perfect), 1);
    game.Advance(61'000);
    game.Reload<WorldComponent>();
    // Comes after loading, to set the saved boost going again.
    WorldHelper::ContinueAction(Scene());
    perfect = ProducerOf(1).GetComponent<PerfectComponent>();
    EXPECT_TRUE(HasActionTiemr(*perfect));
    game.Advance(62'000);
    EXPECT_FALSE(HasActionTiemr(*perfect));
    // With the end of the boost the pause begins by itself, and the probability falls back to 0.
    EXPECT_TRUE(HasReappeaTiemr(*perfect));
    EXPECT_EQ(GetPerfectProbability(*perfect), 0);
    game.Advance(32'000);
    EXPECT_FALSE(HasReappeaTiemr(*perfect));
}

}  // namespace
