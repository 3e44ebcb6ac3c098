/*
 * Checks a rating that gathers points, climbs through grades for a limited time and pays out
 * afterwards. The fixture fills the tables, registers handlers and adds the component; each test
 * activates it, adds points and may move the clock. TakeHeard returns the events published since
 * it was last called and empties the list, so every comparison covers one stretch of a test.
 */
#include "features/progression/dev_evaluation.h"

#include "config/rows/season.h"
#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/types.h"
#include "model/events/bonus_events.h"
#include "model/kit/feature.h"
#include "model/small_economy.h"

using namespace Corvane;
using namespace DevEvaluationComponentSystem;

namespace {

using enum DevEvaluationPointType;
using Names = std::vector<std::string>;

// Three grades, left at 10 and 30 points. A reset is worth 50, a star 2.5 and a spin, which is hidden, 1.
struct DevEvaluationTest : testing::Test {
    DevEvaluationTest()
        : game({.listTypes = RegisterFeatureTypes,
                .listEvents =
                    [](EventTable& events) {
                        // The restart test publishes this event itself and relies on the handler
                        // to unlock the spin.
                        events.On<TurntableUnlockEvent, TurntableUnlockEventUnlockDevEvaluationPoint>();
                        HearAll<DevEvaluationActiveEvent, DevEvaluationActionStartEvent, DevEvaluationActionStopEvent,
                                DevEvaluationActionContinueEvent, DevEvaluationAddPointEvent, DevEvaluationChangeEvent,
                                DevEvaluationClaimRewardEvent>(events);
                    },
                .listTimers =
                    [](TimerTable& timers) {
                        timers.On<TimerInvokeType::DevEvaluationAdStart, DevEvaluationStartTimer>();
                    }}) {
        Tables& t = *tables.operator->();
        TestTables::Set(
            t.TbDevEvaluationConfig,
            {.FeatureId = 1, .FirstId = 1, .Duration = 10, .ContinueDuration = 5, .ShowContinueBtnTime = 3});
        TestTables::Add(t.TbDevEvaluation, {{.Id = 1, .NextId = 2, .Type = DevEvaType::D, .Point = 10},
                                            {.Id = 2, .PreId = 1, .NextId = 3, .Type = DevEvaType::C, .Point = 30},
                                            {.Id = 3, .PreId = 2, .Type = DevEvaType::A, .Point = 30}});
        // Only grade 2 carries a gem reward. The claim test ends on grade 3 and still gets it, 2.9
        // paid as 2 whole gems, so grades already passed pay too.
        DocDevEvaluation& c = SmallEconomy::Change(t.TbDevEvaluation, 2);
        c.RewardType = ERewardType::Gem;
        c.RewardValue = 2.9f;
        TestTables::Add(t.TbDevEvaluationPoint, {{.Id = 1, .Type = Star, .Unlock = true, .Point = 2.5f},
                                                 {.Id = 2, .Type = Reset, .Unlock = true, .Point = 50},
                                                 {.Id = 3, .Type = Turntable, .Point = 1}});
        game.Scene()->AddComponent<DevEvaluationComponent>();
    }

    DevEvaluationComponent& Rating() { return *game.Scene()->GetComponent<DevEvaluationComponent>(); }
    void Begin() {
        DevEvaluationComponentSystem::Activate(Rating(), 2, 3);
        TakeHeard();
    }

