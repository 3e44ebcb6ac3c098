#pragma once

#include <vector>

#include "config/enums/flying_object.h"
#include "features/flying_objects/flying_object.h"
#include "features/flying_objects/flying_object_group.h"
#include "model/events/bonus_events.h"
#include "model/events/ocean_trade_events.h"
#include "model/events/store_events.h"
#include "model/kit/config_id_map.h"

namespace Corvane {

struct World;

// The helicopters of a world, and the kinds of bonuses that they bring.
struct FlyingObjectComponent : Entity {
    using ActivateEvent = FlyingObjectActivateEvent;

    bool isUnlockHighest = false;  // the player bought the bigger helicopter
    void Saved(SavedMembers& members) { members(*this, isUnlockHighest); }

    ConfigIdMap<FlyingObject> childDict;
    ConfigIdMap<FlyingObjectGroup> groupChildDict;
    std::vector<const DocFlyingObject*> tempFlyingObjects;  // the pool that offers are drawn from
};
void Awake(FlyingObjectComponent& self);

namespace FlyingObjectComponentSystem {

void Complete(FlyingObjectComponent& self);
void Activate(FlyingObjectComponent& self, int producerId, int producerLevel);
Ref<World> GetWorld(const FlyingObjectComponent& self);
Ref<FlyingObject> GetChild(const FlyingObjectComponent& self, EFlyingObjectType type);  // none if there is none

// Once after loading, in this order.
void ContinueActionTimer(FlyingObjectComponent& self);
void StartReappear(FlyingObjectComponent& self);

void AddTemp(FlyingObjectComponent& self, const DocFlyingObject& kind);
void RemoveTemp(FlyingObjectComponent& self, const DocFlyingObject& kind);  // not for one that may come again
void AddCrates(FlyingObjectComponent& self);                                // a place for one is free

// What a helicopter brings; fewer, even none, where the pool gets empty.
std::vector<FlyingObjectRewardItemInfo> RandomRewards(FlyingObjectComponent& self);
int GetRewardItemCount(const FlyingObjectComponent& self);  // how many it can carry
// One more beside `others`, drawn by weight. It has no `kind` where there is nothing to offer.
FlyingObjectRewardItemInfo RandomRewardItemInfo(FlyingObjectComponent& self,
                                                const std::vector<FlyingObjectRewardItemInfo>& others);

void UnlockHighest(FlyingObjectComponent& self);                    // from now on the bigger helicopter comes
void CheckGroup(FlyingObjectComponent& self, FlyingObject& ended);  // helicopters that waited for its end can come
bool HasReddot(const FlyingObjectComponent& self);                  // one is waiting for the player
void ConsoleFinishReappear(FlyingObjectComponent& self);            // brings the next one at once

}  // namespace FlyingObjectComponentSystem

// For the rest of the game.
namespace FlyingObjectHelper {

Ref<FlyingObjectComponent> GetComponent(const World& world);  // none while the world is being made
Ref<FlyingObjectComponent> GetCurrent(const EntityScene& scene);
bool IsActivate(const EntityScene& scene);  // in any world
float GetValue(const World& world, EFlyingObjectType type);
float GetLastingValue(const World& world, EFlyingObjectType type);  // without what lasts for minutes
float GetVehicleSpeedUp(const World& world);
bool HasTimer(const World& world, EFlyingObjectType type);

}  // namespace FlyingObjectHelper

void HelicopterBuyEventUnlockHighest(EntityScene& scene, const HelicopterBuyEvent& event);
void OceanTradeActivateEventCheckAddTemp(EntityScene& scene, const OceanTradeActivateEvent& event);

}  // namespace Corvane
