/*
 * Visits the equipment view: levels, evolution, awakening and exchange. The steps worn and poor
 * change the server's player first, then weapon or relic opens the view at its position.
 */
#include "server/Player.h"
#include "src/enum/text/EquipText.h"
#include "tests/tour/Tour.h"

class EquipView;

namespace {

// Changes all that the team wears.
Step worn(std::int64_t evolution, std::int64_t awakening) {
    return given([=](server::Player& player) {
        for (auto& [uid, piece] : player.equips) {
            // Position 0 means that no one wears the piece, so what lies in the bag stays as it
            // is.
            if (piece.position == 0) continue;
            piece.evolution = evolution;
            piece.awakening = awakening;
        }
    });
}

const Step poor = given([](server::Player& player) {
    player.level = 10;
    player.gold = 0;
});

// The number is the position on the hero: 0 opens the weapon and 6 the exclusive piece.
const Step weapon = view<EquipView>(0);
const Step relic = view<EquipView>(6);

const Tour stops({
    {"level", {"btn_mainZhenrong", "slot1"}},
    {"levelled", {onward, "next", Text::raiseFiveLevels}},
    {"evolution", {weapon, Text::gearEvolutionTab}},
    {"evolved", {onward, "equipEvo"}},
    {"awakening", {worn(5, 3), weapon, Text::awaken}},
    {"awakened", {onward, "equipWake"}},
    {"last-evolution", {worn(30, 20), weapon, Text::gearEvolutionTab}},
    {"last-awakening", {onward, Text::awaken}},
    {"locked", {poor, weapon}},
    {"exchange", {weapon, Text::changeHero}},
    {"exclusive", {worn(16, 0), relic}},
    {"exclusive-exchange", {onward, Text::changeHero}},
});

}  // namespace
