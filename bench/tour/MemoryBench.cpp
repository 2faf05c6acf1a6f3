// Walks the whole tour twice, drawing every stop, and prints what the process holds. That includes
// the stand-in server and, without a graphics card, all textures.

#include <cstdio>

#include "bench/support/Measure.h"
#include "tests/tour/Tourist.h"

namespace {

long megabytesAfterTour(Tourist& tourist) {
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
            const_cast<std::vector<Traffic::Exchange>&>(tourist.traffic.all()).clear();
        }
    }
    return megabytesInMemory();
}

void measure() {
    Tourist tourist({});
    const long first = megabytesAfterTour(tourist);
    const long second = megabytesAfterTour(tourist);
    std::puts(besideGoal(static_cast<double>(first), "MB after the tour", 400).c_str());
    std::printf("%ld MB after a second round; never more than %ld MB\n", second, megabytesInMemory("VmHWM"));
}

}  // namespace

int main() {
    runWithoutScreen(measure);
}
