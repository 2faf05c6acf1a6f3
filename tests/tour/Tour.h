#pragma once

#include <map>
#include <source_location>
#include <string>
#include <vector>

#include "tests/tour/Step.h"

// A screen in a state that is worth a look, and the way there from the veteran's town.
struct Stop {
    std::string name;
    std::vector<Step> steps;

    bool has(Step::Kind kind) const;
};

// The stops of a feature. They stand in tests/tour/stops/FEATURE.cpp, which no list has to name:
//
//     static const Tour stops({
//         {"list", {"btn_mainShop"}},
//         {"amount", {onward, Text::buy}},
//         {"mystery", {feature(ClintEnum::moudleMysteryShop), notInReview}},
//     });
//
// Every way begins in a world as the server started it. `scripts/tour FEATURE en` walks them and
// lays out their screenshots; CTest walks them in three languages, in review mode, and against a
// server that misbehaves. Every view that the feature registers must be on the screen at one of them.
class Tour {
public:
    explicit Tour(std::vector<Stop> stops, std::source_location file = std::source_location::current());

    // By feature. A stop that goes onward has the steps of the one before in front of its own.
    static std::map<std::string, std::vector<Stop>>& all();
    static std::vector<std::string> features();
};
