/*
 * Draws one team position and passes on taps to it. setData() chooses between three looks: a pet's
 * icon with its quality, a blinking mark for an open empty position, or a lock with its level.
 * Whether the position is open is asked of the UI helper at every use, so a tap follows the
 * present state even if the look was set earlier.
 */
#include "src/earlier/screens/town/GoBattleBg.h"

#include "engine/scene/Action.h"
#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/PictureName.h"

namespace earlier {

GoBattleBg::GoBattleBg(int position) : index_(position) {
    Sprite* bottom = addImage(this, "ui/public/public_500.png");
    bottom->setAnchor(0, 0);
    // The size must be set before the icons are placed, since centreOf() and the label's place
    // depend on it.
    setSize(bottom->size());
    icon_ = addImage(this, "ui/public/public_504.png", centreOf(*this));
    iconQuality_ = addImage(this, "ui/public/public_505.png", centreOf(*this));
    lvLabel_ = addLabel(this, {.size = 20, .outline = 1}, {size().width / 2, 16});
    touch_ = listenToTouches(
        this, [this](const TouchEvent& touch) { onTouch(touch); }, TouchArea::Capture);
    swallowTouches(this);
}

bool GoBattleBg::isOpen() const {
    return index_ <= g_uiHelper->getMaxTeamPosCount();
}

std::string GoBattleBg::openingLevel() const {
    const std::vector<std::string>& levels = g_uiHelper->getTeamPosOpenList();
    // The list counts from 0 and positions from 1. A position that the list does not cover gives
    // an empty text.
    return index_ >= 1 && index_ <= std::ssize(levels) ? levels[index_ - 1] : "";
}

void GoBattleBg::setData(const Pet* pet) {
    // The same node is filled again and again, so all that the blinking mark changed is undone
    // first. Without this a new pet could go on fading, stay at 0.8 of its size or sit 5 too low.
    icon_->stopAllActions();
    icon_->setOpacity(255);
    icon_->setScale(1);
    icon_->setPosition(centreOf(*this));
    lvLabel_->setVisible(!pet && !isOpen());
    if (pet) {
        setIcon(pet->getBase()["code1"].text());
        return UIHelper::iconBgSetTextrueByCode(*iconQuality_, pet->getBase()["quality"]);
    }
    setPicture(*iconQuality_, "ui/public/public_507.png");
    if (isOpen()) {
        setPicture(*icon_, "ui/public/public_540.png");
        shift(icon_, {0, -5});
        icon_->setScale(0.8f);
        icon_->run(repeatForever(sequence(fadeIn(0.8f), fadeOut(0.8f))));
    } else {
        setPicture(*icon_, "ui/public/public_555.png");
        lvLabel_->setText("Lv" + openingLevel());
    }
}

void GoBattleBg::setIcon(std::string_view code) {
    UIHelper::iconSetTextrueByCode(*icon_, code, false);
}

void GoBattleBg::setQuality(const Value& quality) {
    setPicture(*iconQuality_, UIHelper::getIconBgResByQuality(quality));
}

GoBattleBg& GoBattleBg::setClickHandler(Handler<int> onClick) {
    func_ = std::move(onClick);
    return *this;
}

GoBattleBg& GoBattleBg::setTouch(bool on) {
    touch_->setTouchable(on);
    return *this;
}

void GoBattleBg::onTouch(const TouchEvent& touch) {
    // A finger that moved more than 20 was dragging, not tapping. Without a handler even a locked
    // position stays silent.
    if (touch.phase != TouchEvent::Ended || !touch.stayedWithin(20) || !func_) return;
    g_audioManager->dispatchClickSoundEvent();
    isOpen() ? func_(index_) : UIHelper::tellOpeningLevel(openingLevel());
}

}  // namespace earlier
