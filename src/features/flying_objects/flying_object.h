#pragma once

#include <optional>
#include <set>
#include <vector>

#include "config/rows/flying_object.h"
#include "framework/entity/entity.h"
#include "framework/entity/scene.h"
#include "framework/serialize/saved_members.h"
#include "model/events/bonus_events.h"
#include "model/events/ocean_trade_events.h"
#include "model/events/store_events.h"
#include "model/kit/config_id_map.h"
#include "model/kit/feature_gate.h"
#include "model/kit/timers.h"

namespace Corvane {

struct FlyingObjectGroup;
struct World;

// One kind of what helicopters bring to a world, and what the player has had of it.
struct FlyingObject : Entity {
    int configId = 0;
    int docFlyingObjectBonusInfoId = 0;  // of the last one taken; 0 before
    float permanentlyValue = 0;          // the sum of what stays for good
    int bounsTimes = 0;                  // how often helicopters still come back sooner
    void Saved(SavedMembers& members) {
        members(*this, configId, docFlyingObjectBonusInfoId, permanentlyValue, bounsTimes);
    }

    EFlyingObjectType type{};
    Link<WrapFeatureComponent> featureComponent;
    Link<WrapRepeatedRestTimer> actionTimer;  // of what works for a while

    const DocFlyingObject& DocData() const;
    const DocFlyingObjectBonusInfo* DocBonusInfo() const;  // none before the first one
};
void Awake(FlyingObject& self, int configId);
void FlyingObjectAdStartTimer(FlyingObject& self);

namespace FlyingObjectSystem {

void Complete(FlyingObject& self);

void Activate(FlyingObject& self);
bool IsActivate(const FlyingObject& self);
void AddTemp(FlyingObject& self);  // among what may be offered, if it makes sense now
bool CheckCanAddTemp(const FlyingObject& self);

float GetValue(const FlyingObject& self);
bool HasTimer(const FlyingObject& self);

// The player takes one. `bonusId` is the row that was offered.
void ClaimActionReward(FlyingObject& self, int bonusId);
void ClaimPermanentlyReward(FlyingObject& self, int bonusId);
void ClaimBounsTimesReward(FlyingObject& self, int bonusId);
void ClaimAirDropReward(FlyingObject& self, int bonusId);
void ClaimOceanTradeTimeReward(FlyingObject& self, int bonusId);

void FinishAction(FlyingObject& self);
void ReduceBounsTimes(FlyingObject& self);
void ContinueActionTimer(FlyingObject& self);  // after loading

}  // namespace FlyingObjectSystem

struct FlyingObjectRewardItemInfo {
    int docFlyingObjectId = 0;
    int docFlyingObjectBonusInfoId = 0;
};

// All that flies in a world: what can be offered, the helicopters that bring it, the crates they leave.
struct FlyingObjectComponent : Entity {
    using ActivateEvent = FlyingObjectActivateEvent;

    bool isUnlockHighest = false;  // the player owns the helicopter: more to choose from, and more of it
    void Saved(SavedMembers& members) { members(*this, isUnlockHighest); }

    std::vector<const DocFlyingObject*> tempFlyingObjects;  // may be offered; none stands here twice
    ConfigIdMap<FlyingObject> childDict;
    ConfigIdMap<FlyingObjectGroup> groupChildDict;
};
void Awake(FlyingObjectComponent& self);

namespace FlyingObjectComponentSystem {

void Complete(FlyingObjectComponent& self);

void Activate(FlyingObjectComponent& self, int producerId, int producerLevel);
Ref<World> GetWorld(const FlyingObjectComponent& self);
Ref<FlyingObject> GetChild(const FlyingObjectComponent& self, EFlyingObjectType type);  // none without a row
bool HasReddot(const FlyingObjectComponent& self);                                      // a helicopter waits

// After loading, in this order.
void ContinueActionTimer(FlyingObjectComponent& self);
void StartReappear(FlyingObjectComponent& self);

void AddTemp(FlyingObjectComponent& self, const DocFlyingObject& row);
void RemoveTemp(FlyingObjectComponent& self, const DocFlyingObject& row);  // if it is offered once only
std::vector<FlyingObjectRewardItemInfo> RandomRewards(FlyingObjectComponent& self);

// Not of the kinds that are offered already, unless only these are left. None once nothing is left.
std::optional<FlyingObjectRewardItemInfo> RandomRewardItemInfo(FlyingObjectComponent& self,
                                                               const std::set<int>& offeredKinds);

void CheckGroup(FlyingObjectComponent& self, FlyingObject& ended);  // helicopters that it held back may come again

}  // namespace FlyingObjectComponentSystem

namespace FlyingObjectHelper {

Ref<FlyingObjectComponent> GetComponent(const World& world);
bool IsActivate(const EntityScene& scene);  // in any world
float GetValue(const World& world, EFlyingObjectType type);
bool IsRunning(const World& world, EFlyingObjectType type);

}  // namespace FlyingObjectHelper

void HelicopterBuyEventUnlockHighest(EntityScene& scene, const HelicopterBuyEvent& event);
void OceanTradeActivateEventCheckAddTemp(EntityScene& scene, const OceanTradeActivateEvent& event);

}  // namespace Corvane
