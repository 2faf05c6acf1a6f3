/*
 * Gathers rectangles as four corners each in one array and notes the runs of neighbours that share
 * a texture. Drawing makes one canvas call for each run, in the order of adding. The runs share
 * ownership of their textures, which therefore last at least until clear().
 */
#include "engine/render/QuadList.h"

#include <cstdint>
#include <span>

namespace {

// The most rectangles that one call to the canvas takes.
constexpr std::size_t maxQuads = 16383;

// The same for all rectangles, so nobody needs a list of their own.
std::span<const std::uint16_t> quadIndices(std::size_t quads) {
    static const std::vector<std::uint16_t> all = [] {
        std::vector<std::uint16_t> indices;
        indices.reserve(maxQuads * 6);
        // Every run counts its corners from 0, so the highest index is 16382 * 4 + 3 = 65531,
        // which still fits into 16 bits.
        for (std::size_t first = 0; first < maxQuads * 4; first += 4)
            for (std::size_t corner : {0, 1, 2, 0, 2, 3})
                indices.push_back(static_cast<std::uint16_t>(first + corner));
        return indices;
    }();
    return {all.data(), quads * 6};
}

}  // namespace

void QuadList::clear() {
    corners_.clear();
    runs_.clear();
}

void QuadList::add(const std::shared_ptr<Texture>& texture, const std::array<Vertex, 4>& corners) {
    // A full run ends as well, since draw() asks quadIndices() for its whole count and the table
    // goes no further. Textures A, A, B, A give three runs: joining the last A to the first would
    // change what covers what.
    if (runs_.empty() || runs_.back().texture != texture || runs_.back().count == maxQuads)
        runs_.push_back({texture, corners_.size(), 0});
    ++runs_.back().count;
    corners_.insert(corners_.end(), corners.begin(), corners.end());
}

void QuadList::add(const std::shared_ptr<Texture>& texture, Rect place, const std::array<Vec2, 4>& parts,
                   Color color) {
    float right = place.x + place.width;
    float top = place.y + place.height;
    add(texture, {{{place.x, place.y, parts[0].x, parts[0].y, color},
                   {right, place.y, parts[1].x, parts[1].y, color},
                   {right, top, parts[2].x, parts[2].y, color},
                   {place.x, top, parts[3].x, parts[3].y, color}}});
}

void QuadList::add(const Picture& picture, Rect part, Vec2 place) {
    if (picture)
        add(picture.texture,
            Canvas::pictureCorners(picture, part, {place.x, place.y, part.width, part.height}));
}

void QuadList::moveBy(Vec2 way) {
    for (Vertex& corner : corners_) {
        corner.x += way.x;
        corner.y += way.y;
    }
}

void QuadList::draw(Canvas& canvas) const {
    for (const Run& run : runs_)
        canvas.triangles(run.texture.get(), {&corners_[run.first], run.count * 4}, quadIndices(run.count));
}
