/*
 * Counts what the player does for the season and turns it into season experience. AddTask looks up
 * the current task of a type in two lists, which are derived from childDict and the claimed flags,
 * and raises its count. ClaimReward pays for the count and rebuilds the lists, so that the next
 * task of that type can take over. At midnight the daily tasks are paid out and emptied before the
 * new day's login is counted.
 */
#include "features/battle_pass/battle_pass_task.h"

#include <algorithm>

#include "config/rows/season.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass.h"

namespace Corvane {

const DocBattlePassTask& BattlePassTask::DocData() const {
    return Config().TbBattlePassTask.Get(configId);
}

void Awake(BattlePassTask& self, int configId) {
    self.configId = configId;
}

namespace BattlePassTaskComponentSystem {

namespace {

using Tasks = std::vector<Link<BattlePassTask>>;

// Keeps the order of childDict, on which CurrentTasks relies when it takes the first task or the
// first open one.
Tasks TasksOf(const BattlePassTaskComponent& self, bool isDaily, TaskType type) {
    Tasks tasks;
    for (const auto& task : self.childDict) {
        const DocBattlePassTask& row = task->DocData();
        if (row.IsDaily == isDaily && row.Type == type) tasks.push_back(task);
    }
    return tasks;
}

// The last task of a type stays after it was claimed.
Tasks CurrentTasks(const BattlePassTaskComponent& self, bool isDaily) {
    Tasks current;
    for (const auto& task : self.childDict) {
        if (task->DocData().IsDaily != isDaily) continue;
        Tasks sameType = TasksOf(self, isDaily, task->DocData().Type);
        // Only the first task of a type goes on, so a type gives at most one entry. front() is
        // valid because the task itself passed the filter in TasksOf.
        if (!(sameType.front() == task)) continue;
        // Takes the first task that is unclaimed or has no successor. With tasks 1, 2 and 3 whose
        // NextId is 2, 3 and 0, claiming 1 brings up 2, and after all are claimed 3 remains.
        auto open = std::ranges::find_if(
            sameType, [](const auto& task) { return !task->hasClaimReward || task->DocData().NextId <= 0; });
        if (open != sameType.end()) current.push_back(*open);
    }
    return current;
}

// Gives an empty Ref when the type is missing, which GetChild uses to move on from daily to growth
// tasks.
Ref<BattlePassTask> Find(const Tasks& tasks, TaskType type) {
    auto found = std::ranges::find(tasks, type, [](const auto& task) { return task->DocData().Type; });
    return found == tasks.end() ? nullptr : Ref<BattlePassTask>(*found);
}

void Complete(BattlePassTaskComponent& self, const Tasks& tasks) {
    for (const auto& task : tasks) {
        BattlePassTaskSystem::ConsoleCompleteDailyTask(*task);
        Publish(self, BattlePassTaskAddCountEvent{task});
    }
}

void PopulateToUpgradeListByType(BattlePassTaskComponent& self) {
    self.dailyChildToUpgradeList = CurrentTasks(self, true);
    self.growthChildToUpgradeList = CurrentTasks(self, false);
}

}  // namespace

void Complete(BattlePassTaskComponent& self) {
    CompleteRows(self, self.childDict, Config().TbBattlePassTask.DataList());
    PopulateToUpgradeListByType(self);
}

Ref<BattlePassTask> GetChild(const BattlePassTaskComponent& self, TaskType type) {
    // Daily tasks come first: while the daily list has this type, AddTask does not reach the
    // growth task of the same type.
    auto daily = Find(self.dailyChildToUpgradeList, type);
    return daily ? daily : Find(self.growthChildToUpgradeList, type);
}

bool HasRedDot(const BattlePassTaskComponent& self) {
    return std::ranges::any_of(self.childDict,
                               [](const auto& task) { return BattlePassTaskSystem::CanClaimReward(*task); });
}

void ClaimAll(BattlePassTaskComponent& self) {
    // ClaimReward itself skips what cannot be claimed. It rebuilds the two lists during this loop,
    // which is why the loop runs over childDict and not over them.
    for (const auto& task : self.childDict.All()) BattlePassTaskSystem::ClaimReward(*task);
}

void DailyReset(BattlePassTaskComponent& self) {
    for (const auto& task : self.childDict) BattlePassTaskSystem::DailyReset(*task);
    Publish(self, BattlePassTaskDailyResetEvent{});
}

void CompleteDailyTask(BattlePassTaskComponent& self) {
    Complete(self, self.dailyChildToUpgradeList);
}

void CompleteGrowthTask(BattlePassTaskComponent& self) {
    Complete(self, self.growthChildToUpgradeList);
}

}  // namespace BattlePassTaskComponentSystem

void Awake(BattlePassTaskComponent& self) {
    BattlePassTaskComponentSystem::Complete(self);
}

namespace BattlePassTaskSystem {

namespace {

// A daily task rests once its target is reached.
bool CanAddCount(const BattlePassTask& self) {
    // The check comes before adding, so the last step may overshoot: with target 5 and count 4,
    // adding 3 gives 7, and further calls are ignored. Growth tasks go on counting.
    return !self.DocData().IsDaily || GetCountMul(self) == 0;
}

}  // namespace

void AddCount(BattlePassTask& self, int count) {
    if (!CanAddCount(self)) return;
    self.count += count;
    Publish(self, BattlePassTaskAddCountEvent{self});
}

int GetCountMul(const BattlePassTask& self) {
    int target = self.DocData().Count;
    // Whole multiples only: count 25 with target 10 gives 2. A target of 0 gives 0, which avoids
    // the division and means the task can never be claimed.
    return target == 0 ? 0 : self.count / target;
}

float GetExp(const BattlePassTask& self) {
    // With Exp 50, target 10 and count 25 this is 100; the 5 beyond the second multiple pay
    // nothing.
    return self.DocData().Exp * static_cast<float>(GetCountMul(self));
}

bool CanClaimReward(const BattlePassTask& self) {
    return !self.hasClaimReward && GetCountMul(self) > 0;
}

bool ClaimReward(BattlePassTask& self) {
    if (!CanClaimReward(self)) return false;
    // Set first, because the rebuild below must see the task as claimed, and a second claim made
    // while the experience is added is then turned away.
    self.hasClaimReward = true;
    BattlePassHelper::AddExp(*self.DomainScene(), GetExp(self));
    BattlePassTaskComponentSystem::PopulateToUpgradeListByType(*self.GetParent<BattlePassTaskComponent>());
    Publish(self, BattlePassTaskClaimRewardEvent{self});
    return true;
}

void DailyReset(BattlePassTask& self) {
    if (!self.DocData().IsDaily) return;
    // Claiming must come before the count is cleared, as GetExp works from it.
    ClaimReward(self);  // who was not there in time has earned it all the same
    self.count = 0;
    self.hasClaimReward = false;
}

void ConsoleCompleteDailyTask(BattlePassTask& self) {
    int target = self.DocData().Count;
    // A daily task lands exactly on its target, while a growth task gains one more multiple: 7
    // with target 10 becomes 17. The caller publishes the change.
    self.count = self.DocData().IsDaily ? target : self.count + target;
}

}  // namespace BattlePassTaskSystem

void BattlePassHelper::AddTask(const EntityScene& scene, TaskType type, int count) {
    auto season = scene.GetComponent<BattlePassComponent>();
    // Outside a running season the action is dropped and not kept for later.
    if (!season || !season->isActivityStart) return;
    auto task = BattlePassTaskComponentSystem::GetChild(*season->GetComponent<BattlePassTaskComponent>(), type);
    if (task) BattlePassTaskSystem::AddCount(*task, count);
}

void DailyMidnightCycleEventBattlePassTaskReset(EntityScene& scene, const DailyMidnightCycleEvent&) {
    auto& season = BattlePassHelper::GetComponent(scene);
    BattlePassTaskComponentSystem::DailyReset(*season.GetComponent<BattlePassTaskComponent>());
    // The login follows the reset, which would otherwise wipe it out. AddTask checks for itself
    // whether the season is running.
    BattlePassHelper::AddTask(scene, TaskType::Login, 1);
}

}  // namespace Corvane
