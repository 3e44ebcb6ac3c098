/*
 * Works out by formula how many loads per second the hubs of a world take in and what income that
 * brings. The constructor asks RateOf and PriceOf for each unlocked producer that passes
 * IsManualAvailable, then holds the sums to what CapacityOf allows. IncomeWith repeats the sum
 * with fresh figures for one producer, so a change can be weighed without building a new Freight.
 */
#include "economy/freight.h"

#include <algorithm>

#include "config/enums/equipment.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/rows/station.h"
#include "config/rows/vehicle.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "model/economy/formulas.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/production/speed_road.h"
#include "model/seams.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

// The way to the hub, as content/tables/README.md lays a world out.
constexpr double lineHeight = 9;
constexpr double speedRoadShare = 0.3;

const CargoHub& FirstHub(const World& world) {
    auto hubs = CargoHubHelper::GetComponent(world);
    return *hubs->chidDict.Get(hubs->firstChildId);
}

// An average over plain and perfect loads: with a chance of 0.1 and a worth of 2, a load brings
// 1.2 times its income. Below PerfectFeatureLevel the chance is 0.
double PriceOf(const Producer& producer) {
    const DocProducerConfig& config = *Config().TbProducerConfig;
    const bool isFine = ProducerSystem::GetLevel(producer) >= producer.DocData().PerfectFeatureLevel;
    const double chance = isFine ? ProducerProductionProcessSystem::GetPerfectProbability(producer) : 0;
    const double worth = config.PerfectItemPriceMul + Seams().ceoStat(BonusType::PerfectGoodsRevenue);
    return (1 + chance * worth) * Formulas::GetIncome(producer) *
           CargoHubSystem::MoneyBonus(FirstHub(*ProducerSystem::GetWorld(producer)));
}

// Loads per second: the workshop may be the limit, or its vehicles.
double RateOf(const Producer& producer) {
    Ref<World> world = ProducerSystem::GetWorld(producer);
    const double load = 1 / ProductionFormulas::GetProductionSpeed(producer);
    const int line = ProducerSystem::GetProductionLine(producer)->ConfigId() - world->DocData().ProductionLineId + 1;
    double drive = lineHeight * line / VehicleSystem::GetSpeed(*producer.vehicles.at(0));
    const auto& roads = producer.GetComponent<SpeedRoadComponent>()->chidDict;
    if (roads.Count() > 0 && (*roads.begin())->isUnlock) {
        // Only the share on the speed road gets faster: a SpeedUpMul of 2 leaves 0.7 + 0.15 = 0.85
        // of the drive. Dispatch time is added afterwards, so the road doesn't shorten it.
        drive *= 1 - speedRoadShare + speedRoadShare / Config().TbVehicleConfig->SpeedUpMul;
    }
    if (producer.DocData().NeedDispatch) drive += 2 * Config().TbDispatchConfig->DispatchTime;
    const double trip = load + drive + CargoHubSystem::GetUnloadTime(FirstHub(*world));
    // With 2 seconds to load, a trip of 10 seconds and 3 vehicles, the vehicles are the limit: 0.3
    // loads per second and not 0.5.
    return std::min(1 / load, ProducerSystem::GetCurrentVehicleCount(producer) / trip);
}

double CapacityOf(const World& world) {
    double capacity = 0;
    for (const auto& hub : CargoHubHelper::GetComponent(world)->chidDict) {
        if (!CargoHubSystem::IsManualAvailable(*hub)) continue;
        const auto isOpen = [](const auto& point) { return point->isUnlock; };
        const auto points = std::ranges::count_if(hub->unloadPointDict, isOpen);
        // Three open points that need 2 seconds for a load take 1.5 loads per second.
        capacity += static_cast<double>(points) / CargoHubSystem::GetUnloadTime(*hub);
    }
    return capacity;
}

// Beyond the capacity all loads lose the same share: an income of 100 from 4 loads becomes 75 when
// the hubs take 3.
double IncomeOf(double income, double loads, double capacity) {
    return loads > capacity ? income * capacity / loads : income;
}

}  // namespace

Freight::Freight(const World& world) : capacity(CapacityOf(world)) {
    double worth = 0;
    for (auto& producer : ProducerHelper::GetUnlocked(world)) {
        if (!ProducerSystem::IsManualAvailable(*producer)) continue;
        lines.push_back({producer, RateOf(*producer), PriceOf(*producer)});
        loads += lines.back().loads;
        worth += lines.back().loads * lines.back().price;
    }
    income = IncomeOf(worth, loads, capacity);
    if (loads <= capacity) return;
    // The sum in loads has to stay uncapped until the lines are scaled, or the factor would be 1.
    for (Line& line : lines) line.loads *= capacity / loads;
    loads = capacity;
}

double Freight::IncomeWith(const Producer& changed) const {
    double allLoads = 0, worth = 0;
    for (const Line& line : lines) {
        // Known by its address; a producer that has no line here leaves the income as it was.
        const bool isIt = line.producer.Get() == &changed;
        const double rate = isIt ? RateOf(changed) : line.loads;
        allLoads += rate;
        worth += rate * (isIt ? PriceOf(changed) : line.price);
    }
    return IncomeOf(worth, allLoads, capacity);
}

}  // namespace Corvane
