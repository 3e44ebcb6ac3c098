#include <benchmark/benchmark.h>

#include <map>

#include "config/encoding/config_writer.h"
#include "config/source/source_reader.h"
#include "config/tables.h"

namespace Corvane {
namespace {

// The table files of the authored content.
const std::map<std::string, std::string>& Files() {
    static const std::map<std::string, std::string> files = [] {
        Problems problems;
        const auto tables = ReadSources(SOURCE_DIR "/content", problems);
        std::map<std::string, std::string> made;
        for (const ConfigTable* table : tables->All()) {
            ConfigWriter writer;
            writer.WriteTable(*table);
            made[table->FileName()] = writer.Bytes();
        }
        return made;
    }();
    return files;
}

std::unique_ptr<const Tables> Load() {
    return Tables::Load([](const std::string& name) -> std::optional<std::string> { return Files().at(name); });
}

// Must stay under 50 ms.
void LoadAllTables(benchmark::State& state) {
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
