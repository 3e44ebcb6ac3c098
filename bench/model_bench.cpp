/*
 * Times a frame of the game model with all authored worlds built up, and the sum of the income.
 * LateGame loads the config, installs its own clock, starts the game, fills the worlds and runs it
 * until traffic is under way. The benchmarks then call Frame or the formula on that state. Config,
 * clock and seams are global, so the destructor takes them back before another LateGame is made.
 */
#include <benchmark/benchmark.h>

#include "../tests/model/road.h"
#include "config/source/source_reader.h"
#include "folders.h"
#include "framework/systems/code_loader.h"
#include "host/base/clock.h"
#include "model/economy/formulas.h"
#include "model/economy/wallet.h"
#include "model/logistics/unit.h"
#include "model/production/producer_component.h"
#include "model/types.h"
#include "model/world/production_line.h"
#include "shell/game_stats.h"

namespace Corvane {
namespace {

// Time that moves only when Frame adds to it, so a run does not depend on the speed of the
// machine. A millisecond has 10,000 ticks, so a frame of 16 ms is 160,000.
struct FrameClock : Host::Clock {
    std::int64_t milliseconds = 1'714'564'800'000;
    std::int64_t UtcTicks() const override { return milliseconds * 10'000; }
};

// The authored worlds with every producer at work, all on the road at once.
struct LateGame {
    explicit LateGame(int vehiclesPerProducer) {
        Problems problems;
        UseConfig(ReadSources(InSource("content"), problems));
        // The clock is a member, so the global pointer is good only as long as this object lives;
        // the destructor resets it. It is set before the start so that the game runs on it from
        // the beginning.
        Host::SetClock(&clock);
        StartGame({.listTypes =
                       [](Types& types) {
                           types.Add<GameStatsComponent>(9001);
                           RegisterModelTypes(types);
                       },
                   .listEvents = Road::ListEvents})
            .Forget();
        Road::Open();
        auto scene = Root::Instance().Scene();
        scene->AddComponent<TimeScaleComponent>();
        scene->AddComponent<GameStatsComponent>();
        scene->AddComponent<UnitComponent>();
        scene->AddComponent<PlayerInfoComponent>();
        scene->AddComponent<NumericalCalculationComponent>();
        for (auto& world : WorldComponentSystem::AllOf(*scene->AddComponent<WorldComponent>())) {
            Build(*world, vehiclesPerProducer);
        }
        // 2,000 frames of 16 ms are 32 seconds of game time, which spreads the vehicles over the
        // road before anything is measured.
        for (int frame = 0; frame < 2'000; ++frame) Frame();
    }
    ~LateGame() {
        // The game is closed first, while its clock and config are still in place.
        Game::Close();
        Road::shown.clear();
        Seams() = {};
        Host::SetClock(nullptr);
        UseConfig(nullptr);
    }

    void Build(World& world, int vehiclesPerProducer) {
        auto hub = CargoHubComponentSystem::GetFirstChild(*CargoHubHelper::GetComponent(world));
        CargoHubSystem::DoUnlock(*hub);
        CargoHubSystem::OnAdAvailable(*hub);
        CargoHubSystem::ManualAvailable(*hub);
        // Comes before the walk over the producers, which are then unlocked one by one.
        WorldSystem::UnlockAllProductionLine(world);
        for (auto& producer : ProducerHelper::GetAll(world)) {
            ProducerSystem::GuideUnlock(*producer, *producer->GetParent<ProducerComponent>());
            ProducerSystem::ManualAvailable(*producer);
            // Adds only what is lacking: with 16 wanted and 3 there, 13 are added.
            ProducerSystem::AddEquipVehicle(*producer, vehiclesPerProducer - producer->vehicleCount);
            // Copied after the adding, so that Frame asks about the new vehicles too.
            vehicles.insert(vehicles.end(), producer->vehicles.begin(), producer->vehicles.end());
        }
        WorldSystem::Show(world);
    }

    // One frame, with what every vehicle on the road asks the economy.
    void Frame() {
        clock.milliseconds += 16;
        // The same step as above in seconds; the two must be changed together or ticks and frame
        // time drift apart.
        clock.frameDelta = clock.unscaledFrameDelta = 0.016f;
        Game::Update();
        // Between the two updates, where the vehicles have already moved on for this frame.
        for (const Link<Vehicle>& vehicle : vehicles) {
            benchmark::DoNotOptimize(VehicleSystem::GetSpeed(*vehicle));
            benchmark::DoNotOptimize(VehicleSystem::IsSpeedUp(*vehicle));
        }
        Game::LateUpdate();
    }

    FrameClock clock;
    std::vector<Link<Vehicle>> vehicles;
};

// With 500 vehicles under 1 ms, and no faster growth than that of their number.
void FrameOfAllWorlds(benchmark::State& state) {
    LateGame game(static_cast<int>(state.range(0)));
    for (auto _ : state) game.Frame();
    // The argument counts vehicles per producer, so the real total is reported to judge the growth
    // by.
    state.counters["vehicles"] = static_cast<double>(game.vehicles.size());
}
BENCHMARK(FrameOfAllWorlds)->Arg(4)->Arg(8)->Arg(16)->Unit(benchmark::kMicrosecond);

void TotalIncomePerSecond(benchmark::State& state) {
    LateGame game(1);
    for (auto _ : state) {
        benchmark::DoNotOptimize(Formulas::GetTotalIncomeInSecond());
    }
}
BENCHMARK(TotalIncomePerSecond)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Corvane
