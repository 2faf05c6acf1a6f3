// Small round and square things that say something: quality frames, stars, medals, skill
// icons, seals, and what stands on a battlefield.
#include <algorithm>
#include <cmath>

#include "tools/artwork/Enamel.h"
#include "tools/artwork/Motif.h"
#include "tools/artwork/Recipe.h"

namespace {

// `grade n [open]`: the quality frame behind an icon. Colour tells the grade; so does
// the setting, which gains studs, then gems, then wings and a crown.
void grade(Brush& brush, const Step& step) {
    // The steps below add up with n, except that the studs of 2 and 3 give way to corner pieces
    // from 4 on. For n = 7 there are the glow, the rays, gold corner pieces, gems and the crown,
    // but neither the foot ornament of 9 nor the coloured corners of 10.
    int n = static_cast<int>(step.number(0, 1));
    Area all = areaOf(brush, step, 5);
    Colour colour = gradeColour(n);
    Colour metal = n == 1 ? Colour::named("iron") : n >= 10 ? Colour::named("silver") : colour;
    double radius = 11;
    // The glow comes first, so that the frame covers all of it but the rim outside.
    if (n >= 5) {
        roundBox(brush, all, radius);
        brush.soft(colour.alpha(0.75), 4);
    }
    roundBox(brush, all, radius);
    brush.fill(Colour::named("ink"));
    // The radius shrinks along with the inset, 11, 10, 7 and 6, which keeps the rounded corners
    // roughly parallel. Between the insets 1.3 and 5 a band of metal 3.7 wide stays visible.
    roundBox(brush, all.inset(1.3), radius - 1);
    fillMetal(brush, metal);
    roundBox(brush, all.inset(5), radius - 4);
    brush.fill(colour.dark(0.95));
    Area inner = all.inset(6);
    roundBox(brush, inner, radius - 5);
    brush.within([&] {
        brush.box(inner.x, inner.y, inner.w, inner.h)
            .fillRound(colour.mix(Colour::named("night"), 0.25),
                       colour.dark(0.9).mix(Colour::named("deep"), 0.5), 0.5, 0.38, 0.8);
        if (n >= 4) {
            // Rays behind the picture.
            for (int i = 0; i < 12; ++i) {
                // Each ray covers 15 degrees and is followed by a gap of 15, so twelve fill the
                // circle. Their length of 80 may run past the plate, since the surrounding
                // `within` cuts them off.
                double from = i * M_PI / 6, to = from + M_PI / 12;
                cairo_move_to(brush.context(), inner.middleX(), inner.middleY());
                cairo_line_to(brush.context(), inner.middleX() + 80 * std::cos(from),
                              inner.middleY() + 80 * std::sin(from));
                cairo_line_to(brush.context(), inner.middleX() + 80 * std::cos(to),
                              inner.middleY() + 80 * std::sin(to));
                cairo_close_path(brush.context());
            }
            // One fill for all rays together, so that the faint colour does not add up where they
            // meet in the middle.
            brush.fill(colour.light(0.5).alpha(0.13));
        }
        roundBox(brush, inner, radius - 5);
        // The stroke is centred on the same outline that clips it, so only its inner half shows: a
        // shadow 2 wide along the edge.
        brush.stroke(Colour{0.02, 0, 0.08, 0.5}, 4);
    });
    if (n >= 10) {
        for (int i = 0; i < 4; ++i) {
            // The four corners take the colours of grades 3, 5, 7 and 9. The lowest bit of i picks
            // left or right, the next one top or bottom.
            Colour rainbow = gradeColour(3 + i * 2);
            Area part = all.inset(3);
            brush.circle(i % 2 ? part.x + part.w : part.x, i / 2 ? part.y + part.h : part.y, 16)
                .soft(rainbow.alpha(0.5), 7);
        }
    }

    double left = all.x + 3, right = all.x + all.w - 3, top = all.y + 3, bottom = all.y + all.h - 3;
    // Calls `draw` with each corner and the signs that point from it into the frame. A shape made
    // for the upper left corner fits the other three when scaled by these signs.
    auto corners = [&](auto draw) {
        draw(left, top, 1, 1), draw(right, top, -1, 1), draw(left, bottom, 1, -1),
            draw(right, bottom, -1, -1);
    };
    if (n == 2 || n == 3)
        corners([&](double x, double y, double, double) {
            // Comparing with 40 tells left from right and top from bottom, and the stud moves 2
            // inwards. This needs a frame whose left and top corners lie below 40 and whose right
            // and bottom ones do not.
            brush.circle(x + (x < 40 ? 2 : -2), y + (y < 40 ? 2 : -2), n == 2 ? 2.4 : 3.2)
                .volume(metal.light(0.6), {1, 0.3, 0.5, 0, 0.2});
        });
    if (n >= 4)
        corners([&](double x, double y, double sx, double sy) {
            brush.placed(x, y, sx, sy, 0, [&] {
                // Drawn for the upper left corner, with one arm along the top and one down the
                // side. The arms reach 17 for grades 4 and 5, and 24 from grade 6 on.
                double reach = n >= 6 ? 24 : 17;
                cairo_t* c = brush.context();
                cairo_new_path(c);
                cairo_move_to(c, -4, -4);
                cairo_line_to(c, reach, -4);
                cairo_curve_to(c, reach - 7, 0, 10, 2, 5, 5);
                cairo_curve_to(c, 2, 10, 0, reach - 7, -4, reach);
                cairo_close_path(c);
                brush.volume(n >= 7 ? Colour::named("gold") : metal.light(0.3), {1.2, 0.4, 0.8, 0, 0.12});
            });
        });
    // Comes after the corner pieces, so that the gems sit on top of them. The test against 40
    // works as for the studs.
    if (n >= 6)
        corners([&](double x, double y, double, double) {
            gem(brush, x + (x < 40 ? 1 : -1), y + (y < 40 ? 1 : -1), 3.6, colour);
        });
    if (n >= 7) {
        brush.placed(all.middleX(), all.y + 2, 1, 1, 0, [&] {
            brush.path("M -14 4 L -16 -4 L -7 0 L 0 -7 L 7 0 L 16 -4 L 14 4 Z")
                .volume(Colour::named("gold"), {1.2, 0.4, 0.9, 0.2, 0.14});
        });
        gem(brush, all.middleX(), all.y + 3, 3.4, colour);
    }
    if (n >= 9) {
        brush.placed(all.middleX(), all.y + all.h - 2, 1, 1, 0, [&] {
            brush.path("M -20 -3 C -12 -5 -6 -3 0 2 C 6 -3 12 -5 20 -3 C 14 4 6 5 0 5 C -6 5 -14 4 -20 -3 Z")
                .volume(Colour::named("gold"), {1.2, 0.4, 0.9, 0.2, 0.14});
        });
    }
}

// A glossy ball. Its radius comes from the width alone, so it fits a square area; the white
// ellipse, a little left of the middle and about a third down, is drawn last as the reflection.
void ball(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 2);
    Colour colour = step.colour(0, "blue");
    brush.circle(all.middleX(), all.middleY(), all.w / 2 - 1.5).volume(colour, {1.5, 0.5, 0.4, 0, 0.16});
    brush.circle(all.middleX() - all.w * 0.1, all.y + all.h * 0.32, all.w * 0.2, all.h * 0.13)
        .fill(Colour{1, 1, 1, 0.85});
}

