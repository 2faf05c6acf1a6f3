#include "engine/render/Canvas.h"

void Canvas::picture(const Texture* texture, Rect place, Rect part, Color color) {
    float right = place.x + place.width;
    float top = place.y + place.height;
    float u2 = part.x + part.width;
    float v2 = part.y + part.height;
    // The texture's rows count from the top, the node's y from the bottom.
    const Vertex corners[] = {{place.x, place.y, part.x, v2, color},
                              {right, place.y, u2, v2, color},
                              {right, top, u2, part.y, color},
                              {place.x, top, part.x, part.y, color}};
    static constexpr std::uint16_t order[] = {0, 1, 2, 0, 2, 3};
    triangles(texture, corners, order);
}
