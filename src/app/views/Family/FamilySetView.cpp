/*
 * Edits copies of the guild's two joining rules and sends both together. The constructor copies
 * them from familyObject, taps change the copies, and redraw() brings mark, number and buttons
 * into line. Only save() talks to the server, and closing the view without it drops the changes.
 */
#include "src/app/views/Family/FamilySetView.h"

#include "src/data/family/FamilyObject.h"
#include "src/display/Kit.h"
#include "src/enum/text/FamilyText.h"

namespace {

// Choice rows and mark both take their place from here, so the mark cannot drift from its box.
Vec2 boxOf(bool autoJoin) {
    return {135, autoJoin ? 735.0f : 655.0f};
}

}  // namespace

FamilySetView::FamilySetView() : autoJoin_(familyObject.is_autojoin), levelLimit_(familyObject.lv_limit) {
    Rect board = addBoard(this, {560, 490}, text(Text::guildSettings));
    addChoice(Text::anyoneMayJoin, true);
    addChoice(Text::askToJoin, false);
    mark_ = addSprite(this, "public_selectBag1");
    mark_->setScale(0.7f);
    addLevelLimit();
    addButton(this, "btn_normalYello.png", text(Text::save), {Display::cx, board.y + 65}, [this] { save(); });
    // Must come last, as redraw() uses mark_, level_ and the buttons in lower_.
    redraw();
}

void FamilySetView::addChoice(int textId, bool autoJoin) {
    constexpr Size row{450, 70};
    Vec2 box = boxOf(autoJoin);
    addSprite9(this, "public_boardSkill.png", row, {Display::cx, box.y});
    addSprite(this, "public_selectBag2.png", box);
    addText(this, text(textId), 24, box + Vec2{45, 0});
    // The whole row can be tapped, not just the box.
    addTapArea(this, row, {Display::cx, box.y}, [this, autoJoin] {
        autoJoin_ = autoJoin;
        redraw();
    });
}

void FamilySetView::addLevelLimit() {
    constexpr float y = 510;
    addText(this, text(Text::levelNeeded), 24, {Display::cx, y + 62}, 0.5f, COLOR_GRAYBROWN);
    addSprite(this, "shop_addReduceUnder", {Display::cx, y});
    level_ = addText(this, {}, 24, {Display::cx, y}, 0.5f);

    auto addStep = [this](const char* picture, const char* title, float x, int step) {
        UIButton* button = addButton(this, picture, title, {Display::cx + x, y}, [this, step] {
            levelLimit_ += step;
            // Keeps the level at 1 or above: from 5, a step of -10 gives -5 and then 1.
            if (step < 0 && levelLimit_ < 1) levelLimit_ = 1;
            redraw();
        });
        if (step < 0) lower_.push_back(button);
    };
    addStep("shop_bottonTen", "-10", -170, -10);
    addStep("shop_bottonReduce", "", -100, -1);
    addStep("shop_bottonAdd", "", 100, 1);
    addStep("shop_bottonTen", "+10", 170, 10);
}

void FamilySetView::redraw() {
    mark_->setPosition(boxOf(autoJoin_) + Vec2{4, 4});
    level_->setText(std::to_string(levelLimit_));
    // At level 1 both downward buttons close; any step up opens them again through this same line.
    for (UIButton* button : lower_) button->setClosed(levelLimit_ == 1);
}

void FamilySetView::save() {
    request(this, "updFamilyConfig", {{"newAutoJoin", autoJoin_ ? 1 : 0}, {"newLvLimit", levelLimit_}},
            [this] { display.closeView(this); });
}
