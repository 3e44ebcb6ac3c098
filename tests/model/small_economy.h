/*
 * Fills the config tables with a tiny economy whose round numbers let a test work out its results
 * by hand. The constructor writes the rows, and tests then alter single ones in place through
 * `Change`. Rows refer to each other by id, so the previous, next and first-child links of worlds,
 * lines, producers and hubs have to be kept in step when one is added. Producers come from one
 * helper with equal values, and what sets one apart is patched in afterwards.
 */
#pragma once

#include "config/rows/app.h"
#include "config/rows/engineer.h"
#include "config/rows/gate.h"
#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/rows/speed_road.h"
#include "config/rows/station.h"
#include "config/rows/vehicle.h"
#include "config/rows/world.h"
#include "model/fixture.h"

namespace Corvane {

// Two worlds. The first has the producers 1 and 2 in line 1, and 3, whose vehicles pass a dispatch point, in line 2;
// the second has producer 4 in line 3. A load takes one second, and nothing takes time to build.
struct SmallEconomy : TestTables {
    SmallEconomy() {
        Tables& t = *operator->();
        Set(t.TbCommonConfig, {.FirstWorldId = 1,
                               .OriginMoney = 1000,
                               .BaseUnlockCost = 7.5f,
                               .BaseUnlockCostMul = 0.4f,
                               .FloorBalanceMul = 0.3f,
                               .BaseUpgradeCost = 5,
                               .BaseUpgradeCostMul = 0.7f,
                               .BaseIncome = 3.5f,
                               .LevelIncomeMul = 0.3f,
                               .BaseIncomeMul = 0.6f,
                               .FixIncome = 2,
                               .UnitResetBottomNumber = 2,
                               .RemoveAdGetCount = 3,
                               .RemoveAdCoolTime = 5});
        // The cost unit is a power of ten: 25 with unit 3 is 25 × 1000 = 25'000, far above the
        // 1000 a player begins with.
        Add(t.TbWorld, {{.Id = 1, .NextId = 2, .FeatureId = 1, .ProductionLineId = 1, .DispatchId = 1, .CargoHubId = 1},
                        {.Id = 2,
                         .PreId = 1,
                         .FeatureId = 1,
                         .UnlockCost = 25,
                         .UnlockCostUnit = 3,
                         .ProductionLineId = 3,
                         .CargoHubId = 3}});
        Add(t.TbProductionLine, {{.Id = 1, .NextId = 2, .WorldId = 1, .FirstChildId = 1, .AvailableId = 1},
                                 {.Id = 2,
                                  .PreId = 1,
                                  .WorldId = 1,
                                  .FirstChildId = 3,
                                  .UnlockCost = 15,
                                  .UnlockCostUnit = 1,
                                  .AvailableId = 1},
                                 {.Id = 3, .WorldId = 2, .FirstChildId = 4, .AvailableId = 1}});
        Set(t.TbProductionLineConfig, {.ProducerAdUpgradeFeatureId = 1});

        Add(t.TbProducer, {Producer(1, 1, 1), Producer(2, 1, 1), Producer(3, 2, 1), Producer(4, 3, 2)});
        // Producers 1 and 2 share a line and so are linked both ways; 3 and 4 are alone in theirs.
        Change(t.TbProducer, 1).NextId = 2;
        Change(t.TbProducer, 2).PreId = 1;
        Change(t.TbProducer, 3).NeedDispatch = true;
        // The total time is shared out among the steps of a load: with two steps, 4 / 2 = 2
        // seconds each. One vehicle at first and three at most leave room for two from ads. A
        // perfect good of 200 sells for 200 × 1.5 = 300, a rush good for 200 × 2 = 400.
        Set(t.TbProducerConfig, {.ProducerStarInterval = 3,
                                 .ResetAddMaxLevel = 10,
                                 .ProductionTotalTime = 4,
                                 .PerfectDuration = 60,
                                 .PerfectCoolDuration = 30,
                                 .PerfectValue = 1,
                                 .PerfectItemPriceMul = 0.5f,
                                 .InitVehicleCount = 1,
                                 .MaxVehicleCount = 3,
                                 .PerLevelAddSpeed = 5,
                                 .AddVehicleSpeed = 0.5f,
                                 .RushItemPriceMul = 2,
                                 .RushItemDuration = 20,
                                 .RushItemAddDuration = 10,
                                 .CompleteSpeedMul = 10});
        // The speed is the same at all these levels, so raising a producer's level does not shift
        // the times a test counts on.
        for (int level = 1; level <= 60; level++) Add(t.TbProducerSpeed, {{.Id = level, .Speed = 1}});
        Add(t.TbProducerReset, {{.Id = 1, .ResetCost = 30}, {.Id = 2, .ResetCost = 60}});
        // Item 1 has two sprites so that a test can see the choice change with resets; a reset
        // count beyond the list gives the last one.
        Add(t.TbItem, {{.Id = 1, .SpriteList = {"raw", "fine"}}, {.Id = 2}, {.Id = 3}, {.Id = 4}, {.Id = 5}});
        // Road 12 follows 11 and is opened by an ad, not money. Both ask for level 2, while 31 has
        // no such condition.
        Add(t.TbSpeedRoad, {{.Id = 11, .NextId = 12, .UnlockCost = 15, .UnlockCostUnit = 1, .UnlockLevel = 2},
                            {.Id = 12, .PreId = 11, .IsAdUnlock = true, .UnlockLevel = 2},
                            {.Id = 31, .UnlockCost = 10}});
        Change(t.TbProducer, 1).SpeedRoadId = 11;
        Change(t.TbProducer, 3).SpeedRoadId = 31;

        Add(t.TbVehicle, {{.Id = 1}});
        Set(t.TbVehicleConfig, {.BaseVehicleCost = 4, .BaseLevelCost = 1.1f, .BaseVehicleCostMul = 0.9f, .Speed = 3});
        Add(t.TbUnit, {{.Id = 1}});
        Add(t.TbAvailable, {{.Id = 1}});
        Add(t.TbFeature, {{.Id = 1, .ActiveId = 2, .ActiveValue = 3}});

        // Hub 2 pays half as much again: a load of 100 brings 150 there and 100 at the others.
        Add(t.TbCargoHub, {{.Id = 1, .NextId = 2, .FeatureId = 1, .RevenueMul = 1, .AvailableId = 1},
                           {.Id = 2, .PreId = 1, .FeatureId = 1, .RevenueMul = 1.5f, .AvailableId = 1},
                           {.Id = 3, .FeatureId = 1, .RevenueMul = 1, .AvailableId = 1}});
        Set(t.TbCargoHubConfig, {.MaxRushItemCount = 2, .UnloadPointUnlockAdFeatureId = 1});
        Add(t.TbDispatch, {{.Id = 1, .FeatureId = 1, .DispatchPointId = 1, .AvailableId = 1}});
        Set(t.TbDispatchConfig, {.DispatchTime = 2});
        // A single point makes the vehicles of producer 3 go through one after another, two
        // seconds each.
        Add(t.TbDispatchPoint, {{.Id = 1, .UnlcokType = UnlcokType::Free}});
    }

    template <class Row>
    static Row& Change(MapTable<Row>& table, int id) {
        // The table hands out const rows; the cast changes the stored row itself, so code that
        // reads it later sees the new value, but amounts already worked out from it do not follow.
        return const_cast<Row&>(table.Get(id));
    }
    template <class Row>
    static Row& Change(OneTable<Row>& table) {
        return const_cast<Row&>(*table);
    }

private:
    // Each producer makes the item that bears its own id, so a new producer needs an item row too.
    // Both special goods begin at level 2, which keeps loads at level 1 plain.
    static DocProducer Producer(int id, int lineId, int worldId) {
        return {.Id = id,
                .WorldId = worldId,
                .ProductionLineId = lineId,
                .PerfectFeatureLevel = 2,
                .RushFeatureLevel = 2,
                .UnitId = 1,
                .VehicleId = 1,
                .VehicleSkinList = {"plain", "golden"},
                .DispatchId = 1,
                .Floor = static_cast<float>(id),
                .MaxLevel = 50,
                .MaxReset = 3,
                .ItemIdList = {id},
                .AvailableId = 1};
    }
};

}  // namespace Corvane
