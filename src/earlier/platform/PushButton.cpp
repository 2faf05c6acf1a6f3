/*
 * Turns touches into the look, sound and handler calls of a button. Touches arrive at onTouch,
 * which works out whether the button is down. setDown acts on a change of that state alone: it
 * swaps the picture, then calls the press or release handlers. Clicks are decided when the finger
 * lifts.
 */
#include "src/earlier/platform/PushButton.h"

#include "src/earlier/services/GAudioManager.h"

namespace earlier {

namespace {

// Takes a copy, since a handler may change the list.
void callAll(std::vector<Handler<>> handlers) {
    for (const Handler<>& handler : handlers) handler();
}

}  // namespace

PushButton::PushButton(std::string normal, std::string pressed, Size size)
    : stretched_(size),
      label_(addLabel(this, {}, {}, 1)),
      area_(listenToTouches(this, [this](const TouchEvent& touch) { return onTouch(touch); })) {
    setAnchor(0.5f, 0.5f);
    setButtonImages(std::move(normal), std::move(pressed));
}

void PushButton::setButtonImages(std::string normal, std::string pressed) {
    normalPicture_ = std::move(normal);
    pressedPicture_ = std::move(pressed);
    showPicture();
}

void PushButton::showPicture() {
    const std::string& name = down_ && !pressedPicture_.empty() ? pressedPicture_ : normalPicture_;
    discard(picture_);
    picture_ =
        addChild(createSprite(name, stretched_.width > 0 ? std::optional(stretched_) : std::nullopt), -1);
    // The size is left alone while the button is down, so a pressed picture of another size is
    // centred on the same box and the label stays put.
    if (!down_) setSize(picture_->size());
    picture_->setPosition(centreOf(*this));
    label_->setPosition(centreOf(*this));
}

void PushButton::setDown(bool down) {
    if (std::exchange(down_, down) == down) return;
    if (!pressedPicture_.empty()) showPicture();
    callAll(down ? pressed_ : released_);
}

bool PushButton::onTouch(const TouchEvent& touch) {
    if (touch.phase == TouchEvent::Began) {
        if (!enabled_) return false;
        touched_ = cascadeBoundingBox(*this);
    }
    const bool lifted = touch.phase == TouchEvent::Ended || touch.phase == TouchEvent::Cancelled;
    const bool inside = touched_.contains(touch.position);
    // Sliding out releases the button and sliding back presses it again. On a lift inside, the
    // release handlers run here, before the click sound and the click handlers.
    setDown(inside && !lifted);
    if (touch.phase == TouchEvent::Ended && inside && enabled_) {
        customEvents().dispatchEvt({GAudioManager::CLICK_SOUND_EVENT, {}, this});
        callAll(clicked_);
    }
    listener_(touch);
    return true;
}

}  // namespace earlier
