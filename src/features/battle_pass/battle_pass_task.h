#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "config/enums/season.h"
#include "framework/core/type_name.h"
#include "framework/entity/entity.h"
#include "framework/events/event_table.h"
#include "framework/serialize/saved_members.h"
#include "model/events/app_events.h"
#include "model/kit/feature.h"

namespace Corvane {

struct DocBattlePassTask;

// What the player does for the season: its count may reach the target several times, which pays as often.
struct BattlePassTask : Entity {
    int configId = 0;
    int count = 0;
    bool hasClaimReward = false;
    void Saved(SavedMembers& members) { members(*this, configId, count, hasClaimReward); }

    const DocBattlePassTask& DocData() const;
};
void Awake(BattlePassTask& self, int configId);

struct BattlePassTaskComponent : Entity {
    int currentId = 0;  // nothing uses it; it travels in the save
    void Saved(SavedMembers& members) { members(*this, currentId); }

    ConfigIdMap<BattlePassTask> childDict;
    // What the player sees and what counts: one task of each type. Those of a type follow each other.
    std::vector<Link<BattlePassTask>> dailyChildToUpgradeList, growthChildToUpgradeList;
};
void Awake(BattlePassTaskComponent& self);

namespace BattlePassTaskSystem {

void AddCount(BattlePassTask& self, int count);
int GetCountMul(const BattlePassTask& self);  // how often the target was reached
float GetExp(const BattlePassTask& self);     // for that
bool CanClaimReward(const BattlePassTask& self);
bool ClaimReward(BattlePassTask& self);
void DailyReset(BattlePassTask& self);                // of a daily one
void ConsoleCompleteDailyTask(BattlePassTask& self);  // a daily one or a growth one

}  // namespace BattlePassTaskSystem

namespace BattlePassTaskComponentSystem {

void Complete(BattlePassTaskComponent& self);

Ref<BattlePassTask> GetChild(const BattlePassTaskComponent& self, TaskType type);  // the one that counts now
bool HasRedDot(const BattlePassTaskComponent& self);                               // a reward waits
void ClaimAll(BattlePassTaskComponent& self);
void DailyReset(BattlePassTaskComponent& self);

// For developers: what the player sees has reached its target.
void CompleteDailyTask(BattlePassTaskComponent& self);
void CompleteGrowthTask(BattlePassTaskComponent& self);

}  // namespace BattlePassTaskComponentSystem

namespace BattlePassHelper {

void AddTask(const EntityScene& scene, TaskType type, int count);  // only counts during the season

}  // namespace BattlePassHelper

// An event that counts for the tasks of a type.
template <TaskType type>
inline constexpr AfterEvent<"AddTask", BattlePassHelper::AddTask, type, 1> addsTask;

void DailyMidnightCycleEventBattlePassTaskReset(EntityScene& scene, const DailyMidnightCycleEvent& event);

}  // namespace Corvane
