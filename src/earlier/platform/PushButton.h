#pragma once

#include <string>
#include <vector>

#include "src/common/Handler.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// A button of the older screens. A touch that begins and ends inside it is a click, however far it
// went in between. Its position is that of its middle.
//
//     add<PushButton>("ui/main/main_011.png", "ui/main/main_012.png")->onButtonClicked([this] { change(); });
class PushButton : public Node {
public:
    // With a size the pictures are stretched as nine-slices.
    explicit PushButton(std::string normal = {}, std::string pressed = {}, Size size = {});

    // Each adds a handler to those that are there.
    void onButtonClicked(Handler<> handler) { clicked_.push_back(std::move(handler)); }
    void onButtonPressed(Handler<> handler) { pressed_.push_back(std::move(handler)); }
    void onButtonRelease(Handler<> handler) { released_.push_back(std::move(handler)); }
    void removeClickListeners() { clicked_.clear(); }
    // Hears of every phase of the button's touches, after the handlers above.
    void setTouchListener(Handler<const TouchEvent&> listener) { listener_ = std::move(listener); }

    bool isButtonEnabled() const { return enabled_; }
    void setButtonEnabled(bool enabled) { enabled_ = enabled; }
    void disableClick() { setButtonEnabled(false); }
    void setTouchSwallowEnabled(bool swallow) { area_->setSwallowTouches(swallow); }

    // The caption in the middle; empty until it is given a text.
    Label* getButtonLabel() const { return label_; }
    void setButtonLabelString(std::string_view text) { label_->setText(text); }
    void setButtonImages(std::string normal, std::string pressed = {});

private:
    bool onTouch(const TouchEvent& touch);
    void setDown(bool down);
    void showPicture();

    std::string normalPicture_;
    std::string pressedPicture_;
    Size stretched_;
    Node* picture_ = nullptr;
    Label* label_;
    TouchArea* area_;
    Rect touched_;  // the box at touch-down: a button may shrink or move while it is pressed
    bool enabled_ = true;
    bool down_ = false;
    std::vector<Handler<>> clicked_;
    std::vector<Handler<>> pressed_;
    std::vector<Handler<>> released_;
    Handler<const TouchEvent&> listener_;
};

}  // namespace earlier
