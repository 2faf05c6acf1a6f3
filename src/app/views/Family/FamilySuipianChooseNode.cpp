/*
 * Offers the player's heroes in the order of cardSortAry and reports the chosen one's item id
 * through the call-back before closing.
 */
#include "src/app/views/Family/FamilySuipianChooseNode.h"

#include "src/app/views/Family/FamilyParts.h"
#include "src/app/widgets/CardIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/DOCardObject.h"
#include "src/display/Kit.h"

FamilySuipianChooseNode::FamilySuipianChooseNode(const ViewData& data) : chosen_(data.handler("chosen")) {
    isShowTitle = false;
    addBoard(this, {620, 890}, text(Text::choose));
    addList(this, {35, 165, familyRow.width, 815}, familyRow.height, cardModeData.cardSortAry,
            [this](Node* cell, std::int64_t uid) {
                // The order list holds only ids; one without a card in roleCardList gives an empty
                // cell.
                if (auto hero = cardModeData.roleCardList.get(uid)) fillRow(cell, *hero);
            });
}

void FamilySuipianChooseNode::fillRow(Node* cell, const DOCardObject& hero) {
    Value card = hero.getCSV();
    addRowPlate(cell, familyRow);
    // The portrait is added only if the hero's skin has a row in the table.
    if (tableRow("skin", hero.skin).present())
        addPlaced(cell, std::make_unique<CardIcon>(), {70, 0})->setCardRoleId(hero.roleCardId);
    addBoxText(cell, rowName(card), 24, {140, 4, 270, 36}, Align::Left, COLOR_GRAYBROWN);
    addText(cell, captionOf("Lv") + std::to_string(hero.lv), 20, {140, -22});
    addButton(cell, "btn_slightYello.png", text(Text::choose), {485, 0}, [this, card] {
        // The call-back belongs to this view, so it is called before the view closes.
        chosen_(card["itemId"]);
        display.closeView(this);
    });
}
