/*
 * Keeps the producers of a production line as a chain built from config rows, and finds producers
 * across the lines and worlds of a game. The component functions unlock, start and check the
 * producers of one line, and leave the work on a single producer to ProducerSystem. The helper
 * functions go down from scene to world, from there to the line component and then to a line's
 * producers. They dereference most steps on the way, so the worlds, lines and components must
 * exist before they are called.
 */
#include "model/production/producer_component.h"

#include <algorithm>

#include "config/rows/producer.h"
#include "config/rows/speed_road.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "framework/core/random.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/production/producer.h"
#include "model/production/production_process.h"
#include "model/production/speed_road.h"
#include "model/world/production_line.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(ProducerComponent& self, int firstConfigId) {
    ProducerComponentSystem::Complete(self, firstConfigId);
}

namespace ProducerComponentSystem {

// Awake and OnDeserialize both end here, so a new line and a loaded one get their producers from
// the same config chain.
void Complete(ProducerComponent& self, int firstConfigId) {
    CompleteChain(self, firstConfigId, ChainOf(Config().TbProducer, firstConfigId));
}

// The first id is read from the line's row again, because the component does not save it.
void OnDeserialize(ProducerComponent& self) {
    Complete(self, self.GetParent<ProductionLine>()->DocData().FirstChildId);
}

// The first producer has no predecessor and passes the first half of the test; a later one needs
// its predecessor unlocked. The id must belong to this chain, as the child is dereferenced.
bool CanUnlockChild(const ProducerComponent& self, int configId) {
    auto previous = ConfigIdChildDictComponentSystem::GetPre(*GetChildDict(self), configId);
    return (!previous || BuildSystem::IsUnlock(*previous)) && ProducerSystem::CanUnlock(*GetChild(self, configId));
}

// The check runs first, so ProducerSystem::Unlock is not even tried on a producer whose turn has
// not come.
bool UnlockChild(ProducerComponent& self, int configId) {
    return CanUnlockChild(self, configId) && ProducerSystem::Unlock(*GetChild(self, configId), self);
}

// Skips CanUnlockChild, so the caller decides whether the order of the chain matters.
bool DoUnlock(ProducerComponent& self, int configId) {
    return ProducerSystem::DoUnlock(*GetChild(self, configId), self);
}

void UnlockFirstChild(ProducerComponent& self) {
    auto first = GetFirstChild(self);
    // The event goes out only when the unlock succeeded.
    if (UnlockChild(self, first->ConfigId())) Publish(self, UnlockFirstProducer{first});
}

// Publishes the same event as UnlockFirstChild but unlocks nothing, so it can be repeated until
// the producer becomes manually available.
void CheckFirstChildManual(ProducerComponent& self) {
    auto first = GetFirstChild(self);
    if (FeatureGroup::IsAvailable(*first) && !ProducerSystem::IsManualAvailable(*first)) {
        Publish(self, UnlockFirstProducer{first});
    }
}

bool IsAllChildUnlock(const ProducerComponent& self) {
    return ConfigIdUnlockChildDictComponentSystem::IsAllUnlock(*GetUnlockChildDict(self));
}

bool IsAllChildManualAvailable(const ProducerComponent& self) {
    // An empty component also gives true, as all_of does on no elements.
    return std::ranges::all_of(AllOf(self),
                               [](const auto& producer) { return FeatureGroup::IsManualAvailable(*producer); });
}

// Unlocked producers that are not yet manually available are passed over inside StartProduction.
void StartProduction(ProducerComponent& self) {
    for (auto& producer : UnlockedOf(self)) ProducerProductionProcessSystem::StartProduction(*producer);
}

bool IsAllSpeedRoadUnlock(const ProducerComponent& self) {
    return std::ranges::all_of(AllOf(self),
                               [](const auto& producer) { return ProducerSystem::IsAllSpeedRoadUnlock(*producer); });
}

// The answer depends on what comes before this line, which the component cannot know, so the
// parent line is asked.
bool IsPreSpeedRoadAllUnlock(const ProducerComponent& self) {
    return ProductionLineSystem::IsPreSpeedRoadAllUnlock(*self.GetParent<ProductionLine>());
}

}  // namespace ProducerComponentSystem

namespace ProducerHelper {

namespace {

Ref<ProductionLineComponent> LinesOf(const World& world) {
    return world.GetComponent<ProductionLineComponent>();
}

Ref<ProducerComponent> ProducersOf(const ProductionLine& line) {
    return line.GetComponent<ProducerComponent>();
}

// The first answer that a world of the game has.
template <class Find>
Ref<Producer> FindInWorlds(const EntityScene& scene, Find find) {
    // Worlds are asked in order and the search stops at the first hit, so an id found in two
    // worlds gives the producer of the earlier one.
    for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(scene))) {
        if (Ref<Producer> producer = find(*LinesOf(*world))) return producer;
    }
    return nullptr;
}

void Append(std::vector<Ref<Producer>>& list, const std::vector<Ref<Producer>>& more) {
    list.insert(list.end(), more.begin(), more.end());
}

}  // namespace

