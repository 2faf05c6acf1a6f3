/*
 * Declares tour stops for resolving heroes, gear and skills. The player is changed before the
 * window opens, so that it has something to offer.
 */
#include "server/Player.h"
#include "tests/tour/Tour.h"

namespace {

const Step window = feature(ClintEnum::moudleResolveView);

const Step wellUsed = given([](server::Player& player) {
    player.totalPay = 100000;
    // Heroes above level 1 keep their evolution and the others get 9, so the list holds both
    // trained and untrained ones.
    for (auto& [uid, hero] : player.heroes) hero.evolution = hero.level > 1 ? hero.evolution : 9;
    for (auto& [uid, piece] : player.equips) piece.evolution = 12;
    for (auto& [skill, level] : player.uniqueSkills) level = 6;
});

// Raises the payments alone and leaves heroes and gear as they are.
const Step patron = given([](server::Player& player) { player.totalPay = 100000; });

const Tour stops({
    {"empty", {window}},
    {"heroes", {wellUsed, window, "slot"}},
    {"hero", {onward, Text::choose}},
    {"hero-gone", {onward, "cardResolve"}},
    {"pieces", {wellUsed, window, Text::gear, "slot"}},
    {"piece", {onward, Text::choose}},
    {"exclusive", {wellUsed, window, Text::exclusiveGear, "slot", Text::choose}},
    {"no-skill", {wellUsed, window, Text::manuals}},
    {"skills", {onward, "slot"}},
    {"skill", {onward, Text::choose}},
    {"all-white", {patron, window, "btn_yijianfenjie"}},
    {"all-white-again", {onward, Text::confirm}},
});

}  // namespace
