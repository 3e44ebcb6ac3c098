/*
 * Times the publishing of events, the frame update, a coroutine that finishes at once, and the
 * making and disposing of entities. The global operator new counts its calls, and a benchmark that
 * reports allocations takes the difference across its loop. RunningGame starts a game with one
 * entity type and ten handlers and closes it in its destructor, so each benchmark using it begins
 * afresh. TenVirtualCalls needs no game and gives the yardstick for publishing.
 */
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <new>

#include "framework/events/publish.h"
#include "framework/systems/code_loader.h"

namespace {
std::size_t allocations = 0;
}

// Replaces the operator for the whole binary, so allocations made inside linked framework code are
// counted too. The memory comes from malloc, which is why both forms of delete below must hand it
// to free.
[[gnu::noinline]] void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
[[gnu::noinline]] void operator delete(void* memory) noexcept {
    std::free(memory);
}
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

namespace Corvane {
namespace {

int sum = 0;

struct LevelUpEvent {
    int level = 0;
};
// The number makes each instance a separate function, so that ten different handlers can be
// listed. For level 1 the numbers 0 to 9 add 1 to 10, which is 55 for one event.
template <int Number>
void AddLevel(EntityScene&, const LevelUpEvent& event) {
    benchmark::DoNotOptimize(sum += event.level + Number);
}

struct Producer : Entity {
    float progress = 0;
};
void Produce(Producer& self) {
    self.progress += 0.016f;
}

struct RunningGame {
    RunningGame() {
        StartGame({.listTypes = [](Types& types) { types.Add<Producer>().Update<Produce>(); },
                   .listEvents =
                       [](EventTable& events) {
                           events.On<LevelUpEvent, AddLevel<0>, AddLevel<1>, AddLevel<2>, AddLevel<3>, AddLevel<4>,
                                     AddLevel<5>, AddLevel<6>, AddLevel<7>, AddLevel<8>, AddLevel<9>>();
                       }})
            .Forget();
        // Taken straight after Forget, so StartGame must have made the scene by the time its call
        // returns.
        scene = Root::Instance().Scene();
    }
    // Runs before the member scene lets go of its reference, and clears the way for the next
    // RunningGame.
    ~RunningGame() { Game::Close(); }
    Ref<EntityScene> scene;
};

struct Handler {
    virtual ~Handler() = default;
    virtual void Run(const LevelUpEvent& event) = 0;
};
template <int Number>
struct NumberedHandler : Handler {
    void Run(const LevelUpEvent& event) override { benchmark::DoNotOptimize(sum += event.level + Number); }
};

void TenVirtualCalls(benchmark::State& state) {
    NumberedHandler<0> first;
    NumberedHandler<1> second;
    Handler* handlers[] = {&first, &second, &first, &second, &first, &second, &first, &second, &first, &second};
    // Makes the compiler assume the pointers may be anything, so it cannot resolve the virtual
    // calls beforehand.
    benchmark::DoNotOptimize(handlers);
    for (auto _ : state) {
        for (Handler* handler : handlers) handler->Run({1});
    }
}
BENCHMARK(TenVirtualCalls);

// At most three times TenVirtualCalls, without an allocation.
void PublishToTenHandlers(benchmark::State& state) {
    RunningGame game;
    // Read after the game has started, so that the allocations of the start stay out of the count.
    std::size_t before = allocations;
    for (auto _ : state) Publish(*game.scene, LevelUpEvent{1});
    state.counters["allocations"] = static_cast<double>(allocations - before);
}
BENCHMARK(PublishToTenHandlers);

// Under 0.5 ms.
void FrameOver10000UpdatingEntities(benchmark::State& state) {
    RunningGame game;
    for (int i = 0; i < 10'000; ++i) game.scene->AddChild<Producer>();
    // One update ahead of the loop keeps the first meeting with the new entities out of the time.
    Game::Update();
    for (auto _ : state) Game::Update();
}
BENCHMARK(FrameOver10000UpdatingEntities)->Unit(benchmark::kMillisecond);

Host::Task<> NoWait(Ref<Producer> producer) {
    Produce(*producer);
    co_return;
}

// One allocation at most.
void StartATaskThatNeverWaits(benchmark::State& state) {
    RunningGame game;
    auto producer = game.scene->AddChild<Producer>();
    std::size_t before = allocations;
    for (auto _ : state) NoWait(producer).Forget();
    // The average over iterations gives allocations for one start: 1,000 allocations in 1,000
    // rounds are shown as 1.
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(StartATaskThatNeverWaits);

void MakeAndDisposeAnEntity(benchmark::State& state) {
    RunningGame game;
    for (auto _ : state) {
        for (int i = 0; i < 100; ++i) game.scene->AddChild<Producer>()->Dispose();
        // Part of the measured work, so whatever the update does about the 100 disposed entities
        // is in the time.
        Root::Instance().Update();
    }
    state.SetItemsProcessed(state.iterations() * 100);
}
BENCHMARK(MakeAndDisposeAnEntity);

}  // namespace
}  // namespace Corvane
