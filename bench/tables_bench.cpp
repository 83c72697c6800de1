/*
 * Times the loading of all configuration tables and the lookup of single values in one of them.
 * Both benchmarks pack the same generated text before their timed loop, so neither making nor
 * packing it is measured.
 */
#include <benchmark/benchmark.h>

#include "util/ConfigData.h"
#include "util/TableFile.h"

namespace {

// With 36 tables this gives 555 rows each, 19,980 in total.
constexpr int ROWS = 20000 / static_cast<int>(ConfigData::dataPath.size());

std::string largeTable() {
    std::string text = "id\tname\tquality";
    for (int column = 0; column < 12; column++) text += "\tvalue" + std::to_string(column);
    text += '\n';
    for (int row = 0; row < ROWS; row++) {
        text += std::to_string(110000 + row) + "\t青龙偃月刀\t1";
        for (int column = 0; column < 12; column++) text += "\t" + std::to_string(row * column % 9973);
        text += '\n';
    }
    return text;
}

/// All 36 tables with 20,000 rows in total; to stay below 100 ms.
void loadTables(benchmark::State& state) {
    const std::string file = packTable(largeTable());
    for (auto _ : state)
        for (const std::string_view name : ConfigData::dataPath) ConfigData::store(name, file);
}
BENCHMARK(loadTables)->Unit(benchmark::kMillisecond);

void lookUp(benchmark::State& state) {
    ConfigData::store(ConfigData::HERO_TXT, packTable(largeTable()));
    const TXT& table = ConfigData::table(ConfigData::HERO_TXT);
    int id = 0;
    // The remainder binds before the sum, so the ids run from 110000 through the last row and
    // start over; each lookup finds a row.
    for (auto _ : state) benchmark::DoNotOptimize(table.getValue(110000 + id++ % ROWS, "value3"));
}
BENCHMARK(lookUp);

}  // namespace
