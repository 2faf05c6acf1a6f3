#include "src/earlier/widgets/QDSelectButton.h"

#include "engine/data/Log.h"
#include "src/earlier/services/GAudioManager.h"

namespace earlier {

QDSelectButton::QDSelectButton(Options options, Callback clicked)
    : options_(std::move(options)), clickedCallback_(std::move(clicked)) {
    showState();
    listenToTouches(this, [this](const TouchEvent& touch) { return onTouch(touch); });
}

void QDSelectButton::showState() {
    showLook(isDisable_ ? options_.disableImg : isSelect_ ? options_.downImg : options_.normalImg, isSelect_);
}

void QDSelectButton::showLook(const std::string& picture, bool emphasised) {
    discard(btnSprite_);
    btnSprite_ = addChild(createSprite(picture, options_.size));
    setAnchorPoint(anchorpoint_);
    if (!options_.label) return;
    labelTTF_ = addLabel(btnSprite_,
                         {.text = *options_.label,
                          .size = emphasised ? options_.labelSizeSelect : options_.labelSizeNormal,
                          .color = emphasised ? options_.labelColorSelect : options_.labelColorNormal,
                          .anchor = options_.labelAnchorPoint},
                         centreOf(*btnSprite_) + Vec2{options_.labelAddX, options_.labelAddY}, 10);
    styleLabel();
}

void QDSelectButton::styleLabel() {
    if (!labelTTF_) return;
    labelTTF_->setOutline(outlineColor_, std::max(outlineSize_, 0.f));
    labelTTF_->setShadow(shadowColor_, shadowOffSet_);
}

bool QDSelectButton::onTouch(const TouchEvent& touch) {
    if (isSelect_ || isDisable_) return false;
    if (touch.phase == TouchEvent::Began || touch.phase == TouchEvent::Moved) {
        if (!options_.moveImg.empty()) showLook(options_.moveImg, true);
        return true;
    }
    if (touch.phase == TouchEvent::Ended) g_audioManager->dispatchClickSoundEvent(this);
    if (touch.endedOn(*btnSprite_)) {
        clickedCallback_(*this);
        handler_(*this);
    }
    if (!isSelect_) showState();
    return true;
}

void QDSelectButton::selectBtn() {
    if (isDisable_) return logLine("select btn " + std::string(30, '.'));
    isSelect_ = true;
    showState();
}

void QDSelectButton::unselectBtn() {
    isSelect_ = false;
    showState();
}

void QDSelectButton::setDisable(bool disabled) {
    if (std::exchange(isDisable_, disabled) != disabled) showState();
}

void QDSelectButton::setAnchorPoint(Vec2 anchor) {
    anchorpoint_ = anchor;
    btnSprite_->setAnchor(anchor.x, anchor.y);
}

void QDSelectButton::setLabelColorNormal(Color color) {
    options_.labelColorNormal = color;
    if (labelTTF_) labelTTF_->setColor(color);
}

void QDSelectButton::setLabelColorSelect(Color color) {
    options_.labelColorSelect = color;
    if (labelTTF_) labelTTF_->setColor(color);
}

void QDSelectButton::enableOutline(Color color, float width) {
    outlineColor_ = color;
    outlineSize_ = width;
    styleLabel();
}

void QDSelectButton::enableShadow(Color color, Vec2 offset) {
    shadowColor_ = color;
    shadowOffSet_ = offset;
    styleLabel();
}

void QDSelectButton::setBtnLabelString(std::string_view text) {
    if (!labelTTF_) return;
    options_.label = text;
    labelTTF_->setText(text);
}

}  // namespace earlier
