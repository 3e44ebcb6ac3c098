/*
 * Plays through a short battle pass season on hand-made tables and a clock that the tests move.
 * Most tests call Begin, feed in exp, task counts or purchases, and then look at levels, rewards,
 * remaining time and the names of the events that were raised. TakeHeard returns those names and
 * empties the list, so each check sees only what came since the last one. Reloading the season's
 * component together with a changed clock stands for closing the game and opening it on another
 * date.
 */
#include "features/battle_pass/battle_pass.h"

#include <gmock/gmock.h>

#include "config/rows/gate.h"
#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/rows/store.h"
#include "features/battle_pass/battle_pass_purchase.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/types.h"
#include "model/fixture.h"

using namespace Corvane;
using namespace BattlePassComponentSystem;
using testing::ElementsAre;

namespace {

// A season of two days and three levels. TotalExp counts from the start of the season, so the
// levels are reached at 100, 200 and 400. Tasks 1 and 2 are daily; task 3 hands over to task 4,
// and task 5 shares its type with task 2.
struct SmallSeason : TestTables {
    SmallSeason() {
        Tables& t = *operator->();
        Add(t.TbFeature, {{.Id = 1, .ActiveId = 2, .ActiveValue = 3}});
        Set(t.TbBattlePassConfig, {.BPPurchaseId = 1, .StartId = 1, .DurationDays = 2, .BPFeatureId = 1});
        DocReward gems{.Type = ERewardType::Gem, .Count = 10, .Param1 = "gem"};
        DocReward moreGems{.Type = ERewardType::Gem, .Count = 5, .Param1 = "other"};
        DocReward coins{.Type = ERewardType::Coin, .Count = 7, .Param1 = "coin"};
        Add(t.TbBattlePass,
            {{.Id = 1, .NextId = 2, .Level = 1, .TotalExp = 100, .FreeRewards = {coins}, .PremiumRewards = {gems}},
             {.Id = 2, .PreId = 1, .NextId = 3, .Level = 2, .TotalExp = 200, .PremiumRewards = {coins, moreGems}},
             {.Id = 3, .PreId = 2, .Level = 3, .TotalExp = 400, .PremiumRewards = {gems}}});
        using enum TaskType;
        Add(t.TbBattlePassTask, {{.Id = 1, .IsDaily = true, .Type = Login, .Count = 1, .Exp = 50},
                                 {.Id = 2, .IsDaily = true, .Type = Coin, .Count = 100, .Exp = 10},
                                 {.Id = 3, .NextId = 4, .Type = Star, .Count = 10, .Exp = 25},
                                 {.Id = 4, .Type = Star, .Count = 2, .Exp = 5},
                                 {.Id = 5, .Type = Coin, .Count = 1, .Exp = 5}});
        Add(t.TbIAPData, {{.Id = 1, .ProductId = "pass", .Price = 7.5f}, {.Id = 2, .ProductId = "levels"}});
        Add(t.TbBattlePassPurchase, {{.Id = 1, .IapDataId = 1}});
        Add(t.TbLevelPurchaseItem, {{.Id = 1, .Level = 2, .IapDataId = 2}});
    }
};

struct BattlePassTest : testing::Test {
    BattlePassTest()
        : game({.listTypes = RegisterFeatureTypes, .listEvents = [](EventTable& events) {
                    // These events are only noted by name, so the tests can check which were
                    // raised and in what order.
                    HearAll<BattlePassActivateEvent, BattlePassStartActivityEvent, BattlePassStopActivityEvent,
                            BattlePassLevelUpEvent, BattlePassAddExpEvent, BattlePassClaimRewardEvent,
                            BattlePassPurchaseEvent, BattlePassLevelPurchaseEvent, BattlePassTaskAddCountEvent,
                            BattlePassTaskClaimRewardEvent>(events);
                    // Midnight and purchases go to the season's real handlers, so publishing the
                    // event is enough to set them off.
                    events.On<DailyMidnightCycleEvent, DailyMidnightCycleEventBattlePassTaskReset>();
                    events.On<IAPPurchaseSuccessEvent, IAPPurchaseSuccessEventBattlePassPurchase,
                              IAPPurchaseSuccessEventBattlePassLevelPurchase>();
                }}) {
        game.Scene()->AddComponent<RoleComponent>();
        game.Scene()->AddComponent<BattlePassComponent>();
        // Drops whatever adding the components raised, so a test begins with an empty list.
        TakeHeard();
    }

