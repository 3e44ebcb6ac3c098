/*
 * Times the loading of all tables and the lookup of single rows. The authored content is read and
 * turned into table files once per process, on the first call of Files, and later loads take their
 * bytes from that one result. The two lookup benchmarks load their tables before the timed loop
 * and then ask for the key of each row in turn.
 */
#include <benchmark/benchmark.h>

#include "config/encoding/table_files.h"
#include "config/rows/app.h"
#include "config/rows/production.h"
#include "config/source/source_reader.h"
#include "folders.h"

namespace Corvane {
namespace {

// The table files of the authored content.
const TableFiles& Files() {
    static const TableFiles files = [] {
        Problems problems;
        return WriteTables(*ReadSources(InSource("content"), problems));
    }();
    return files;
}

std::unique_ptr<const Tables> Load() {
    return Tables::Load(FilesFrom(Files()));
}

// Must stay under 50 ms.
void LoadAllTables(benchmark::State& state) {
    // Fills the static files before the clock starts; otherwise the first iteration would also pay
    // for reading and writing the content.
    Files();
    for (auto _ : state) benchmark::DoNotOptimize(Load());
}
BENCHMARK(LoadAllTables)->Unit(benchmark::kMillisecond);

// Must take the same time however many rows there are.
void FindTextByKey(benchmark::State& state) {
    const auto tables = Load();
    for (auto _ : state) {
        for (const DocL10N& text : tables->TbL10N.DataList()) {
            benchmark::DoNotOptimize(tables->TbL10N.GetOrDefault(text.Key));
        }
    }
    // One iteration looks up all rows, so the report gives lookups per second and stays comparable
    // when rows are added.
    state.SetItemsProcessed(state.iterations() * tables->TbL10N.Count());
}
BENCHMARK(FindTextByKey);

void FindRowById(benchmark::State& state) {
    const auto tables = Load();
    for (auto _ : state) {
        for (const DocProducerSpeed& speed : tables->TbProducerSpeed.DataList()) {
            benchmark::DoNotOptimize(tables->TbProducerSpeed.GetOrDefault(speed.Id));
        }
    }
    state.SetItemsProcessed(state.iterations() * tables->TbProducerSpeed.Count());
}
BENCHMARK(FindRowById);

}  // namespace
}  // namespace Corvane