// A five-pointed star in relief that adapts to its size: the outline is kept within limits, and
// facets appear only when there is room for them.
void star(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 1.5);
    Colour colour = step.colour(0, "yellow");
    // The centre sits slightly low because a star with one point up reaches r above its centre,
    // but only about 0.81 r below it.
    double r = all.w / 2 - 0.5, x = all.middleX(), y = all.middleY() + r * 0.06;
    // A radius of 5 would give a line of 0.6 and gets 1; a radius of 20 gets 2.4; a radius of 40
    // would give 4.8 and gets 3.5.
    double line = std::clamp(r * 0.12, 1.0, 3.5);
    brush.star(x, y, r, r * 0.52, 5).volume(colour, {line, 0.45, 0.6, 0.3, 0.12});
    if (r > 15) {
        // Facets, from the middle to each point.
        for (int i = 0; i < 5; ++i) {
            // Point i lies at i * 72 - 90 degrees, the first one straight up, and the notch after
            // it 36 degrees further. The triangle from the middle over both shades one half of
            // each point, and 0.95 and 0.49 keep it inside the outline's r and 0.52 r.
            double tip = (i * 72 - 90) * M_PI / 180, side = (i * 72 + 36 - 90) * M_PI / 180;
            cairo_move_to(brush.context(), x, y);
            cairo_line_to(brush.context(), x + r * 0.95 * std::cos(tip), y + r * 0.95 * std::sin(tip));
            cairo_line_to(brush.context(), x + r * 0.49 * std::cos(side), y + r * 0.49 * std::sin(side));
            cairo_close_path(brush.context());
        }
        brush.fill(colour.dark(0.8).alpha(0.28));
    }
}

// A plain spot of light in the middle of the picture. Without `radius` it reaches the nearer
// edges: 30 in a picture of 100 by 60.
void glow(Brush& brush, const Step& step) {
    double radius = step.number("radius", std::min(brush.width(), brush.height()) * 0.5);
    brush.glow(brush.width() * 0.5, brush.height() * 0.5, radius,
               step.colour(0, "yellow").alpha(step.number("strength", 0.9)));
}

