/*
 * Checks that cargo hubs, unload points and dispatch stations form complete chains and are open
 * when a world needs them. CheckStations starts the three checkers. CheckHubs and CheckDispatches
 * follow the chains of each world, and only after the last world do they ask for loose rows,
 * because until then a row may still belong to a world to come. CheckDispatches also collects the
 * stations of a world, against which CheckServed then tests its producers.
 */
#include <algorithm>

#include "config/check/check.h"
#include "config/rows/gate.h"
#include "config/rows/producer.h"
#include "config/rows/station.h"
#include "config/rows/world.h"

namespace Corvane {

namespace {

// The button of another price would show it as free and still take the money.
template <class Station>
void CheckPrice(const Check& check, const MapTable<Station>& table, const Station& station) {
    if (station.CostType != CurrencyType::Money) check.Fail(table, station, "CostType", "expected Money");
}

// The first hub has no button of its own: it must be open from the world's first producer on.
void CheckFirstHub(const Check& check, const DocWorld& world, const DocCargoHub& hub) {
    const DocFeature* feature = check.tables.TbFeature.GetOrDefault(hub.FeatureId);
    const DocProductionLine* line = check.tables.TbProductionLine.GetOrDefault(world.ProductionLineId);
    // Producer ids are taken to rise in the order of opening. If the line's first producer is 101,
    // ActiveId 101 with ActiveValue 1 passes, while ActiveId 102 or ActiveValue 2 is too late. A
    // missing feature or line is passed over here.
    if (feature && line && (feature->ActiveId > line->FirstChildId || feature->ActiveValue > 1)) {
        check.Fail(check.tables.TbCargoHub, hub, "FeatureId",
                   "expected a feature that the world's first producer opens at level 1");
    }
}

void CheckHubs(const Check& check) {
    const auto& table = check.tables.TbCargoHub;
    Chains chains(check, table);
    for (const DocWorld& world : check.tables.TbWorld.DataList()) {
        const std::vector<const DocCargoHub*> hubs = chains.WalkBothWays(world.CargoHubId);
        // A walk can come back empty, and front() needs a hub.
        if (!hubs.empty()) CheckFirstHub(check, world, *hubs.front());
        for (const DocCargoHub* hub : hubs) CheckPrice(check, table, *hub);
    }
    chains.FailForLooseRows();
}

void CheckUnloadPoints(const Check& check) {
    const auto& table = check.tables.TbUnloadPoint;
    // Holds 0 from the start because a PreId of 0 means no point before. A size of 1 therefore
    // means that no point has been added yet, so it is the first row that must be Free.
    std::set<int> before{0};
    for (const DocUnloadPoint& point : table.DataList()) {
        if (before.size() == 1 && point.UnlcokType != UnlcokType::Free) {
            check.Fail(table, point, "UnlcokType", "expected Free: a hub without an open point cannot unload");
        }
        if (!before.contains(point.PreId)) check.Fail(table, point, "PreId", "expected 0 or a point above it");
        // Added only after its own test, so a point that names itself as PreId is reported.
        before.insert(point.Id);
    }
    if (table.Count() == 0) check.Fail(table, "expected at least one row");
}

// A station opens by itself only when it costs nothing and its feature is there before its producer.
void CheckServed(const Check& check, const DocProducer& producer, const std::set<int>& stationsOfWorld) {
    const DocDispatch* station = check.tables.TbDispatch.GetOrDefault(producer.DispatchId);
    // The set holds the stations of one world only, so a station that exists in another world
    // fails as well.
    if (!station || !stationsOfWorld.contains(producer.DispatchId)) {
        return check.Fail(check.tables.TbProducer, producer, "DispatchId", "expected a dispatch station of its world");
    }
    const DocFeature* feature = check.tables.TbFeature.GetOrDefault(station->FeatureId);
    // The feature may be opened by this producer itself, as equal ids pass; a later producer would
    // leave the goods waiting.
    if (feature && feature->ActiveId > producer.Id) {
        check.Fail(check.tables.TbDispatch, *station, "FeatureId",
                   "expected a feature that is open when producer " + std::to_string(producer.Id) + " starts");
    }
    if (station->UnlockCost > 0) check.Fail(check.tables.TbDispatch, *station, "UnlockCost", "expected 0");
}

void CheckDispatches(const Check& check) {
    const auto& table = check.tables.TbDispatch;
    Chains stations(check, table);
    Chains points(check, check.tables.TbDispatchPoint);
    for (const DocWorld& world : check.tables.TbWorld.DataList()) {
        std::set<int> ofWorld;
        for (const DocDispatch* station : stations.WalkBothWays(world.DispatchId)) {
            ofWorld.insert(station->Id);
            CheckPrice(check, table, *station);
            const auto isFree = [](const DocDispatchPoint* point) { return point->UnlcokType == UnlcokType::Free; };
            // An empty chain has no Free point either and is reported the same way.
            if (std::ranges::none_of(points.WalkBothWays(station->DispatchPointId), isFree)) {
                check.Fail(table, *station, "DispatchPointId", "expected a chain with at least one Free point");
            }
        }
        // Runs after the walk above because ofWorld must hold all stations of the world before a
        // producer is looked up in it. Producers without NeedDispatch may have any DispatchId.
        for (const DocProducer& producer : check.tables.TbProducer.DataList()) {
            if (producer.WorldId == world.Id && producer.NeedDispatch) CheckServed(check, producer, ofWorld);
        }
    }
    stations.FailForLooseRows();
    points.FailForLooseRows();
}

}  // namespace

void CheckStations(const Check& check) {
    CheckHubs(check);
    CheckUnloadPoints(check);
    CheckDispatches(check);
}

}  // namespace Corvane
