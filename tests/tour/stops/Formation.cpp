/*
 * Visits the team screen and what hangs on it: equipment, order, choice of heroes, mastery, fates
 * and assists. The last stops look at others, a robot and the player named Halcyon, whose profile
 * leads on to their team.
 */
#include "server/Player.h"
#include "server/World.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/data/card/RoleProfileData.h"
#include "src/enum/text/FormationText.h"
#include "tests/tour/Tour.h"

class CardFateAssistView;
class HeroInfoView;

namespace {

const Target team = "btn_mainZhenrong";

// The key is known only to the server's world, so it is fetched there by name and then used by the
// client. The name must belong to a player on the home server, as the result is used unchecked.
Step profileOf(const std::string& name) {
    return [name](ClientHarness& game) {
        std::string key;
        game.onPlayer([&](server::Player& player) {
            key = player.world().findByName(server::homeServer, name)->key();
        });
        openProfile(nullptr, key);
        // The profile comes with a reply, so the step ends only when that has arrived and the next
        // step can press something in it.
        game.awaitReplies();
    };
}

// A robot has no account to ask the server about; its record is made from the first entry of
// arenaRobot.
void robot(ClientHarness&) {
    display.pushView<HeroInfoView>(RoleProfileData::robotRecord(JsonManager::getJson("arenaRobot").at(0)));
}

void nobodyPlaced(server::Player& player) {
    // The team is emptied first, so that undressMisfits then sees positions without heroes and
    // deals with what they wore.
    player.team = {};
    player.undressMisfits();
}

// The stop reordered needs the hero at frame2 that order picked up, and their-seals the details
// opened in their-team, so neither can be moved alone.
const Tour stops({
    {"team", {team}},
    {"attributes", {team, "attributes", after(1)}},
    {"newcomer", {asNewcomer(), team}},
    {"empty", {given(nobodyPlaced), team}},
    {"equipped", {asNewcomer(), team, Text::equipAll}},
    {"levelled", {team, Text::levelAllGear}},
    {"order", {team, Text::lineUp, "frame2"}},
    {"reordered", {onward, "frame6"}},
    {"choice", {team, Text::changeHero}},
    {"taken-out", {onward, Text::remove}},
    {"mastery", {team, pictureWith("zr_enhance")}},
    {"no-mastery", {asNewcomer(), team, pictureWith("zr_enhance")}},
    {"fates", {team, pictureWith("zr_fate")}},
    {"assists", {team, view<CardFateAssistView>()}},
    {"assist-choice", {onward, Text::changeHero}},
    {"assisting", {onward, Text::putInTeam}},
    {"no-assists", {asNewcomer(), team, view<CardFateAssistView>()}},
    {"robot", {robot}},
    {"profile", {profileOf("Halcyon"), after(1)}},
    {"their-team", {onward, Text::details}},
    {"their-seals", {onward, Text::seals}},
    {"their-assists", {profileOf("Halcyon"), Text::details, Text::assists}},
    {"their-mastery", {profileOf("Halcyon"), Text::details, pictureWith("zr_enhance")}},
});

}  // namespace
