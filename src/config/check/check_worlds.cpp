/*
 * Checks the rows that carry the game's progress: worlds with their lines, producers and roads
 * first, then levels, builds, features, the collection and vehicles. WorldChecker follows the
 * links from FirstWorldId and carries the last producer id and the goods made so far from one
 * world to the next, so its findings depend on the order of the walk. The functions after it share
 * no state and go through whole tables.
 */
#include <algorithm>

#include "config/check/check.h"
#include "config/currency.h"
#include "config/rows/app.h"
#include "config/rows/gate.h"
#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/rows/quest.h"
#include "config/rows/speed_road.h"
#include "config/rows/vehicle.h"
#include "config/rows/world.h"

namespace Corvane {

namespace {

// Walks the worlds in the order of play. A feature opens for every producer of at least its id, so producers must
// have rising ids over the whole game, or features open too early.
class WorldChecker {
public:
    explicit WorldChecker(const Check& check)
        : check(check),
          tables(check.tables),
          lines(check, tables.TbProductionLine),
          producers(check, tables.TbProducer),
          roads(check, tables.TbSpeedRoad) {}

    void Run() {
        Chains worlds(check, tables.TbWorld);
        const std::vector<const DocWorld*> order = worlds.WalkBothWays(tables.TbCommonConfig->FirstWorldId);
        worlds.FailForLooseRows();
        for (std::size_t i = 0; i < order.size(); ++i) {
            const DocWorld& world = *order[i];
            const int position = static_cast<int>(i);
            // Compares addresses, not contents: the row reached at step i must be the very row
            // stored at position i. With the test below, position 0 must hold Id 1, position 1 Id
            // 2, and so on.
            if (&world != tables.TbWorld.At(position)) {
                check.Fail(tables.TbWorld, world, "", "expected the worlds in the file in the order of their chain");
            }
            if (world.Id != position + 1) {
                check.Fail(tables.TbWorld, world, "Id", "expected " + std::to_string(position + 1));
            }
            CheckWorld(world);
        }
        if (!order.empty()) CheckStart(*order.front());
        // These calls must stay behind the loop: before the last world is walked, rows that a
        // later world links to have not been reached yet.
        lines.FailForLooseRows();
        producers.FailForLooseRows();
        roads.FailForLooseRows();
    }

private:
    void CheckWorld(const DocWorld& world) {
        const auto& table = tables.TbProductionLine;
        for (const DocProductionLine* line : lines.WalkBothWays(world.ProductionLineId)) {
            if (line->WorldId != world.Id) check.Fail(table, *line, "WorldId", "expected " + std::to_string(world.Id));
            const DocAvailable* build = tables.TbAvailable.GetOrDefault(line->AvailableId);
            // Limited to the line that the world names itself; the lines chained after it may take
            // time to build. A missing build row is passed over here.
            if (build && build->CostTime > 0 && line->Id == world.ProductionLineId) {
                check.Fail(table, *line, "AvailableId",
                           "expected a build without CostTime: the first line opens with its world");
            }
            for (const DocProducer* producer : producers.WalkBothWays(line->FirstChildId)) {
                CheckProducer(*producer, world);
            }
        }
    }

    void CheckProducer(const DocProducer& producer, const DocWorld& world) {
        const auto fail = [&](std::string_view field, const std::string& expected) {
            check.Fail(tables.TbProducer, producer, field, expected);
        };
        if (producer.Id <= lastProducer) fail("Id", "expected more than " + std::to_string(lastProducer));
        // Taken over even after a failure, so each id is compared with its direct forerunner: of
        // 5, 3, 4 only the 3 is reported.
        lastProducer = producer.Id;
        if (producer.WorldId != world.Id) fail("WorldId", "expected " + std::to_string(world.Id));
        // Stands before the return below, so that the road of a producer without items is walked
        // too. The returned rows are not needed.
        roads.WalkBothWays(producer.SpeedRoadId);
        if (producer.ItemIdList.empty()) return;
        // Only the first item counts as what the producer makes; further entries of the list are
        // not looked at.
        const int made = producer.ItemIdList.front();
        if (!goods.insert(made).second) fail("ItemIdList", "expected goods that no other producer makes");
        const DocItem* item = tables.TbItem.GetOrDefault(made);
        // Resets count from 0, so a MaxReset of 3 needs four pictures, for 0, 1, 2 and 3 resets.
        if (item && static_cast<int>(item->SpriteList.size()) <= producer.MaxReset) {
            check.Fail(tables.TbItem, *item, "SpriteList",
                       "expected a picture for each reset of its producer and one more, " +
                           std::to_string(producer.MaxReset + 1));
        }
    }

