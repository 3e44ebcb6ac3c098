/*
 * Takes a world's production lines from locked to producing. Unlocking a line starts its building
 * timer; the timer, an ad or gems finish the building, and ManualAvailable opens the line. Each
 * step publishes an event for the rest of the game. The state of these steps lives in components
 * that Complete adds, so it must run before the other methods, both for a new line and for a
 * loaded one. The second half works on the whole chain: it checks the order of unlocking, finds
 * the last line or producer in a given state and indexes the producers.
 */
#include "model/world/production_line.h"

#include <algorithm>

#include "config/rows/gate.h"
#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "host/base/round.h"
#include "model/economy/price.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/production/upgrade_ad.h"
#include "model/world/world.h"

namespace Corvane {

// The id component has to come first, because DocData reads the id from it and both later steps
// need the row.
void Awake(ProductionLine& self, int configId) {
    self.AddComponent<ConfigIdComponent>(configId);
    ChainOwnerSystem::NoteNeighbours(self, self.DocData());
    ProductionLineSystem::Complete(self);
}

const DocProductionLine& ProductionLine::DocData() const {
    return Config().TbProductionLine.Get(ConfigId());
}

// The finish event goes out only if RunAvailable reports true.
void ProductionLineAvailableTimer(ProductionLine& self) {
    if (BuildSystem::RunAvailable(self)) ProductionLineSystem::FinishAvailable(self);
}

namespace ProductionLineSystem {

namespace {

Ref<ProducerComponent> ProducersOf(const ProductionLine& self) {
    return self.GetComponent<ProducerComponent>();
}

// None for the first line.
Ref<ProductionLine> PreviousOf(const ProductionLine& self) {
    return ProductionLineComponentSystem::GetChild(*self.GetParent<ProductionLineComponent>(), self.DocData().PreId);
}

// The common end of the paid and the free unlock. The timer is started before the event, so
// listeners find the building already under way. A failed unlock starts nothing and publishes
// nothing.
bool StartBuilding(ProductionLine& self, bool isUnlocked) {
    if (!isUnlocked) return false;
    StartAvailable(self);
    Publish(self, ProductionLineUnlockEvent{self});
    return true;
}

}  // namespace

// Goes by the world id in the row, not by the line's parents.
Ref<World> GetWorld(const ProductionLine& self) {
    return WorldHelper::GetChild(*self.DomainScene(), self.DocData().WorldId);
}

CurrencyInfo GetUnlockCost(const ProductionLine& self) {
    const DocProductionLine& row = self.DocData();
    return MoneyPrice(Host::RoundToEven(WithPowerOfTen(row.UnlockCost, row.UnlockCostUnit)));
}

// The id test must stay in front: the first line has no previous one, and PreviousOf would be
// dereferenced empty.
bool IsPreUnlock(const ProductionLine& self) {
    return self.DocData().PreId < 1 || IsUnlock(*PreviousOf(self));
}

// Three things must hold: the unlock component accepts the cost, the previous line is unlocked,
// and no building timer exists for this line.
bool CanUnlock(const ProductionLine& self) {
    return WrapUnlockComponentSystem::CanUnlock(*self.GetComponent<WrapUnlockComponent>(), GetUnlockCost(self)) &&
           IsPreUnlock(self) && !AvailableComponentSystem::HasTimer(*self.GetComponent<AvailableComponent>());
}

// Does not look at the previous line or the timer itself. UnlockChild asks CanUnlockChild before
// it comes here, and other callers need to do the same.
bool Unlock(ProductionLine& self, ProductionLineComponent& lines) {
    auto unlock = self.GetComponent<WrapUnlockComponent>();
    return StartBuilding(self, WrapUnlockComponentSystem::Unlock(*unlock, lines, GetUnlockCost(self)));
}

// Passes no cost to the unlock component; what follows is the same as after a paid unlock.
bool DoUnlock(ProductionLine& self, ProductionLineComponent& lines) {
    auto unlock = self.GetComponent<WrapUnlockComponent>();
    return StartBuilding(self, WrapUnlockComponentSystem::Unlock(*unlock, lines));
}

// A line that is available already gets no timer, though StartBuilding still publishes its unlock
// event.
void StartAvailable(ProductionLine& self) {
    if (IsAvailable(self)) return;
    AvailableComponentSystem::StartAction(*self.GetComponent<AvailableComponent>(),
                                          TimerInvokeType::ProductionLineAvailable);
}

// AddOrGet keeps a component that is already there, so this serves a new line and a loaded one,
// and running it again adds no second set.
void Complete(ProductionLine& self) {
    const DocProductionLine& row = self.DocData();
    self.AddOrGetComponent<WrapUnlockComponent>();
    self.AddOrGetComponent<AvailableComponent>(row.AvailableId);
    self.AddOrGetComponent<ManualAvailableComponent>();
    self.AddOrGetComponent<ProducerComponent>(row.FirstChildId);
}

// Complete goes first, since continuing the timer dereferences the AvailableComponent that it
// guarantees.
void OnDeserialize(ProductionLine& self) {
    Complete(self);
    ContinueAvailable(self);
}

void ContinueAvailable(ProductionLine& self) {
    AvailableComponentSystem::ContinueAction(*self.GetComponent<AvailableComponent>(),
                                             TimerInvokeType::ProductionLineAvailable);
}

void FinishAvailable(ProductionLine& self) {
    Publish(self, ProductionLineAvailableFinishEvent{self});
}

// Makes the line available at once, then publishes the same finish event as the timer does.
void OnAdAvailable(ProductionLine& self) {
    AvailableComponentSystem::Available(*self.GetComponent<AvailableComponent>());
    FinishAvailable(self);
}

// The finish event depends on the payment: if AvailableByCurrency returns false, nothing is
// published.
void OnGemAvailable(ProductionLine& self) {
    if (AvailableHelper::AvailableByCurrency(*self.GetComponent<AvailableComponent>())) FinishAvailable(self);
}

bool ManualAvailable(ProductionLine& self) {
    auto manual = self.GetComponent<ManualAvailableComponent>();
    if (!ManualAvailableComponentSystem::ManualAvailable(*manual)) return false;
    Publish(self, ProductionLineManuelAvailableEvent{self});
    return true;
}

// A CostTime of 60 gives true, a CostTime of 0 gives false.
bool TakesTime(const ProductionLine& self) {
    return self.GetComponent<AvailableComponent>()->DocData().CostTime > 0;
}

bool IsReady(const ProductionLine& self) {
    return FeatureGroup::IsAvailable(self) && !IsManualAvailable(self);
}

void StartProduction(ProductionLine& self) {
    ProducerComponentSystem::StartProduction(*ProducersOf(self));
}

void DoReset(ProductionLine& self) {
    for (auto& producer : ProducerComponentSystem::AllOf(*ProducersOf(self))) ProducerSystem::DoReset(*producer);
}

bool IsAllChildManualAvailable(const ProductionLine& self) {
    return ProducerComponentSystem::IsAllChildManualAvailable(*ProducersOf(self));
}

// True for the first line, which has nothing before it to wait for. IsPreAllChildUnlock follows
// the same rule.
bool IsPreAllManualAvailable(const ProductionLine& self) {
    auto previous = PreviousOf(self);
    return !previous || IsAllChildManualAvailable(*previous);
}

bool IsPreAllChildUnlock(const ProductionLine& self) {
    auto previous = PreviousOf(self);
    return !previous || IsAllChildUnlock(*previous);
}

bool IsAllChildUnlock(const ProductionLine& self) {
    return ProducerComponentSystem::IsAllChildUnlock(*ProducersOf(self));
}

// The line must have at least one producer, because the first is dereferenced.
bool IsUnlockFirstChild(const ProductionLine& self) {
    return ProducerSystem::IsUnlock(*ProducerComponentSystem::GetFirstChild(*ProducersOf(self)));
}

bool IsAllSpeedRoadUnlock(const ProductionLine& self) {
    return ProducerComponentSystem::IsAllSpeedRoadUnlock(*ProducersOf(self));
}

bool IsPreSpeedRoadAllUnlock(const ProductionLine& self) {
    return self.DocData().PreId < 1 || IsAllSpeedRoadUnlock(*PreviousOf(self));
}

}  // namespace ProductionLineSystem

void Awake(ProductionLineComponent& self, int firstConfigId) {
    ProductionLineComponentSystem::Complete(self, firstConfigId);
}

namespace ProductionLineComponentSystem {

namespace {

// Filters its own copy of the unlocked lines, so the component is not changed. Erasing keeps the
// order, and the methods that take the last entry rely on that.
std::vector<Ref<ProductionLine>> StartedOf(const ProductionLineComponent& self) {
    auto lines = UnlockedOf(self);
    std::erase_if(lines, [](const auto& line) { return !ProductionLineSystem::IsManualAvailable(*line); });
    return lines;
}

// Ordered by line first and by producer within the line. A started producer counts only if its
// line is opened too. The last entry therefore belongs to the latest opened line that has a
// started producer.
std::vector<Ref<Producer>> StartedProducersOf(const ProductionLineComponent& self) {
    std::vector<Ref<Producer>> started;
    for (auto& line : StartedOf(self)) {
        for (auto& producer : ProducerComponentSystem::UnlockedOf(*line->GetComponent<ProducerComponent>())) {
            if (ProducerSystem::IsManualAvailable(*producer)) started.push_back(producer);
        }
    }
    return started;
}

// An empty list gives an empty Ref, so callers have to test the result.
template <class T>
Ref<T> LastOf(const std::vector<Ref<T>>& list) {
    return list.empty() ? Ref<T>() : list.back();
}

// Filters before taking the last, so a gap does no harm: if the test holds for the first and third
// of four started lines, the third is returned.
Ref<ProductionLine> LastStartedWhere(const ProductionLineComponent& self, bool (*holds)(const ProductionLine&)) {
    auto lines = StartedOf(self);
    std::erase_if(lines, [holds](const auto& line) { return !holds(*line); });
    return LastOf(lines);
}

}  // namespace

void Complete(ProductionLineComponent& self, int firstConfigId) {
    CompleteChain(self, firstConfigId, ChainOf(Config().TbProductionLine, firstConfigId));
    self.AddOrGetComponent<ProducerUpgradeAdComponent>();
}

// The id of the first line is not among the saved members, so it is read again from the row of the
// world, which must be the parent.
void OnDeserialize(ProductionLineComponent& self) {
    Complete(self, self.GetParent<World>()->DocData().ProductionLineId);
}

// Asks that the previous line be available, while IsPreUnlock is content with it being unlocked.
// Through CanUnlockChild both conditions apply. The first line passes without a check.
bool CanNextChildShowUnlockInfo(const ProductionLineComponent& self, int configId) {
    auto previous = ConfigIdChildDictComponentSystem::GetPre(*GetChildDict(self), configId);
    return !previous || FeatureGroup::IsAvailable(*previous);
}

bool CanUnlockChild(const ProductionLineComponent& self, int configId) {
    return CanNextChildShowUnlockInfo(self, configId) && ProductionLineSystem::CanUnlock(*GetChild(self, configId));
}

// False means either that the checks refused or that the unlock itself failed; in both cases no
// building starts.
bool UnlockChild(ProductionLineComponent& self, int configId) {
    return CanUnlockChild(self, configId) && ProductionLineSystem::Unlock(*GetChild(self, configId), self);
}

// The line passes the usual checks and pays the price in its row, as any other would. It is
// unlocked and opened before its first producer is unlocked.
void UnlockFirstChild(ProductionLineComponent& self) {
    auto first = GetFirstChild(self);
    UnlockChild(self, first->ConfigId());
    ProductionLineSystem::ManualAvailable(*first);
    ProducerComponentSystem::UnlockFirstChild(*first->GetComponent<ProducerComponent>());
}

void CheckFirstChildManual(ProductionLineComponent& self) {
    ProducerComponentSystem::CheckFirstChildManual(*GetFirstChild(self)->GetComponent<ProducerComponent>());
}

// Keeps only the id, which is saved. GetLastUnlockChild turns it back into a line by looking among
// the unlocked ones.
void UpdateLastUnlockChild(ProductionLineComponent& self, const ProductionLine& line) {
    self.lastUnlockId = line.ConfigId();
}

Ref<ProductionLine> GetLastUnlockChild(const ProductionLineComponent& self) {
    return GetUnlockChildDict(self)->dict.Get(self.lastUnlockId).As<ProductionLine>();
}

// Follows NextId from the recorded line and does not check whether the line found there is
// unlocked already. Empty as long as no line is recorded.
Ref<ProductionLine> GetNextUnlock(const ProductionLineComponent& self) {
    auto last = GetLastUnlockChild(self);
    return last ? GetChild(self, last->DocData().NextId) : nullptr;
}

Ref<ProductionLine> GetLastUnlock(const ProductionLineComponent& self) {
    return LastStartedWhere(self, ProductionLineSystem::IsAllChildUnlock);
}

Ref<ProductionLine> GetLastManualAvailableCount(const ProductionLineComponent& self) {
    return LastStartedWhere(self, ProductionLineSystem::IsAllChildManualAvailable);
}

// Falls back to the first line while no opened line has all its producers started.
Ref<ProductionLine> GetCameraDataProductionLine(const ProductionLineComponent& self) {
    auto line = GetLastManualAvailableCount(self);
    return line ? line : GetFirstChild(self);
}

Ref<Producer> GetLastManual(const ProductionLineComponent& self) {
    return LastOf(StartedProducersOf(self));
}

// Asks for more than unlocking: every line must be unlocked and every producer in them started as
// well.
bool AllUnlock(const ProductionLineComponent& self) {
    return ConfigIdUnlockChildDictComponentSystem::IsAllUnlock(*GetUnlockChildDict(self)) &&
           std::ranges::all_of(AllOf(self),
                               [](const auto& line) { return ProductionLineSystem::IsAllChildManualAvailable(*line); });
}

// Looks only at started producers in opened lines and stops at the first that has something to
// offer.
bool HasRedDot(const ProductionLineComponent& self) {
    return std::ranges::any_of(StartedProducersOf(self), [](const auto& producer) {
        return ProducerSystem::CanLevelUp(*producer) || ProducerSystem::CanUnlock(*producer);
    });
}

// Three started producers with 2, 0 and 1 resets give 3.
int GetProducerResetTimes(const ProductionLineComponent& self) {
    int times = 0;
    for (auto& producer : StartedProducersOf(self)) times += ProducerSystem::GetReset(*producer);
    return times;
}

// Enters the same producer under its own row id and under the id of the good it makes. Neither map
// is saved, so producers have to be entered again after loading.
void AddToDict(ProductionLineComponent& self, Producer& producer) {
    self.producerDic.Add(producer.DocData().Id, producer);
    self.itemProducerDict.Add(producer.DocItem().Id, producer);
}

Ref<Producer> GetProducer(const ProductionLineComponent& self, int producerId) {
    return self.producerDic.Get(producerId);
}

// Searches one line instead of the whole world. Both the line and the producer in it must exist,
// because each is dereferenced.
Ref<Producer> GetProducer(const ProductionLineComponent& self, int lineId, int producerId) {
    auto producers = GetChild(self, lineId)->GetComponent<ProducerComponent>();
    return Ref<Producer>(*ProducerComponentSystem::GetChild(*producers, producerId));
}

Ref<Producer> GetProducerByItemId(const ProductionLineComponent& self, int itemId) {
    return self.itemProducerDict.Get(itemId);
}

// Runs over everything entered through AddToDict, whether or not its line is opened; any check of
// the state is left to the called method.
void StartTransportProduction(ProductionLineComponent& self) {
    for (auto& producer : self.producerDic.All()) {
        ProducerProductionProcessSystem::StartTransportProduction(*producer);
    }
}

}  // namespace ProductionLineComponentSystem

namespace ProductionLineHelper {

// The world must exist, since it is dereferenced without a test.
Ref<ProductionLine> Get(const EntityScene& scene, int worldId, int productionLineId) {
    auto world = WorldHelper::GetChild(scene, worldId);
    return ProductionLineComponentSystem::GetChild(*world->GetComponent<ProductionLineComponent>(), productionLineId);
}

}  // namespace ProductionLineHelper

}  // namespace Corvane
