/*
 * Lays out a pop-up list of heroes on a board. The list is given unique ids, and each cell looks
 * its hero up when it is filled, draws icon, title and level, and then lets the caller add a
 * button.
 */
#include "src/app/widgets/HeroChoice.h"

#include "src/app/widgets/CardIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"

namespace {

constexpr Size row{520, 140};

void addHero(Node* cell, const DOCardObject& hero) {
    addRowPlate(cell, row);
    if (tableRow("skin", hero.skin).present()) {
        auto* icon = addPlaced(cell, std::make_unique<CardIcon>(), {75, 0});
        icon->setCardRoleId(hero.roleCardId);
        icon->showOther();
    }
    // The title ends at 365 at most, just short of the choice button, which begins at 370.
    fitWidth(addText(cell, heroTitle(hero.cardId, 0), 26, {145, 20}), 220);
    addText(cell, captionOf("Lv") + std::to_string(hero.lv), 22, {145, -22}, 0, COLOR_GRAYBROWN);
}

}  // namespace

void addHeroChoice(View* view, std::string_view title, const std::vector<std::int64_t>& heroes,
                   std::function<void(Node*, const DOCardObject&)> addButton, float listHeight) {
    // The board leaves 20 points around the list at the sides and below, and 55 above it for the
    // title.
    Rect board = addBoard(view, {row.width + 40, listHeight + 75}, title);
    addList(view, {board.x + 20, board.y + 20, row.width, listHeight}, row.height, heroes,
            [addButton](Node* cell, std::int64_t uid) {
                const auto hero = cardModeData.roleCardList.get(uid);
                // An id without a hero leaves its cell empty, and addButton isn't called for it.
                if (!hero) return;
                addHero(cell, *hero);
                addButton(cell, *hero);
            });
}

UIButton* addChoiceButton(Node* cell, std::string_view title, Handler<> action, bool undoes) {
    UIButton* button = addButton(cell, undoes ? "btn_normalRed.png" : "btn_normalYello.png", title,
                                 {row.width - 85, 0}, std::move(action));
    button->setSize(130, 56);
    return button;
}
