/*
 * Shows the player's own assist slots around a board for the chosen one, with buttons to change or
 * train that hero. The choice is kept in chosenSlot_; a tap on a hero or a change of the data
 * leads to redraw, which rebuilds the slots, the board and the state of the training button from a
 * fresh team sheet.
 */
#include "src/app/views/Formation/CardFateAssistView.h"

#include "src/app/views/Formation/AssistBoard.h"
#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/CardIcon.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

class CardAssistChooseNode;
class CardUpNode;

// One slot: its hero, or a plus sign that leads to the choice of one. It has its lock while the
// player's level is too low, even over a hero.
class FateListIcon : public Node {
public:
    FateListIcon(const TeamSheet& team, int slot, bool chosen, Handler<> tapped) {
        setName("assist" + std::to_string(slot));
        setPosition(AssistBoard::slotPlace(slot));
        int openLv = TeamSheet::assistOpensAt(slot);
        // Tested apart from the hero below, so a filled slot can carry a lock as well.
        if (team.level < openLv) addSlotLock(this, "Lv." + std::to_string(openLv));

        if (const DOCardObject* hero = team.assist(slot)) {
            CardIcon* icon = addTeamIcon(this, hero, {}, 0.9f);
            icon->selected(chosen);
            icon->setEventListener([tapped] { tapped(); });
            return;
        }
        // Reached only without a hero. The plus sign opens the choice for this very slot and
        // leaves the chosen slot as it was; below the needed level there is no button.
        addSprite(this, "zr_equipUnder")->setScale(0.9f);
        if (team.level >= openLv)
            addButton(this, "public_jiawuping.png", {}, {},
                      [slot] { display.pushView<CardAssistChooseNode>(slot); });
    }
};

CardFateAssistView::CardFateAssistView()
    : board_(add<AssistBoard>()), slots_(add<Node>()), chosenSlot_(TeamSheet::own().firstAssist()) {
    addHeadline(this, text(Text::assists), HelpRow::assists);
    // The slot is read when the button is tapped, so it is the one chosen last.
    addButton(this, "btn_normalBlue.png", text(Text::changeHero), {220, 190},
              [this] { display.pushView<CardAssistChooseNode>(chosenSlot_); });
    train_ =
        addButton(this, "btn_normalYello.png", text(Text::trainHero), {420, 190}, [this] { openGrowth(); });

    onChange(this, [this] { redraw(); });
    // Must come after the buttons are made, since redraw uses train_.
    redraw();
}

void CardFateAssistView::redraw() {
    TeamSheet team = TeamSheet::own();
    slots_->removeAllChildren();
    for (int slot = 1; slot <= Team::assistSlots; ++slot) {
        slots_->add<FateListIcon>(team, slot, slot == chosenSlot_, [this, slot] {
            chosenSlot_ = slot;
            redraw();
        });
    }
    board_->show(team, chosenSlot_);
    // An empty slot has nobody to train, so the button is closed until a hero stands there.
    train_->setClosed(!team.assist(chosenSlot_));
}

// Looks the hero up again at the tap and gives up if the slot is empty. After closeView nothing of
// this view is used: the id for the next one comes through the local team.
void CardFateAssistView::openGrowth() {
    TeamSheet team = TeamSheet::own();
    const DOCardObject* hero = team.assist(chosenSlot_);
    if (!hero) return;
    display.closeView(this);
    display.pushView<CardUpNode>({{"cardId", hero->roleCardId}});
}
