#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "tools/artwork/Brush.h"

// The colours that a drawing leaves open: "a", "b", "c" … by name.
using Tints = std::map<std::string, Colour, std::less<>>;

// Drawings kept as data, in files under res/art. A motif is a name and lines; each line
// paints one shape in a box of 100 by 100:
//
//     = potion
//     gold.metal   R 40 12 20 10 3
//     a.glass      M 42 22 L 42 38 C 10 55 15 92 50 92 C 85 92 90 55 58 38 L 58 22 Z
//     use cork 50 10 0.5
//
// A line begins with a colour ("a" to "d" are chosen by whoever uses the motif, the
// others are of the palette; "+" and "-" lighten and darken), then a finish: matt, face, bare,
// cloth, metal, glass, flat, line:WIDTH, soft:RADIUS, round (light in the middle) or add:RADIUS
// (a glow); "%40" makes it see-through. `use` draws another motif at x, y, scaled and turned, with colours of
// its own; `also` draws one in place, `mirror` to the other side of x = 0.
class Motifs {
public:
    // Of two drawings with one name the later counts.
    static void load(const std::vector<std::string>& files);
    static bool has(std::string_view name);
    // In the brush's own coordinates, where the motif fills 0 to 100.
    static void draw(Brush& brush, std::string_view name, const Tints& tints);
    // With its middle on the point x y, scaled and turned around it.
    static void drawAt(Brush& brush, std::string_view name, const Tints& tints, double x, double y,
                       double scaleX, double scaleY, double degrees);
};
