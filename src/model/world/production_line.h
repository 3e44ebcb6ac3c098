#pragma once

#include "config/currency.h"
#include "model/events/producer_events.h"
#include "model/kit/build_steps.h"
#include "model/kit/chain_owner.h"

namespace Corvane {

struct DocProductionLine;
struct ProductionLineComponent;
struct World;

namespace TimerInvokeType {
constexpr int ProductionLineAvailable = 1240;
}  // namespace TimerInvokeType

// A row of producers. The player unlocks it, waits until it is built and starts it.
struct ProductionLine : Entity {
    bool canReset = false;  // nothing reads it; it travels in the save
    void Saved(SavedMembers& members) { members(*this, canReset); }

    int ConfigId() const { return GetComponent<ConfigIdComponent>()->configId; }
    const DocProductionLine& DocData() const;
};
void Awake(ProductionLine& self, int configId);
void ProductionLineAvailableTimer(ProductionLine& self);

namespace ProductionLineSystem {

using BuildSystem::IsAvailable;
using BuildSystem::IsManualAvailable;
using BuildSystem::IsUnlock;

void Complete(ProductionLine& self);
void OnDeserialize(ProductionLine& self);

Ref<World> GetWorld(const ProductionLine& self);

CurrencyInfo GetUnlockCost(const ProductionLine& self);
bool IsPreUnlock(const ProductionLine& self);
bool CanUnlock(const ProductionLine& self);
bool Unlock(ProductionLine& self, ProductionLineComponent& lines);    // for its price
bool DoUnlock(ProductionLine& self, ProductionLineComponent& lines);  // free

void StartAvailable(ProductionLine& self);
void ContinueAvailable(ProductionLine& self);  // after loading
void FinishAvailable(ProductionLine& self);
void OnAdAvailable(ProductionLine& self);
void OnGemAvailable(ProductionLine& self);
bool ManualAvailable(ProductionLine& self);  // true on the first call only

// A line that takes time to build is begun when all before it is unlocked, and the player opens it. All others open
// with their world.
bool TakesTime(const ProductionLine& self);
bool IsReady(const ProductionLine& self);  // built and waiting to be opened

void StartProduction(ProductionLine& self);
void DoReset(ProductionLine& self);

bool IsAllChildManualAvailable(const ProductionLine& self);
bool IsPreAllManualAvailable(const ProductionLine& self);
bool IsPreAllChildUnlock(const ProductionLine& self);
bool IsAllChildUnlock(const ProductionLine& self);
bool IsUnlockFirstChild(const ProductionLine& self);
bool IsAllSpeedRoadUnlock(const ProductionLine& self);
bool IsPreSpeedRoadAllUnlock(const ProductionLine& self);

}  // namespace ProductionLineSystem

// The production lines of a world, and all its producers by their row and by what they make.
struct ProductionLineComponent : Entity {
    using Member = ProductionLine;

    int lastUnlockId = 0;  // the line in which the player started a producer last
    ConfigIdMap<Producer> producerDic;
    ConfigIdMap<Producer> itemProducerDict;
    void Saved(SavedMembers& members) { members(*this, lastUnlockId); }
};
void Awake(ProductionLineComponent& self, int firstConfigId);

namespace ProductionLineComponentSystem {

using namespace ChainOwnerSystem;

void Complete(ProductionLineComponent& self, int firstConfigId);
void OnDeserialize(ProductionLineComponent& self);

bool CanNextChildShowUnlockInfo(const ProductionLineComponent& self, int configId);
bool CanUnlockChild(const ProductionLineComponent& self, int configId);
bool UnlockChild(ProductionLineComponent& self, int configId);
void UnlockFirstChild(ProductionLineComponent& self);  // starts it too, and unlocks its first producer
void CheckFirstChildManual(ProductionLineComponent& self);

void UpdateLastUnlockChild(ProductionLineComponent& self, const ProductionLine& line);
Ref<ProductionLine> GetLastUnlockChild(const ProductionLineComponent& self);
Ref<ProductionLine> GetNextUnlock(const ProductionLineComponent& self);

// The last line, in the order of unlocking, that is started and whose producers are all unlocked, or all started.
Ref<ProductionLine> GetLastUnlock(const ProductionLineComponent& self);
Ref<ProductionLine> GetLastManualAvailableCount(const ProductionLineComponent& self);
Ref<ProductionLine> GetCameraDataProductionLine(const ProductionLineComponent& self);
Ref<Producer> GetLastManual(const ProductionLineComponent& self);

bool AllUnlock(const ProductionLineComponent& self);
bool HasRedDot(const ProductionLineComponent& self);
int GetProducerResetTimes(const ProductionLineComponent& self);

void AddToDict(ProductionLineComponent& self, Producer& producer);
Ref<Producer> GetProducer(const ProductionLineComponent& self, int producerId);
Ref<Producer> GetProducer(const ProductionLineComponent& self, int lineId, int producerId);
Ref<Producer> GetProducerByItemId(const ProductionLineComponent& self, int itemId);

void StartTransportProduction(ProductionLineComponent& self);

}  // namespace ProductionLineComponentSystem

namespace ProductionLineHelper {

Ref<ProductionLine> Get(const EntityScene& scene, int worldId, int productionLineId);

}  // namespace ProductionLineHelper

}  // namespace Corvane
