// What is open when the server's day turns must show the new day.

#include <algorithm>
#include <cstdio>

#include "FreshEyes.h"
#include "src/data/TownModeData.h"

namespace {

std::vector<std::string> features() {
    std::vector<std::string> names;
    for (const auto& [feature, stops] : Tour::all()) names.push_back(feature);
    return names;
}

// Rankings stay as they stood when they were opened.
constexpr std::string_view rankings[] = {"spend-ranks", "boss", "cross-boss"};

struct Midnight : testing::TestWithParam<std::string>, Tourist {
    Midnight() : Tourist({}) {}

    FreshEyes eyes{*this};
};

}  // namespace

TEST_P(Midnight, turnsEveryScreenOver) {
    for (const Stop& stop : Tour::all()[GetParam()]) {
        if (!visits(stop) || std::ranges::count(rankings, stop.name) > 0) continue;
        std::printf("-> %s\n", stop.name.c_str());
        std::fflush(stdout);
        setOut();
        eyes.walk(*this, stop);
        // Some ways fight without a battle, which leaves the town closed.
        if (!townModeData.isOpen) continue;
        sleep(hoursToMidnight());
        pass(25);
        eyes.compare();
    }
    std::printf("%d screens compared\n", eyes.compared());
}

INSTANTIATE_TEST_SUITE_P(Features, Midnight, testing::ValuesIn(features()),
                         [](const auto& feature) { return feature.param; });