// A flat plate whose two radii follow width and height separately, so an oblong area gives an
// ellipse. `margin` widens or narrows the space left around it.
void disc(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, step.number("margin", 2));
    Colour colour = step.colour(0, "night");
    brush.circle(all.middleX(), all.middleY(), all.w / 2 - 1, all.h / 2 - 1)
        .fill(colour.light(0.1), colour.dark(0.4));
}

// `pedestal colour [studs=n] [lit]`: the round stand of a fighter, seen from above.
void pedestal(Brush& brush, const Step& step) {
    // The centre lies above the middle because the edge and the shadow need room below. For h =
    // 100 the top surface spans 6 to 78, and the shadow's ellipse, centred at 64, ends at 100
    // before blurring.
    double w = step.number("w", brush.width()), h = step.number("h", brush.height()), x = w / 2, y = h * 0.42;
    Colour colour = step.colour(0, "stone");
    // Draws just a glow and two rings around the same centre as the solid stand and then returns,
    // so `studs` has no effect together with `lit`.
    if (step.says("lit")) {
        brush.circle(x, y, w * 0.46, h * 0.38).soft(colour.alpha(0.9), 9);
        brush.circle(x, y, w * 0.44, h * 0.36).stroke(colour.light(0.6), 4);
        brush.circle(x, y, w * 0.37, h * 0.29).stroke(colour.light(0.3).alpha(0.8), 2);
        return;
    }
    cairo_t* c = brush.context();
    double rx = w * 0.46, ry = h * 0.36, thick = h * 0.2;
    brush.circle(x, y + thick * 1.1, rx * 0.98, ry).soft(Colour{0.02, 0, 0.08, 0.5}, 5);
    // The edge: the disc's lower half, drawn down.
    cairo_move_to(c, x - rx, y);
    cairo_line_to(c, x - rx * 0.96, y + thick * 0.7);
    // A Bezier curve goes three quarters of the way to its control points here. For h = 100 its
    // lowest point is about 87, while the top surface painted over it ends at 78, so some 9 units
    // of the edge stay visible in front.
    cairo_curve_to(c, x - rx * 0.7, y + thick + ry * 0.98, x + rx * 0.7, y + thick + ry * 0.98, x + rx * 0.96,
                   y + thick * 0.7);
    cairo_line_to(c, x + rx, y);
    cairo_close_path(c);
    brush.volume(colour.dark(0.35), {1.6, 0.5, 0.1, 0, 0.1});
    brush.circle(x, y, rx, ry).fill(Colour::named("ink"));
    brush.circle(x, y, rx - 1.6, ry - 1.4);
    fillMetal(brush, colour.light(0.1));
    brush.circle(x, y, rx * 0.9, ry * 0.87).fill(colour.dark(0.75));
    brush.circle(x, y + 1, rx * 0.88, ry * 0.85).fill(colour.dark(0.35), colour.light(0.12));
    // Scaling by ry / rx flattens the figure just as the disc is flattened, so it seems to lie on
    // the surface. Two triangles 60 degrees apart make a six-pointed star.
    brush.placed(x, y, 1, ry / rx, 0, [&] {
        for (int i = 0; i < 2; ++i)
            brush.polygon(0, 0, rx * 0.8, 3, i * 60).stroke(colour.light(0.6).alpha(0.55), 2.4);
        brush.circle(0, 0, rx * 0.42).stroke(colour.light(0.6).alpha(0.5), 2);
    });
    int studs = static_cast<int>(step.number("studs"));
    for (int i = 0; i < studs; ++i) {
        // Angles grow clockwise from the right as y points down, so 90 is the front. Studs spread
        // from 25 to 155 degrees, three of them standing at 25, 90 and 155. A single one is set to
        // 90 apart, since the formula would divide by zero.
        double a = (studs == 1 ? 90 : 25 + 130.0 * i / (studs - 1)) * M_PI / 180;
        // Lowered by about half the thickness, so that the gems sit on the edge and not on the
        // upper surface.
        gem(brush, x + rx * 0.97 * std::cos(a), y + thick * 0.55 + ry * 0.97 * std::sin(a), 4, colour);
    }
}

// `stamp text colour`: a rubber stamp.
void stamp(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 3);
    Colour colour = step.colour(1, "red");
    roundBox(brush, all, all.h * 0.2);
    brush.fill(Colour::named("deep").alpha(0.55));
    roundBox(brush, all.inset(1.5), all.h * 0.2);
    // The frame's line never gets thinner than 2.5: a height of 30 would give 2.1, one of 50 gives
    // 3.5.
    brush.stroke(colour.light(0.15), std::max(2.5, all.h * 0.07));
    Brush::Lettering style;
    // `widest` limits long texts to the space inside the frame. In an area of 120 by 40 the
    // letters are 23.2 high and may take up 108.
    style.size = all.h * 0.58, style.outline = 1.5, style.widest = all.w - all.h * 0.3;
    style.top = colour.light(0.45), style.bottom = colour.light(0.2);
    brush.letters(step.text(0), all.middleX(), all.middleY(), style);
}

