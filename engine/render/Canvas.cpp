#include "engine/render/Canvas.h"

#include <algorithm>

#include "engine/render/Picture.h"

namespace {
constexpr std::uint16_t rectangle[] = {0, 1, 2, 0, 2, 3};
}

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
    triangles(texture, corners, rectangle);
}

void Canvas::picture(const Picture& picture, Rect part, Rect place) {
    if (!picture || part.width <= 0 || part.height <= 0) return;
    // Only what the texture holds of the part.
    const Rect& held = picture.visible;
    float left = std::max(part.x, held.x);
    float bottom = std::max(part.y, held.y);
    float right = std::min(part.x + part.width, held.x + held.width);
    float top = std::min(part.y + part.height, held.y + held.height);
    if (left >= right || bottom >= top) return;

    float stretchX = place.width / part.width;
    float stretchY = place.height / part.height;
    auto corner = [&](float x, float y) {
        Vec2 in = picture.inTexture({x, y});
        return Vertex{place.x + (x - part.x) * stretchX, place.y + (y - part.y) * stretchY, in.x, in.y, {}};
    };
    const Vertex corners[] = {corner(left, bottom), corner(right, bottom), corner(right, top),
                              corner(left, top)};
    triangles(picture.texture.get(), corners, rectangle);
}
