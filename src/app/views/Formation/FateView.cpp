/*
 * Lists the fates of one hero, each row with its name, the cards it needs and its bonuses,
 * coloured if the player's team has the fate active and grey if not. The constructor picks the
 * hero and the team, and fillFate draws a row.
 */
#include "src/app/views/Formation/FateView.h"

#include <algorithm>

#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/CardIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

namespace {

constexpr Size row{500, 165};

void fillFate(Node* cell, const Value& fate, bool active) {
    Color color = active ? COLOR_QUALITY_B : COLOR_GRAYTxt;
    addSprite9(cell, "public_twoFrame.png", {row.width - 6, row.height - 6}, {row.width / 2, 0});
    fitWidth(addText(cell, rowName(fate), 22, {22, 54}, 0, color), 450);
    addSprite(cell, "public_oneFrameThinLine", {row.width / 2, 36})->setSize(row.width - 40, 2);

    // More than three close up, since the bonuses need their room.
    Value cards = JsonManager::cell(fate, "fateCard");
    // Three cards keep the full 95; four get 330 / 4 = 82.5 each and shrink with it to a scale of
    // about 0.78.
    float pitch = std::min(95.0f, 330.0f / static_cast<float>(cards.size()));
    float x = 20;
    for (const Value& card : cards) {
        addPlaced(cell, std::make_unique<CardIcon>(card), {x + pitch / 2, -20}, 0.9f * pitch / 95);
        x += pitch;
    }
    Attributes bonuses = bonusesOf(fate);
    // The bonuses start at 320 or just past the cards: three cards end at 305 and leave it at 320,
    // four end at 350 and push it to 355.
    float left = std::max(x + 5, 320.0f);
    // Each further bonus raises the first line by half the pitch of 23, so the block stays
    // centred: one lies at -18.5, two begin at -7.
    addAttributes(cell, bonuses, {left, 11.5f * static_cast<float>(bonuses.size()) - 30},
                  {.joint = "+",
                   .percent = Percent::Always,
                   .fontSize = 19,
                   .pitch = 23,
                   .width = row.width - left - 12,
                   .color = color});
}

}  // namespace

FateView::FateView(const ViewData& data) {
    auto hero = cardModeData.roleCardList.get(data["roleCardID"].integer());
    TeamSheet team = TeamSheet::own();

    Rect board = addBoard(this, {529, 680}, text(Text::fatesTitle));
    // An unknown unique id falls back on the card id in showCardid. The row filler keeps its own
    // copy of the team, which is local here.
    addList(this, {70, board.y + 80, row.width, 550}, row.height,
            team.fatesOf(hero ? hero->cardId : data["showCardid"].integer()),
            [team](Node* cell, const Value& fate) {
                fillFate(cell, fate, team.isFateById(fate["id"].integer()));
            });
    addBoxText(this, text(Text::fatesExplained), 18, {95, board.y + 14, 450, 60}, Align::Center,
               COLOR_GRAYBROWN);
}
