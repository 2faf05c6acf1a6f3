// Reading a large table, 60,000 rows and 15 MB, against the bare parse of the same text.
// The goal is at most 1.5 times the parse, and look-ups that allocate nothing.

#include <benchmark/benchmark.h>

#include <string>

#include "bench/support/Compare.h"
#include "engine/data/Json.h"
#include "engine/data/Table.h"

namespace {

constexpr int rowCount = 60000;

// The ids run from 10000 to 69999 in order, on which the keys in findRow rest. The escapes stand
// in a raw string, so they reach the parser undecoded, and source holds a list as text within a
// string.
std::string largeTable() {
    std::string text = "[";
    for (int row = 0; row < rowCount; ++row) {
        std::string id = std::to_string(10000 + row);
        if (row > 0) text += ",\n";
        text += R"({"id":)" + id + R"(,"name_cn":"\u661f\u8fb0\u4e4b\u5251)" + id +
                R"(","name_en":"Sword of Stars )" + id + R"(","quality":)" + std::to_string(row % 6) +
                R"(,"className":"equip_)" + id + R"(","price":12.5,"source":"[[1010001,5],[1010002,)" + id +
                R"(]]","info":"A blade that has seen many an evening sky above the old town."})";
    }
    return text + "]";
}

void parseTable(benchmark::State& state) {
    const std::string text = largeTable();
    auto bare = [&] {
        boost::json::monotonic_resource memory;
        benchmark::DoNotOptimize(boost::json::parse(text, &memory));
    };
    compare(
        state, bare, [&] { benchmark::DoNotOptimize(Table::parse(text)); }, "times the bare parse", 1.5);
    state.counters["megabytes"] = static_cast<double>(text.size()) / 1e6;
}
BENCHMARK(parseTable)->UseManualTime()->Unit(benchmark::kMillisecond)->MinTime(2);

void findRow(benchmark::State& state) {
    const Table table = Table::parse(largeTable());
    const std::string texts[] = {"10000", "34567", "69999", "missing"};
    // Counted from here, so that building the table and the texts stays out.
    std::size_t before = allocations;
    std::int64_t next = 0;
    for (auto _ : state) {
        // 7919 and 60,000 share no factor, so all rows come up before one repeats: 17919 first,
        // then 25838. The remainder by 4 runs 3, 2, 1, 0, so the missing text has its turn as
        // well.
        next = (next + 7919) % rowCount;
        benchmark::DoNotOptimize(table.find(10000 + next));
        benchmark::DoNotOptimize(table.find(texts[next % 4]));
    }
    // The sum over the whole run, not a mean: a single allocation misses the goal.
    state.SetLabel(besideGoal(static_cast<double>(allocations - before), "allocations", 0));
}
BENCHMARK(findRow);

}  // namespace
