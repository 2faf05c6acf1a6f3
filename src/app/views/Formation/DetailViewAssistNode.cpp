/*
 * Shows another player's assists with the same board and slot places as the player's own screen,
 * but without buttons to change them. The team is copied once from the open detail view; a tap on
 * a hero only calls updateView again, with no request to the server.
 */
#include "src/app/views/Formation/DetailViewAssistNode.h"

#include "src/app/views/Formation/AssistBoard.h"
#include "src/app/views/Formation/RoleInfoDetailView.h"
#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/CardIcon.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

DetailViewAssistNode::DetailViewAssistNode() : board_(add<AssistBoard>()), slots_(add<Node>()) {
    // Without an open detail view, team_ stays as it was default-made.
    if (const auto* detail = display.openView<RoleInfoDetailView>()) team_ = detail->team();
    addHeadline(this, text(Text::assists));
    updateView(team_.firstAssist());
}

void DetailViewAssistNode::updateView(int chosenSlot) {
    slots_->removeAllChildren();
    for (int slot = 1; slot <= Team::assistSlots; ++slot) {
        if (!team_.assist(slot)) {
            addEmptySlot(slot);
            continue;
        }
        CardIcon* icon = addTeamIcon(slots_, team_.assist(slot), AssistBoard::slotPlace(slot), 0.9f);
        icon->selected(slot == chosenSlot);
        icon->setEventListener([this, slot] { updateView(slot); });
    }
    board_->show(team_, chosenSlot);
}

// An empty slot gets a bare frame and no plus sign. The lock is added only here, so a slot with a
// hero shows none, whatever the team's level.
void DetailViewAssistNode::addEmptySlot(int slot) {
    Node* empty = addPlaced(slots_, std::make_unique<Node>(), AssistBoard::slotPlace(slot));
    addSprite(empty, "zr_frame1")->setScale(0.9f);
    int openLv = TeamSheet::assistOpensAt(slot);
    if (team_.level < openLv) addSlotLock(empty, "Lv." + std::to_string(openLv));
}
