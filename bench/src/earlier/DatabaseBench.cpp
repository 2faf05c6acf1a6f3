/*
 * Repeats a fixed set of look-ups on one OlderGame database and labels the benchmark with the
 * allocations of all rounds together, beside a goal of zero.
 */
#include <benchmark/benchmark.h>

#include "bench/support/Measure.h"
#include "tests/src/earlier/fakes/OlderGame.h"

namespace {

// A row by number, by text, by type id and by name, then formulas. None of them may allocate.
void lookUps(benchmark::State& state) {
    earlier::OlderGame game;
    // Made before the count starts, so that creating the Value is not charged to the look-up.
    const Value idAsText = "42005";
    const std::size_t before = allocations;
    for (auto _ : state) {
        benchmark::DoNotOptimize(game.db.getBaseVoById("expeditionTreasure", 1));
        benchmark::DoNotOptimize(game.db.getBaseVoById("item", idAsText));
        benchmark::DoNotOptimize(game.db.getBaseDataByID(20002));
        benchmark::DoNotOptimize(game.db.getCtrlCfgBtName("expedition_free_reset_num"));
        benchmark::DoNotOptimize(game.db.getBioExpMoneyForLv(20, 3));
        benchmark::DoNotOptimize(game.db.getCostCountByType(1));
        benchmark::DoNotOptimize(game.db.getMaxAdvance(10002));
        benchmark::DoNotOptimize(game.db.getHolyExpItem());
    }
    // Taken before the label is put together, as building that string may allocate.
    const std::size_t made = allocations - before;
    state.SetLabel(besideGoal(static_cast<double>(made), "allocations", 0));
}
BENCHMARK(lookUps);

}  // namespace
