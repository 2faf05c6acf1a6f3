#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/render/Canvas.h"
#include "engine/render/Picture.h"

// Rectangles with pictures on them, kept from frame to frame by nodes that draw many at
// once, such as labels.
class QuadList {
public:
    void clear();
    // Parts are places in the texture for the corners, from the lower left one around.
    void add(const std::shared_ptr<Texture>& texture, Rect place, const std::array<Vec2, 4>& parts,
             Color color);
    // A part of a picture, given from the picture's lower left corner, with its own lower
    // left corner at `place`. What a sheet has cut off as transparent stays away.
    void add(const Picture& picture, Rect part, Vec2 place);

    void moveBy(Vec2 way);
    void draw(Canvas& canvas) const;
    bool empty() const { return corners_.empty(); }

private:
    void add(const std::shared_ptr<Texture>& texture, const std::array<Vertex, 4>& corners);

    // Rectangles that follow each other and share a texture.
    struct Run {
        std::shared_ptr<Texture> texture;
        std::size_t first;
        std::size_t count;
    };
    std::vector<Vertex> corners_;
    std::vector<Run> runs_;
};
