// Two thumbs at every stop of the tour. A few controls are tried, others for each seed; all with
//
//     SIXFOLD_PRESSES=1000 ./test -R tests/random/.*Thumbs -V

#include <cstdio>
#include <cstdlib>

#include "Thumbs.h"
#include "engine/data/Random.h"

namespace {

struct ThumbsAtStops : testing::TestWithParam<std::string> {};

}  // namespace

TEST_P(ThumbsAtStops, everyPressAnswersAndAnswersOnce) {
    const char* seed = std::getenv("SIXFOLD_SEED");
    const char* presses = std::getenv("SIXFOLD_PRESSES");
    Random dice(seed ? std::strtoull(seed, nullptr, 10) : 1);
    Thumbs thumbs;
    for (const Stop& stop : Tour::all()[GetParam()]) {
        if (!thumbs.visits(stop)) continue;
        std::printf("-> %s\n", stop.name.c_str());
        std::fflush(stdout);
        for (const Flaw& flaw : thumbs.tryAt(stop, dice, presses ? std::strtoull(presses, nullptr, 10) : 1))
            ADD_FAILURE() << stop.name << ": " << flaw;
    }
    std::printf("%d presses\n", thumbs.presses());
}

INSTANTIATE_TEST_SUITE_P(Features, ThumbsAtStops, testing::ValuesIn(Tour::features()),
                         [](const auto& feature) { return feature.param; });
