#pragma once

#include <vector>

#include "config/currency.h"
#include "features/equipment/equipment.h"
#include "model/events/equipment_events.h"
#include "model/kit/config_id_map.h"

namespace Corvane {

struct DocSuitcase;
struct DocSuitcaseLevel;
struct DocSuitcaseReward;

// A box with random equipment. One of them costs a film and gets better with every opening; the others cost gems. Any
// can be given as a reward.
struct Suitcase : Entity {
    int configId = 0;
    int rewardCount = 0;        // rewards that wait to be opened
    bool notFirstTime = false;  // the first film is free
    int dailyTimes = 0;         // films left today
    void Saved(SavedMembers& members) { members(*this, configId, rewardCount, notFirstTime, dailyTimes); }

    const DocSuitcase& DocData() const;
    const DocSuitcaseLevel& DocLevelData() const;
};
void Awake(Suitcase& self, int configId);

// Each way of opening answers false when it has run out; then nothing happened.
namespace SuitcaseSystem {

void Complete(Suitcase& self);

CurrencyInfo GetCost(const Suitcase& self);
bool CanCost(const Suitcase& self);
bool Cost(Suitcase& self);  // opens it for gems

bool HasRewardCount(const Suitcase& self);
bool GetRewardCount(Suitcase& self);  // opens one that was a reward
void AddRewardCount(Suitcase& self, int count);

}  // namespace SuitcaseSystem

// The one for films.
namespace SuitcaseAdItemSystem {

bool HasTimes(const Suitcase& self);
void ReduceTimes(Suitcase& self);
bool AdCost(Suitcase& self);  // opens it; the film was watched
void DailyTimesReset(Suitcase& self);

int GetLevel(const Suitcase& self);
bool IsMax(const Suitcase& self);
float GetCurExp(const Suitcase& self);
float GetMaxExp(const Suitcase& self);
float GetExpProgress(const Suitcase& self);

}  // namespace SuitcaseAdItemSystem

// Part of the store.
struct SuitcaseComponent : Entity {
    using ActivateEvent = SuitcaseFeatureActivateEvent;
    ConfigIdMap<Suitcase> childDict;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(SuitcaseComponent& self);

namespace SuitcaseComponentSystem {

void Complete(SuitcaseComponent& self);

bool IsActivate(const SuitcaseComponent& self);
Ref<Suitcase> GetChild(const SuitcaseComponent& self, int configId);
void DailyTimesReset(SuitcaseComponent& self);
bool HasRedDot(const SuitcaseComponent& self);  // one is worth a look

}  // namespace SuitcaseComponentSystem

namespace SuitcaseHelper {

Ref<SuitcaseComponent> GetComponent(const Entity& anything);

// Pieces that the player owns from now on: what a row has with its luck, or so many of one kind.
std::vector<Ref<Equipment>> GetSuitcaseReward(const Entity& anything, const DocSuitcaseReward& reward);
std::vector<Ref<Equipment>> GetSuitcaseRewards(const Entity& anything, const std::vector<DocSuitcaseReward>& rewards);
std::vector<Ref<Equipment>> GetSuitcaseRewards(const Entity& anything, EquipmentType type, QualityType quality,
                                               int count);

}  // namespace SuitcaseHelper

}  // namespace Corvane
