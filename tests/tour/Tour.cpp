/*
 * Collects the stops of all features in one map while static Tour objects are constructed, and
 * writes out the ways of those that go onward.
 */
#include "tests/tour/Tour.h"

#include <filesystem>

bool Stop::has(Step::Kind kind) const {
    return std::ranges::find(steps, kind, &Step::kind) != steps.end();
}

Tour::Tour(std::vector<Stop> stops, std::source_location file) {
    // Going upwards lets ways add up: {a}, {onward, b}, {onward, c} end with the third doing a, b,
    // c.
    for (std::size_t i = 1; i < stops.size(); ++i) {
        if (!stops[i].has(Step::Kind::Onward)) continue;
        std::vector<Step> way = stops[i - 1].steps;
        stops[i].steps.insert(stops[i].steps.begin(), way.begin(), way.end());
    }
    std::ranges::move(stops, std::back_inserter(all()[std::filesystem::path(file.file_name()).stem()]));
}

std::map<std::string, std::vector<Stop>>& Tour::all() {
    // Made on first use, so it exists however early a Tour in another source file is constructed.
    static std::map<std::string, std::vector<Stop>> features;
    return features;
}

std::vector<std::string> Tour::features() {
    std::vector<std::string> names;
    for (const auto& [feature, stops] : all()) names.push_back(feature);
    return names;
}
