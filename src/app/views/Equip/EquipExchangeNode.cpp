/*
 * Lists the pieces of one type for a team position and asks the server to put one on or take it
 * off. The position is the one chosen on the team's screen, unless a shown piece is passed in,
 * whose own position then replaces it. follow supplies the pieces and createCell builds a row for
 * each id. The view closes from the request's call-back, or when the piece worn at that position
 * in this type changes.
 */
#include "src/app/views/Equip/EquipExchangeNode.h"

#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Follow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/enum/text/EquipText.h"

namespace {

constexpr Size rowSize{500, 140};

std::string onlyFor(std::int64_t card) {
    return text(Text::madeForHeroes, rewardName({ClintEnum::card, card}));
}

}  // namespace

EquipExchangeNode::EquipExchangeNode(const ViewData& data) : position_(cardModeData.choose) {
    int type = toInt(data["equiptype"]);
    auto shown = data.get<std::shared_ptr<DOEquipObject>>("equipData");
    if (shown) position_ = shown->isOnEquip();

    Rect board = addBoard(this, {529, 740}, text(ClintEnum::equipTypeStr(type)));
    for (float y : {48.0f, 660.0f})
        addSprite(this, "public_twoFrameLine", {Display::cx, board.y + y})->setScale(0.9f, 1);
    // The mode is either the id of the shown piece or the constant for unworn pieces, and
    // getEquipListByType selects by it.
    const std::int64_t mode = shown ? shown->roleEquipId : EquipModeData::unwornPieces;
    follow(
        this, [type, mode] { return equipModeData.getEquipListByType(type, mode); },
        [this, board](const Array<std::int64_t>& pieces) {
            // The new table takes the place of the former one, which is null the first time; the
            // result is kept for the next exchange.
            list_ = addList(this, {Display::cx - rowSize.width / 2, board.y + 60, rowSize.width, 585},
                            rowSize.height, pieces,
                            [this](Node* cell, std::int64_t uid) { createCell(cell, uid); })
                        ->replace(list_);
        });
    closeOnceChanged(this, [this, type] { return equipModeData.wornAt(position_, type); });
}

void EquipExchangeNode::createCell(Node* cell, std::int64_t uid) {
    auto piece = equipModeData.equipList.get(uid);
    // The list holds only ids, so a piece that can no longer be found leaves its cell empty.
    if (!piece) return;

    addRowPlate(cell, rowSize);
    addPlaced(cell, std::make_unique<EquipIcon>(), {68, 0}, 0.9f)->setEquipRoleId(uid);
    bool exclusive = piece->isExclusive();
    // An exclusive piece has its name raised to 20 to make room for the owner's line at -20;
    // another piece's name stays in the middle.
    fitWidth(addText(cell, rewardName({ClintEnum::equip, piece->equip_Id}), 24, {128, exclusive ? 20.0f : 0}),
             228);
    if (exclusive) {
        std::string owner = onlyFor(piece->madeFor());
        fitWidth(addText(cell, owner, 20, {128, -20}, 0, COLOR_QUALITY_E), 228);
    }

    constexpr Vec2 place{424, 0};
    if (piece->inCard > 0) {
        // The handlers hold the piece itself, so it stays alive as long as the button does.
        addButton(cell, "btn_slightBlue.png", text(Text::takeOff), place,
                  [this, piece] { send("equipBattleAryXie", *piece); });
    } else {
        UIButton* button =
            addButton(cell, "btn_slightBlue.png", text(Text::putOn), place, [this, piece] { wear(*piece); });
        GuideRegister::registerBtn(button, "equipBtn");
    }
}

void EquipExchangeNode::wear(const DOEquipObject& piece) {
    // madeFor gives the card that a piece is reserved for, or 0 if it is not reserved. A reserved
    // piece needs a hero with that card at the position: another hero brings up a tip, and an
    // empty position ends the call without a request.
    if (std::int64_t owner = piece.madeFor()) {
        auto hero = cardModeData.heroAt(position_);
        if (!hero) return;
        if (hero->cardId != owner) return display.showTip(onlyFor(owner));
    }
    send("equipByBattleAry", piece);
}

// An equipment window under the list closes by itself, on the model's event.
void EquipExchangeNode::send(const char* command, const DOEquipObject& piece) {
    // uniqid is the id of this single piece, not equip_Id, which its kind shares.
    request(this, command, {{"pos", position_}, {"uniqid", piece.roleEquipId}},
            [this] { display.closeView(this); });
}
