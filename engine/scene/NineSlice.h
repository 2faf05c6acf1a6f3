#pragma once

#include <string_view>

#include "engine/render/Picture.h"
#include "engine/scene/Node.h"

// A frame or board of any size from one picture: the corners keep their size, the sides
// are stretched along, the middle both ways. Its position is that of its middle.
//
//     view->add<NineSlice>("public_twoFrame.png", Size{548, 450})->setPosition(320, 568);
class NineSlice : public Node {
public:
    NineSlice(std::string_view name, Size size, bool preferSheet = false);
    // In the picture's own size.
    explicit NineSlice(std::string_view name, bool preferSheet = false);
    explicit NineSlice(Picture picture);

    const Picture& picture() const { return picture_; }
    std::string shownPicture() const override { return name_; }
    // The stretched middle, in the picture's points from its lower left corner. One that
    // does not fit into the picture becomes the picture's middle third, which is also what
    // holds without a call.
    void setMiddle(Rect middle) { middle_ = middle; }
    // Draws a picture stretched in this way to a size.
    static void paint(Canvas& canvas, const Picture& picture, Size size, Rect middle = {},
                      bool flipped = false);

protected:
    void draw(Canvas& canvas) override;

private:
    Picture picture_;
    std::string name_;
    Rect middle_;
};
