// What effects are made of: light, smoke and trails, drawn so that they can be turned,
// scaled and added to what lies below.
#include <cmath>

#include "tools/artwork/Recipe.h"

namespace {

// `halo colour [width=]`: a ring of light, thin outside, fading inwards.
void halo(Brush& brush, const Step& step) {
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y);
    Colour colour = step.colour(0, "sky");
    double width = step.number("width", 0.28);
    brush.box(0, 0, brush.width(), brush.height())
        .fill(cairo_pattern_create_radial(x, y, r * (1 - width), x, y, r),
              {{0, colour.alpha(0)}, {0.75, colour.light(0.7).alpha(0.95)}, {1, colour.alpha(0)}});
}

// `spark colour`: a point of light with four rays.
void spark(Brush& brush, const Step& step) {
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y);
    Colour colour = step.colour(0, "yellow");
    brush.glow(x, y, r * 0.75, colour.alpha(0.9));
    brush.star(x, y, r, r * 0.09, 4).fill(colour.light(0.6));
    brush.circle(x, y, r * 0.16).fill(Colour{1, 1, 1, 1});
}

// `beam colour`: a column of light, its foot at the bottom edge.
void beam(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    Colour colour = step.colour(0, "yellow");
    for (auto [share, strength] : {std::pair{0.5, 0.35}, {0.3, 0.6}, {0.12, 1.0}}) {
        Colour tone = colour.light(1 - share * 1.8).alpha(strength);
        brush.box(w / 2 - w * share * 0.8, h * 0.02, w * share * 1.6, h * 0.94, w * 0.2);
        brush.soft(tone, w * 0.07);
    }
}

// `slash colour`: the trail of a blade, a bow from the upper right to the lower left.
void slash(Brush& brush, const Step& step) {
    double s = brush.width() / 100.0;
    Colour colour = step.colour(0, "white");
    brush.placed(0, 0, s, brush.height() / 100.0, 0, [&] {
        brush.path("M 96 6 C 86 60 50 92 4 94 C 44 80 70 50 80 14 Z").soft(colour.alpha(0.9), 4);
        brush.path("M 95 8 C 84 58 48 88 8 93 C 46 78 74 48 84 16 Z").fill(colour.light(0.35));
        brush.path("M 94 10 C 82 56 48 84 14 92 C 48 76 78 46 88 16 Z").fill(Colour{1, 1, 1, 0.95});
    });
}

// `puff colour`: smoke or mist.
void puff(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    Colour colour = step.colour(0, "cream");
    const double heaps[][3] = {
        {0.5, 0.52, 0.3}, {0.32, 0.56, 0.2}, {0.68, 0.56, 0.2}, {0.42, 0.36, 0.2}, {0.6, 0.38, 0.18}};
    for (auto& [x, y, r] : heaps) brush.circle(x * w, y * h, r * w * 0.85);
    brush.soft(colour.dark(0.25).alpha(0.85), w * 0.05);
    for (auto& [x, y, r] : heaps) brush.circle(x * w, (y - 0.05) * h, r * w * 0.6);
    brush.soft(colour.light(0.25).alpha(0.9), w * 0.05);
}

// `streak colour`: a drop or a shot, its head upwards.
void streak(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    Colour colour = step.colour(0, "sky");
    auto trace = [&](double wide) {
        cairo_t* c = brush.context();
        cairo_move_to(c, w / 2, h * 0.98);
        cairo_curve_to(c, w / 2 - w * wide, h * 0.5, w / 2 - w * wide, h * 0.06, w / 2, h * 0.05);
        cairo_curve_to(c, w / 2 + w * wide, h * 0.06, w / 2 + w * wide, h * 0.5, w / 2, h * 0.98);
        cairo_close_path(c);
    };
    trace(0.5);
    brush.soft(colour.alpha(0.7), w * 0.09);
    trace(0.34);
    brush.fill(colour.light(0.6), colour.alpha(0));
    trace(0.16);
    brush.fill(Colour{1, 1, 1, 1}, Colour{1, 1, 1, 0});
}

// `flare colour`: long rays from the middle, to be turned slowly behind things.
void flare(Brush& brush, const Step& step) {
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y);
    Colour colour = step.colour(0, "yellow");
    int count = static_cast<int>(step.number("rays", 14));
    for (int i = 0; i < count; ++i) {
        double a = i * 2 * M_PI / count, half = M_PI / count * (i % 2 ? 0.3 : 0.55);
        cairo_move_to(brush.context(), x, y);
        cairo_line_to(brush.context(), x + r * std::cos(a - half), y + r * std::sin(a - half));
        cairo_line_to(brush.context(), x + r * std::cos(a + half), y + r * std::sin(a + half));
        cairo_close_path(brush.context());
    }
    brush.fill(cairo_pattern_create_radial(x, y, 0, x, y, r),
               {{0, colour.alpha(0.85)}, {1, colour.alpha(0)}});
    brush.glow(x, y, r * 0.6, colour.alpha(0.8));
}

// `streakline colour`: a trail that lies flat and fades to the right.
void streakLine(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    Colour colour = step.colour(0, "yellow");
    brush.circle(w * 0.1, h / 2, h * 0.36).soft(colour, h * 0.1);
    brush.box(w * 0.1, h * 0.3, w * 0.88, h * 0.4, h * 0.2)
        .fill(cairo_pattern_create_linear(0, 0, w, 0), {{0, colour.alpha(0.9)}, {1, colour.alpha(0)}});
}

// `rope`: something to hang a board from, with a lantern's light at its upper end.
void rope(Brush& brush, const Step&) {
    double x = brush.width() / 2.0, h = brush.height();
    brush.glow(x, 12, 14, Colour::named("yellow").alpha(0.8));
    brush.box(x - 3, 10, 6, h - 10, 2).volume(Colour::named("brass"), {1.2, 0.3, 0.5, 0, 0.2});
    brush.circle(x, 10, 6).volume(Colour::named("gold"), {1.2, 0.3, 0.6, 0.3, 0.15});
}

// `seal colour`: the six-cornered sign of the lamps, drawn in light.
void seal(Brush& brush, const Step& step) {
    // The glow of the outer ring needs room too.
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y) / 1.07 - 1;
    Colour colour = step.colour(0, "gold");
    auto lines = [&](auto draw) {
        brush.circle(x, y, r);
        draw(r * 0.035);
        brush.circle(x, y, r * 0.88);
        draw(r * 0.016);
        for (int i = 0; i < 2; ++i) {
            brush.polygon(x, y, r * 0.88, 3, i * 60);
            draw(r * 0.024);
        }
        brush.circle(x, y, r * 0.42);
        draw(r * 0.02);
    };
    lines([&](double width) { brush.stroke(colour.alpha(0.35), width * 4); });
    lines([&](double width) { brush.stroke(colour.light(0.55), width); });
}

}  // namespace

std::map<std::string, Painter> lightPainters() {
    return {{"halo", halo},     {"spark", spark}, {"beam", beam}, {"slash", slash},           {"puff", puff},
            {"streak", streak}, {"flare", flare}, {"seal", seal}, {"streakline", streakLine}, {"rope", rope}};
}
