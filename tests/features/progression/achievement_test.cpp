/*
 * Checks how achievements in a world gather their values, are claimed and follow one another.
 * Income arrives through a published event and the other kinds through AddAchievement, and a value
 * is added to all steps of its kind, whether shown or not. The list to show holds one step for
 * each kind, and a claim replaces it with the next. The achievements are a part of the world, so
 * the part has to be listed before the world is made.
 */
#include "features/progression/achievement.h"

#include "config/rows/season.h"
#include "config/rows/world.h"
#include "features/types.h"
#include "model/economy_game.h"
#include "model/events/cargo_hub_events.h"
#include "model/kit/feature.h"
#include "model/world/world_parts.h"

using namespace Corvane;

namespace {

using enum AchievementItemType;

// The first world has two steps of income and one of workshops; the row after the gap belongs to nobody.
struct AchievementTest : testing::Test {
    AchievementTest()
        : game({.listTypes = RegisterFeatureTypes, .listEvents = [](EventTable& events) {
                    events.On<CargoHubClearSaleMoneyEvent, CargoHubClearSaleMoneyEventAchievementAdd>();
                    HearAll<AchievementActiveEvent, AchievementValueChangeEvent, AchievementGetRewardEvent>(events);
                }}) {
        Tables& t = *tables.operator->();
        TestTables::Set(t.TbAchievementConfig, {.AchievementFeatureId = 1});
        // Step 10 is full at 100, which the table writes as 1 with the unit 2, and step 11 at
        // 1000. The world names the ids 10 to 14, but there is no 13.
        TestTables::Add(t.TbAchievement,
                        {{.Id = 10, .NextId = 11, .Type = Income, .AchievementPoint = 1, .AchievementPointUnit = 2},
                         {.Id = 11, .Type = Income, .AchievementPoint = 1000},
                         {.Id = 12, .Type = UnlockProducer, .AchievementPoint = 1},
                         {.Id = 14, .Type = Transport, .AchievementPoint = 1}});
        SmallEconomy::Change(t.TbAchievement, 10).Rewards = {{.Type = ERewardType::Gem, .Count = 5}};
        DocWorld& world = SmallEconomy::Change(t.TbWorld, 1);
        world.AchievementStartId = 10;
        world.AchievementEndId = 14;
        // The list of parts is shared by all tests, so the destructor restores this copy.
        before = WorldParts();
        WorldParts().push_back(PartOfWorld<AchievementComponent>);
        game.Scene()->AddComponent<WorldComponent>();
        TakeHeard();
    }
    ~AchievementTest() { WorldParts() = before; }

    // Looks the component up on each call, so the tests can go on using it after a Reload without
    // binding anything again.
    AchievementComponent& Goals() {
        return *WorldHelper::GetChild(*game.Scene(), 1)->GetComponent<AchievementComponent>();
    }
    Achievement& Goal(int id) { return *Goals().childDict.Get(id); }
    std::vector<int> Shown() {
        std::vector<int> ids;
        for (const auto& goal : Goals().childToUpgradeList) ids.push_back(goal->configId);
        return ids;
    }

    SmallEconomy tables;
    ModelGame game;
    std::vector<WorldPart> before;
};

TEST_F(AchievementTest, AllStepsOfAKindCountAtOnce) {
    using namespace AchievementComponentSystem;
    // Rows 10, 11 and 12; reading ends at the missing 13, so 14 is not among them.
    EXPECT_EQ(Goals().childDict.Count(), 3);
    AddAchievement(Goals(), Income, 50);  // too early
    // Unlocked producers count even before the feature is active, unlike income, and the full goal
    // already shows its red dot.
    AddAchievement(Goals(), UnlockProducer, 1);
    EXPECT_EQ(Goal(10).totalValue, 0);
    EXPECT_TRUE(HasRedDot(Goals()));

    FeatureSystem::Activate(Goals(), 2, 3);
    // Step 10 stops at its 100, while step 11 takes the whole 150, which is 150 / 1000 = 0.15 of
    // the way.
    Publish(*game.Scene(), CargoHubClearSaleMoneyEvent{.amount = 150});
    EXPECT_EQ(Goal(10).totalValue, 100);
    EXPECT_EQ(Goal(11).totalValue, 150);
    EXPECT_FLOAT_EQ(AchievementSystem::GetProgress(Goal(11)), 0.15f);
    AddAchievement(Goals(), Transport, 1);  // this world has no such goal
    // The first change is the producer's, before the activation; the last two are steps 10 and 11.
    // The income that came too early and the Transport without a goal published nothing.
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"AchievementValueChangeEvent", "AchievementActiveEvent",
                                                     "AchievementValueChangeEvent", "AchievementValueChangeEvent"}));
}

TEST_F(AchievementTest, AClaimedStepGivesWayToTheNext) {
    FeatureSystem::Activate(Goals(), 2, 3);
    EXPECT_FALSE(AchievementSystem::GetReward(Goal(10)));
    // Enough to fill both steps of income at once, yet 11 appears only after 10 has been claimed.
    AchievementComponentSystem::AddAchievement(Goals(), Income, 1000);
    EXPECT_EQ(Shown(), (std::vector{10, 12}));
    EXPECT_TRUE(AchievementSystem::GetReward(Goal(10)));
    // A reward is paid once, so the gems stay at 5.
    EXPECT_FALSE(AchievementSystem::GetReward(Goal(10)));
    EXPECT_EQ(NumericHelper::GetGem(), 5);
    EXPECT_EQ(Shown(), (std::vector{11, 12}));
    EXPECT_TRUE(AchievementSystem::GetReward(Goal(11)));
    EXPECT_EQ(Shown(), (std::vector{11, 12}));  // the last one stays

    SmallEconomy::Change(tables->TbWorld, 1).AchievementEndId = 10;  // a later version has fewer
    // With the end moved to 10, the saved steps 11 and 12 are dropped. Step 10 is now the last of
    // its kind, so it is shown again although it has been claimed.
    game.Reload<WorldComponent>();
    EXPECT_EQ(Shown(), (std::vector{10}));
    EXPECT_TRUE(Goal(10).hasGetReward);
    EXPECT_TRUE(FeatureSystem::IsActivate(Goals()));
}

}  // namespace