// Null when there is no current world, so callers must test the result.
Ref<ProductionLineComponent> GetComponent(const EntityScene& scene) {
    auto world = WorldHelper::GetCurrent(scene);
    return world ? LinesOf(*world) : nullptr;
}

Ref<Producer> GetFirst(const EntityScene& scene) {
    return GetFirst(*WorldComponentSystem::GetFirstChild(*WorldHelper::GetComponent(scene)));
}

Ref<Producer> GetFirst(const World& world) {
    auto line = ProductionLineComponentSystem::GetFirstChild(*LinesOf(world));
    return ProducerComponentSystem::GetFirstChild(*ProducersOf(*line));
}

Ref<ProductionLine> GetLastUnlock(const World& world) {
    return ProductionLineComponentSystem::GetLastUnlock(*LinesOf(world));
}

Ref<Producer> GetLastManual(const World& world) {
    return ProductionLineComponentSystem::GetLastManual(*LinesOf(world));
}

// Only the producer may be missing here; the world and line ids must name an existing line, which
// is dereferenced.
Ref<Producer> Get(const EntityScene& scene, int worldId, int productionLineId, int producerId) {
    auto line = ProductionLineHelper::Get(scene, worldId, productionLineId);
    return ProducerComponentSystem::GetChild(*ProducersOf(*line), producerId);
}

Ref<Producer> GetProducerById(const EntityScene& scene, int producerId) {
    return FindInWorlds(scene, [producerId](const ProductionLineComponent& lines) {
        return ProductionLineComponentSystem::GetProducer(lines, producerId);
    });
}

Ref<Producer> GetProducerById(const World& world, int producerId) {
    return ProductionLineComponentSystem::GetProducer(*LinesOf(world), producerId);
}

Ref<Producer> GetProducerByItemId(const EntityScene& scene, int itemId) {
    return FindInWorlds(scene, [itemId](const ProductionLineComponent& lines) {
        return ProductionLineComponentSystem::GetProducerByItemId(lines, itemId);
    });
}

std::vector<Ref<Producer>> GetAll(const World& world) {
    std::vector<Ref<Producer>> producers;
    for (auto& line : ProductionLineComponentSystem::AllOf(*LinesOf(world))) {
        Append(producers, ProducerComponentSystem::AllOf(*ProducersOf(*line)));
    }
    return producers;
}

// A producer is listed only if its line is unlocked too.
std::vector<Ref<Producer>> GetUnlocked(const World& world) {
    std::vector<Ref<Producer>> producers;
    for (auto& line : ProductionLineComponentSystem::UnlockedOf(*LinesOf(world))) {
        Append(producers, ProducerComponentSystem::UnlockedOf(*ProducersOf(*line)));
    }
    return producers;
}

std::pair<const DocItem*, double> GetDocItem(const World& world) {
    // A local list, so that erasing from it leaves producerDic as it is.
    auto working = LinesOf(world)->producerDic.All();
    std::erase_if(working, [](const auto& producer) { return !FeatureGroup::IsManualAvailable(*producer); });
    // Must come before the random pick, which needs at least one element. Callers have to test the
    // first member of the pair for null.
    if (working.empty()) return {nullptr, 0};
    const Ref<Producer>& producer = RandomGenerator::RandomArray(working);
    // The same formula sets the price of a new item in the production process, so the number
    // matches what a load started now would be priced at.
    return {&producer->DocItem(), Formulas::GetProducerIncome(*producer)};
}

Ref<Producer> GetNeedHelper(const World& world) {
    auto idle = GetUnlocked(world);
    std::erase_if(idle, [](const auto& producer) {
        // A producer counts as idle only if neither flag is set. Once its dispatch loop has begun
        // it is not offered again, even between two loads.
        return !ProducerSystem::IsManualAvailable(*producer) || producer->isStart || producer->isStartDispatch;
    });
    return idle.empty() ? Ref<Producer>() : RandomGenerator::RandomArray(idle);
}

// Goes through the producers in the order of GetUnlocked and through each one's roads in map
// order, and returns the first match, not the cheapest.
Ref<SpeedRoad> GetCanUnlockSpeedRoad(const World& world) {
    for (auto& producer : GetUnlocked(world)) {
        if (!ProducerSystem::IsManualAvailable(*producer)) continue;
        for (auto& road : producer->GetComponent<SpeedRoadComponent>()->chidDict.All()) {
            // A road that an ad unlocks needs no money, so its price is not checked. Other roads
            // must be affordable at this moment.
            bool isAffordable = road->DocData().IsAdUnlock || SpeedRoadSystem::CanCost(*road);
            if (isAffordable && SpeedRoadSystem::CanUnlock(*road)) return road;
        }
    }
    return nullptr;
}

void RefreshEquipVehicleCount(EntityScene& scene) {
    for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(scene))) {
        // Uses GetAll, so locked producers are brought up to date as well and have the right count
        // when they are unlocked.
        for (auto& producer : GetAll(*world)) ProducerSystem::SetEquipVehicleCount(*producer);
    }
}

}  // namespace ProducerHelper

}  // namespace Corvane