    BattlePassComponent& Season() { return BattlePassHelper::GetComponent(*game.Scene()); }
    BattlePass& Level(int id) { return *Season().childDict.Get(id); }
    BattlePassTask& Task(int id) { return *Season().GetComponent<BattlePassTaskComponent>()->childDict.Get(id); }
    void Add(TaskType type, int count) { BattlePassHelper::AddTask(*game.Scene(), type, count); }
    // The two numbers match ActiveId and ActiveValue of the feature that opens the season.
    // Starting also counts the login, so task 1 is already complete afterwards. The events of the
    // start are dropped.
    void Begin() {
        Activate(Season(), 2, 3);
        TakeHeard();
    }
    void Bought(const std::string& product) { Publish(*game.Scene(), IAPPurchaseSuccessEvent{product, 1}); }

    // Must stay above the game: members are built from top to bottom and destroyed in reverse, so
    // the tables are in use before the first component is added and until the game is gone.
    SmallSeason tables;
    ModelGame game;
};

// Milliseconds, like the clock: 24 * 60 * 60 * 1000.
constexpr std::int64_t day = 86'400'000;

TEST_F(BattlePassTest, SeasonRunsDownAlsoWhileTheGameIsClosed) {
    // Before the season starts, neither tasks nor exp count. The value 2 in the next call is still
    // below the 3 that the feature asks for, so that does not start it either.
    Add(TaskType::Login, 1);
    AddExp(Season(), 100);
    Activate(Season(), 2, 2);
    EXPECT_EQ(GetExp(Season()), 0);
    EXPECT_FALSE(Season().isActivityStart);
    EXPECT_THAT(TakeHeard(), ElementsAre());

    Activate(Season(), 2, 3);
    EXPECT_THAT(TakeHeard(),
                ElementsAre("BattlePassStartActivityEvent", "BattlePassTaskAddCountEvent", "BattlePassActivateEvent"));
    EXPECT_EQ(Task(1).count, 1);
    game.Advance(3000);
    EXPECT_EQ(Season().restTime, 2 * day - 3000);

    RoleComponentSystem::RefreshLastLoginTime(*game.Scene()->GetComponent<RoleComponent>());
    game.Reload<BattlePassComponent>();
    // Sets the clock without Advance, so no time is played. The day that passed is taken off when
    // CheckExpired compares the dates.
    game.clock.milliseconds += day;
    CheckExpired(Season());
    EXPECT_EQ(Season().restTime, day - 3000);
    game.Advance(1000);
    EXPECT_EQ(Season().restTime, day - 4000);

    // Shortens the wait: two seconds of play now use up the rest and end the season.
    Season().restTime = 2000;
    game.Advance(2000);
    EXPECT_FALSE(Season().isActivityStart);
    // The login task was complete but unclaimed, so its exp is paid before the season stops.
    EXPECT_THAT(TakeHeard(), ElementsAre("BattlePassAddExpEvent", "BattlePassTaskClaimRewardEvent",  // the visit's
                                         "BattlePassStopActivityEvent"));
    AddExp(Season(), 100);
    // A season that has run out does not begin again when the condition is met once more, and the
    // 100 exp given after the end reach no level.
    Activate(Season(), 9, 9);
    EXPECT_FALSE(Season().isActivityStart);
    EXPECT_EQ(GetLevel(Season()), 0);
}

TEST_F(BattlePassTest, AWrongDateTakesNothingOnceItIsRight) {
    Begin();
    const std::int64_t today = game.clock.milliseconds;
    // Closes the game and opens it on the given date, then returns the time that is left.
    auto startsOn = [&](std::int64_t date) {
        RoleComponentSystem::RefreshLastLoginTime(*game.Scene()->GetComponent<RoleComponent>());
        game.Reload<BattlePassComponent>();
        game.clock.milliseconds = date;
        CheckExpired(Season());
        return Season().restTime;
    };
    // The end is a fixed moment, two days from today. Seen from five days earlier it is seven days
    // away, and going back to the right date brings back the two days.
    EXPECT_EQ(startsOn(today - 5 * day), 7 * day);
    EXPECT_EQ(startsOn(today), 2 * day);
    EXPECT_EQ(startsOn(today + day), day);
    EXPECT_EQ(startsOn(today), 2 * day);
    EXPECT_EQ(startsOn(today + 365 * day), 0);
    EXPECT_EQ(startsOn(today + 366 * day), 0);
    // The season counts as over at this point and a date before its beginning does not revive it.
    // A date within it does, as the check for one day ahead shows further down.
    EXPECT_EQ(startsOn(1000), 0) << "before the season began";
    EXPECT_EQ(startsOn(today + 3 * day), 0) << "really over by then";
    EXPECT_FALSE(Season().isActivityStart);
    EXPECT_EQ(startsOn(today + day), day);
    EXPECT_EQ(startsOn(today), 2 * day);
    // This time the season is running, and the date lies before its beginning. The two days that
    // were left are kept, instead of decades being counted up to the end.
    EXPECT_EQ(startsOn(1000), 2 * day) << "a device that has lost its date";
    // The kept two days now run from this date, half a day ahead. The end has therefore moved, and
    // seen from today it is two and a half days away.
    EXPECT_EQ(startsOn(today + day / 2), 2 * day);
    EXPECT_EQ(startsOn(today), 2 * day + day / 2);

    game.clock.milliseconds -= 5 * day;  // while she plays
    game.Advance(1000);
    // Only the second that was really played is missing; the jump of five days in the middle of
    // play changed nothing.
    EXPECT_EQ(startsOn(today), 2 * day + day / 2 - 1000);
    EXPECT_TRUE(Season().isActivityStart);
}

TEST_F(BattlePassTest, AnEndedSeasonWhoseSaveHasNoEndIsCountedFromTheFirstDayOfTheGame) {
    const std::int64_t firstDay = game.clock.milliseconds;
    auto startsOn = [&](std::int64_t date) {
        // Zero stands for a save that does not know when its season ended.
        Season().endTime = 0;
        game.Reload<BattlePassComponent>();
        game.clock.milliseconds = date;
        CheckExpired(Season());
        return Season().isActivityStart;
    };
    // A season that was never started stays closed, whatever the date says.
    EXPECT_FALSE(startsOn(firstDay + day)) << "it has not begun";
    Begin();
    EndAvtivity(Season());
    // Counted from the first day, two days are up at this date, so the season is over. After half
    // a day it is running again, with one and a half days left.
    EXPECT_FALSE(startsOn(firstDay + 2 * day));
    EXPECT_TRUE(startsOn(firstDay + day / 2));
    EXPECT_EQ(Season().restTime, day + day / 2);
}

TEST_F(BattlePassTest, ExpReachesLevels) {
    Begin();
    EXPECT_EQ(GetTotalExp(Season()), 100);
    AddExp(Season(), 250);
    // 250 exp pass both 100 and 200, which raises one event for each level and a single one for
    // the exp.
    EXPECT_THAT(TakeHeard(), ElementsAre("BattlePassLevelUpEvent", "BattlePassLevelUpEvent", "BattlePassAddExpEvent"));
    EXPECT_EQ(GetLevel(Season()), 2);
    // Progress lies between two levels: (250 - 200) / (400 - 200) = 0.25.
    EXPECT_FLOAT_EQ(GetCurProgress(Season()), 0.25f);
    EXPECT_FLOAT_EQ(BattlePassSystem::GetProgress(Level(3)), 0.25f);
    EXPECT_GT(BattlePassSystem::GetProgress(Level(1)), 1);

    AddExp(Season(), 150);
    EXPECT_TRUE(IsMaxLevel(Season()));
    EXPECT_EQ(GetCurrent(Season())->configId, 3);
    EXPECT_EQ(GetCurProgress(Season()), 1);
    // 400 in total, less the 200 of level 2, which comes before the current level.
    EXPECT_EQ(GetExp(Season()), 200);
}

TEST_F(BattlePassTest, EachRewardOfALevelIsClaimedOnce) {
    Begin();
    // Level 1 is not reached yet, so there is nothing to claim.
    EXPECT_FALSE(BattlePassSystem::ClaimFreeReward(Level(1)));
    EXPECT_FALSE(HasRedDot(Season()));
    BattlePassHelper::AddExp(*game.Scene(), 100);
    EXPECT_TRUE(HasRedDot(Season()));
    EXPECT_TRUE(BattlePassSystem::ClaimFreeReward(Level(1)));
    // Only the free reward lights the dot here; the premium one is still unclaimed, but the pass
    // has not been bought.
    EXPECT_FALSE(HasRedDot(Season()));
    EXPECT_TRUE(Level(1).claimFree);
    EXPECT_FALSE(BattlePassSystem::ClaimFreeReward(Level(1)));
    EXPECT_TRUE(BattlePassSystem::ClaimPremiumReward(Level(1)));
    // The field follows the latest claim: true after the free reward, false after the premium one.
    EXPECT_FALSE(Level(1).claimFree);
    EXPECT_EQ(NumericHelper::GetCoin(), 7);
    EXPECT_EQ(NumericHelper::GetGem(), 10);
}

TEST_F(BattlePassTest, SumsWhatThePassGives) {
    Begin();
    using enum ERewardType;
    // Adds up the premium rewards by type: 10 + 5 + 10 gems and 7 coins. The free coins of level 1
    // are left out, or there would be 14. A sum keeps the name of the first reward of its type, so
    // "other" disappears.
    EXPECT_THAT(GetAvailiableRewards(Season()),
                ElementsAre(BattlePassReward{Gem, 25, "gem"}, BattlePassReward{Coin, 7, "coin"}));
    EXPECT_THAT(GetCurrentRewards(Season()), ElementsAre());
    AddExp(Season(), 100);
    EXPECT_THAT(GetCurrentRewards(Season()), ElementsAre(BattlePassReward{Gem, 10, "gem"}));
    // With level 1 reached, this gives the premium rewards of level 2, the next one. Its gems
    // stand alone and keep their own name.
    EXPECT_THAT(BattlePassHelper::GetLevelRewards(*game.Scene(), 1),
                ElementsAre(BattlePassReward{Coin, 7, "coin"}, BattlePassReward{Gem, 5, "other"}));
}

TEST_F(BattlePassTest, TasksPayForEveryTimeTheirTargetIsReached) {
    Begin();
    Add(TaskType::Coin, 250);  // reaches the daily task, which then rests; the other one of the type gets nothing
    Add(TaskType::Coin, 100);
    // The second 100 coins are lost: once the target is reached, the count waits until the reward
    // is claimed.
    EXPECT_EQ(Task(2).count, 250);
    EXPECT_EQ(Task(5).count, 0);
    EXPECT_THAT(TakeHeard(), ElementsAre("BattlePassTaskAddCountEvent"));
    EXPECT_TRUE(BattlePassTaskSystem::ClaimReward(Task(2)));
    EXPECT_FALSE(BattlePassTaskSystem::ClaimReward(Task(2)));
    // 250 coins reach the target of 100 twice, which pays 2 * 10.
    EXPECT_EQ(GetExp(Season()), 20);

    Add(TaskType::Star, 25);
    EXPECT_TRUE(BattlePassTaskSystem::ClaimReward(Task(3)));
    // 25 stars reach the target of 10 twice, so 2 * 25 are added to the 20.
    EXPECT_EQ(GetExp(Season()), 70);
    // Claiming task 3 has handed over to task 4, which now gets the stars.
    Add(TaskType::Star, 2);
    EXPECT_EQ(Task(4).count, 2);
    EXPECT_TRUE(BattlePassTaskSystem::ClaimReward(Task(4)));
    Add(TaskType::Star, 5);  // the last one counts on but pays no more
    EXPECT_EQ(Task(4).count, 7);
    EXPECT_FALSE(BattlePassTaskSystem::CanClaimReward(Task(4)));
}

TEST_F(BattlePassTest, DailyTasksStartAnewAtMidnight) {
    Begin();
    Add(TaskType::Star, 4);
    // Claimed beforehand so that the reset has something to undo.
    BattlePassTaskSystem::ClaimReward(Task(1));
    Publish(*game.Scene(), DailyMidnightCycleEvent{});
    EXPECT_FALSE(Task(1).hasClaimReward);
    EXPECT_EQ(Task(1).count, 1);  // who plays past midnight is here today
    // Task 3 is not a daily one and keeps its stars.
    EXPECT_EQ(Task(3).count, 4);
}

TEST_F(BattlePassTest, CompletedTasksPayBeforeTheyEnd) {
    Begin();
    Add(TaskType::Coin, 100);
    float exp = GetExp(Season());
    // Tasks 1 and 2 are both complete and unclaimed, worth 50 + 10. Midnight has to pay them
    // before it clears their counts.
    float earned = BattlePassTaskSystem::GetExp(Task(2)) + BattlePassTaskSystem::GetExp(Task(1));
    ASSERT_GT(earned, 0);
    Publish(*game.Scene(), DailyMidnightCycleEvent{});
    EXPECT_EQ(GetExp(Season()), exp + earned);

    Add(TaskType::Star, 10);
    exp = GetExp(Season());
    // Task 1 counts again, because midnight started it anew and noted the visit. With task 3 that
    // makes 50 + 25, which the end of the season must pay.
    earned = BattlePassTaskSystem::GetExp(Task(3)) + BattlePassTaskSystem::GetExp(Task(1));
    EndAvtivity(Season());
    EXPECT_EQ(GetExp(Season()), exp + earned);
}

TEST_F(BattlePassTest, PassIsBoughtOnceAndLevelsAgain) {
    Begin();
    auto offer = Season().GetComponent<BattlePassPurchase>();
    EXPECT_EQ(BattlePassPurchaseSystem::GetCostValue(*offer),
              (CurrencyInfo{.type = CurrencyType::Dollar, .doubleValue = 7.5}));
    // A purchase that belongs to another offer must leave the pass locked.
    Bought("gems");
    EXPECT_FALSE(IsPremiumUnlock(Season()));
    Bought("pass");
    // The same purchase reported again raises no second event, as the list below shows.
    Bought("pass");
    EXPECT_TRUE(IsPremiumUnlock(Season()));
    EXPECT_THAT(TakeHeard(), ElementsAre("BattlePassPurchaseEvent"));

    AddExp(Season(), 30);
    TakeHeard();
    Bought("levels");
    // The product gives two levels. The 30 exp already earned are not added on top; they are
    // filled up to the 200 of level 2.
    EXPECT_EQ(GetLevel(Season()), 2);
    EXPECT_EQ(GetCurProgress(Season()), 0);  // to the level exactly
    // Only one level is left, fewer than the two on offer.
    EXPECT_FALSE(LevelPurchaseComponentSystem::CanBuy(*Season().GetComponent<LevelPurchaseComponent>()));
    Bought("levels");  // paid all the same: gets what is left
    EXPECT_TRUE(IsMaxLevel(Season()));
    EXPECT_THAT(TakeHeard(), ElementsAre("BattlePassLevelPurchaseEvent", "BattlePassLevelPurchaseEvent"));
}

TEST_F(BattlePassTest, DevelopersReachTargetsAndLevels) {
    Begin();
    auto& tasks = *Season().GetComponent<BattlePassTaskComponent>();
    Add(TaskType::Star, 4);
    TakeHeard();
    BattlePassTaskComponentSystem::CompleteDailyTask(tasks);
    EXPECT_EQ(Task(2).count, 100);
    EXPECT_EQ(Task(3).count, 4);
    BattlePassTaskComponentSystem::CompleteGrowthTask(tasks);
    // The target of 10 is added to the 4 stars already there; the count is not set to 10.
    EXPECT_EQ(Task(3).count, 14);
    EXPECT_EQ(Task(4).count, 0);  // not its turn yet
    ConSoleLevelUp(Season());
    EXPECT_EQ(GetLevel(Season()), 1);
    // One step from level 0 brings the exp to exactly the TotalExp of level 1.
    EXPECT_EQ(GetExp(Season()), 100);
}

TEST_F(BattlePassTest, OldSaveGetsNewLevels) {
    Begin();
    AddExp(Season(), 400);
    // The season is finished when its tables grow by a level. The old last row must also point to
    // the new one, since the levels are linked through NextId.
    tables.Add(tables->TbBattlePass, {{.Id = 4, .PreId = 3, .Level = 4, .TotalExp = 700}});
    const_cast<DocBattlePass&>(tables->TbBattlePass.Get(3)).NextId = 4;
    game.Reload<BattlePassComponent>();
    // After loading, the season moves on from the completed level 3 to the new one, keeping its
    // exp. The 300 added below then make 700, just enough for level 4.
    EXPECT_EQ(GetCurrent(Season())->configId, 4);
    CheckExpired(Season());
    AddExp(Season(), 300);
    EXPECT_EQ(GetLevel(Season()), 4);
}

}  // namespace
