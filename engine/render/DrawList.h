#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/render/Canvas.h"
#include "engine/render/Shader.h"

// One frame as the Renderer collects it and the Painter sends it: the corners of all triangles, and
// the calls to the graphics driver that draw them.
struct DrawList {
    // In the scene's points.
    struct Corner {
        float x, y;
        float u, v;
        Color color;
    };
    struct Box {
        float left, bottom, right, top;

        float area() const { return (right - left) * (top - bottom); }
        bool meets(const Box& other) const {
            return left <= other.right && other.left <= right && bottom <= other.top && other.bottom <= top;
        }
        bool operator==(const Box&) const = default;
    };

    // What drawing does with the stencil buffer, which counts for each pixel the masks that let it through.
    enum class Stencil {
        Obey,   // draw where all masks let it through
        Add,    // let these pixels through one more mask
        Take,   // take them out of it again
        Clear,  // forget the innermost mask
    };

    // What all triangles of a call have in common.
    struct Look {
        unsigned texture = 0;
        Paint paint = Paint::Tinted;
        Color fill;  // for Paint::Fill
        bool opaque = false;
        Blend blend = Blend::Normal;
        Stencil stencil = Stencil::Obey;
        int level = 0;  // the number of masks that hold
        Box clip{};

        bool isQuick() const { return paint == Paint::Plain || paint == Paint::Fill; }
        bool operator==(const Look&) const = default;
    };
    struct Call {
        Look look;
        std::size_t block;  // the corner that its indices count from
        std::size_t firstIndex;
        std::size_t indexCount;
        bool isBackdrop = false;  // it holds a very large upright picture
    };

    // Storage that only grows; the counts say how much of it is in use.
    std::vector<Corner> corners;
    std::vector<std::uint16_t> indices;
    std::size_t cornerCount = 0;
    std::size_t indexCount = 0;
    std::vector<Call> calls;

    void reserve(std::size_t moreCorners, std::size_t moreIndices) {
        if (corners.size() < cornerCount + moreCorners) corners.resize((cornerCount + moreCorners) * 2);
        if (indices.size() < indexCount + moreIndices) indices.resize((indexCount + moreIndices) * 2);
    }
    void clear() {
        cornerCount = 0;
        indexCount = 0;
        calls.clear();
    }
};
