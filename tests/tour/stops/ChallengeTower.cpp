/*
 * Climbs the challenge tower through its kinds of floor: fights, boxes and buffs. The long chain
 * from sweep to buffed is one path, where each stop leaves the tower on the floor that the next
 * one needs.
 */
#include "server/Player.h"
#include "src/data/TownModeData.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"
#include "src/enum/text/ChallengeTowerText.h"
#include "tests/tour/Tour.h"

namespace {

const Step tower = feature(ClintEnum::moudlecChallengeTown);
const Step patron = given([](server::Player& player) { player.totalPay = 1000000; });
// Cuts the team to its first hero and resets that hero, keeping its uid so that the team still
// refers to it. Without equipment and seals the fight in the step defeat is lost.
const Step weakling = given([](server::Player& player) {
    player.team = {player.team[0]};
    player.hero(player.team[0]) = {.uid = player.team[0], .card = 116008, .skin = 11600801};
    player.equips.clear();
    player.seals.clear();
});
const Step defeat = [](ClientHarness& game) {
    game.ask("fight", {{"fbid", 30000013}, {"fightType", ClintEnum::challengTown}});
    townModeData.isOpen = true;  // no battle is played, from which the player would come back
};

const Tour stops({
    {"fight-floor", {tower}},
    {"difficulties", {onward, "floor"}},
    {"sweep", {tower, Text::sweep}},
    {"box-floor", {onward, Text::close}},
    {"box", {onward, "floor"}},
    {"buff-floor", {onward, Text::leaveTowerChest}},
    {"buffs", {onward, "floor", Text::boost}},
    {"buffed", {onward, Text::leaveTowerChest}},
    {"swept-all", {patron, tower, Text::sweepAll, Text::close}},
    {"swept-box", {onward, "sweptBoxes"}},
    {"fallen", {weakling, defeat, tower}},
    {"revival", {onward, "floor", after(2)}},
});

}  // namespace
