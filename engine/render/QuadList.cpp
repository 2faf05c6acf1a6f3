#include "engine/render/QuadList.h"

#include <algorithm>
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

void QuadList::add(const std::shared_ptr<Texture>& texture, Rect place, const std::array<Vec2, 4>& parts,
                   Color color) {
    if (runs_.empty() || runs_.back().texture != texture || runs_.back().count == maxQuads)
        runs_.push_back({texture, corners_.size(), 0});
    ++runs_.back().count;
    float right = place.x + place.width;
    float top = place.y + place.height;
    corners_.push_back({place.x, place.y, parts[0].x, parts[0].y, color});
    corners_.push_back({right, place.y, parts[1].x, parts[1].y, color});
    corners_.push_back({right, top, parts[2].x, parts[2].y, color});
    corners_.push_back({place.x, top, parts[3].x, parts[3].y, color});
}

void QuadList::add(const Picture& picture, Rect part, Vec2 place, Color color) {
    if (!picture) return;
    const Rect& seen = picture.visible;
    float left = std::max(part.x, seen.x);
    float bottom = std::max(part.y, seen.y);
    float right = std::min(part.x + part.width, seen.x + seen.width);
    float top = std::min(part.y + part.height, seen.y + seen.height);
    if (left >= right || bottom >= top) return;
    add(picture.texture, {place.x + left - part.x, place.y + bottom - part.y, right - left, top - bottom},
        {picture.inTexture({left, bottom}), picture.inTexture({right, bottom}),
         picture.inTexture({right, top}), picture.inTexture({left, top})},
        color);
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
