/*
 * Shows one view at a time and replaces it whenever a state is set. A click shows "down" and calls
 * the handler but leaves isSelected_ to setSelected(), which a ToggleGroup calls in answer.
 */
#include "src/earlier/widgets/ToggleButton.h"

#include "src/earlier/platform/Nodes.h"
#include "src/earlier/services/GAudioManager.h"

namespace earlier {

ToggleButton::ToggleButton(ViewMaker createView) : createView_(std::move(createView)) {
    setState("normal");
    listenToTouches(this, [this](const TouchEvent& touch) { return onTouch(touch); });
}

void ToggleButton::setState(std::string_view state) {
    discard(curNode_);
    curNode_ = addChild(createView_(state));
}

void ToggleButton::setMyEnabled(bool enabled) {
    enable_ = enabled;
    // The selection outlasts being disabled, so a selected button shows "down" again once it is
    // enabled.
    setState(!enabled ? "enable" : isSelected_ ? "down" : "normal");
}

void ToggleButton::setSelected(bool selected) {
    if (!enable_) return;
    isSelected_ = selected;
    setState(selected ? "down" : "normal");
}

bool ToggleButton::onTouch(const TouchEvent& touch) {
    if (touch.phase == TouchEvent::Began) {
        if (enable_ && !isSelected_) setState("pressed");
    } else if (touch.phase == TouchEvent::Ended && enable_) {
        g_audioManager->dispatchClickSoundEvent(this);
        if (!isSelected_) setState("down");
        clickHandler_(*this);
    } else if (touch.phase == TouchEvent::Cancelled) {
        // Restores the look from the two flags, which know nothing of "pressed".
        setMyEnabled(enable_);
    }
    return enable_;
}

}  // namespace earlier
