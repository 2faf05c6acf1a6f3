#pragma once

#include "engine/data/Color.h"

// Points and sizes in design points. x grows to the right, y grows upwards, and the
// origin of a node's own space is the lower left corner of its box.
struct Vec2 {
    float x = 0;
    float y = 0;

    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator*(float f) const { return {x * f, y * f}; }
    bool operator==(const Vec2&) const = default;
};

struct Size {
    float width = 0;
    float height = 0;

    bool operator==(const Size&) const = default;
};

struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    bool contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
    bool operator==(const Rect&) const = default;
};

// An affine map: x' = a*x + c*y + tx, y' = b*x + d*y + ty.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // First `inner`, then this one.
    Transform operator*(const Transform& inner) const {
        return {a * inner.a + c * inner.b,        b * inner.a + d * inner.b,
                a * inner.c + c * inner.d,        b * inner.c + d * inner.d,
                a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    float determinant() const { return a * d - b * c; }
    // Only for a determinant other than 0: a node scaled to 0 has no inverse.
    Transform inverse() const {
        float f = 1 / determinant();
        return {d * f, -b * f, -c * f, a * f, (c * ty - d * tx) * f, (b * tx - a * ty) * f};
    }
};
