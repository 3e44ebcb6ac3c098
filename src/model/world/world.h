#pragma once

#include <cstdint>

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/world_events.h"
#include "model/kit/chain_owner.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocWorld;

namespace TimerInvokeType {
constexpr int RemoveAdOnGetCoolTiemr = 1281;
}  // namespace TimerInvokeType

// One level of the game: its components are its production lines, hubs, stations and features.
struct World : Entity {
    using ActivateEvent = WorldUnlockFeatureEvent;  // its gate opens when the world before it has come far enough

    bool isShow = false;
    void Saved(SavedMembers& members) { members(*this); }

    int ConfigId() const { return GetComponent<ConfigIdComponent>()->configId; }
    const DocWorld& DocData() const;
};
void Awake(World& self, int configId);

struct WorldComponent;

namespace WorldSystem {

void AddComponents(World& self);  // those that it lacks
void RemoveComponents(World& self);

bool IsUnlock(const World& self);
CurrencyInfo GetUnlockCost(const World& self);
bool CanUnlock(const World& self);
bool Unlock(World& self, WorldComponent& worlds);  // for its price

void UnlockFirstChild(World& self);
void UnlockAllProductionLine(World& self);
void CheckFirstChildManual(World& self);

void Show(World& self);  // also starts its production
void Hide(World& self);  // production goes on
void StartProductionLine(World& self);

double GetMulValue(const World& self);  // the world's factor in every price and income

}  // namespace WorldSystem

// The worlds of the game, and which of them the player sees.
struct WorldComponent : Entity {
    using Member = World;

    int removeAdCount = 0;    // rewards taken without an ad since the last pause for them
    bool worldPause = false;  // production and vehicles stand still
    Link<WrapRepeatedRestTimer> removeAdUpgradeCoolTimer;
    void Saved(SavedMembers& members) { members(*this, removeAdCount); }
};
void Awake(WorldComponent& self);
void WorldComponentRemoveAdOnGetCoolTimer(WorldComponent& self);

namespace WorldComponentSystem {

using namespace ChainOwnerSystem;

void Complete(WorldComponent& self);
void OnDeserialize(WorldComponent& self);

// None if there is none.
Ref<World> GetCurrent(const WorldComponent& self);
Ref<World> GetCurrentPre(const WorldComponent& self);
Ref<World> GetCurrentNext(const WorldComponent& self);
void SetFirstAsCurrent(WorldComponent& self);
void SetPreAsCurrent(WorldComponent& self);
void SetNextAsCurrent(WorldComponent& self);
void SetLastUnlockAsCurrent(WorldComponent& self);

bool UnlockFirstChild(WorldComponent& self);
bool UnlockChild(WorldComponent& self, int configId);

bool IsWorldPause(const WorldComponent& self);
void PauseWorld(WorldComponent& self);
void ResumeWorld(WorldComponent& self);

// Who has bought the end of ads takes rewards without one, but after a number of them must wait.
void AddRemoveAdCount(WorldComponent& self);
void StartCoolTimer(WorldComponent& self);
void ContinueCoolTimer(WorldComponent& self);  // after loading
void StopCoolTimer(WorldComponent& self);
bool HasTimer(const WorldComponent& self);
std::int64_t GetCoolDuration(const WorldComponent& self);  // ms

}  // namespace WorldComponentSystem

namespace WorldHelper {

Ref<WorldComponent> GetComponent(const EntityScene& scene);
Ref<World> GetCurrent(const EntityScene& scene);  // none if there is none
Ref<World> GetChild(const EntityScene& scene, int configId);

bool IsWorldPaused(const EntityScene& scene);
void PauseWorld(const EntityScene& scene);
void ResumeWorld(const EntityScene& scene);

// Once at start, when the views are loaded: work and timers that ran when the game was saved go on.
void ContinueAction(EntityScene& scene);
void StartReappear(EntityScene& scene);  // after that: what flies over the worlds is on its way

}  // namespace WorldHelper

}  // namespace Corvane
