/*
 * Binds the parts of a loaded layout to members and turns touches on the icon button into a press
 * flag and a tap. listener follows the finger and keeps isMoving_, which the click handler reads
 * before it calls btnIconClick.
 */
#include "src/earlier/widgets/BaseSellCell.h"

#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

BaseSellCell::BaseSellCell()
    : node_(lazy::initCCSNodeWithJson(this, "ccs/sellCell.json")),
      icon_(layoutPart<Sprite>(node_, "icon")),
      iconBg_(layoutPart<Sprite>(node_, "iconBg")),
      btnIcon_(layoutPart<PushButton>(node_, "Button_iconBg")),
      name_(lazy::outlinedLabel(node_, "lblName", 1)),
      selPic_(layoutPart(node_, "Image_50")),
      grdLv_(lazy::outlinedLabel(node_, "lblGradeLv", 1)),
      grdImg_(layoutPart(node_, "Image_18")),
      ehGrdLevel_(layoutPart<Label>(grdImg_, "Label_19_2")),
      holyGrd_(layoutPart<Label>(node_, "Label_19_2")),
      level_(lazy::outlinedLabel(node_, "lblLv", 1)),
      lblGrade_(lazy::outlinedLabel(node_, "lblGrade", 1)),
      lblDesc_(lazy::outlinedLabel(node_, "lblExp_0", 1)),
      price_(lazy::outlinedLabel(node_, "lblExp", 1)),
      starPanel_(layoutPart(node_, "starPanel")) {
    for (int i = 0; i < std::ssize(stars_); ++i) stars_[i] = layoutPart(node_, numbered("star", i + 1));
    // The selection mark starts hidden, so a first updSelect() without a flag shows it and gives
    // true.
    for (Node* hidden : {selPic_, grdImg_, starPanel_}) hidden->setVisible(false);

    btnIcon_->setTouchSwallowEnabled(false);
    btnIcon_->setTouchListener([this](const TouchEvent& touch) { listener(touch); });
    btnIcon_->onButtonPressed([this] { btnIconPressed_ = true; });
    btnIcon_->onButtonClicked([this] {
        if (!isMoving_) btnIconClick();
    });
}

void BaseSellCell::listener(const TouchEvent& touch) {
    constexpr float tapReach = 30;
    const Vec2 way = touch.position - touch.start;
    const bool strayed = std::fabs(way.x) > tapReach || std::fabs(way.y) > tapReach;
    // A move of 35 to the right sets the flag, one of exactly 30 does not. Once set it lasts
    // through later moves, even back to the start, and any other phase clears it.
    isMoving_ = touch.phase == TouchEvent::Moved && (isMoving_ || strayed);
}

std::pair<int, bool> BaseSellCell::updSelect(std::optional<bool> selected) {
    // Only a toggle sounds; an owner that passes a flag can set many cells in silence.
    if (!selected) g_audioManager->dispatchClickSoundEvent();
    selPic_->setVisible(selected.value_or(!selPic_->visible()));
    return {_index, selPic_->visible()};
}

}  // namespace earlier
