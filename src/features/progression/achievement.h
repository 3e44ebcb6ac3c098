#pragma once

#include <vector>

#include "config/enums/season.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/achievement_events.h"
#include "model/kit/config_id_map.h"

namespace Corvane {

struct AddMoneyCheckAchievementEvent;
struct CargoHubClearSaleMoneyEvent;
struct DocAchievement;
struct FinishOnceTransportEvent;
struct ProducerManualAvailableEvent;

// A goal of a world: so much money, so many workshops or transports.
struct Achievement : Entity {
    int configId = 0;
    bool hasGetReward = false;
    double totalValue = 0;  // never above the goal
    void Saved(SavedMembers& members) { members(*this, configId, hasGetReward, totalValue); }

    const DocAchievement& DocData() const;
};
void Awake(Achievement& self, int configId);

namespace AchievementSystem {

double GetAchievementPoint(const Achievement& self);  // the goal
void AddPoint(Achievement& self, double count);
bool IsMax(const Achievement& self);
float GetProgress(const Achievement& self);
bool HasNext(const Achievement& self);

bool CanGetReward(const Achievement& self);
bool GetReward(Achievement& self);  // false: there is none to get

}  // namespace AchievementSystem

// The goals of a world. Those of one kind rise step by step, and all of them count at the same time.
struct AchievementComponent : Entity {
    using ActivateEvent = AchievementActiveEvent;

    ConfigIdMap<Achievement> childDict;
    std::vector<Link<Achievement>> childToUpgradeList;  // of each kind the step to show: the first one not claimed
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(AchievementComponent& self);

namespace AchievementComponentSystem {

void Complete(AchievementComponent& self);

// Before the feature is on, only workshops count.
void AddAchievement(AchievementComponent& self, AchievementItemType type, double count);
bool HasRedDot(const AchievementComponent& self);

}  // namespace AchievementComponentSystem

// All of them count for the world that the player sees.
void AddMoneyCheckAchievementEventAchievementUnlock(EntityScene& scene, const AddMoneyCheckAchievementEvent& event);
void CargoHubClearSaleMoneyEventAchievementAdd(EntityScene& scene, const CargoHubClearSaleMoneyEvent& event);
void FinishOnceTransportEventAddAchievementPoint(EntityScene& scene, const FinishOnceTransportEvent& event);
void ProducerManualAvailableEventAddAchievementPoint(EntityScene& scene, const ProducerManualAvailableEvent& event);

}  // namespace Corvane
