/*
 * Keeps a tutorial pointer on its target by placing everything anew on each step. follow() asks
 * canBeTouched() whether a tap would arrive, hides the whole pointer if not, and otherwise moves
 * the hole, light, finger and hint. It also sets open_, which the shield made in addMask()
 * consults for each touch.
 */
#include "src/earlier/screens/guide/GuideFinger.h"

#include <limits>

#include "engine/scene/Action.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/Shape.h"
#include "engine/scene/TouchDispatcher.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/guide/GuideTips.h"
#include "src/earlier/start/Armature.h"

namespace earlier {

namespace {

constexpr Color dimming{0, 0, 0, 63};
constexpr float holeSide = 100;
constexpr float bandHeight = 160;
constexpr float hintDistance = 60;

}  // namespace

GuideFinger::GuideFinger(Node* target, Shape shape, const std::string& hint)
    : target_(target), shape_(shape) {
    addMask();
    addHighlight();
    finger_ = addChild(loadCCSArmature("scene", "eft_ui_56", "shou", true));
    if (!hint.empty()) hint_ = add<GuideTips>(hint);
    setStepping(true);
}

// The mark is a child of the target, so it would outlive the finger if it were left there.
GuideFinger::~GuideFinger() {
    // Not removed here: the stage may be freeing the target as well.
    if (mark_) mark_->run(removeSelf());
}

void GuideFinger::addMask() {
    auto* mask = add<ClipNode>();
    // For a band the circle has radius 0: no hole is cut in the dimming, and open_ alone lets
    // touches through.
    hole_ = mask->setMask<::Shape>(::Shape::circle(shape_ == Hole ? holeSide / 2 : 0));
    mask->setInverted(true);
    shield_ = listenToTouches(addColorLayer(mask, dimming),
                              [this](const TouchEvent& touch) { return !open_.contains(touch.position); });
}

void GuideFinger::addHighlight() {
    highlight_ = addChild(
        shape_ == Hole ? loadCCSArmature("scene", "eft_ui_56", "guangquan", true)
                       : loadCCSArmature("scene", shape_ == Band ? "eft_ui_93" : "eft_ui_94", 0, true));
}

void GuideFinger::follow() {
    const Vec2 place = target_ ? target_->worldPosition() : Vec2();
    setVisible(canBeTouched(place));
    if (!visible()) return;

    hole_->setPosition(place);
    // Twice the screen width covers the screen wherever the target is: at x = 600 on a screen 640
    // wide, the band runs from -40 to 1240.
    const Size open = shape_ == Hole ? Size{holeSide, holeSide} : Size{2 * screenSize.width, bandHeight};
    open_ = {place.x - open.width / 2, place.y - open.height / 2, open.width, open.height};
    if (highlight_) highlight_->setPosition(shape_ == Hole ? place.x : screenCentre.x, place.y);
    if (finger_) finger_->setPosition(place);
    if (!hint_) return;
    // A target in the lower half has its hint 60 above it, any other 60 below, so the hint stays
    // on the roomier side.
    const bool above = place.y < screenCentre.y;
    hint_->setAnchor(0.5f, above ? 0 : 1);
    hint_->setPosition(screenCentre.x, place.y + (above ? hintDistance : -hintDistance));
}

bool GuideFinger::canBeTouched(Vec2 place) {
    if (!target_ || !target_->running() || !Rect{0, 0, screenSize.width, screenSize.height}.contains(place))
        return false;
    if (const auto* button = dynamic_cast<PushButton*>(target_.get()); button && !button->isButtonEnabled())
        return false;
    // The highest order puts the mark in front of the target's other children. It is made once and
    // found again on later steps.
    if (!mark_) mark_ = target_->addAt<Mark>(std::numeric_limits<int>::max());
    for (const TouchNode* node : TouchDispatcher::reachedFrom(runningScene(), place)) {
        if (node == mark_.get()) return true;
        const auto* area = dynamic_cast<const TouchArea*>(node);
        // The finger's own shield lies over the target as well and must not count. Another
        // swallowing area met before the mark would take the tap.
        if (area && area != shield_ && area->swallowsTouches() && area->surrounds(place)) return false;
    }
    return false;
}

}  // namespace earlier
