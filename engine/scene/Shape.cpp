/*
 * Turns a convex outline into triangles once, in the constructor; drawing only hands over the
 * stored vertices and indices. The fill is a fan, the border a ring with vertices of its own,
 * since they carry another colour. Fewer than three corners leave the shape empty.
 */
#include "engine/scene/Shape.h"

#include <cmath>
#include <numbers>

Shape::Shape(const std::vector<Vec2>& corners, Color fill, float border, Color borderColor) {
    std::size_t count = corners.size();
    if (count < 3) return;
    auto addTriangle = [this](std::size_t a, std::size_t b, std::size_t c) {
        for (std::size_t index : {a, b, c}) indices_.push_back(static_cast<std::uint16_t>(index));
    };
    if (fill.a > 0) {
        for (Vec2 corner : corners) vertices_.push_back({corner.x, corner.y, 0, 0, fill});
        // Four corners give the triangles 0 1 2 and 0 2 3.
        for (std::size_t i = 2; i < count; ++i) addTriangle(0, i - 1, i);
    }
    if (border <= 0) return;

    // A ring of two vertices a corner, one on each side of the outline.
    std::size_t ring = vertices_.size();
    auto aside = [&](std::size_t from) {
        Vec2 way = corners[(from + 1) % count] - corners[from];
        float length = std::hypot(way.x, way.y);
        return length > 0 ? Vec2{-way.y / length, way.x / length} : Vec2{};
    };
    for (std::size_t i = 0; i < count; ++i) {
        Vec2 before = aside((i + count - 1) % count);
        Vec2 after = aside(i);
        Vec2 both = before + after;
        // Scaled so that the offset reaches half the border from either edge: at a square's corner
        // with border 2, both has the length of (1, 1), the factor is 2 / 2, and the ring is 1 + 1
        // wide.
        Vec2 offset = both * (border / (both.x * both.x + both.y * both.y));
        for (Vec2 place : {corners[i] - offset, corners[i] + offset}) {
            vertices_.push_back({place.x, place.y, 0, 0, borderColor});
        }
        std::size_t here = ring + 2 * i;
        std::size_t next = ring + 2 * ((i + 1) % count);
        addTriangle(here, next, next + 1);
        addTriangle(here, next + 1, here + 1);
    }
}

std::vector<Vec2> Shape::circle(float radius) {
    constexpr int count = 64;
    std::vector<Vec2> corners;
    // Ends one step short of the full turn, so that the first corner is not repeated.
    for (int i = 0; i < count; ++i) {
        float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / count;
        corners.push_back({radius * std::cos(angle), radius * std::sin(angle)});
    }
    return corners;
}

std::vector<Vec2> Shape::box(Rect box) {
    float right = box.x + box.width;
    float top = box.y + box.height;
    return {{box.x, box.y}, {right, box.y}, {right, top}, {box.x, top}};
}

void Shape::draw(Canvas& canvas) {
    canvas.triangles(nullptr, vertices_, indices_);
}
