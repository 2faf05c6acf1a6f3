/*
 * Draws one picture as a grid of three by three cells. Cuts finds the lines along one axis, once
 * for the width and once for the height, and paint() stretches each cell of the picture onto its
 * cell in the node.
 */
#include "engine/scene/NineSlice.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/render/Canvas.h"
#include "engine/render/Pictures.h"

namespace {

// The four lines that cut a length into three: in the picture, and in the node.
struct Cuts {
    std::array<float, 4> picture;
    std::array<float, 4> node;

    // A picture 30 long without a given middle is cut at 10 and 20. In a node 100 long the lines
    // stand at 10 and 90; in one 10 long the squeeze is 0.5 and both meet at 5.
    Cuts(float pictureLength, float nodeLength, float middleStart, float middleLength) {
        float middleEnd = middleStart + middleLength;
        // The ends are divided by below, so a middle that touches an edge falls back to thirds
        // too.
        if (middleStart <= 0 || middleLength <= 0 || middleEnd >= pictureLength) {
            middleStart = pictureLength / 3;
            middleEnd = middleStart * 2;
        }
        float ends = middleStart + pictureLength - middleEnd;
        // A node too short for both ends squeezes them.
        float squeeze = std::min(1.0f, nodeLength / ends);
        picture = {0, middleStart, middleEnd, pictureLength};
        node = {0, middleStart * squeeze, nodeLength - (pictureLength - middleEnd) * squeeze, nodeLength};
    }
};

}  // namespace

NineSlice::NineSlice(Picture picture) : picture_(std::move(picture)) {
    setAnchor(0.5f, 0.5f);
    setSize(picture_.size);
}

NineSlice::NineSlice(std::string_view name, bool preferSheet) : NineSlice(findPicture(name, preferSheet)) {
    name_ = name;
}

NineSlice::NineSlice(std::string_view name, Size size, bool preferSheet) : NineSlice(name, preferSheet) {
    setSize(size);
}

void NineSlice::draw(Canvas& canvas) {
    paint(canvas, picture_, size(), middle_);
}

void NineSlice::paint(Canvas& canvas, const Picture& picture, Size size, Rect middle, bool flipped) {
    if (!picture) return;
    Size own = picture.size;
    // Places are cut out from the left; a mirrored picture counts them from the right.
    auto mirrored = [&](Rect place) {
        // The negative width turns the cell round: in a width of 100, a place from 0 to 10 is
        // drawn from 100 back to 90.
        return flipped ? Rect{size.width - place.x, place.y, -place.width, place.height} : place;
    };
    if (own == size) {
        canvas.picture(picture, {0, 0, own.width, own.height}, mirrored({0, 0, size.width, size.height}));
        return;
    }
    Cuts across(own.width, size.width, middle.x, middle.width);
    Cuts up(own.height, size.height, middle.y, middle.height);
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            auto cell = [&](const std::array<float, 4>& x, const std::array<float, 4>& y) {
                return Rect{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
            };
            canvas.picture(picture, cell(across.picture, up.picture), mirrored(cell(across.node, up.node)));
        }
    }
}
