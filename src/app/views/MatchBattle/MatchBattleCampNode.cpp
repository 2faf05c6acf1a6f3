/*
 * Shows one camp's title, its attribute bonuses and a list of its heroes, four to a row. The texts
 * are placed from the board's upper edge downwards, while the list is measured from the lower
 * edge. `addList` calls `addHeroes` to fill a row's cell.
 */
#include "src/app/views/MatchBattle/MatchBattleCampNode.h"

#include "src/app/views/MatchBattle/CampMatch.h"
#include "src/app/widgets/CardIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/MatchBattleText.h"

namespace {

constexpr float pitch = 118;

std::string bonusLine(const Value& camp) {
    std::string line = captionOf(Text::campBonus);
    std::string joint;
    for (const char* attribute : {"hp", "atk1", "atk2"}) {
        // Attributes without a value are skipped. `joint` is empty until one has been written, so
        // no space comes before the first: the result is like "A+10% B+5%".
        if (!camp[attribute].present()) continue;
        line += joint + text(ClintEnum::attributeText(attribute)) + "+" + camp[attribute].text() + "%";
        joint = " ";
    }
    return line;
}

void addHeroes(Node* cell, const std::vector<Value>& cards) {
    float x = pitch / 2;
    for (const Value& card : cards) {
        // The exchange hands out the present x and moves it on by one pitch: 59, 177, 295, 413.
        // Four icons thus fill the list's width of 472.
        auto* icon = addPlaced(cell, std::make_unique<CardIcon>(card), {std::exchange(x, x + pitch), 0});
        icon->selected(cardModeData.isOnBattle(card.integer()));
    }
}

}  // namespace

MatchBattleCampNode::MatchBattleCampNode(const ViewData& camp) {
    Value row = tableRow("matchcamp", Value(camp));
    Rect board = addBoard(this, {540, 540});
    float top = board.y + board.height;
    addBoxText(this, CampMatch::campTitle(row), 28, {110, top - 72, 420, 42}, Align::Center, COLOR_GRAYBROWN);
    addBoxText(this, bonusLine(row), 22, {75, top - 116, 490, 32}, Align::Center, COLOR_GREEN);
    addSprite(this, "public_lineCut", {Display::cx, top - 135})->setSize(470, 8);
    addList(this, {Display::cx - 2 * pitch, board.y + 28, 4 * pitch, 365}, pitch,
            inRows(JsonManager::cell(row, "string"), 4), addHeroes);
}
