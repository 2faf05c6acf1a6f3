#pragma once

#include <optional>
#include <string>

#include "src/common/Handler.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

// A button with a label that is normal, pressed, selected or disabled; a QDGroup makes tabs of
// several. One that is selected or disabled takes no touch.
class QDSelectButton : public Node {
public:
    struct Options {
        std::string normalImg;
        std::string moveImg;  // without it there is no pressed look
        std::string downImg;
        std::string disableImg;
        std::optional<std::string> label;
        Color labelColorNormal{136, 234, 255};
        Color labelColorSelect{0, 78, 174};
        float labelAddX = 0;  // from the picture's middle
        float labelAddY = 0;
        Vec2 labelAnchorPoint{0.5f, 0.5f};
        float labelSizeNormal = 22;
        float labelSizeSelect = 30;
        std::optional<Size> size;  // stretches the pictures as nine-slices
    };
    using Callback = Handler<QDSelectButton&>;

    explicit QDSelectButton(Options options, Callback clicked = {});

    void setClickedCallback(Callback clicked) { clickedCallback_ = std::move(clicked); }
    // For the group; it is called after the click's call-back.
    void setTouchEndEvent(Callback handler) { handler_ = std::move(handler); }
    int index() const { return index_; }
    void setIndex(int index) { index_ = index; }

    void selectBtn();
    void unselectBtn();
    void setDisable(bool disabled = false);

    // That of the pictures; the node itself has no box.
    void setAnchorPoint(Vec2 anchor);
    // Each also colours the label that is shown, whatever the look.
    void setLabelColorNormal(Color color);
    void setLabelColorSelect(Color color);
    void enableOutline(Color color, float width);
    void enableShadow(Color color = black, Vec2 offset = {2, -2});
    void setBtnLabelString(std::string_view text);

private:
    bool onTouch(const TouchEvent& touch);
    void showState();
    void showLook(const std::string& picture, bool emphasised);
    void styleLabel();

    Options options_;
    Callback clickedCallback_;
    Callback handler_;
    int index_ = -1;
    bool isSelect_ = false;
    bool isDisable_ = false;
    Vec2 anchorpoint_{0.5f, 0.5f};
    Color outlineColor_ = black;
    float outlineSize_ = 0;
    Color shadowColor_;
    Vec2 shadowOffSet_{2, -2};
    Node* btnSprite_ = nullptr;
    Label* labelTTF_ = nullptr;
};

}  // namespace earlier
