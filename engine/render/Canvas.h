#pragma once

#include <array>
#include <cstdint>
#include <span>

#include "engine/render/Geometry.h"

class Texture;
struct Picture;

// What a picture can be turned into while it is drawn. All of these show it without the
// node's own colour and opacity.
enum class Shade { None, Plain, Dim, Grey };

// How a picture's colours meet those that are there already.
enum class Blend { Normal, Additive, Multiply, Screen };

// A corner of a triangle: a place in the drawing node's own space, a place in the
// texture (0 to 1, counted from the top left) and a colour, not multiplied by its alpha.
struct Vertex {
    float x, y;
    float u, v;
    Color color;
};

// For triangles() that make up one rectangle of four corners in a row.
inline constexpr std::uint16_t rectangleIndices[] = {0, 1, 2, 0, 2, 3};

// What a node draws on. It collects the triangles of one frame and sends them off in
// batches of one texture each, so drawing many pictures of one sheet is one call to the
// graphics driver. The scene walk sets transform and tint before it calls a node's draw().
class Canvas {
public:
    virtual ~Canvas() = default;

    // Triangles from a texture; a null texture draws plain colour. Indices count from the
    // first of these vertices, at most 65,535 of them.
    virtual void triangles(const Texture* texture, std::span<const Vertex> vertices,
                           std::span<const std::uint16_t> indices) = 0;

    // A rectangle of the node's space filled with a part of a texture (in 0 to 1).
    void picture(const Texture* texture, Rect place, Rect part = {0, 0, 1, 1}, Color color = {});

    // A part of a picture, in the picture's own points, stretched over a place in the node.
    void picture(const Picture& picture, Rect part, Rect place);

    // The corners of that, for those who keep them from frame to frame.
    static std::array<Vertex, 4> pictureCorners(const Picture& picture, Rect part, Rect place);

    // Holds for what is drawn until the next call.
    virtual void setShade(Shade) {}
    virtual void setBlend(Blend) {}

    // From the space of the node being drawn to the screen's design points.
    virtual const Transform& transform() const = 0;
    // Colour and opacity that every vertex is multiplied by.
    virtual Color tint() const = 0;
    // How many pixels a design point has, for pictures that are made to fit, such as glyphs.
    // 0 in a frame that nobody will look at.
    virtual float pixelScale() const = 0;
};
