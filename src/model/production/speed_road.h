#pragma once

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/config_id_map.h"

namespace Corvane {

struct DocSpeedRoad;

// A stretch of a producer's route where vehicles drive faster once it is unlocked. The roads of a world unlock in one
// sequence, producer after producer.
struct SpeedRoad : Entity {
    int configId = 0;
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock); }

    const DocSpeedRoad& DocData() const;
};
void Awake(SpeedRoad& self, int configId);

namespace SpeedRoadSystem {

bool IsUnlock(const SpeedRoad& self);
bool IsPreUnlock(const SpeedRoad& self);
bool ReachLevel(const SpeedRoad& self);
bool CanUnlock(const SpeedRoad& self);  // says nothing of the price

CurrencyInfo GetUnlockCost(const SpeedRoad& self);
bool CanCost(const SpeedRoad& self);
bool Unlock(SpeedRoad& self);    // for its price, whether it can be unlocked or not
bool AdUnlock(SpeedRoad& self);  // free

void AddRemoveAdCount(const SpeedRoad& self);
bool HasTimer(const SpeedRoad& self);

}  // namespace SpeedRoadSystem

// The speed roads of a producer.
struct SpeedRoadComponent : Entity {
    ConfigIdMap<SpeedRoad> chidDict;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(SpeedRoadComponent& self, int firstConfigId);

namespace SpeedRoadComponentSystem {

void Complete(SpeedRoadComponent& self, int firstConfigId);
void OnDeserialize(SpeedRoadComponent& self);

Ref<SpeedRoad> GetChild(const SpeedRoadComponent& self, int configId);  // none if absent
Ref<SpeedRoad> GetCanUnlockRoad(const SpeedRoadComponent& self);        // the first locked one
bool IsPreUnlock(const SpeedRoadComponent& self, const SpeedRoad& road);
bool IsAllSpeedRoadUnlock(const SpeedRoadComponent& self);
int GetLevel(const SpeedRoadComponent& self);  // of the producer

void AddRemoveAdCount(const SpeedRoadComponent& self);
bool HasTimer(const SpeedRoadComponent& self);

}  // namespace SpeedRoadComponentSystem

}  // namespace Corvane
