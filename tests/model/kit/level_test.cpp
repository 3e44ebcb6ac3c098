/*
 * Tests the small counting parts that other entities carry: levels with experience, paid
 * level-ups, resets, stars, counters and daily uses. The fixture puts a level and a reset on one
 * owner, and the tests set their fields directly to reach limits quickly.
 */
#include "model/kit/level.h"

#include "model/fixture.h"
#include "model/kit/counters.h"

using namespace Corvane;

namespace {

// The members are built in this order and each needs the ones above it, so they cannot be
// rearranged freely.
struct LevelTest : testing::Test {
    TestTables tables;
    ModelGame game;
    Ref<UnitComponent> owner = game.Scene()->AddChild<UnitComponent>();
    Ref<WrapLevelComponent> level = owner->AddComponent<WrapLevelComponent>();
    Ref<WrapResetComponent> reset = owner->AddComponent<WrapResetComponent>();
    CurrencyInfo price{.type = CurrencyType::Gem, .value = 5};
};

TEST_F(LevelTest, ExperienceCarriesOverOneLevelAtATime) {
    EXPECT_EQ(level->level, 1);
    EXPECT_FALSE(WrapLevelComponentSystem::CanLevelUpByAddExp(*level, 99));
    // A level takes 100 here, so 250 would cover two, but one call raises the level once and
    // leaves 150. Progress is held at 1 while there is more than enough.
    WrapLevelComponentSystem::AddExp(*level, 250);
    EXPECT_EQ(WrapLevelComponentSystem::GetProgress(*level), 1);
    EXPECT_TRUE(WrapLevelComponentSystem::LevelUpByExp(*level));
    EXPECT_EQ(level->level, 2);
    EXPECT_EQ(level->exp, 150);
    level->maxLevel = 2;
    EXPECT_FALSE(WrapLevelComponentSystem::LevelUpByExp(*level));
    // At the highest level added experience is discarded.
    WrapLevelComponentSystem::AddExp(*level, 1);
    EXPECT_EQ(level->exp, 150);
    level->exp = -3;
    EXPECT_EQ(WrapLevelComponentSystem::GetProgress(*level), 0);
}

TEST_F(LevelTest, PaysOnlyForALevelThatRises) {
    EXPECT_FALSE(LevelHelper::LevelUp(*level, price));
    game.Give(CurrencyType::Gem, 12);
    level->maxLevel = 2;
    EXPECT_TRUE(LevelHelper::LevelUp(*level, price));
    // The 7 gems left would cover the price of 5, but the level is at its cap, so nothing is paid.
    EXPECT_FALSE(LevelHelper::LevelUp(*level, price));
    EXPECT_EQ(level->level, 2);
    EXPECT_EQ(NumericHelper::GetGem(), 7);
}

TEST_F(LevelTest, ResetNeedsAFullLevelAndLeavesTheCap) {
    game.Give(CurrencyType::Gem, 12);
    level->maxLevel = 3;
    // The 12 gems suffice, but level 1 of 3 is not full.
    EXPECT_FALSE(ResetHelper::Reset(*reset, price));
    level->level = 3;
    level->exp = 7;
    EXPECT_TRUE(ResetHelper::Reset(*reset, price));
    EXPECT_EQ(NumericHelper::GetGem(), 7);
    EXPECT_EQ(reset->reset, 1);
    EXPECT_EQ(level->level, 1);
    EXPECT_EQ(level->exp, 0);
    EXPECT_EQ(level->maxLevel, 3);

    level->level = 3;
    reset->maxReset = 1;
    EXPECT_FALSE(WrapResetComponentSystem::CanReset(*reset));
    // A limit of 0 means no limit, while the 1 above is already used up by the reset that was
    // made.
    reset->maxReset = 0;
    EXPECT_TRUE(WrapResetComponentSystem::CanReset(*reset));
}

TEST_F(LevelTest, StarsComeEveryIntervalCountingTheFirstLevel) {
    auto stars = owner->AddComponent<WrapStarComponent>();
    WrapStarComponentSystem::Reset(*stars);
    stars->interval = 5;
    std::string steps;
    // The first level counts as one, so the fourth step makes five and earns a star, and the next
    // comes five steps later, at the ninth.
    for (int step = 0; step < 10; ++step) steps += WrapStarComponentSystem::AddStar(*stars) ? '*' : '.';
    EXPECT_EQ(steps, "...*....*.");
    EXPECT_EQ(stars->star, 2);
}

TEST_F(LevelTest, CountersStopOrStartOver) {
    // With true the counter starts over after reaching 3, so the fourth and fifth counts answer
    // false. With false it stays full and answers true for each further count.
    auto counter = owner->AddChild<WrapCounter>(3, true);
    auto endless = owner->AddChild<WrapCounter>(3, false);
    std::string both;
    for (int count = 0; count < 5; ++count) {
        both += WrapCounterSystem::AddCount(*counter, 1) ? '!' : '.';
        both += WrapCounterSystem::AddCount(*endless, 1) ? '!' : '.';
    }
    EXPECT_EQ(both, "....!!.!.!");
    // The counter stands at 2 after starting over, so adding 5 passes 3 in one step and still
    // reports it.
    EXPECT_TRUE(WrapCounterSystem::AddCount(*counter, 5));

    auto daily = owner->AddChild<WrapDailyTimes>(2);
    for (int use = 0; use < 3; ++use) WrapDailyTimesSystem::AddTimes(*daily);
    // The third use is not counted beyond the limit of 2.
    EXPECT_EQ(daily->times, 2);
    EXPECT_TRUE(WrapDailyTimesSystem::IsMax(*daily));
}

}  // namespace