    // What the beginner's guide relies on.
    void CheckStart(const DocWorld& first) {
        if (first.Id != 1) check.Fail(tables.TbCommonConfig, "FirstWorldId", "expected 1");
        // The price is a number and a power of ten: 5 and 3 make 5000, which OriginMoney must
        // cover for the player to open the first world.
        if (WithPowerOfTen(first.UnlockCost, first.UnlockCostUnit) > tables.TbCommonConfig->OriginMoney) {
            check.Fail(tables.TbWorld, first, "UnlockCost", "expected no more than OriginMoney of TbCommonConfig");
        }
        const DocProductionLine* line = tables.TbProductionLine.GetOrDefault(first.ProductionLineId);
        if (!line) return;
        if (line->FirstChildId != 1) check.Fail(tables.TbProductionLine, *line, "FirstChildId", "expected producer 1");
        if (line->NextId != 2) check.Fail(tables.TbProductionLine, *line, "NextId", "expected line 2");
    }

    // The declaration order matters: members are initialised in it, and the chains below are built
    // from `tables`. Both references are borrowed, so the checker must not outlive the Check.
    const Check& check;
    const Tables& tables;
    Chains<DocProductionLine> lines;
    Chains<DocProducer> producers;
    Chains<DocSpeedRoad> roads;
    // Goods made so far in any world, kept for the whole walk so that a repeat is found across
    // worlds as well.
    std::set<int> goods;
    int lastProducer = 0;
};

// Finds the highest level and the most resets over all producers, then asks that the speed and
// reset tables cover them. With no producers the highest level stays 0.
void CheckLevels(const Check& check) {
    const Tables& tables = check.tables;
    int highestLevel = 0;
    int resets = 0;
    for (const DocProducer& producer : tables.TbProducer.DataList()) {
        // Each reset raises the limit: MaxLevel 100, 2 resets and 50 added levels give 200, so
        // TbProducerSpeed has to reach 200.
        const int added = producer.MaxReset * tables.TbProducerConfig->ResetAddMaxLevel;
        highestLevel = std::max(highestLevel, producer.MaxLevel + added);
        resets = std::max(resets, producer.MaxReset);
    }
    CheckRun(check, tables.TbProducerSpeed, 1, highestLevel, "producers reach that level");
    CheckRun(check, tables.TbProducerReset, 1, resets + 1, "the price of the next reset is shown at the last one too");
    if (tables.TbProducerConfig->MaxVehicleCount < tables.TbProducerConfig->InitVehicleCount) {
        check.Fail(tables.TbProducerConfig, "MaxVehicleCount", "expected at least InitVehicleCount");
    }
}

void CheckBuilds(const Check& check) {
    const auto& table = check.tables.TbAvailable;
    for (const DocAvailable& build : table.DataList()) {
        if (build.CostType != CurrencyType::Gem) {
            check.Fail(table, build, "CostType", "expected Gem: skipping a build costs nothing in another currency");
        }
        // The price sinks by CostReduce for each 60000 of CostTime: with 600000 and 5 it sinks by
        // 50, so a Cost of 50 passes and 49 fails. CostReduce is widened first, so that the
        // product is not formed in int.
        if (std::int64_t{build.CostReduce} * (build.CostTime / 60000) > build.Cost) {
            check.Fail(table, build, "CostReduce", "the price would fall below 0 before the build ends");
        }
    }
}

void CheckFeatures(const Check& check) {
    for (const DocFeature& feature : check.tables.TbFeature.DataList()) {
        const DocProducer* producer = check.tables.TbProducer.GetOrDefault(feature.ActiveId);
        // Measured against MaxLevel alone, without the levels that resets add. A feature whose
        // producer does not exist is passed over here.
        if (!producer || feature.ActiveValue <= producer->MaxLevel) continue;
        check.Fail(check.tables.TbFeature, feature, "ActiveValue",
                   "expected a level that the producer reaches, at most " + std::to_string(producer->MaxLevel));
    }
}

void CheckCollection(const Check& check) {
    const auto& table = check.tables.TbIllustrated;
    std::set<std::pair<int, int>> pictures;
    for (const DocIllustrated& entry : table.DataList()) {
        // The first row with a pair is accepted and each later one is reported.
        if (!pictures.insert({entry.ItemId, entry.Level}).second) {
            check.Fail(table, entry, "Level", "another row has this ItemId and Level");
        }
        const DocItem* item = check.tables.TbItem.GetOrDefault(entry.ItemId);
        // Level is an index from 0: an item with four pictures allows 0 to 3.
        if (item && (entry.Level < 0 || entry.Level >= static_cast<int>(item->SpriteList.size()))) {
            check.Fail(table, entry, "Level", "expected the position of a picture in SpriteList of its item");
        }
    }
}

void CheckVehicles(const Check& check) {
    const std::vector<float>& pause = check.tables.TbVehicleConfig->EmjTime;
    // The size is tested first because the two elements may be read only if they exist. The pauses
    // must be above 0 and differ: 2 and 5 pass, 5 and 5 fail.
    if (pause.size() != 2 || pause[0] <= 0 || pause[1] <= pause[0]) {
        check.Fail(check.tables.TbVehicleConfig, "EmjTime", "expected the shortest and the longest pause");
    }
}

}  // namespace

void CheckWorlds(const Check& check) {
    WorldChecker(check).Run();
    CheckLevels(check);
    CheckBuilds(check);
    CheckFeatures(check);
    CheckCollection(check);
    CheckVehicles(check);
}

}  // namespace Corvane
