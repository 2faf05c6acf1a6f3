#pragma once

#include <string_view>

// A colour of the house palette, channels from 0 to 1. Shades lean towards deep indigo
// and lights towards warm cream, which is what ties all pictures together.
struct Colour {
    double r = 0, g = 0, b = 0, a = 1;

    // A palette name ("gold", "night"), "#rgb", "#rrggbb" or "#rrggbbaa"; each "+" behind
    // it makes the colour lighter, each "-" darker. Throws for anything else.
    static Colour named(std::string_view name);

    Colour mix(const Colour& other, double share) const {
        auto blend = [share](double from, double to) { return from + (to - from) * share; };
        return {blend(r, other.r), blend(g, other.g), blend(b, other.b), blend(a, other.a)};
    }
    Colour light(double share) const { return mix({1, 0.97, 0.88, a}, share); }
    Colour dark(double share) const {
        // Multiplying keeps the hue alive where mixing with black would grey it.
        Colour shade{r * 0.34, g * 0.26, b * 0.46, a};
        return mix(shade, share);
    }
    // Lighter for each "+", darker for each "-".
    Colour toned(std::string_view signs) const;
    Colour alpha(double opacity) const { return {r, g, b, a * opacity}; }
    Colour turned(double degrees) const;  // the hue moved around the colour wheel
};
