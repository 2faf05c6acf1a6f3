/*
 * Shows the seals that one slot of a team position can take and sends the player's choice as a
 * request. The constructor builds the board, and its list calls createCell with a uid for each row
 * it builds. The view closes through the callback of its own request or once sealInSlot gives
 * another seal for the slot.
 */
#include "src/app/views/Blood/BloodChooseView.h"

#include "src/app/views/Blood/SealParts.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

// Entries count from 1, so the opener must pass the position first and the slot second.
BloodChooseView::BloodChooseView(const ViewData& data)
    : position_(toInt(data.entry(1))), slot_(toInt(data.entry(2))) {
    isShowTitle = false;
    Rect board = addBoard(this, {580, 820}, text(Text::seals));
    addText(this, ownedText(bloodModeData.blood.size()), 24, {board.x + 30, board.y + 748}, 0,
            COLOR_QUALITY_B);
    addList(this, {board.x + 20, board.y + 22, sealRowSize.width, 700}, sealRowSize.height,
            sealsToWear(position_, slot_), [this](Node* cell, std::int64_t uid) { createCell(cell, uid); });
    closeOnceChanged(this, [this] { return sealInSlot(position_, slot_); });
}

void BloodChooseView::createCell(Node* cell, std::int64_t uid) {
    auto seal = bloodModeData.blood.get(uid);
    // A uid that bloodModeData no longer knows leaves its row empty.
    if (!seal) return;
    fillSealRow(cell, seal->getConfig());

    constexpr Vec2 place{468, 0};
    auto close = [this] { display.closeView(this); };
    std::string id = std::to_string(uid);
    // A worn seal has inCard above 0 and is offered for removal, for which its uid is enough;
    // putting one on also needs position and slot.
    if (seal->inCard > 0) {
        addButton(cell, "btn_slightBlue.png", text(Text::remove), place, [this, id, close] {
            request(this, "bloodBattleAryXie", {{"uniqid", id}}, close);
        });
    } else {
        addButton(cell, "btn_slightYello.png", text(Text::putOn), place, [this, id, close] {
            request(this, "bloodBattleAry", {{"pos", position_}, {"battlePos", slot_}, {"uniqid", id}},
                    close);
        });
    }
}
