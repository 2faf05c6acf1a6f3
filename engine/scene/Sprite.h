#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/render/Canvas.h"
#include "engine/render/Picture.h"
#include "engine/scene/Node.h"

// A picture in the scene: a file, or a frame of a loaded sheet. Its position is that of its
// middle, its size that of the picture. A picture that cannot be found leaves a sprite of
// size 0 that lives on like any other.
//
//     Sprite* badge = tab->add<Sprite>("public_red.png", true);  // a frame, if there is one
//     badge->setPosition(100, 30);
//     badge->setPicture("public_gold.png");
class Sprite : public Node {
public:
    Sprite();
    // The name may lack ".png". A frame of that name and a file are both looked for;
    // `preferSheet` says which comes first.
    explicit Sprite(std::string_view name, bool preferSheet = false);
    explicit Sprite(Picture picture);

    // Shows another picture in its own size. When there is none of that name, the sprite
    // keeps what it shows, and the answer is false.
    bool setPicture(std::string_view name, bool preferSheet = false);
    void setPicture(Picture picture);
    const Picture& picture() const { return picture_; }
    std::string shownPicture() const override { return name_; }

    // Mirrors the picture alone, from left to right.
    void setFlipped(bool flipped);
    void setShade(Shade shade) { shade_ = shade; }

    using Node::setSize;
    void setSize(Size size) override;

protected:
    void draw(Canvas& canvas) override;

private:
    void placeCorners();

    // What every frame reads stands together, ahead of the rest.
    std::array<Vertex, 4> corners_{};
    Shade shade_ = Shade::None;
    bool flipped_ = false;
    Picture picture_;
    std::string name_;
};
