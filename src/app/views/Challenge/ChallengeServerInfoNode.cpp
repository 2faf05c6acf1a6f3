/*
 * Lists the servers of the player's own group, two to a row, above a line of explanation.
 * `Rankings::serverGroup` picks them from the groups by the chosen channel, and `fillServers`
 * draws one row of them.
 */
#include "src/app/views/Challenge/ChallengeServerInfoNode.h"

#include "src/data/GameModeData.h"
#include "src/data/modes/Rankings.h"
#include "src/display/Kit.h"
#include "src/enum/text/ChallengeText.h"

namespace {

constexpr float pitch = 250;

// Plates are centred at 125 and 375 and are 8 narrower than the pitch, which leaves a gap between
// them. The loop follows the row's own length, so a row with one server also works.
void fillServers(Node* cell, const std::vector<Value>& servers) {
    float left = 0;
    for (const Value& server : servers) {
        addSprite9(cell, "public_boardSkill.png", {pitch - 8, 54}, {left + pitch / 2, 0});
        addBoxText(cell, text(Text::serverNumber, server["id"]), 20, {left + 14, -15, 54, 30}, Align::Left,
                   COLOR_WHITE_PURE);
        addBoxText(cell, rowName(server), 20, {left + 68, -15, 170, 30}, Align::Left, COLOR_WHITE_PURE);
        left += pitch;
    }
}

}  // namespace

ChallengeServerInfoNode::ChallengeServerInfoNode(const ViewData& groups) {
    Rect board = addBoard(this, {560, 690});
    addList(this, {70, board.y + 100, 2 * pitch, 535}, 60,
            inRows(Rankings::serverGroup(groups, gameModeData.chooseChannel), 2), fillServers);
    addBoxText(this, text(Text::serverGroupExplained), 20, {70, board.y + 20, 500, 70}, Align::Center,
               COLOR_GRAYBROWN);
}
