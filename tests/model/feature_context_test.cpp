/*
 * Checks that a producer which starts or rises far enough switches on the features that wait for
 * it. The fixture ties the level-up and manual-available events to feature activation and records
 * the resulting events, whose names and order the tests compare.
 */
#include "model/feature_context.h"

#include "model/economy_game.h"
#include "model/production/upgrade_ad.h"

using namespace Corvane;

namespace {

using Names = std::vector<std::string>;

struct FeatureContextTest : EconomyTest {
    FeatureContextTest()
        : EconomyTest([](EventTable& events) {
              events.On<ProducerLevelUpEvent, ProducerLevelUpEventFeatureActivate>();
              events.On<ProducerManualAvailableEvent, ProducerManualAvailableEventFeatureActivate>();
              HearAll<ProducerUpgradeAdComponentActivateEvent, CargoHubActivateEvent, DispatchActivateEvent,
                      WorldUnlockFeatureEvent>(events);
          }) {}
};

// Its row asks for producer 2 at level 3.
TEST_F(FeatureContextTest, ARisingProducerSwitchesFeaturesOnInOrder) {
    Names all{"ProducerUpgradeAdComponentActivateEvent",
              "CargoHubActivateEvent",
              "CargoHubActivateEvent",
              "DispatchActivateEvent",
              "WorldUnlockFeatureEvent",
              "WorldUnlockFeatureEvent"};
    Producer& producer = Start(2);
    ProducerSystem::AdLevelUp(producer);
    // Level 2 is not enough. The next step reaches 3 and switches the features on, and level 4
    // finds them on already and publishes nothing.
    EXPECT_EQ(TakeHeard(), Names());
    ProducerSystem::AdLevelUp(producer);
    EXPECT_EQ(TakeHeard(), all);
    ProducerSystem::AdLevelUp(producer);
    EXPECT_EQ(TakeHeard(), Names());
}

TEST_F(FeatureContextTest, StartingAProducerCountsAsWell) {
    // The level is set without a level-up event, so the start has to bring all six events.
    // Producer 3 also satisfies a row that names producer 2.
    SetLevel(ProducerOf(3), 3);
    Start(3);
    EXPECT_EQ(TakeHeard().size(), 6);
}

TEST_F(FeatureContextTest, AMissingFeatureDoesNotHoldUpTheOthers) {
    // Both CargoHubActivateEvent entries drop out with this component and one error is logged,
    // while the other four keep their order.
    WorldOf(1).RemoveComponent<CargoHubComponent>();
    SetLevel(ProducerOf(2), 3);
    FeatureContext::FeatureActivateByProducer(ProducerOf(2));
    EXPECT_EQ(game.TakeErrors().size(), 1);
    EXPECT_EQ(TakeHeard(), (Names{"ProducerUpgradeAdComponentActivateEvent", "DispatchActivateEvent",
                                  "WorldUnlockFeatureEvent", "WorldUnlockFeatureEvent"}));
}

}  // namespace
