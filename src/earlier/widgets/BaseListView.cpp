/*
 * Builds a row of tab buttons with a frame and keeps the button group and index_ in step. A click
 * reaches onClick, which passes only a change of tab to setCurrentCheckBox; that selects the
 * button and calls showListByType, where the derived screen draws its content.
 */
#include "src/earlier/widgets/BaseListView.h"

namespace earlier {

namespace {

// All lie behind what the derived screen adds.
enum Order { Mask = -3, Tabs, Frame };

}  // namespace

BaseListView::BaseListView(const std::vector<std::string>& tabs, const Options& options)
    : group_(add<QDGroup>()) {
    for (const std::string& label : tabs) addTab(label, options);
    // The default frame is ADPAT_SUB_HEIGHT taller than 708 and is lowered here by as much, so its
    // top edge stays at 115 + 708 = 823.
    const Vec2 corner = options.framePos - Vec2{0, ADPAT_SUB_HEIGHT};
    if (options.showMask) addImg("ui/public/public_077.png", corner, Mask)->setSize(options.frameSize);
    place(this, newScale9Sprite("ui/public/public_033.png", options.frameSize), corner, Frame)
        ->setAnchor(0, 0);
    // showListByType is left out here: during this constructor a call would not reach the derived
    // override.
    group_->setSelectBtnByIndex(1);
}

void BaseListView::addTab(const std::string& label, const Options& options) {
    auto* tab = addAt<QDSelectButton>(Tabs,
                                      QDSelectButton::Options{.normalImg = "ui/public/public_038_over.png",
                                                              .moveImg = "ui/public/public_037_up.png",
                                                              .downImg = "ui/public/public_037_up.png",
                                                              .disableImg = "ui/public/public_237.png",
                                                              .label = label,
                                                              .labelColorNormal = {171, 150, 98},
                                                              .labelColorSelect = {255, 246, 164},
                                                              .labelAddY = -26,
                                                              .labelAnchorPoint = {0.5f, 0},
                                                              .labelSizeNormal = options.fontSizeNormal,
                                                              .labelSizeSelect = options.fontSizeSelected},
                                      [this](const QDSelectButton& clicked) { onClick(clicked); });
    tab->enableOutline(black, 1);
    tab->enableShadow();
    tab->setAnchorPoint({0, 0.5f});
    // The count is read before addBtn, so the first tab stands 10 to the right of btnPos, the
    // second 135 and the third 260.
    tab->setPosition(options.btnPos + Vec2{10 + 125 * static_cast<float>(group_->getBtnCount()), 0});
    group_->addBtn(tab);
}

Sprite* BaseListView::addImg(std::string_view picture, Vec2 position, int order, bool centred) {
    Sprite* sprite = addImage(this, picture, position, order);
    if (!centred) sprite->setAnchor(0, 0);
    return sprite;
}

void BaseListView::onClick(const QDSelectButton& tab) {
    // A click on the open tab does nothing, while a direct call of setCurrentCheckBox draws it
    // again.
    if (tab.index() != index_) setCurrentCheckBox(tab.index());
}

void BaseListView::setCurrentCheckBox(int tab) {
    // Zero and negative tabs become 1.
    index_ = std::max(tab, 1);
    group_->setSelectBtnByIndex(index_);
    showListByType(index_);
}

}  // namespace earlier
