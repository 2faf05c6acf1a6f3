#include "src/app/views/Card/GrowthPanel.h"

#include "src/display/Kit.h"

void GrowthPanel::isShow(bool on) {
    chooseVisible_ = on;
    onUpdata();
}

void GrowthPanel::onUpdata() {
    setVisible(chooseVisible_ && isDue());
    if (visible()) redraw();
}

void GrowthPanel::addStage() {
    addSprite(this, "uiZhenrong/zr_stage.png", {Display::cx, 730}, -1);
}

Node* GrowthPanel::addCaption(Node* parent, std::string_view caption, float y) {
    Node* line = addPlaced(parent, std::make_unique<Node>(), {Display::cx, y});
    addSprite(line, "public_twoFrameLine");
    addSprite9(line, "public_coinUnder.png", {240, 36}, {});
    fitWidth(addText(line, caption, 20, {0, 1}, 0.5f, COLOR_GRAYBROWN), 220);
    return line;
}

bool GrowthPanel::canPay(const Prices& costs) {
    if (!firstLacking(costs)) return true;
    display.showTip(text(Text::tooFewItems));
    return false;
}
