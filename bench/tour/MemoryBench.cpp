// Walks the whole tour twice, drawing every stop, and prints what the process holds. That includes
// the stand-in server and, without a graphics card, all textures.

#include <malloc.h>

#include <cstdio>

#include "bench/support/Measure.h"
#include "tests/tour/Tourist.h"

namespace {

// Gives the megabytes that are allocated then. The process keeps more: what lies free between them.
double walkTheTour(Tourist& tourist) {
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
    const auto heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1 << 20);
}

void measure() {
    Tourist tourist({});
    const double first = walkTheTour(tourist);
    std::puts(besideGoal(static_cast<double>(megabytesInMemory()), "MB after the tour", 400).c_str());
    const double second = walkTheTour(tourist);
    std::printf("%.1f MB of that are allocated, after a second round %.1f MB: %s\n", first, second,
                besideGoal(second - first, "MB more", 0).c_str());
    std::puts(besideGoal(static_cast<double>(megabytesInMemory("VmHWM")), "MB at the peak", 400).c_str());
}

}  // namespace

int main() {
    runWithoutScreen(measure);
}