// `badge colour`: a small plate with slanted ends.
void badge(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 2);
    // In an area 80 by 20 the lean is 5: the upper edge runs from 5 to 80 and the lower one from 0
    // to 75, so both ends slant the same way.
    double lean = all.h * 0.25;
    cairo_t* c = brush.context();
    cairo_move_to(c, all.x + lean, all.y);
    cairo_line_to(c, all.x + all.w, all.y);
    cairo_line_to(c, all.x + all.w - lean, all.y + all.h);
    cairo_line_to(c, all.x, all.y + all.h);
    cairo_close_path(c);
    brush.volume(step.colour(0, "red"), {1.4, 0.35, 0.6, 0.25, 0.1});
}

// `medal metal rank`: a rank medal on its ribbon.
void medal(Brush& brush, const Step& step) {
    double size = std::min(brush.width(), brush.height());
    Colour metal = step.colour(0, "gold");
    // All that follows is drawn on a grid of 100 by 100, scaled by the shorter side. The grid
    // starts at the upper left corner, so in an oblong picture the free space lies on the right or
    // below.
    brush.placed(0, 0, size / 100, size / 100, 0, [&] {
        // Both ribbon ends come before the star, which hides where they begin.
        brush.path("M 20 52 L 10 96 L 30 88 L 42 98 L 48 60 Z").volume(Colour::named("red"), Finish::cloth());
        brush.path("M 80 52 L 90 96 L 70 88 L 58 98 L 52 60 Z").volume(Colour::named("red"), Finish::cloth());
        brush.star(50, 44, 44, 37, 12).volume(metal, Finish::metal());
        brush.circle(50, 44, 28).fill(metal.dark(0.7));
        brush.circle(50, 45, 26).volume(metal.dark(0.15), {0, 0.3, 0.3, 0.2, 0.1});
        Brush::Lettering style;
        style.size = 44, style.outline = 4, style.face = Brush::Face::Title;
        style.top = Colour::named("white"), style.bottom = metal.light(0.6);
        brush.letters(step.text(1, "1"), 50, 44, style);
    });
}

// `medallion colour`: a round frame, open in the middle, for a boss's picture.
void medallion(Brush& brush, const Step& step) {
    // The 5 left around the frame take up its shadow and the gems, which reach 1 beyond r.
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y) - 5;
    Colour colour = step.colour(0, "grade4");
    cairo_t* c = brush.context();
    brush.circle(x, y, r).soft(Colour{0.02, 0, 0.08, 0.6}, 3, 0, 1);
    brush.circle(x, y, r).fill(Colour::named("ink"));
    brush.circle(x, y, r - 1.5);
    fillMetal(brush, Colour::named("gold"));
    // The frame is built from outside inwards, each smaller disc leaving a ring of the one before
    // it.
    brush.circle(x, y, r - 6).fill(colour.dark(0.5));
    brush.circle(x, y, r - 7).stroke(colour.light(0.3), 2);
    brush.circle(x, y, r - 12);
    // CLEAR wipes everything painted inside the circle so far and leaves it transparent. It has to
    // follow the fills above, and OVER must be set again afterwards, or the edge and the gems
    // would erase instead of paint.
    cairo_set_operator(c, CAIRO_OPERATOR_CLEAR);
    cairo_fill(c);
    cairo_set_operator(c, CAIRO_OPERATOR_OVER);
    // Covers the rim of the hole, so it can only come after the cutting.
    brush.circle(x, y, r - 12).stroke(Colour::named("ink"), 2);
    for (int i = 0; i < 6; ++i)
        gem(brush, x + (r - 4) * std::sin(i * M_PI / 3), y - (r - 4) * std::cos(i * M_PI / 3), 5, colour);
}

// The sign of each of the six lamps, and its colour.
struct Lamp {
    // Is put into a "motif" step as it stands, so it must be the name of a motif.
    const char* motif;
    Colour colour;
};

// Looks up a lamp and falls back to "weapon" for unknown names. The table is static and built on
// the first call, so the returned reference stays valid after it.
const Lamp& lampNamed(const std::string& name) {
    static const std::map<std::string, Lamp> lamps{
        {"ember", {"flame", Colour::named("#ff6a2a")}},  {"tide", {"wave", Colour::named("#2f9fe8")}},
        {"gale", {"gust", Colour::named("#35c79a")}},    {"stone", {"peak", Colour::named("#b98a52")}},
        {"bloom", {"leafs", Colour::named("#ec6aa8")}},  {"dusk", {"moon", Colour::named("#8d55e6")}},
        {"weapon", {"sword", Colour::named("#7c90b4")}},
    };
    auto found = lamps.find(name);
    return found == lamps.end() ? lamps.at("weapon") : found->second;
}

