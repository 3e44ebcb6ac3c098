/*
 * Times the writing of a large entity tree to bytes and the reading of it back. BigSave registers
 * three types and builds the tree from them, and the Saved methods name the fields that go into
 * the save. Both benchmarks build the tree before their loop, so only the conversion is timed.
 */
#include <benchmark/benchmark.h>

#include "framework/serialize/parcel_helper.h"
#include "framework/systems/types.h"

namespace Corvane {
namespace {

struct WorldComponent : Entity {
    int currentId = 1;
    void Saved(SavedMembers& members) { members(*this, currentId); }
};
struct Producer : Entity {
    int vehicleCount = 3;
    int equipVehicleCount = 1;
    void Saved(SavedMembers& members) { members(*this, vehicleCount, equipVehicleCount); }
};
struct WrapLevelComponent : Entity {
    float exp = 0;
    int level = 25;
    float totalExp = 100;
    int maxLevel = 100;
    void Saved(SavedMembers& members) { members(*this, exp, level, totalExp, maxLevel); }
};

// 10,000 producers with a component each.
struct BigSave {
    BigSave() {
        // Registered before the first make, since the tree below is built through TypeOf for these
        // types.
        types.Add<WorldComponent>(6001);
        types.Add<Producer>(6035);
        types.Add<WrapLevelComponent>(1007);
        root = TypeOf<WorldComponent>().make();
        for (int i = 0; i < 10'000; i++) {
            Ref<Entity> producer = TypeOf<Producer>().make();
            // Components and children are kept in separate collections. With the root the tree has
            // 1 + 10,000 + 10,000 = 20,001 entities.
            producer->componentsDB.AddNew(TypeOf<WrapLevelComponent>().make());
            root->childrenDB.AddNew(producer);
        }
    }

    // Declared before root, so it is destroyed after it and the types outlive the entities made
    // from them.
    Types types;
    Ref<Entity> root;
};

void WriteSaveOf20000Entities(benchmark::State& state) {
    BigSave save;
    for (auto _ : state) benchmark::DoNotOptimize(ParcelHelper::Serialize(*save.root));
}
BENCHMARK(WriteSaveOf20000Entities)->Unit(benchmark::kMillisecond);

void ReadSaveOf20000Entities(benchmark::State& state) {
    BigSave save;
    // Written once outside the loop; the save object stays alive meanwhile and with it the
    // registered types.
    auto bytes = ParcelHelper::Serialize(*save.root);
    for (auto _ : state) benchmark::DoNotOptimize(ParcelHelper::Deserialize<WorldComponent>(bytes));
}
BENCHMARK(ReadSaveOf20000Entities)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Corvane
