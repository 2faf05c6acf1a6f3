#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "engine/scene/Button.h"
#include "src/common/Handler.h"
#include "src/enum/LabelColor.h"

// The button of every screen. It clicks and shrinks under the finger, and acts when it is
// let go - unless the button itself has moved by 30 points or more since. Outside of lists the
// finger may wander.
//
//     auto* buy = add<UIButton>("btn_normalRed.png", text(Text::buy));
//     buy->setPosition(320, 200);
//     buy->setButtonEndEvent([this] { buy(); });
//
// A button ends with the node that it stands in, so that node's [this] is safe here.
class UIButton : public Button {
public:
    explicit UIButton(std::string_view normal, std::string_view title = {},
                      Color titleColor = COLOR_CHUN_WHITE, float fontSize = 20);
    // With pictures of its own for the pressed and the disabled state.
    UIButton(std::string_view normal, std::string_view pressed, std::string_view disabled);

    // What a press does; replaces what was set before.
    void setButtonEndEvent(Handler<> action) { callLuaFun_ = std::move(action); }
    // The plain kind of button: no sound, a deeper press, and no look at how far it has moved.
    void setButtonEndEventByUI(Handler<> action);

    // Grey, and without effect: for what cannot be done now or has nothing to do.
    void setClosed(bool closed);

    // Another picture for all its states; size and title stay.
    void setPicture(std::string_view picture) { setPictures(picture, {}, {}, true); }

    // A title that is too long for the button is shown smaller. Another text alone keeps the
    // colour and size.
    void setTitle(std::string_view text);
    void setTitle(std::string_view text, Color color, float fontSize = 20);

    using Button::setSize;
    void setSize(Size size) override;

    // Set for a button that keeps its size under the finger.
    bool noScale = false;

protected:
    void onTouchUp(const Touch& touch) override;

private:
    // Whoever set this would lose the click, the shrinking and the rule against scrolling.
    using Button::onTouch;

    void press(TouchPhase phase);
    void pressPlain(TouchPhase phase);
    void fitTitle();
    void shrink(float share);
    void restore();

    Handler<> callLuaFun_;
    bool hasTitle_ = false;
    std::optional<Vec2> scale_;  // while it is shrunk
    Vec2 start_;
};

// The short form for most buttons. The title may be empty.
//
//     addButton(this, "btn_normalRed.png", text(Text::buy), {320, 200}, [this] { buy(); });
UIButton* addButton(Node* parent, std::string_view picture, std::string_view title, Vec2 place,
                    Handler<> action);

// The price of what costs the same at each press, such as a try (TouchPanel::price).
inline std::int64_t samePrice() {
    return 1;
}

// An area that is tapped and not seen. A touch that moves ten times or more is a drag and
// no tap.
//
//     auto* close = add<UIBlank>(Size{640, 1136});
//     close->setPosition(320, 568);
//     close->luaFun = [this] { remove(); };
//
// In a list, setSwallowTouches(false) lets the list scroll under it.
class UIBlank : public TouchPanel {
public:
    explicit UIBlank(Size size, Vec2 anchor = {0.5f, 0.5f});

    Handler<> luaFun;  // what a tap does
};

// The short form, for an area around that place. It lets a list scroll under it.
UIBlank* addTapArea(Node* parent, Size size, Vec2 place, Handler<> tapped);
