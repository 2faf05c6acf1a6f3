/*
 * Draws one of three skins, chosen by look() from enabled_ and pressed_, and filters touches
 * before TouchPanel hears of them. Whether a touch counts is settled when it goes down: follows_
 * keeps that answer until the next one, while pressed_ changes as the finger moves.
 */
#include "engine/scene/Button.h"

#include "engine/render/Pictures.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"

Button::Button(std::string_view normal, bool preferSheet) : Button(normal, {}, {}, preferSheet) {}

Button::Button(std::string_view normal, std::string_view pressed, std::string_view disabled, bool preferSheet)
    : TouchPanel({}) {
    setPictures(normal, pressed, disabled, preferSheet);
    setSize(skins_[Normal].picture.size);
    passOnOpacity(true);
    passOnColor(true);
}

void Button::setPictures(std::string_view normal, std::string_view pressed, std::string_view disabled,
                         bool preferSheet) {
    const std::string_view names[] = {normal, pressed, disabled};
    // The index is a Look, so names must keep the order of that enum.
    for (std::size_t i = 0; i < skins_.size(); ++i) {
        skins_[i] =
            names[i].empty() ? Skin() : Skin{findPicture(names[i], preferSheet), std::string(names[i])};
        // Copies the name too, so shownPicture() names what is really drawn. Going upwards lets a
        // missing disabled picture take a pressed one that was itself filled in.
        if (!skins_[i].picture && i > 0) skins_[i] = skins_[i - 1];
    }
}

Label* Button::title() {
    if (!title_) {
        title_ = add<Label>();
        // Keeps the size and only serves to centre the new title.
        setSize(size());
    }
    return title_;
}

void Button::setSize(Size size) {
    TouchPanel::setSize(size);
    if (title_) title_->setPosition(size.width / 2, size.height / 2);
}

std::string Button::shownPicture() const {
    return skins_[look()].name;
}

void Button::onTouchDown(const Touch& touch) {
    pressed_ = enabled_;
    // Enabling the button in the middle of a touch does not make it follow that touch.
    follows_ = enabled_;
    if (follows_) TouchPanel::onTouchDown(touch);
}

void Button::onTouchMove(const Touch& touch) {
    // Sliding off the button shows it unpressed, and sliding back presses it again.
    pressed_ = follows_ && covers(touch.position);
    if (follows_) TouchPanel::onTouchMove(touch);
}

void Button::onTouchUp(const Touch& touch) {
    pressed_ = false;
    if (!follows_) return;
    // A button that was disabled meanwhile still hears the end, but not of a press.
    enabled_ ? TouchPanel::onTouchUp(touch) : TouchPanel::onTouchLost(touch);
}

void Button::onTouchLost(const Touch& touch) {
    pressed_ = false;
    if (follows_) TouchPanel::onTouchLost(touch);
}

void Button::draw(Canvas& canvas) {
    const Look shown = look();
    // Equal names mean that the disabled look fell back to the normal picture, which is still
    // mirrored.
    const bool hasOwnDisabled = skins_[Disabled].name != skins_[Normal].name;
    NineSlice::paint(canvas, skins_[shown].picture, size(), {},
                     flipped_ && !(shown == Disabled && hasOwnDisabled));
}
