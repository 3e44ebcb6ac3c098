/*
 * Sets up small worlds for the tests of hubs and dispatch stations. The constructor fills the
 * tables and then adds the world component, after which the accessors find worlds, hubs and
 * stations by their ids. The game listens to the station events by name and knows the handlers of
 * the station timers, so that Advance can finish a building or a pause. Tests rely on the exact
 * numbers in the rows, so a changed row changes their results.
 */
#pragma once

#include "config/rows/app.h"
#include "config/rows/gate.h"
#include "config/rows/station.h"
#include "config/rows/world.h"
#include "model/fixture.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/world/world.h"

namespace Corvane {

// Worlds 1, 2 and 3 without producers. Each has the hubs 10, 11 and 12 and the dispatch stations 20 and 21.
struct StationTest : testing::Test {
    StationTest() {
        // No money to begin with: a test that pays has to give the currency first.
        tables.Set(tables->TbCommonConfig, {.FirstWorldId = 1, .OriginMoney = 0});
        // 4 is the time before bonuses; 2 is the number of places for rush goods, those on the
        // road included.
        tables.Set(tables->TbCargoHubConfig, {.UnloadingTime = 4, .MaxRushItemCount = 2});
        tables.Add(tables->TbWorld, {{.Id = 1, .NextId = 2, .DispatchId = 20, .CargoHubId = 10},
                                     {.Id = 2, .PreId = 1, .NextId = 3, .DispatchId = 20, .CargoHubId = 10},
                                     {.Id = 3, .PreId = 2, .DispatchId = 20, .CargoHubId = 10}});
        // Row 1 has no building time, row 2 takes 5 seconds. Hub 11 and both stations use row 2.
        tables.Add(tables->TbAvailable, {{.Id = 1}, {.Id = 2, .CostTime = 5'000}});
        // The gate for hubs and stations: activating them takes id 5 and value 2.
        tables.Add(tables->TbFeature, {{.Id = 0, .ActiveId = 5, .ActiveValue = 2}});
        // A chain 10, 11, 12 with a different currency each: money, gems, and coins, which hubs do
        // not accept.
        tables.Add(tables->TbCargoHub,
                   {{.Id = 10,
                     .NextId = 11,
                     .CostType = CurrencyType::Money,
                     .UnlockCost = 15,
                     .UnlockCostUnit = 1,
                     .AvailableId = 1},
                    {.Id = 11,
                     .PreId = 10,
                     .NextId = 12,
                     .CostType = CurrencyType::Gem,
                     .UnlockCost = 15,
                     .UnlockCostUnit = 1,
                     .AvailableId = 2},
                    {.Id = 12, .PreId = 11, .CostType = CurrencyType::Coin, .UnlockCost = 15, .AvailableId = 1}});
        // Each hub has these three points. The locked one comes first, so a search for an open
        // point has something to skip, and point 3 names it as the one before.
        tables.Add(tables->TbUnloadPoint, {{.Id = 1, .UnlcokType = UnlcokType::Ad},
                                           {.Id = 2, .UnlcokType = UnlcokType::Free},
                                           {.Id = 3, .PreId = 1, .UnlcokType = UnlcokType::Free}});
        // DispatchPointId is the start of a chain of points: 1 leads on to 2 and 3, while 4 stands
        // alone. Station 20 has neither currency nor cost and so counts as free.
        tables.Add(tables->TbDispatch, {{.Id = 20, .NextId = 21, .DispatchPointId = 1, .AvailableId = 2},
                                        {.Id = 21,
                                         .PreId = 20,
                                         .DispatchPointId = 4,
                                         .CostType = CurrencyType::Money,
                                         .UnlockCost = 3,
                                         .AvailableId = 2}});
        tables.Add(tables->TbDispatchPoint, {{.Id = 1, .NextId = 2, .UnlcokType = UnlcokType::Free},
                                             {.Id = 2, .PreId = 1, .NextId = 3, .UnlcokType = UnlcokType::Ad},
                                             {.Id = 3, .PreId = 2, .UnlcokType = UnlcokType::Free},
                                             {.Id = 4, .UnlcokType = UnlcokType::Free}});
        // Comes after the tables are filled, since worlds, hubs and stations are made from their
        // rows.
        game.Scene()->AddComponent<WorldComponent>();
    }

    // The accessors dereference what they find without asking, so the id must be one of those
    // above.
    World& WorldOf(int id) { return *WorldHelper::GetChild(*game.Scene(), id); }
    CargoHub& Hub(int id, int worldId = 1) { return *CargoHubHelper::GetCargoHub(WorldOf(worldId), id); }
    // Looks in world 1 only, unlike Hub, which takes the world as well.
    Dispatch& Station(int id) { return *DispatchHelper::GetComponent(WorldOf(1))->chidDict.Get(id); }
    // Opens a hub without paying and without waiting for its building time, so it also works at
    // once for hub 11 with its 5 seconds.
    static void Open(CargoHub& hub) {
        CargoHubSystem::DoUnlock(hub);
        CargoHubSystem::ManualAvailable(hub);
    }

    // Declared before the game, so the tables are there when it is made and are destroyed after
    // it.
    TestTables tables;
    ModelGame game{
        {.listEvents =
             [](EventTable& events) {
                 // An event that is missing from this list never shows up in TakeHeard, so a new
                 // one has to be added here to be compared.
                 HearAll<CargoHubActivateEvent, CargoHubAddSaleMoneyEvent, CargoHubClearReappearFinishEvent,
                         CargoHubClearSaleMoneyEvent, CargoHubFinishAvailableEvent, CargoHubManualAvailableEvent,
                         CargoHubRushItemChangedEvent, CargoHubStartAvailableEvent, CargoHubUnlockEvent,
                         DispatchActivateEvent, DispatchFinishAvailableEvent, DispatchManualAvailableEvent,
                         DispatchPointUnlockEvent, DispatchStartAvailableEvent, DispatchUnlockEvent,
                         UnloadPointActivateEvent, UnloadPointUnlockEvent>(events);
             },
         .listTimers =
             [](TimerTable& timers) {
                 // Without these handlers time would pass, but no building or pause would report
                 // its end.
                 timers.On<TimerInvokeType::CargoHubAvailable, CargoHubAvailableTimer>();
                 timers.On<TimerInvokeType::CargoHubClearReappear, CargoHubReappearTimer>();
                 timers.On<TimerInvokeType::DispatchAvailable, DispatchAvailableTimer>();
             }}};
};

}  // namespace Corvane
