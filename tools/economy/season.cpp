/*
 * Drives the battle pass and the dev evaluation of the scene from amounts that the caller reports.
 * Both are components of the scene, added by the constructor, so a Season has to exist before
 * anything is counted or scored. The object itself keeps only the days left, the time on the
 * current score sheet and the fractions of loads not yet counted. Claim collects what the progress
 * has earned.
 */
#include "economy/season.h"

#include "config/rows/producer.h"
#include "config/rows/reward.h"
#include "config/rows/season.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/progression/dev_evaluation.h"
#include "framework/entity/root.h"
#include "model/events/cargo_hub_events.h"
#include "model/production/producer.h"

namespace Corvane {

namespace {

EntityScene& Scene() {
    return *Root::Instance().Scene();
}

BattlePassComponent& Levels() {
    return BattlePassHelper::GetComponent(Scene());
}

BattlePassTaskComponent& Tasks() {
    return *Levels().GetComponent<BattlePassTaskComponent>();
}

// Takes the whole number out and leaves the fraction for next time: 2.75 returns 2 and becomes
// 0.75.
int WholePart(double& amount) {
    int whole = static_cast<int>(amount);
    amount -= whole;
    return whole;
}

}  // namespace

void Season::ListEvents(EventTable& events) {
    events.On<CargoHubUnlockEvent, addsTask<TaskType::Unlock>>();
    events.On<ProducerUnlockEvent, addsTask<TaskType::Unlock>>();
    // A new star has two effects: it counts for a task and adds evaluation points.
    events.On<ProducerStarEvent, addsTask<TaskType::Star>, ProducerStarEventAddPoint>();
    events.On<ProducerResetEvent, ProducerResetEventAddPoint>();
}

void Season::Count(TaskType type, int count) {
    BattlePassHelper::AddTask(Scene(), type, count);
}

void Season::Score(DevEvaluationPointType type, int times) {
    // AddPoints is called once for each time, so a count of 0 adds nothing.
    for (; times > 0; --times) DevEvaluationHelper::AddPoints(Scene(), type);
}

Season::Season() {
    Scene().AddComponent<BattlePassComponent>();
    Scene().AddComponent<DevEvaluationComponent>();
}

void Season::Offer(const Producer& producer) {
    int id = producer.DocData().Id, level = ProducerSystem::GetLevel(producer);
    // Compared with the state after Activate, so that the days are set only when the season
    // starts. A later level must not begin the countdown again.
    bool wasOn = Levels().isActivityStart;
    BattlePassComponentSystem::Activate(Levels(), id, level);
    if (Levels().isActivityStart && !wasOn) daysLeft = Config().TbBattlePassConfig->DurationDays;
    DevEvaluationComponentSystem::Activate(*DevEvaluationHelper::GetComponent(Scene()), id, level);
}

void Season::BeginDay() {
    // The reset comes first, so that the login counts for the new day.
    BattlePassTaskComponentSystem::DailyReset(Tasks());
    Count(TaskType::Login);
    // With a duration of 7, the seventh call after the start ends the season. At 0 the count
    // rests, so the end comes once.
    if (daysLeft > 0 && --daysLeft == 0) BattlePassComponentSystem::EndAvtivity(Levels());
}

// Tasks count whole loads, so fractions are carried over: two calls with 0.6 make 1.2, which
// counts one load and keeps 0.2.
void Season::CountLoads(double count, double perfectShare) {
    loads += count;
    perfects += count * perfectShare;
    if (int whole = WholePart(loads)) Count(TaskType::Transportation, whole);
    Score(DevEvaluationPointType::PerfectGoods, WholePart(perfects));
}

void Season::Pass(double secondsPlayed) {
    auto rating = DevEvaluationHelper::GetComponent(Scene());
    if (DevEvaluationComponentSystem::HasTimer(*rating)) sheetSeconds += secondsPlayed;
    if (sheetSeconds < Config().TbDevEvaluationConfig->Duration) return;
    // Time beyond the duration is dropped, so one call finishes one sheet at most, however long
    // the play was.
    sheetSeconds = 0;
    DevEvaluationComponentSystem::FinishAction(*rating);
}

std::vector<DocReward> Season::Claim() {
    std::vector<DocReward> rewards;
    auto rating = DevEvaluationHelper::GetComponent(Scene());
    // A sheet whose timer still runs isn't ready to be claimed.
    if (FeatureSystem::IsActivate(*rating) && !DevEvaluationComponentSystem::HasTimer(*rating)) {
        DevEvaluationComponentSystem::ClaimReward(*rating);
        for (const auto& grade : rating->rewardItems) {
            const DocDevEvaluation& row = grade->DocData();
            if (row.RewardType != ERewardType::Gem) continue;  // the money has come
            rewards.push_back({.Type = row.RewardType, .Count = static_cast<int>(row.RewardValue)});
        }
    }
    // Tasks come before levels, so that a level they help to reach can be claimed in the same
    // call.
    for (auto& task : Tasks().childDict.All()) BattlePassTaskSystem::ClaimReward(*task);
    for (auto& level : Levels().childDict.All()) {
        if (!BattlePassSystem::ClaimFreeReward(*level)) continue;
        const auto& free = level->DocData().FreeRewards;
        rewards.insert(rewards.end(), free.begin(), free.end());
    }
    return rewards;
}

std::string Season::Report() const {
    return "season level " + std::to_string(BattlePassComponentSystem::GetLevel(Levels()));
}

}  // namespace Corvane
