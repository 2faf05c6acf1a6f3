#include "engine/scene/TouchPanel.h"

TouchPanel::TouchPanel(Size size) {
    setAnchor(0.5f, 0.5f);
    setSize(size);
}

bool TouchPanel::takesTouch(const Touch& touch) {
    return covers(touch.position) && (!accepts || accepts(touch));
}

void TouchPanel::onTouchUp(const Touch& touch) {
    tell(covers(touch.position) ? TouchPhase::Release : TouchPhase::Cancel, touch);
}

void TouchPanel::tell(TouchPhase phase, const Touch& touch) {
    // A copy, since the call may put another one in its place.
    if (auto call = onTouch) call(phase, touch);
}
