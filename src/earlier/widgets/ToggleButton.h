#pragma once

#include <functional>

#include "src/common/Handler.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// A button that stays down once it is clicked, wherever the touch ends. It draws nothing itself:
// it is given what makes a node for "normal", "pressed", "down" and, when it is disabled, "enable".
class ToggleButton : public Node {
public:
    using ViewMaker = std::function<std::unique_ptr<Node>(std::string_view state)>;

    explicit ToggleButton(ViewMaker createView);

    // For derived buttons whose looks are pictures; this one has none to change.
    virtual void setBtnImage(std::string_view /*state*/, std::string_view /*picture*/, bool = false) {}
    void setState(std::string_view state);
    void setMyEnabled(bool enabled);
    bool getEnable() const { return enable_; }
    // Without effect while it is disabled.
    void setSelected(bool selected);
    void setClickHandler(Handler<ToggleButton&> handler) { clickHandler_ = std::move(handler); }

private:
    bool onTouch(const TouchEvent& touch);

    ViewMaker createView_;
    Node* curNode_ = nullptr;
    bool isSelected_ = false;
    bool enable_ = true;
    Handler<ToggleButton&> clickHandler_;
};

}  // namespace earlier
