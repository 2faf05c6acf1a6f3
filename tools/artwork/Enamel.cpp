/*
 * Lays cairo paths and paints them. The box and ring functions only add outlines to the brush's
 * current path, so the caller chooses the fill. fillMetal works the other way round: it takes its
 * measure from the path already there, which has to be laid first, as gem does for its setting.
 */
#include "tools/artwork/Enamel.h"

#include <algorithm>
#include <cmath>

Area areaOf(const Brush& brush, const Step& step, double margin) {
    return Area{0, 0, step.number("w", brush.width()), step.number("h", brush.height())}.inset(margin);
}

// The cut is held to half the shorter side, or the corners would cross: a 40 by 10 box asked for a
// cut of 8 gets 5, and its upright sides shrink to points.
void cutBox(Brush& brush, const Area& a, double cut) {
    cairo_t* c = brush.context();
    cut = std::min({cut, a.w / 2, a.h / 2});
    cairo_move_to(c, a.x + cut, a.y);
    cairo_line_to(c, a.x + a.w - cut, a.y);
    cairo_line_to(c, a.x + a.w, a.y + cut);
    cairo_line_to(c, a.x + a.w, a.y + a.h - cut);
    cairo_line_to(c, a.x + a.w - cut, a.y + a.h);
    cairo_line_to(c, a.x + cut, a.y + a.h);
    cairo_line_to(c, a.x, a.y + a.h - cut);
    cairo_line_to(c, a.x, a.y + cut);
    cairo_close_path(c);
}

void roundBox(Brush& brush, const Area& a, double radius) {
    brush.box(a.x, a.y, a.w, a.h, radius);
}

void cutRing(Brush& brush, const Area& a, double cut, double from, double to) {
    // The inner cut is smaller, to keep the band nearly even at the corners: cut 10 from 0 to 4
    // gives cuts of 10 and 8.2.
    for (double in : {from, to}) cutBox(brush, a.inset(in), cut - in * 0.45);
}

void roundRing(Brush& brush, const Area& a, double radius, double from, double to) {
    for (double in : {from, to}) roundBox(brush, a.inset(in), radius - in);
}

void fillMetal(Brush& brush, const Colour& metal) {
    Brush::Extents area = brush.extents();
    const std::vector<std::pair<double, Colour>> bands{{0, metal.light(0.75)},   {0.18, metal.light(0.2)},
                                                       {0.5, metal.dark(0.28)},  {0.62, metal.light(0.35)},
                                                       {0.85, metal.dark(0.35)}, {1, metal.dark(0.6)}};
    brush.fill(cairo_pattern_create_linear(0, area.y, 0, area.y + area.h), bands);
}

void gem(Brush& brush, double x, double y, double size, const Colour& colour) {
    brush.polygon(x, y, size * 1.35, 6).fill(Colour::named("ink"));
    brush.polygon(x, y, size * 1.2, 6);
    fillMetal(brush, Colour::named("gold"));
    brush.polygon(x, y, size * 0.85, 6).fill(colour.light(0.35), colour.dark(0.45));
    brush.polygon(x, y - size * 0.18, size * 0.45, 6).fill(Colour{1, 1, 1, 0.6}, Colour{1, 1, 1, 0.05});
}

void lattice(Brush& brush, const Area& area, double size, const Colour& colour) {
    // Hexagons standing on a point are √3 sizes wide and their rows 1.5 sizes apart, so odd rows
    // shift by half a width to interlock.
    double stepX = size * std::sqrt(3.0), stepY = size * 1.5;
    int row = 0;
    for (double y = area.y; y < area.y + area.h + size; y += stepY, ++row)
        for (double x = area.x + (row % 2 ? stepX / 2 : 0); x < area.x + area.w + size; x += stepX)
            brush.polygon(x, y, size * 0.96, 6);
    brush.stroke(colour, 1);
}

// Grades out of range take the nearest end: 0 gives grade1, 14 gives grade10.
Colour gradeColour(int grade) {
    return Colour::named("grade" + std::to_string(std::clamp(grade, 1, 10)));
}
