/*
 * Draws a framed board whose scrolling text describes one assist hero of a team. The constructor
 * lays out the fixed parts; show then either writes the reason for an empty slot or rewrites the
 * panel with two headed sections, fates first and level bonuses second. Everything is read from
 * the team sheet passed in, so the same board serves any team.
 */
#include "src/app/views/Formation/AssistBoard.h"

#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/CardIcon.h"
#include "src/common/SortedRows.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/FormationText.h"

namespace {

constexpr Rect panel{120, 250, 400, 655};
constexpr float margin = 16;

}  // namespace

// Two columns of six, 110 apart. Slots 1 and 2 share the top row at 875; slot 7 has (7 - 1) / 2 =
// 3 and stands left at 545; slot 12 ends the right column at 325.
Vec2 AssistBoard::slotPlace(int slot) {
    return {slot % 2 == 1 ? 58.0f : 582.0f, static_cast<float>(875 - (slot - 1) / 2 * 110)};
}

AssistBoard::AssistBoard() {
    addBackground(this, "res/common/uiZhenrong/zr_bg.png");
    addSprite9(this, "public_twoFrame.png", {416, 730}, {Display::cx, 603});
    title_ = addText(this, "", 26, {Display::cx, 937}, 0.5f);
    addSprite(this, "public_twoFrameLine", {Display::cx, 911})->setSize(380, 6);
    panel_ = add<ScrollText>(panel, 0.0f);
    nobody_ = addBoxText(this, "", 24, {panel.x + margin, 540, panel.width - 2 * margin, 120}, Align::Center);
}

void AssistBoard::show(const TeamSheet& team, int slot) {
    const DOCardObject* hero = team.assist(slot);
    // Title and notice are reset before the branch, since the board is reused and the last slot
    // shown may have been of the other kind.
    title_->setText("");
    nobody_->setVisible(!hero);
    if (!hero) {
        panel_->clear();
        // The level of the first slot decides the notice: below it the team can have no assists
        // yet, from it on the board says that nobody assists.
        const int level = TeamSheet::assistOpensAt(1);
        nobody_->show(team.level < level ? text(Text::opensAtLevel, level) : text(Text::nobodyAssists));
        return;
    }

    title_->setText(heroTitle(hero->cardId, 0, hero->lv) + "+" + std::to_string(hero->evoLv));
    title_->setColor(LuaUtil::getTupoColor(hero->evoLv));
    fitWidth(title_, panel.width - 2 * margin);

    // The lambda refers to this call's team and hero, so it must not be kept beyond the call.
    panel_->rewrite(hero->roleCardId, [&] {
        updateAttribute(team, hero->cardId);
        updateLvAssist(hero->lv);
    });
}

void AssistBoard::addHeader(int textId) {
    Node* room = panel_->addRoom(44);
    addSprite9(room, "public_coinUnder.png", {panel.width - margin, 34}, {panel.width / 2, 0});
    addText(room, text(textId), 20, {panel.width / 2, 1}, 0.5f, COLOR_GRAYBROWN);
}

void AssistBoard::updateAttribute(const TeamSheet& team, std::int64_t assistCard) {
    addHeader(Text::fatesWithTeam);
    for (const Value& fate : team.fatesCompletedBy(assistCard)) addFate(fate, assistCard);
}

void AssistBoard::addFate(const Value& fate, std::int64_t assistCard) {
    Node* room = panel_->addRoom(105);
    // The first card is the team's hero, whose fate it is, and lies on top.
    int order = 0;
    // The assist's own card is left out. The others share one place and take the orders 0, -1, -2
    // and so on, so each lies beneath the one before.
    for (const Value& card : JsonManager::cell(fate, "fateCard")) {
        if (card.integer() != assistCard)
            addPlaced(room, std::make_unique<CardIcon>(card), {margin + 32, 14}, 0.55f)->setOrder(order--);
    }
    std::string name = captionOf(rowName(fate));
    fitWidth(addText(room, name, 20, {92, 30}, 0, COLOR_QUALITY_B), 295);
    addAttributes(room, bonusesOf(fate), {92, 0},
                  {.joint = "+",
                   .percent = Percent::Always,
                   .fontSize = 18,
                   .pitch = 26,
                   .width = 150,
                   .perColumn = 2,
                   .color = COLOR_QUALITY_B});
}

// Lists every row of the table, not just those reached. A row's id doubles as the level it needs:
// with an assist of level 20, the row of id 20 is coloured and that of id 21 grey.
void AssistBoard::updateLvAssist(int assistLevel) {
    addHeader(Text::assistLevelBonus);
    for (const Value& row : rowsById("assistBattleLvAddition")) {
        Color color = assistLevel >= row["id"].integer() ? COLOR_QUALITY_B : COLOR_GRAYTxt;
        std::string bonuses;
        for (const Attribute& bonus : bonusesOf(row)) bonuses += bonus.text("+", Percent::Always) + "  ";

        Node* room = panel_->addRoom(70);
        addText(room, "Lv." + row["id"].text() + "," + text(Text::theTeamGains), 20, {margin, 15}, 0, color);
        // The text starts at the margin of 16 and may take 384, which brings it just to the
        // panel's right edge at 400.
        fitWidth(addText(room, bonuses, 18, {margin, -13}, 0, color), panel.width - margin);
    }
}