// A square plate with light in its middle, the ground of skill icons.
void skillGround(Brush& brush, const Colour& colour) {
    // An ink edge 1.5 wide around a plate that begins 4.5 from the picture's border. sigil clips
    // its lines to that inner box, so its numbers have to follow a change here.
    Area all{3, 3, brush.width() - 6.0, brush.height() - 6.0};
    roundBox(brush, all, 12);
    brush.fill(Colour::named("ink"));
    roundBox(brush, all.inset(1.5), 11);
    brush.fillRound(colour.light(0.15), colour.dark(0.9).mix(Colour::named("deep"), 0.35), 0.5, 0.4, 0.75);
}

// `sigil lamp:kind [motif]`: a skill's icon. The lamp gives colour and sign, the kind
// of its effect the lines around them, and a motif of its own replaces the sign.
void sigil(Brush& brush, const Step& step) {
    std::string effect = step.text(0), own = step.text(1);
    // "ember:strike" splits into "ember" and "strike". Without a colon the position becomes the
    // text's length, so the whole word names the lamp and the kind stays empty; both min calls
    // keep substr within range.
    std::size_t colon = std::min(effect.find(':'), effect.size());
    const Lamp& lamp = lampNamed(effect.substr(0, colon));
    std::string kind = effect.substr(std::min(colon + 1, effect.size()));
    double w = brush.width(), h = brush.height();
    cairo_t* c = brush.context();
    skillGround(brush, lamp.colour);
    Colour light = lamp.colour.light(0.6);
    // The inner box of skillGround, 3 + 1.5 from the border, used as the clip. The shapes below
    // may therefore run over the edge freely.
    roundBox(brush, Area{4.5, 4.5, w - 9, h - 9}, 11);
    brush.within([&] {
        // An empty kind is drawn as a burst, while a kind not listed here leaves the ground
        // without lines.
        if (kind == "strike") {
            brush.path("M -6 70 C 30 64 64 36 92 -8 C 78 44 44 82 -2 92 Z").soft(light.alpha(0.75), 2);
            brush.path("M 2 76 C 34 66 62 42 86 4 C 70 46 40 74 4 84 Z").fill(Colour{1, 1, 1, 0.5});
        } else if (kind == "row") {
            // Three ellipses centred below the plate, of which the upper arcs show. For h = 80 the
            // centre is at 100 and the arcs peak at 46, 33 and 20, fading from 0.7 to 0.34.
            for (int i = 0; i < 3; ++i)
                brush.circle(w / 2, h * 1.25, 44.0 + i * 15, 54.0 + i * 13)
                    .stroke(light.alpha(0.7 - i * 0.18), 5);
        } else if (kind == "line") {
            // Three columns 22 apart, the middle one twice as strong. They start at -4 and end at
            // h + 4, so that their soft ends fall outside the clip.
            for (int i = -1; i <= 1; ++i)
                brush.box(w / 2 + i * 22 - 5, -4, 10, h + 8).soft(light.alpha(i ? 0.4 : 0.8), 3);
        } else if (kind == "burst" || kind.empty()) {
            brush.star(w / 2, h / 2, 52, 20, 9, 12).soft(light.alpha(0.7), 2);
        } else if (kind == "storm") {
            for (int i = 0; i < 9; ++i) {
                // Remainders scatter the drops without chance, so the picture comes out the same
                // each time. The first three begin at (6, 4), (43, 27) and (80, 50).
                double x = 6 + (i * 37) % 80, y = 4 + (i * 23) % 70;
                cairo_move_to(c, x + 12, y);
                cairo_line_to(c, x, y + 24);
            }
            brush.stroke(light.alpha(0.75), 4);
        } else if (kind == "bless") {
            for (int i = 0; i < 12; ++i) {
                // Twelve short rays, 30 degrees apart, from 33 to 42 around the middle, just
                // outside the circle of radius 30.
                double a = i * M_PI / 6;
                cairo_move_to(c, w / 2 + 33 * std::cos(a), h / 2 + 33 * std::sin(a));
                cairo_line_to(c, w / 2 + 42 * std::cos(a), h / 2 + 42 * std::sin(a));
            }
            brush.stroke(light.alpha(0.7), 4);
            brush.circle(w / 2, h / 2, 30).stroke(light.alpha(0.6), 3);
        }
    });
    // Runs a further recipe on the same brush. "tide:row" leads to "motif wave a=#ffffff size=50",
    // and "tide:row gem" to "motif gem a=sky size=56"; a word `a=` in the step replaces either
    // colour. It follows the clipped part, so the sign lies over the lines.
    paint(brush, "motif " + (own.empty() ? std::string(lamp.motif) : own) +
                     " a=" + step.text("a", own.empty() ? "#ffffff" : "sky") +
                     " size=" + (own.empty() ? "50" : "56"));
    roundBox(brush, Area{5, 5, w - 10, h - 10}, 10);
    brush.stroke(light.alpha(0.55), 2);
}

