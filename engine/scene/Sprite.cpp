/*
 * Shows a picture as four corners that are worked out when the picture, size or flip changes, so
 * that drawing only submits them. A new picture gets there by way of setSize.
 */
#include "engine/scene/Sprite.h"

#include <utility>

#include "engine/render/Pictures.h"

Sprite::Sprite() {
    setAnchor(0.5f, 0.5f);
}

Sprite::Sprite(std::string_view name, bool preferSheet) : Sprite() {
    setPicture(name, preferSheet);
}

Sprite::Sprite(Picture picture) : Sprite() {
    setPicture(std::move(picture));
}

bool Sprite::setPicture(std::string_view name, bool preferSheet) {
    Picture found = findPicture(name, preferSheet);
    if (!found) return false;
    setPicture(std::move(found));
    // Comes last, because the call above clears the name.
    name_ = name;
    return true;
}

void Sprite::setPicture(Picture picture) {
    picture_ = std::move(picture);
    name_.clear();
    setSize(picture_.size);
}

void Sprite::setSize(Size size) {
    Node::setSize(size);
    placeCorners();
}

void Sprite::setFlipped(bool flipped) {
    flipped_ = flipped;
    placeCorners();
}

void Sprite::placeCorners() {
    Rect place = {0, 0, size().width, size().height};
    // Starts at the right edge and runs back: a width of 80 gives x = 80 and width -80, which
    // trades left and right.
    if (flipped_) place = {place.width, 0, -place.width, place.height};
    corners_ = Canvas::pictureCorners(picture_, {0, 0, picture_.size.width, picture_.size.height}, place);
}

void Sprite::draw(Canvas& canvas) {
    if (!picture_) return;
    if (shade_ != Shade::None) canvas.setShade(shade_);
    canvas.triangles(picture_.texture.get(), corners_, rectangleIndices);
    if (shade_ != Shade::None) canvas.setShade(Shade::None);
}
