/*
 * Turns rectangles into four corners each and passes them with the shared rectangleIndices to
 * triangles(), which a derived class supplies. A raw texture's part is used as given; a Picture
 * goes through pictureCorners(), which cuts the part down to what the texture holds and moves the
 * corners to match.
 */
#include "engine/render/Canvas.h"

#include <algorithm>

#include "engine/render/Picture.h"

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
    triangles(texture, corners, rectangleIndices);
}

void Canvas::picture(const Picture& picture, Rect part, Rect place) {
    if (!picture || part.width <= 0 || part.height <= 0) return;
    triangles(picture.texture.get(), pictureCorners(picture, part, place), rectangleIndices);
}

// The corners run from the lower left against the clock, as rectangleIndices needs. Without
// overlap all four are zero, a rectangle without area.
std::array<Vertex, 4> Canvas::pictureCorners(const Picture& picture, Rect part, Rect place) {
    if (!picture || part.width <= 0 || part.height <= 0) return {};
    // Only what the texture holds of the part.
    const Rect& held = picture.visible;
    const float left = std::max(part.x, held.x);
    const float bottom = std::max(part.y, held.y);
    const float right = std::min(part.x + part.width, held.x + held.width);
    const float top = std::min(part.y + part.height, held.y + held.height);
    if (left >= right || bottom >= top) return {};

    // Measured against the uncut part, so what is left keeps its place: part 0 to 100 over place 0
    // to 200, held from 20, starts at 40.
    const float stretchX = place.width / part.width;
    const float stretchY = place.height / part.height;
    auto corner = [&](float x, float y) {
        Vec2 in = picture.inTexture({x, y});
        return Vertex{place.x + (x - part.x) * stretchX, place.y + (y - part.y) * stretchY, in.x, in.y, {}};
    };
    return {corner(left, bottom), corner(right, bottom), corner(right, top), corner(left, top)};
}
