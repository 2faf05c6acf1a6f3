#pragma once

#include <cstdint>
#include <vector>

#include "engine/render/Canvas.h"
#include "engine/scene/Node.h"

// A convex outline that is filled, bordered or both. Its corners count from the node's
// position.
//
//     map->add<Shape>(Shape::circle(50), Color{0, 0, 0, 160});
//     map->add<Shape>(Shape::box({0, 0, 90, 40}), Color{0, 0, 0, 0}, 2, Color{255, 0, 0});
class Shape : public Node {
public:
    explicit Shape(const std::vector<Vec2>& corners, Color fill = {}, float border = 0,
                   Color borderColor = {});

    static std::vector<Vec2> circle(float radius);
    static std::vector<Vec2> box(Rect box);

protected:
    void draw(Canvas& canvas) override;

private:
    std::vector<Vertex> vertices_;
    std::vector<std::uint16_t> indices_;
};
