/*
 * Lists the stages of one activity chapter and starts fights or sweeps from its rows. Two values
 * are followed: a change of the player's level rebuilds the whole list, and a change in the fights
 * left rewrites the counter. Taps go through mayStart, which checks both values again at that
 * moment.
 */
#include "src/app/views/FB/FBActiveChooseNode.h"

#include "src/app/views/FB/StageActions.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/FBText.h"

class FBSandangNode;

namespace {

constexpr Size row{550, 148};
constexpr float rightX = 465;

}  // namespace

FBActiveChooseNode::FBActiveChooseNode(const ViewData& chapterId) : activeId_(chapterId.integer()) {
    Rect board = addBoard(this, {590, 840}, text(Text::stages));
    // A sweep may bring the level that opens the next stage.
    follow(
        this, [] { return roleInfoModeData.level; },
        [this, board] {
            // Rows are rebuilt and not updated, because fillRow decides on lock, price and button
            // once, while it makes the cell. The new list takes the place of the one in stages_,
            // which is null the first time.
            stages_ =
                addList(this, {45, board.y + 70, row.width, board.height - 120}, row.height,
                        fbModeData._getStageListByChapter(activeId_),
                        [this](Node* cell, const FBModeData::Stage& stage) { fillRow(cell, stage.temp); })
                    ->replace(stages_);
        });
    // Starts empty; the follower below writes the count and its colour.
    Label* count = addText(this, {}, 24, {Display::cx, board.y + 40}, 0.5f);
    follow(
        this, [this] { return fbModeData.leftActivityNum(activeId_); },
        [this, count](int left) {
            count->setText(captionOf(Text::fightsLeft) + std::to_string(left) + "/" +
                           tableRow("pveChapter", activeId_)["daynum"].text());
            count->setColor(left > 0 ? COLOR_GREEN : COLOR_RED);
        });
}

void FBActiveChooseNode::fillRow(Node* cell, const Value& stage) {
    addRowPlate(cell, row);
    // First, so that the button lies over it.
    const Handler<> fight = [this, stage] {
        // Checked at the tap and not while drawing, since the fights left can run out without the
        // rows being rebuilt.
        if (mayStart(stage)) fightStage(this, "FightStart", stage);
    };
    addTapArea(cell, {row.width, row.height - 8}, {row.width / 2, 0}, fight)->price = samePrice;
    addBoxText(cell, stage["name"].text(), 24, {24, 26, 350, 36}, Align::Left, COLOR_GRAYBROWN);
    RewardRow* drops =
        addRewards(cell, dropsOf(stage), {60, -20}, {.pitch = 80, .scale = 0.7f, .width = 370});
    // A tap reaches the row through an icon, so it must not open the item's pop-up as well.
    for (Icon* icon : drops->icons()) {
        if (icon) icon->setEventListener([] {});
    }

    // A locked row ends with the lock and the level it needs, without price or button. Its tap
    // area is already in place, so a tap still reaches mayStart and brings the tip about the
    // level.
    if (roleInfoModeData.level < stage["openLv"].integer()) {
        addSprite(cell, "public_lock", {rightX, 18});
        addText(cell, "Lv." + stage["openLv"].text(), 22, {rightX, -32}, 0.5f, {255, 90, 80});
        return;
    }
    bool sweepable = fbModeData.canSaodangActivity(activeId_, stage["id"].integer());
    auto* cost = cell->add<PriceLine>(PriceStyle{.fontSize = 22, .anchorX = 0.5f});
    cost->setPosition(rightX, 32);
    cost->showText(ClintEnum::energy, "x" + stage["cost"].text());
    // The button sweeps here, but the rest of the row still fights, so a stage that can be swept
    // can also be fought again.
    if (sweepable)
        addButton(cell, "btn_slightBlue.png", text(Text::sweep), {rightX, -26}, [this, stage] {
            sweep(stage);
        })->price = samePrice;
    else
        addButton(cell, "btn_slightYello.png", text(Text::fight), {rightX, -26}, fight)->price = samePrice;
}

// The lack of fights is reported before the lack of level. With no fights left and the level too
// low, the tip speaks of the fights, as reaching the level would not help today.
bool FBActiveChooseNode::mayStart(const Value& stage) const {
    bool hasFights = fbModeData.leftActivityNum(activeId_) > 0;
    if (hasFights && roleInfoModeData.level >= stage["openLv"].integer()) return true;
    display.showTip(hasFights ? text(Text::opensAtLevel, stage["openLv"]) : text(Text::noTriesLeftToday));
    return false;
}

void FBActiveChooseNode::sweep(const Value& stage) {
    // Energy is looked at only once the stage may start at all. The sweep is for one run, and its
    // reply goes unchanged to the result window.
    if (mayStart(stage) && hasEnergyFor(stage))
        sweepStage(this, stage, 1, [](const Value& reply) { display.pushView<FBSandangNode>(reply); });
}
