#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/render/Picture.h"
#include "engine/scene/TouchPanel.h"

class Label;

// A picture to press. It has the size of its picture and can be given any other, since its
// pictures are stretched like a NineSlice. Opacity and colour pass on to its children. What
// a press does is up to `onTouch`.
//
//     auto* buy = view->add<Button>("btn_normalRed.png", true);
//     buy->setPosition(200, 300);
//     buy->title()->setText(price);
//     buy->onTouch = [this](TouchPhase phase, const Touch&) { if (phase == TouchPhase::Release) buyIt(); };
class Button : public TouchPanel {
public:
    explicit Button(std::string_view normal, bool preferSheet = false);
    // A missing pressed picture is the normal one, a missing disabled picture the pressed one.
    Button(std::string_view normal, std::string_view pressed, std::string_view disabled,
           bool preferSheet = false);

    // Other pictures, by the same rules; the button keeps its size.
    void setPictures(std::string_view normal, std::string_view pressed, std::string_view disabled,
                     bool preferSheet);

    // The text in its middle, made on first use.
    Label* title();

    // A disabled button shows its disabled picture and swallows touches without effect.
    bool enabled() const { return enabled_; }
    void setEnabled(bool enabled) { enabled_ = enabled; }

    // Mirrors its picture from left to right, but not a disabled one of its own.
    void setFlipped(bool flipped) { flipped_ = flipped; }

    std::string shownPicture() const override;

    using Node::setSize;
    void setSize(Size size) override;

protected:
    void onTouchDown(const Touch& touch) override;
    void onTouchMove(const Touch& touch) override;
    void onTouchUp(const Touch& touch) override;
    void onTouchLost(const Touch& touch) override;
    void draw(Canvas& canvas) override;

private:
    enum Look { Normal, Pressed, Disabled };
    struct Skin {
        Picture picture;
        std::string name;
    };
    Look look() const { return !enabled_ ? Disabled : pressed_ ? Pressed : Normal; }

    std::array<Skin, 3> skins_;
    NodeRef<Label> title_;
    bool enabled_ = true;
    bool pressed_ = false;
    bool follows_ = false;  // tells of the touch that it has
    bool flipped_ = false;
};
