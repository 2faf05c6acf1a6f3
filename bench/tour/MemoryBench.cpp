// Walks the whole tour again and again, drawing every stop, and prints what the process holds and
// whether that grows. It includes the stand-in server and, without a graphics card, all textures.

#include <malloc.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numeric>
#include <vector>

#include "bench/support/Measure.h"
#include "engine/render/Pictures.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/text/GlyphAtlas.h"
#include "tests/tour/Tourist.h"

namespace {

void walkTheTour(Tourist& tourist) {
    for (const auto& [feature, stops] : Tour::all()) {
        for (const Stop& stop : stops) {
            if (!tourist.visits(stop)) continue;
            tourist.setOut();
            tourist.walk(stop, 0, stop.steps.size());
            tourist.app().screenshot();
            // What the harness notes for a failing test is no part of the client.
            tourist.traffic.release();
            tourist.awaitReplies();
            tourist.logged.clear();
            tourist.traffic.forget();
        }
    }
}

// The megabytes that are allocated, without what is only kept at hand: that has a bound, and wanders
// below it.
double allocated(Tourist& tourist) {
    tourist.show<Scene>("empty");
    dropAllSkeletons();
    dropAllPictures();
    glyphAtlas().clear();
    const auto heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1 << 20);
}

// By how much the values rise from one to the next, on the line that fits them best, beyond twice
// what chance does to that line.
double trend(const std::vector<double>& values) {
    const double count = static_cast<double>(values.size());
    const double middle = (count - 1) / 2;
    const double mean = std::accumulate(values.begin(), values.end(), 0.0) / count;
    double slope = 0, spread = 0, scatter = 0;
    for (std::size_t i = 0; i < values.size(); ++i) {
        const double x = static_cast<double>(i) - middle;
        slope += x * values[i];
        spread += x * x;
    }
    slope /= spread;
    for (std::size_t i = 0; i < values.size(); ++i) {
        const double off = values[i] - mean - slope * (static_cast<double>(i) - middle);
        scatter += off * off;
    }
    return std::max(0.0, slope - 2 * std::sqrt(scatter / (count - 2) / spread));
}

void measure() {
    Tourist tourist({});
    walkTheTour(tourist);
    std::puts(besideGoal(static_cast<double>(megabytesInMemory()), "MB after the tour", 400).c_str());
    std::printf("Allocated after each further round:");
    std::vector<double> rounds;
    for (int round = 0; round < 6; ++round) {
        walkTheTour(tourist);
        rounds.push_back(allocated(tourist));
        std::printf(" %.1f", rounds.back());
        std::fflush(stdout);
    }
    std::printf(" MB. %s\n", besideGoal(trend(rounds), "MB more with each round", 0.1).c_str());
    std::puts(besideGoal(static_cast<double>(megabytesInMemory("VmHWM")), "MB at the peak", 400).c_str());
}

}  // namespace

int main() {
    runWithoutScreen(measure);
}
