#pragma once

#include <benchmark/benchmark.h>

#include "bench/support/Measure.h"

// Times a piece of work in turns with its yardstick, so that a busy machine slows both alike, and
// labels the benchmark with their ratio beside its goal.
template <class Yardstick, class Work>
void compare(benchmark::State& state, Yardstick yardstick, Work work, std::string_view what, double most) {
    std::vector<double> plain, taken;
    for (auto _ : state) {
        plain.push_back(secondsFor(yardstick));
        taken.push_back(secondsFor(work));
        state.SetIterationTime(taken.back());
    }
    state.SetLabel(besideGoal(median(taken) / median(plain), what, most));
}