// `emblem colour motif`: the icon of a lasting strength, calmer than a skill's.
void emblem(Brush& brush, const Step& step) {
    Colour colour = step.colour(0, "blue");
    double w = brush.width(), h = brush.height();
    // The ground is mixed with night, while the six-cornered plate on it keeps the unmixed colour
    // and so stands out.
    skillGround(brush, colour.mix(Colour::named("night"), 0.3));
    brush.polygon(w / 2, h / 2, 37, 6).fill(colour.light(0.2), colour.dark(0.5));
    brush.polygon(w / 2, h / 2, 37, 6).stroke(Colour::named("gold"), 2.5);
    paint(brush, "motif " + step.text(1, "gem") + " a=" + step.text("a", "cream") + " size=46");
}

// `charm colour motif`: the small round sign of something that lies on a fighter.
void charm(Brush& brush, const Step& step) {
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y) - 2;
    Colour colour = step.colour(0, "blue");
    brush.circle(x, y, r).fill(Colour::named("ink"));
    brush.circle(x, y, r - 1.5).volume(colour, {0, 0.45, 0.7, 0.25, 0.09});
    // A square with sides of 1.28 r has its corners about 0.9 r from the middle, so the sign stays
    // within the disc.
    paint(brush, "motif " + step.text(1, "gem") + " a=cream b=gold bare size=" + std::to_string(r * 1.28));
}

// `ring metal gem [gems] [wings] [leaves]`: the frame around a player's portrait.
void ring(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 4);
    Colour metal = step.colour(0, "gold"), stone = step.colour(1, "sky");
    cairo_t* c = brush.context();
    // With the even-odd rule the inner outline of a ring cuts a hole instead of being filled as
    // well. It must hold for all the rings, and WINDING is set again before the solid ornaments.
    cairo_set_fill_rule(c, CAIRO_FILL_RULE_EVEN_ODD);
    roundRing(brush, all, 15, 0, 8.5);
    brush.soft(Colour{0.02, 0, 0.08, 0.6}, 2, 0, 1);
    roundRing(brush, all, 15, 0, 8.5);
    brush.fill(Colour::named("ink"));
    // The last two numbers are the ring's outer and inner distance from the area's border. The
    // metal runs from 1.2 to 7.5 and the dark groove in it from 3.6 to 4.8, with ink showing on
    // both sides.
    roundRing(brush, all, 15, 1.2, 7.5);
    fillMetal(brush, metal);
    roundRing(brush, all, 15, 3.6, 4.8);
    brush.fill(metal.dark(0.6));
    cairo_set_fill_rule(c, CAIRO_FILL_RULE_WINDING);
    double left = all.x + 4, right = all.x + all.w - 4, top = all.y + 4, bottom = all.y + all.h - 4;
    // One wing is drawn for the right side. With side = -1 it moves 40 to the left of the middle,
    // and the negative scale mirrors it.
    if (step.says("wings"))
        for (int side : {-1, 1})
            brush.placed(all.middleX() + side * 40, top + 8, side * 0.9, 0.9, 0, [&] {
                brush.path("M -4 6 C 0 -8 8 -12 12 -12 C 10 -6 12 -4 10 0 C 12 2 8 6 6 8 C 6 12 0 14 -4 12 Z")
                    .volume(metal.light(0.45), {1.2, 0.35, 0.6, 0, 0.14});
            });
    if (step.says("leaves"))
        for (double x : {left, right})
            for (double y : {top, bottom}) {
                brush.star(x, y, 9, 4.5, 5).volume(stone, {1.2, 0.35, 0.6, 0, 0.14});
                brush.circle(x, y, 2.4).fill(Colour::named("yellow"));
            }
    // Comes after the leaves, so with both words a gem of radius 4.5 covers the yellow spot of 2.4
    // in each corner.
    if (step.says("gems"))
        for (double x : {left, right})
            for (double y : {top, bottom}) gem(brush, x, y, 4.5, stone);
    gem(brush, all.middleX(), top, 5, stone);
    gem(brush, all.middleX(), bottom, 4, stone);
}

