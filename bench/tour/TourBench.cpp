// Walks the stops of the tour, and prints for each what it takes to open beside the profile
// screen, and what a frame at rest takes beside the town's. Times are this thread's processor
// time, with the rasteriser on it, so neither the server nor a busy machine counts.
//
//     bench-tour [FEATURE ...]

#include <cstdio>
#include <cstdlib>

#include "bench/support/Measure.h"
#include "tests/tour/Tourist.h"

namespace {

// A battle never rests, and has the goal of its own benchmark.
constexpr double openingGoal = 5, restGoal = 3, battleGoal = 4, oneFrame = 1000.0 / 60;

struct Cost {
    double opening = 1e9;
    double rest = 1e9;
    double restToTown = 0;
};

double frameAtRest(Tourist& tourist) {
    double least = 1e9;
    for (int i = 0; i < 4; ++i) {
        least = std::min(least, threadMillisecondsFor([&] {
                             tourist.step();
                             tourist.app().drawInFull();
                         }));
    }
    return least;
}

// The best of three walks, so that the pictures are at hand. The town's frame is timed anew in each,
// since a core's speed changes with what its neighbours do.
Cost measure(Tourist& tourist, const Stop& stop, double emptyFrame) {
    std::size_t opening = stop.steps.size();
    for (std::size_t i = 0; i < stop.steps.size(); ++i) {
        if (stop.steps[i].kind == Step::Kind::Opens) opening = i;
    }
    Cost cost;
    std::vector<double> ratios;
    for (int round = 0; round < 3; ++round) {
        tourist.setOut();
        const double town = frameAtRest(tourist) - emptyFrame;
        tourist.walk(stop, 0, opening);
        cost.opening = std::min(cost.opening, threadMillisecondsFor([&] {
                                    if (opening < stop.steps.size()) stop.steps[opening].act(tourist);
                                    tourist.step();
                                }));
        tourist.walk(stop, opening + 1, stop.steps.size());
        tourist.pass(2);
        const double rest = frameAtRest(tourist) - emptyFrame;
        cost.rest = std::min(cost.rest, rest);
        ratios.push_back(rest / town);
    }
    cost.restToTown = median(ratios);
    return cost;
}

const Stop& stopOf(const std::string& feature, const std::string& name) {
    return *std::ranges::find(Tour::all().at(feature), name, &Stop::name);
}

// The number of stops that miss a goal.
int measureAll(const std::set<std::string>& chosen) {
    Tourist tourist({});
    tourist.show<Scene>("empty");
    const double emptyFrame = frameAtRest(tourist);
    const double profile = measure(tourist, stopOf("Role", "profile"), emptyFrame).opening;
    const double town = measure(tourist, stopOf("MainTown", "veteran"), emptyFrame).rest;
    std::printf("The profile opens in %.1f ms (others: at most %.0f times that, or %.1f ms).\n", profile,
                openingGoal, oneFrame);
    std::printf("The town's frame takes %.1f ms (others: at most %.0f times that).\n", town, restGoal);

    int misses = 0;
    for (const auto& [feature, stops] : Tour::all()) {
        if (!chosen.empty() && !chosen.contains(feature)) continue;
        for (const Stop& stop : stops) {
            if (!tourist.visits(stop)) continue;
            const Cost cost = measure(tourist, stop, emptyFrame);
            const double goal = runningScene()->name() == "BattleScene" ? battleGoal : restGoal;
            const bool slow =
                cost.opening > std::max(openingGoal * profile, oneFrame) || cost.restToTown > goal;
            misses += slow;
            std::printf("%-36s opens in %6.1f ms, %5.1f times; at rest %5.1f ms, %4.1f times%s\n",
                        (feature + "/" + stop.name).c_str(), cost.opening, cost.opening / profile, cost.rest,
                        cost.restToTown, slow ? "  MISSED" : "");
        }
    }
    return misses;
}

}  // namespace

int main(int count, char** arguments) {
    setenv("LP_NUM_THREADS", "0", 1);
    runWithoutScreen([=] {
        std::printf("%d stops miss a goal.\n", measureAll({arguments + 1, arguments + count}));
    });
}
