/*
 * Gives the pages of the hero window their common life: watching the data, showing, hiding and
 * redrawing. Changes in the followed values and calls of `isShow` both end in `onUpdata`, which
 * decides on visibility before it lets the subclass draw.
 */
#include "src/app/views/Card/GrowthPanel.h"

#include "src/data/ItemModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

GrowthPanel::GrowthPanel(std::shared_ptr<DOCardObject> hero) : hero_(std::move(hero)) {
    follow(
        this,
        [this] {
            // The tuple holds a copy of the hero, not the pointer, so a change inside the same
            // object makes the tuple differ.
            return std::tuple(*hero_, itemModeData.item, cardModeData.criSkillNew,
                              cardModeData.roleCardList.size());
        },
        [this] { onUpdata(); });
}

void GrowthPanel::isShow(bool on) {
    chooseVisible_ = on;
    onUpdata();
}

void GrowthPanel::onUpdata() {
    // Until `isShow(true)` neither virtual method is reached, so an update during construction
    // cannot call the pure `redraw`.
    setVisible(chooseVisible_ && isDue());
    if (visible()) redraw();
}

void GrowthPanel::addStage() {
    addSprite(this, "uiZhenrong/zr_stage.png", {Display::cx, 730}, -1);
}

void GrowthPanel::addCaption(Node* parent, std::string_view caption, float y) {
    Node* line = addPlaced(parent, std::make_unique<Node>(), {Display::cx, y});
    addSprite(line, "public_twoFrameLine");
    addSprite9(line, "public_coinUnder.png", {240, 36}, {});
    fitWidth(addText(line, caption, 20, {0, 1}, 0.5f, COLOR_GRAYBROWN), 220);
}

bool GrowthPanel::canPay(const Prices& costs) {
    if (!firstLacking(costs)) return true;
    display.showTip(text(Text::tooFewItems));
    return false;
}
