#include "src/earlier/widgets/QDSelectButton.h"

#include "engine/data/Log.h"
#include "src/earlier/services/GAudioManager.h"

namespace earlier {

QDSelectButton::QDSelectButton(Options options, Callback clicked)
    : options_(std::move(options)), clicked_(std::move(clicked)) {
    showState();
    listenToTouches(this, [this](const TouchEvent& touch) { return onTouch(touch); });
}

void QDSelectButton::showState() {
    showLook(disabled_ ? options_.disableImg : selected_ ? options_.downImg : options_.normalImg, selected_);
}

void QDSelectButton::showLook(const std::string& picture, bool emphasised) {
    discard(picture_);
    if (options_.size)
        picture_ = addChild(newScale9Sprite(picture, *options_.size));
    else
        picture_ = addChild(newSprite(picture));
    setAnchorPoint(pictureAnchor_);
    if (!options_.label) return;
    label_ = addLabel(picture_,
                      {.text = *options_.label,
                       .size = emphasised ? options_.labelSizeSelect : options_.labelSizeNormal,
                       .color = emphasised ? options_.labelColorSelect : options_.labelColorNormal,
                       .anchor = options_.labelAnchorPoint},
                      centreOf(*picture_) + options_.labelAdd, 10);
    styleLabel();
}

void QDSelectButton::styleLabel() {
    if (!label_) return;
    label_->setOutline(outlineColor_, std::max(outlineWidth_, 0.f));
    label_->setShadow(shadowColor_, shadowOffset_);
}

bool QDSelectButton::onTouch(const TouchEvent& touch) {
    if (selected_ || disabled_) return false;
    if (touch.phase == TouchEvent::Began || touch.phase == TouchEvent::Moved) {
        if (!options_.moveImg.empty()) showLook(options_.moveImg, true);
        return true;
    }
    const bool ended = touch.phase == TouchEvent::Ended;
    if (ended) g_audioManager->dispatchClickSoundEvent(this);
    if (ended && cascadeBoundingBox(*picture_).contains(touch.position)) {
        clicked_(*this);
        touchEnd_(*this);
    } else {
        showState();
    }
    return true;
}

void QDSelectButton::selectBtn() {
    if (disabled_) return logLine("select btn " + std::string(30, '.'));
    selected_ = true;
    showState();
}

void QDSelectButton::unselectBtn() {
    selected_ = false;
    showState();
}

void QDSelectButton::setDisable(bool disabled) {
    if (std::exchange(disabled_, disabled) != disabled) showState();
}

void QDSelectButton::setAnchorPoint(Vec2 anchor) {
    pictureAnchor_ = anchor;
    picture_->setAnchor(anchor.x, anchor.y);
}

void QDSelectButton::setLabelColorNormal(Color color) {
    options_.labelColorNormal = color;
    if (label_) label_->setColor(color);
}

void QDSelectButton::setLabelColorSelect(Color color) {
    options_.labelColorSelect = color;
    if (label_) label_->setColor(color);
}

void QDSelectButton::enableOutline(Color color, float width) {
    outlineColor_ = color;
    outlineWidth_ = width;
    styleLabel();
}

void QDSelectButton::enableShadow(Color color, Vec2 offset) {
    shadowColor_ = color;
    shadowOffset_ = offset;
    styleLabel();
}

void QDSelectButton::setBtnLabelString(std::string_view text) {
    if (!label_) return;
    options_.label = text;
    label_->setText(text);
}

}  // namespace earlier
