/*
 * Shows the bag's tabs and what can be done with items: use, choose, combine and recruit. Stops
 * that need certain items set the bag first.
 */
#include "server/Player.h"
#include "src/enum/text/BagText.h"
#include "tests/tour/Tour.h"

namespace {

// Replaces the whole bag rather than adding to it, so a stop sees these items and no others. The
// map goes from item to amount and is copied into the step, which runs later.
Step holding(std::map<std::int64_t, std::int64_t> items) {
    return given([items](server::Player& player) { player.items = items; });
}

constexpr int purse = 2010004;
constexpr int materialChoice = 2030004;
constexpr int emberDust = 4010101;
constexpr int orrinFragment = 5118001;
constexpr int pogFragment = 5115001;

const Tour stops({
    {"heroes", {"btn_mainBag"}},
    {"equipment", {onward, Text::gear}},
    {"items", {"btn_mainBag", Text::items}},
    {"fragments", {holding({{orrinFragment, 35}, {pogFragment, 12}}), "btn_mainBag", Text::fragments}},
    {"recruited", {onward, Text::recruit}},
    {"how-many", {holding({{purse, 25}}), "btn_mainBag", Text::items, Text::use}},
    {"choice", {holding({{materialChoice, 3}}), "btn_mainBag", Text::items, Text::use, "public_selectBag2"}},
    {"chosen", {onward, Text::confirm}},
    {"combine", {holding({{emberDust, 120}}), "btn_mainBag", Text::items, Text::combine}},
    {"combined", {onward, Text::confirm}},
});

}  // namespace
