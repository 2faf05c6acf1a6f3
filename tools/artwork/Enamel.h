#pragma once

#include "tools/artwork/Brush.h"
#include "tools/artwork/Recipe.h"

// The materials that the house's own things are made of: cut corners, banded metal,
// six-sided gems. Panels and marks share them, which is why they look like one set.

struct Area {
    double x, y, w, h;
    Area inset(double by) const { return {x + by, y + by, w - 2 * by, h - 2 * by}; }
    double middleX() const { return x + w / 2; }
    double middleY() const { return y + h / 2; }
};

// The whole picture, or as much as the step's words w and h tell, less a margin.
Area areaOf(const Brush& brush, const Step& step, double margin = 0);

// Paths: a box with corners cut at an angle, or rounded.
void cutBox(Brush& brush, const Area& a, double cut);
void roundBox(Brush& brush, const Area& a, double radius);
// The band between two such boxes, `from` and `to` inside the area's edge; to be painted by
// the even-odd rule.
void cutRing(Brush& brush, const Area& a, double cut, double from, double to);
void roundRing(Brush& brush, const Area& a, double radius, double from, double to);
// Fills the path with metal, which catches the light in bands, not in one slope.
void fillMetal(Brush& brush, const Colour& metal);
// A small stone in a gold setting.
void gem(Brush& brush, double x, double y, double size, const Colour& colour);
// A hexagon lattice, so faint that it reads as the grain of the material.
void lattice(Brush& brush, const Area& area, double size, const Colour& colour);
// The colour of a hero's, an item's or a piece's grade, from 1 to 10.
Colour gradeColour(int grade);
