/*
 * Times a step of the scene with many moving vehicles among trigger zones, and the making and
 * destroying of a single vehicle. Both build their vehicles from a template parsed out of a short
 * text, and its script moves a vehicle a little each frame. Application::Step drives the scene,
 * and Application::Reset ends each benchmark so that its nodes do not reach the next.
 */
#include <benchmark/benchmark.h>

#include "host/assets/template.h"
#include "host/scene/application.h"
#include "host/scene/scene.h"

using namespace Host;

namespace {

struct Drives : Script {
    void OnFrame() override {
        Vec3 place = GetNode().LocalPosition();
        GetNode().SetLocalPosition({place.x + 0.01f, place.y});
    }
};

std::shared_ptr<Template> Vehicle() {
    // The template names this script, so it is registered before the text is parsed.
    ScriptFactory::Add<Drives>("drives");
    return Template::Parse(
        Yaml::Parse("drives:\ntrigger:\n/Body:\n  angle: 5\n  /Part$n: {repeat: 38, sprite: }\n", ""), "Vehicle");
}

// Vehicles of 40 nodes, all moving, among a fifth as many zones; every place is read, as drawing does if all are seen.
void MovingVehicles(benchmark::State& state) {
    const int count = static_cast<int>(state.range(0));
    const bool isDrawn = state.range(1);
    auto vehicle = Vehicle();
    std::vector<Node> parts;
    for (int i = 0; i < count; ++i) {
        Node made = vehicle->Instantiate();
        made.SetLocalPosition({i * 3.0f, 0});
        // Child 0 is the body and holds the 38 parts, which with the body and the vehicle itself
        // make 40 nodes.
        for (int child = 0; child < 38; ++child) parts.push_back(made.Child(0).Child(child));
    }
    auto zone = Template::Parse(Yaml::Parse("trigger: {zone: true}\n", ""), "Zone");
    // The zones stand 15 apart and the vehicles 3, so a fifth as many cover the same stretch: 500
    // vehicles reach to 1,497 and 100 zones to 1,485.
    for (int i = 0; i < count / 5; ++i) zone->Instantiate().SetLocalPosition({i * 15.0f, 0});
    for (auto _ : state) {
        Application::Step(1.0f / 60);
        if (!isDrawn) continue;
        for (Node part : parts) benchmark::DoNotOptimize(part.ToWorld().x0);
    }
    Application::Reset();
}
// The first argument is the number of vehicles, the second whether places are read: 500 vehicles
// mean 19,000 reads a step, 150 are stepped without any.
BENCHMARK(MovingVehicles)->Args({500, true})->Args({150, false})->Unit(benchmark::kMicrosecond);

void InstantiateVehicle(benchmark::State& state) {
    auto vehicle = Vehicle();
    for (auto _ : state) vehicle->Instantiate().Destroy();
    Application::Reset();
}
BENCHMARK(InstantiateVehicle)->Unit(benchmark::kMicrosecond);

}  // namespace
