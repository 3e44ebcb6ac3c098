/*
 * Runs a game on the small economy tables and gives tests short ways to reach worlds, producers
 * and hubs by id. The constructor opens the road, adds two scene components and then empties the
 * list of heard events, so that a test sees only what it causes itself. Handlers and timers are
 * handed over as tables of functions while the game is being built.
 */
#pragma once

#include "model/economy/formulas.h"
#include "model/kit/level.h"
#include "model/production/perfect.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/road.h"
#include "model/small_economy.h"
#include "model/start_producer.h"
#include "model/world/production_line.h"
#include "model/world/world.h"

namespace Corvane {

// The small economy in play. Vehicles drive by themselves, and handlers that a test adds come first.
struct EconomyTest : testing::Test {
    explicit EconomyTest(void (*listEvents)(EventTable&) = nullptr) : game(Parts(listEvents)) {
        Road::Open();
        game.Scene()->AddComponent<NumericalCalculationComponent>();
        game.Scene()->AddComponent<WorldComponent>();
        TakeHeard();
    }
    // Road::shown does not belong to this fixture, so it has to be emptied here or the next test
    // would find old entries.
    ~EconomyTest() { Road::shown.clear(); }

    EntityScene& Scene() { return *game.Scene(); }
    World& WorldOf(int id) { return *WorldHelper::GetChild(Scene(), id); }
    Producer& ProducerOf(int id) { return *ProducerHelper::GetProducerById(Scene(), id); }
    CargoHub& Hub(int id) { return *CargoHubHelper::GetCargoHub(game.Scene(), id); }

    Producer& Start(int producerId) { return StartProducer(ProducerOf(producerId)); }
    void Open(int hubId) {
        CargoHubSystem::DoUnlock(Hub(hubId));
        CargoHubSystem::ManualAvailable(Hub(hubId));
    }
    // Writes the field directly, so neither a price nor the level cap plays a part.
    static void SetLevel(Producer& producer, int level) { producer.GetComponent<WrapLevelComponent>()->level = level; }

    // Declared before the game, so the tables exist before it is built and until it is gone.
    SmallEconomy tables;
    ModelGame game;

private:
    static inline void (*listMore_)(EventTable&) = nullptr;

    static GameParts Parts(void (*listEvents)(EventTable&)) {
        // The handler below captures nothing and finds the test's function through this static,
        // which therefore has to be set before the game is built. Null means no extra handlers.
        listMore_ = listEvents;
        return {.listEvents =
                    [](EventTable& events) {
                        if (listMore_) listMore_(events);
                        Road::ListEvents(events);
                    },
                .listTimers =
                    [](TimerTable& timers) {
                        timers.On<TimerInvokeType::ProducerAvailable, ProducerAvailableTimer>();
                        timers.On<TimerInvokeType::ProductionLineAvailable, ProductionLineAvailableTimer>();
                        timers.On<TimerInvokeType::PerfectAction, PerfectComponentStartTimer>();
                        timers.On<TimerInvokeType::PerfectReappear, PerfectComponentReappearTimer>();
                        timers.On<TimerInvokeType::RemoveAdOnGetCoolTiemr, WorldComponentRemoveAdOnGetCoolTimer>();
                    }};
    }
};

}  // namespace Corvane