    SmallEconomy tables;
    ModelGame game;
};

// One star is 2.5 of the 10 points grade 1 asks, a quarter. The reset makes 52.5, past both 10 and
// 30, yet one call climbs one grade; the star after it, at 55, takes the second step.
TEST_F(DevEvaluationTest, EachDeedCanRaiseTheGradeOnce) {
    AddPoints(Rating(), Reset);  // the feature is not on yet
    DevEvaluationComponentSystem::Activate(Rating(), 2, 3);
    DevEvaluationComponentSystem::Activate(Rating(), 2, 3);
    EXPECT_EQ(TakeHeard(), (Names{"DevEvaluationActionStartEvent", "DevEvaluationActiveEvent"}));

    AddPoints(Rating(), Star);
    EXPECT_FLOAT_EQ(GetProgress(Rating()), 0.25f);
    AddPoints(Rating(), Reset);
    EXPECT_EQ(Rating().currentId, 2);  // though the score is beyond the next one too
    AddPoints(Rating(), Star);
    EXPECT_EQ(Rating().currentId, 3);
    // The spin is still locked, but its point counts: 55 + 1 = 56.
    AddPoints(Rating(), Turntable);
    EXPECT_EQ(GetTotalPoints(Rating()), 56);
    EXPECT_EQ(GetProgress(Rating()), 1);
    EXPECT_EQ(GetPointList(Rating()).front()->configId, 2);
}

TEST_F(DevEvaluationTest, APeriodEndsAndItsRewardsBeginTheNext) {
    TestTables::Set(tables->TbBattlePassConfig, {.StartId = 1, .BPFeatureId = 1});
    TestTables::Add(tables->TbBattlePass, {{.Id = 1}});
    TestTables::Add(tables->TbBattlePassTask, {{.Id = 1, .Type = TaskType::DevEvaluation, .Count = 5}});
    game.Scene()->AddComponent<BattlePassComponent>()->isActivityStart = true;
    Begin();
    AddPoints(Rating(), Reset);
    AddPoints(Rating(), Star);
    EXPECT_FALSE(CanContinue(Rating()));
    game.Advance(7000);
    // Of the 10 seconds 3 are left and the extension adds 5, so 8 remain: the timer still runs 7
    // seconds later and is gone after one more.
    AddActionTimer(Rating());
    EXPECT_FALSE(CanContinue(Rating()));
    game.Advance(7000);
    EXPECT_TRUE(HasTimer(Rating()));
    game.Advance(1000);
    EXPECT_FALSE(HasTimer(Rating()));
    EXPECT_EQ(TakeHeard().back(), "DevEvaluationActionStopEvent");
    AddPoints(Rating(), Reset);
    EXPECT_EQ(TakeHeard(), Names());

    // Claiming also begins the next period. Its start event comes before the claim event, and
    // grade and points go back to the beginning, while the best grade and the best score of 50 +
    // 2.5 are kept.
    EXPECT_TRUE(ClaimReward(Rating()));
    EXPECT_EQ(TakeHeard(), (Names{"DevEvaluationActionStartEvent", "DevEvaluationClaimRewardEvent"}));
    EXPECT_EQ(Rating().rewardItems.size(), 3);
    EXPECT_EQ(NumericHelper::GetGem(), 2);
    auto tasks = BattlePassHelper::GetComponent(*game.Scene()).GetComponent<BattlePassTaskComponent>();
    EXPECT_EQ(tasks->childDict.Get(1)->count, 1);
    EXPECT_EQ(Rating().currentId, 1);
    EXPECT_EQ(GetUnlockList(Rating()).size(), 1);
    EXPECT_EQ(GetTotalPoints(Rating()), 0);
    EXPECT_EQ(GetHighestChild(Rating())->configId, 3);
    EXPECT_EQ(Rating().highestPoints, 52.5f);
}

TEST_F(DevEvaluationTest, APeriodGoesOnAfterARestart) {
    Begin();
    AddPoints(Rating(), Reset);
    Publish(*game.Scene(), TurntableUnlockEvent{});
    game.Advance(4000);
    game.Reload<DevEvaluationComponent>();
    // The hour passes before the timer is continued and must not eat into the 6 seconds that were
    // left at the reload.
    game.clock.milliseconds += 3'600'000;
    ContinueActionTimer(Rating());
    EXPECT_EQ(Rating().currentId, 2);
    EXPECT_TRUE(Rating().pointDict.Get(3)->isUnlock);
    game.Advance(5000);
    EXPECT_TRUE(HasTimer(Rating()));
    game.Advance(1000);
    EXPECT_FALSE(HasTimer(Rating()));
}

}  // namespace
