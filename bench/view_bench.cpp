#include <benchmark/benchmark.h>

#include "host/scene/triggers.h"
#include "view/late_game.h"

namespace Corvane {
namespace {

// So fast at work that all vehicles are on the road or wait in a queue.
struct BusyGame : LateGame {
    explicit BusyGame(int vehiclesPerProducer) {
        for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(Scene()))) {
            for (auto& producer : ProducerHelper::GetAll(*world)) {
                producer->GetComponent<WrapLevelComponent>()->level = 100;
                ProducerSystem::AddEquipVehicle(*producer, vehiclesPerProducer - producer->vehicleCount);
                vehicles += vehiclesPerProducer;
            }
        }
        game.Advance(60'000);
    }
    void TestBody() override {}

    int vehicles = 0;
};

// Three worlds, of which one is shown. With 500 vehicles under 1 ms, and no faster growth than that of their number.
void FrameOfAllViews(benchmark::State& state) {
    BusyGame game(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        game.game.Frame();
        Host::StepTriggers();
    }
    state.counters["vehicles"] = game.vehicles;
}
BENCHMARK(FrameOfAllViews)->Arg(8)->Arg(16)->Arg(32)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Corvane
