#pragma once

#include <memory>

#include "engine/render/Geometry.h"
#include "engine/render/Texture.h"

// What a picture's name stands for: a texture of its own, or a place in a sheet that
// many pictures share. A sheet keeps only the part of a picture that is not transparent,
// and may keep it lying on its side; `size` is that of the whole picture all the same.
//
//     Picture star = findPicture("zr_star3", true);
//     setSize(star.size);
struct Picture {
    std::shared_ptr<Texture> texture;  // null when there is no such picture
    Size size;
    Rect visible;          // the part that the texture holds, from the picture's lower left corner
    Vec2 corner;           // the upper left corner of that part in the texture, in pixels
    bool rotated = false;  // there it lies turned clockwise by 90 degrees

    explicit operator bool() const { return texture != nullptr; }

    // Where a point of the picture, counted from its lower left corner, lies in the texture,
    // in the 0 to 1 of a Vertex.
    Vec2 inTexture(Vec2 point) const {
        Vec2 own = point - Vec2{visible.x, visible.y};
        Vec2 pixel = rotated ? corner + Vec2{own.y, own.x} : corner + Vec2{own.x, visible.height - own.y};
        return {pixel.x / texture->width(), pixel.y / texture->height()};
    }
};
