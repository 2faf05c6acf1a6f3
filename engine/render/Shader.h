#pragma once

#include "engine/render/Geometry.h"

// How a pixel gets its colour.
enum class Paint {
    Plain,   // the texture's
    Fill,    // one colour, without a texture
    Tinted,  // the texture's, times that of the corners
    Grey,    // the same, without its hues
    Mask,    // none: pixels that are too transparent are left out, the others go into the stencil
};

// The program of the graphics side for one Paint. Its attributes are, in this order, the place,
// the part of the texture and the colour of a corner.
class Shader {
public:
    // Throws when the driver refuses it.
    explicit Shader(Paint paint);
    ~Shader();
    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

    // Scale and offset lead from a corner's place to the driver's -1 to 1.
    void use(Vec2 scale, Vec2 offset, Color fill = {}) const;

private:
    unsigned handle_;
    int view_ = -1;
    int evenColor_ = -1;
};
