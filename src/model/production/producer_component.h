#pragma once

#include <utility>
#include <vector>

#include "model/kit/chain_owner.h"

namespace Corvane {

struct DocItem;
struct Producer;
struct ProductionLine;
struct ProductionLineComponent;
struct SpeedRoad;
struct World;

// The producers of a production line.
struct ProducerComponent : Entity {
    using Member = Producer;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(ProducerComponent& self, int firstConfigId);

namespace ProducerComponentSystem {

using namespace ChainOwnerSystem;

void Complete(ProducerComponent& self, int firstConfigId);
void OnDeserialize(ProducerComponent& self);

bool CanUnlockChild(const ProducerComponent& self, int configId);
bool UnlockChild(ProducerComponent& self, int configId);  // for its price
bool DoUnlock(ProducerComponent& self, int configId);     // free
void UnlockFirstChild(ProducerComponent& self);
void CheckFirstChildManual(ProducerComponent& self);  // says again that the first producer waits for the player

bool IsAllChildUnlock(const ProducerComponent& self);
bool IsAllChildManualAvailable(const ProducerComponent& self);
void StartProduction(ProducerComponent& self);

bool IsAllSpeedRoadUnlock(const ProducerComponent& self);
bool IsPreSpeedRoadAllUnlock(const ProducerComponent& self);

}  // namespace ProducerComponentSystem

// Finds producers. What is looked for by one id is none if it does not exist.
namespace ProducerHelper {

Ref<ProductionLineComponent> GetComponent(const EntityScene& scene);  // of the world that the player sees
Ref<Producer> GetFirst(const EntityScene& scene);                     // of the game
Ref<Producer> GetFirst(const World& world);
Ref<ProductionLine> GetLastUnlock(const World& world);
Ref<Producer> GetLastManual(const World& world);
Ref<Producer> Get(const EntityScene& scene, int worldId, int productionLineId, int producerId);
Ref<Producer> GetProducerById(const EntityScene& scene, int producerId);
Ref<Producer> GetProducerById(const World& world, int producerId);
Ref<Producer> GetProducerByItemId(const EntityScene& scene, int itemId);

// Line by line. The unlocked ones of the unlocked lines come in the order of unlocking.
std::vector<Ref<Producer>> GetAll(const World& world);
std::vector<Ref<Producer>> GetUnlocked(const World& world);

// What a random working producer makes, and what it earns by it; none if nobody works.
std::pair<const DocItem*, double> GetDocItem(const World& world);

Ref<Producer> GetNeedHelper(const World& world);           // one that stands idle
Ref<SpeedRoad> GetCanUnlockSpeedRoad(const World& world);  // the first that the player could unlock now

void RefreshEquipVehicleCount(EntityScene& scene);  // every producer has the vehicles that the equipment gives now

}  // namespace ProducerHelper

}  // namespace Corvane