// `waxseal motif wax=colour [metal=yes]`: a seal pressed into wax or metal.
void waxSeal(Brush& brush, const Step& step) {
    Colour colour = step.colour("wax", "red");
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y) * 0.86;
    std::vector<std::pair<double, double>> rim;
    for (int i = 0; i < 14; ++i) {
        // Fourteen points whose radii alternate, 100 and 93 for r = 100, give the rim seven
        // bulges. The count must be even, or two outer points would meet where the curve closes.
        double a = i * M_PI / 7, out = r * (i % 2 ? 0.93 : 1.0);
        rim.emplace_back(x + out * std::cos(a), y + out * std::sin(a));
    }
    brush.curve(rim, true).soft(Colour{0.02, 0, 0.08, 0.6}, 3, 0, 2);
    // Whether `metal` is given decides the finish; its value is not read, and the colour still
    // comes from `wax`.
    brush.curve(rim, true).volume(colour,
                                  step.has("metal") ? Finish::metal() : Finish{2, 0.45, 0.7, 0.2, 0.1});
    brush.circle(x, y, r * 0.74).fill(colour.dark(0.5), colour.light(0.15));
    brush.circle(x, y + 0.8, r * 0.7).volume(colour.dark(0.12), {0, 0.25, 0.2, 0, 0.08});
    std::string tone = step.text("a", "cream");
    // A square with sides of 0.98 r has its corners about 0.69 r from the middle, just within the
    // inner disc of 0.7 r.
    paint(brush, "motif " + step.text(0, "gem") + " a=" + tone + " b=" + step.text("b", "gold") +
                     " size=" + std::to_string(r * 0.98));
}

// `grademedal n motif`: a badge whose metal tells a level from 1 to 9.
void gradeMedal(Brush& brush, const Step& step) {
    int n = static_cast<int>(step.number(0, 1));
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y) - 3;
    Colour colour = gradeColour(n);
    // From level 6 on a gold star lies behind the plate. It is drawn first, and its points reach r
    // while the plate's corners end at 0.9 r, so only the tips and edges show.
    if (n >= 6) brush.star(x, y, r, r * 0.84, 12).volume(Colour::named("gold"), {1.4, 0.4, 0.7, 0.2, 0.08});
    brush.polygon(x, y, r * 0.9, 6).volume(n >= 6 ? colour : colour.light(0.15), {1.6, 0.45, 0.8, 0.2, 0.08});
    brush.polygon(x, y, r * 0.68, 6).fill(colour.dark(0.85), colour.dark(0.45));
    paint(brush, "motif " + step.text(1, "hexstar") + " a=cream b=sky size=" + std::to_string(r * 0.92));
}

// `sealboard`: the great round seal that the smaller ones are set into.
void sealBoard(Brush& brush, const Step&) {
    // The 8 left around the board make room for its soft shadow and for the large gems, which
    // reach 1 beyond r.
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y) - 8;
    brush.circle(x, y, r).soft(Colour{0.02, 0, 0.08, 0.6}, 6);
    brush.circle(x, y, r).fill(Colour::named("ink"));
    brush.circle(x, y, r - 2);
    fillMetal(brush, Colour::named("gold"));
    // Leaves a gold band 10 wide, from r - 2 to r - 12, which carries the gems.
    brush.circle(x, y, r - 12).fill(Colour::named("ink"));
    brush.circle(x, y, r - 14).fillRound(Colour::named("#4a50a8"), Colour::named("#141838"), 0.5, 0.45, 0.6);
    Colour line = Colour::named("gold");
    brush.circle(x, y, r * 0.86).stroke(line.alpha(0.6), 2);
    brush.circle(x, y, r * 0.5).stroke(line.alpha(0.6), 2);
    // The triangles have the same radius as the outer line circle, so their corners touch it.
    for (int i = 0; i < 2; ++i) brush.polygon(x, y, r * 0.86, 3, i * 60).stroke(line.alpha(0.4), 2.5);
    // Sine and negative cosine start at the top and go round clockwise, 30 degrees a step. Even
    // places get a large red gem, odd ones a small sky one.
    for (int i = 0; i < 12; ++i)
        gem(brush, x + (r - 6) * std::sin(i * M_PI / 6), y - (r - 6) * std::cos(i * M_PI / 6), i % 2 ? 4 : 7,
            Colour::named(i % 2 ? "sky" : "red"));
    paint(brush, "motif hexstar a=#8a90e0 b=sky opacity=0.5 bare size=" + std::to_string(r * 0.5));
}

// `shieldframe metal`: the coat of arms that a guild's sign is put on.
void shieldFrame(Brush& brush, const Step& step) {
    double s = std::min(brush.width(), brush.height()) / 100.0;
    Colour metal = step.colour(0, "gold");
    brush.placed(0, 0, s, s, 0, [&] {
        brush.path("M 50 3 C 64 12 80 14 93 12 C 96 52 84 82 50 98 C 16 82 4 52 7 12 C 20 14 36 12 50 3 Z")
            .volume(metal, Finish::metal());
        // The same outline, smaller, laid over the first so that a rim of metal remains. Its tone
        // comes from that metal too, so one colour word sets both.
        brush
            .path("M 50 13 C 62 20 74 22 84 21 C 86 54 76 76 50 88 C 24 76 14 54 16 21 C 26 22 38 20 50 13 Z")
            .volume(metal.mix(Colour::named("night"), 0.7), {1.4, 0.3, 0.2, 0, 0.06});
    });
}

// `energybadge n`: a flame's bed, filled to n quarters.
void energyBadge(Brush& brush, const Step& step) {
    double x = brush.width() / 2.0, y = brush.height() / 2.0, r = std::min(x, y) - 2;
    int quarters = static_cast<int>(step.number(0));
    cairo_t* c = brush.context();
    brush.circle(x, y, r).fill(Colour::named("ink"));
    brush.circle(x, y, r - 1.2).fill(Colour::named("dusk-"), Colour::named("deep"));
    if (quarters > 0) {
        cairo_arc(c, x, y, r - 3.2, -M_PI / 2, -M_PI / 2 + quarters * M_PI / 2 - 0.001);
        brush.stroke(Colour::named(quarters == 4 ? "yellow" : "orange"), 4);
    }
    // The flame has three states: "fire" when all four quarters are full, "stone-" at zero, and
    // "orange-" in between.
    paint(brush, std::string("motif flame a=") +
                     (quarters == 4 ? "fire"
                      : quarters    ? "orange-"
                                    : "stone-") +
                     " bare size=" + std::to_string(r * 1.15));
}

// `victory metal colour motif`: the sign over a battle's result, without words, since all
// languages share it.
void victory(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    // Kept as names instead of colours, since they are compared and put into further recipes
    // below.
    std::string metal = step.text(0, "gold"), colour = step.text(1, "red");
    // Painted before everything else, so that the rays stay behind wings, ribbon and sign.
    if (metal == "gold") paint(brush, "flare yellow rays=20 opacity=0.8");
    for (int side : {-1, 1})
        Motifs::drawAt(brush, "wing", {{"a", Colour::named(metal)}}, w / 2 + side * w * 0.27, h * 0.42,
                       side * -1.7, 1.7, side * -8);
    // Centred, as 0.13 + 0.74 / 2 = 0.5 of the width. It covers the wings' inner parts where they
    // overlap.
    paint(brush, "ribbon " + colour + " w=" + std::to_string(w * 0.74) + " h=" + std::to_string(h * 0.36) +
                     " x=" + std::to_string(w * 0.13) + " y=" + std::to_string(h * 0.56));
    // Sparkles, since stars here would be taken for those that the player has earned.
    for (int i = -2; i <= 2; ++i) {
        // The sparkles shrink from the middle outwards: 0.1 h, then 0.075 h, then 0.05 h.
        const double size = h * (0.1 - 0.025 * std::abs(i));
        brush.star(w * (0.5 + i * 0.09), h * 0.71, size, size * 0.36, 4)
            .volume(Colour::named(metal == "gold" ? "yellow" : "iron"), Finish::metal());
    }
    // `y` shifts the sign from the middle, hence the negative value. For h = 200 it moves up by 32
    // and is 112 in size.
    paint(brush, "motif " + step.text(2, "crown") + " a=red b=gold d=sky y=" + std::to_string(-h * 0.16) +
                     " size=" + std::to_string(h * 0.56));
}

// `corner colour`: a triangle over a picture's upper left corner.
void corner(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    cairo_t* c = brush.context();
    // For a picture of 60 by 60 the corners are (2, 2), (56, 2) and (2, 56), which leaves room for
    // the outline.
    cairo_move_to(c, 2, 2);
    cairo_line_to(c, w - 4, 2);
    cairo_line_to(c, 2, h - 4);
    cairo_close_path(c);
    brush.volume(step.colour(0, "red"), {1.6, 0.4, 0.6, 0.2, 0.06});
}

}  // namespace

// The keys are the words that begin a recipe's step. The painters above are local to this file, so
// one without an entry here cannot be reached from a recipe.
std::map<std::string, Painter> markPainters() {
    return {{"grade", grade},
            {"ball", ball},
            {"star", star},
            {"glow", glow},
            {"disc", disc},
            {"badge", badge},
            {"grademedal", gradeMedal},
            {"sealboard", sealBoard},
            {"shieldframe", shieldFrame},
            {"energybadge", energyBadge},
            {"victory", victory},
            {"corner", corner},
            {"pedestal", pedestal},
            {"stamp", stamp},
            {"medal", medal},
            {"medallion", medallion},
            {"sigil", sigil},
            {"emblem", emblem},
            {"charm", charm},
            {"ring", ring},
            {"waxseal", waxSeal}};
}
