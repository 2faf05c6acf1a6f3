// Landscapes, painted from the back to the front: sky, light, far things paler than near
// ones. Each painter is one layer; a recipe stacks them.
#include <cmath>
#include <random>

#include "tools/artwork/Motif.h"
#include "tools/artwork/Recipe.h"

namespace {

// Random numbers that start from the step's seed, so the same words roll the same series. Each
// roll moves the engine on: adding, dropping or reordering one in a painter changes everything
// that it rolls afterwards, and with it pictures that already exist.
class Dice {
public:
    explicit Dice(const Step& step) : engine_(step.seed()) {}
    // std's distributions differ between libraries, so the picture would too.
    double operator()(double from, double to) { return from + (to - from) * (engine_() / 4294967296.0); }
    int whole(int from, int to) {
        return from + static_cast<int>(engine_() % static_cast<unsigned>(to - from + 1));
    }

private:
    // Its values run from 0 to 4294967295, so the division above gives 0 up to just under 1, and a
    // roll never quite reaches `to`. An engine value of 2147483648 makes dice(0, 10) give 5.
    std::mt19937 engine_;
};

// Where the visible picture ends, in the scene's own coordinates: a view may have moved it.
double footOf(const Brush& brush) {
    // Cairo gives the clip in the current coordinates, after all moving and scaling: under a view
    // of -300, a picture 1000 high ends at 1300. A narrower clip would shrink the answer, so ask
    // before clipping.
    double left, top, right, bottom;
    cairo_clip_extents(brush.context(), &left, &top, &right, &bottom);
    return bottom;
}

// `sky top middle bottom [until=y]`
void sky(Brush& brush, const Step& step) {
    double h = step.number("until", brush.height());
    cairo_pattern_t* gradient = cairo_pattern_create_linear(0, 0, 0, h);
    // Without any colour the count is still one, and step.colour falls back to night.
    auto count = std::max<std::size_t>(step.words().size(), 1);
    for (std::size_t i = 0; i < count; ++i) {
        Colour c = step.colour(i, "night");
        // The colours are spread evenly: four of them sit at 0, 1/3, 2/3 and 1. A single one goes
        // to 0, since count - 1 would divide by zero. Below `until` cairo carries the last colour
        // on.
        cairo_pattern_add_color_stop_rgba(gradient, count < 2 ? 0 : static_cast<double>(i) / (count - 1), c.r,
                                          c.g, c.b, c.a);
    }
    cairo_set_source(brush.context(), gradient);
    cairo_paint(brush.context());
    // The context holds its own reference to the source, so the pattern can be given up here.
    cairo_pattern_destroy(gradient);
}

// `stars count [until=y] [colour=]`: mostly tiny, a few with rays.
void stars(Brush& brush, const Step& step) {
    Dice dice(step);
    double until = step.number("until", brush.height());
    Colour colour = step.colour("colour", "cream");
    for (int i = static_cast<int>(step.number(0, 100)); i > 0; --i) {
        // The fourth power keeps most stars small: a roll of 0.5 gives a size of 0.64. A size
        // above 1.8, which earns the glow and rays below, needs a roll above about 0.88, so
        // roughly one star in eight has them.
        double x = dice(0, brush.width()), y = dice(0, until), size = std::pow(dice(0, 1), 4) * 2.2 + 0.5;
        // Stars fade towards the horizon, down to 0.3 of their rolled strength at `until`.
        double strength = dice(0.25, 1) * (1 - 0.7 * y / until);
        brush.circle(x, y, size).fill(colour.alpha(strength));
        if (size > 1.8) {
            brush.glow(x, y, size * 7, colour.alpha(strength * 0.35));
            brush.star(x, y, size * 5, size * 0.5, 4).fill(colour.alpha(strength * 0.8));
        }
    }
}

// `orb x y radius colour [planet] [alone]`: a sun or moon with its halo; a planet has bands and a ring.
void orb(Brush& brush, const Step& step) {
    double x = step.number(0), y = step.number(1), r = step.number(2, 60);
    Colour colour = step.colour(3, "cream");
    // A picture of the orb alone has no room for the wide halo.
    if (!step.says("alone")) brush.glow(x, y, r * 4.2, colour.alpha(0.32));
    // The inner halo is drawn in both cases, and narrower for an orb alone: 1.45 radii instead of
    // 2.
    brush.glow(x, y, r * (step.says("alone") ? 1.45 : 2), colour.alpha(0.5));
    // A plain sun or moon ends here without rolling any dice. The word `ring` is looked at further
    // down, so it has an effect only together with `planet`.
    if (!step.says("planet")) {
        brush.circle(x, y, r).fillRound(colour.light(0.75), colour.light(0.1), 0.45, 0.4, 0.65);
        return;
    }
    Dice dice(step);
    // Draws one half of the ring at a time. In the tilted frame the half above the centre line
    // lies behind the ball and the half below it in front, so the calls must stand before and
    // after the ball.
    auto ring = [&](bool front) {
        if (!step.says("ring")) return;
        brush.placed(x, y, 1, 1, -18, [&] {
            brush.box(-r * 2.4, front ? 0 : -r, r * 4.8, r).within([&] {
                // Four ellipses side by side, from 1.45 to 1.93 radii wide, look like one broad
                // ring with grooves.
                for (int i = 0; i < 4; ++i)
                    brush.circle(0, 0, r * (1.45 + i * 0.16), r * (0.28 + i * 0.035))
                        .stroke(colour.turned(40).light(0.4 + i * 0.1).alpha(0.55), r * 0.09);
            });
        });
    };
    ring(false);
    brush.circle(x, y, r).within([&] {
        brush.circle(x, y, r).fillRound(colour.light(0.35), colour.dark(0.75), 0.36, 0.28, 0.85);
        for (int i = 0; i < 7; ++i) {
            // The middle of a band stays between 0.9 radii above and below the centre, and within
            // cuts off what leaves the ball.
            double at = y - r + dice(0.1, 1.9) * r;
            brush.placed(x, at, 1, 1, -18, [&] {
                brush.circle(dice(-r, r), 0, dice(0.5, 1.2) * r, dice(0.03, 0.12) * r)
                    .soft((i % 2 ? colour.light(0.6) : colour.dark(0.6)).alpha(0.4), r * 0.03);
            });
        }
        // Under the even-odd rule the overlap of the two circles stays free. The second one is
        // shifted up and to the left, so within the ball a dark crescent remains at the lower
        // right, away from the light.
        cairo_set_fill_rule(brush.context(), CAIRO_FILL_RULE_EVEN_ODD);
        brush.circle(x, y, r * 1.3)
            .circle(x - r * 0.32, y - r * 0.34, r * 1.12)
            .soft(Colour{0.03, 0.01, 0.12, 0.72}, r * 0.14);
        // The rule stays set in the context, so it has to go back before the next shape with
        // overlapping parts.
        cairo_set_fill_rule(brush.context(), CAIRO_FILL_RULE_WINDING);
    });
    ring(true);
}

// `rays x y count colour [length=] [from=] [to=]`: beams that widen as they go.
void rays(Brush& brush, const Step& step) {
    Dice dice(step);
    double x = step.number(0), y = step.number(1), length = step.number("length", 1400);
    int count = static_cast<int>(step.number(2, 12));
    double from = step.number("from", 0), to = step.number("to", 360);
    Colour colour = step.colour(3, "cream");
    for (int i = 0; i < count; ++i) {
        // Each beam has its own sector, and its middle stays in the inner part of it. With 12
        // beams over 360 degrees a sector is 30 wide, the first middle lies between 9 and 21
        // degrees, and the half width below is 5.4 to 12. Angles grow clockwise, because y points
        // down.
        double middle = (from + (to - from) * (i + dice(0.3, 0.7)) / count) * M_PI / 180;
        double half = dice(0.18, 0.4) * (to - from) / count * M_PI / 180;
        // All triangles gather in one path for the single fill after the loop, so beams that
        // overlap do not become brighter where they cross.
        cairo_move_to(brush.context(), x, y);
        cairo_line_to(brush.context(), x + length * std::cos(middle - half),
                      y + length * std::sin(middle - half));
        cairo_line_to(brush.context(), x + length * std::cos(middle + half),
                      y + length * std::sin(middle + half));
        cairo_close_path(brush.context());
    }
    // The gradient has the same reach as the beams, so they have faded to nothing where the
    // triangles end.
    brush.fill(cairo_pattern_create_radial(x, y, 0, x, y, length),
               {{0, colour.alpha(step.number("strength", 0.3))}, {1, colour.alpha(0)}});
}

// `clouds y height count colour [size=] [shade=]`: heaped clouds with flat feet.
void clouds(Brush& brush, const Step& step) {
    Dice dice(step);
    double y = step.number(0), spread = step.number(1, 60), size = step.number("size", 70);
    int count = static_cast<int>(step.number(2, 4));
    Colour colour = step.colour(3, "white"), shade = step.colour("shade", "dusk");
    double opacity = step.number("glass", 0.9);
    for (int i = 0; i < count; ++i) {
        // Each cloud keeps to its own share of the width: with four clouds on 1000, the first
        // centre lies between 25 and 225.
        double cx = brush.width() * (i + dice(0.1, 0.9)) / count, cy = y + dice(-spread, spread),
               s = size * dice(0.6, 1.3);
        std::vector<std::array<double, 3>> heaps;
        for (int k = 0; k < 9; ++k) {
            double along = dice(-1.9, 1.9);
            // Heaps near the middle may rise higher and are larger, which gives the cloud its
            // dome. Before the dice, the radius factor falls from 1.05 in the middle to 0.33 at an
            // `along` of 1.9.
            heaps.push_back({cx + along * s, cy - (1 - std::abs(along) / 2.1) * s * dice(0.1, 0.55),
                             s * (1.05 - std::abs(along) * 0.38) * dice(0.4, 0.62)});
        }
        brush.layer(opacity, [&] {
            // Three passes over the same heaps: whole in the shaded colour, then smaller and
            // lighter ones, each pass moved further up and to the left. What stays uncovered at
            // the lower right reads as shadow.
            for (auto& [hx, hy, r] : heaps) brush.circle(hx, hy, r);
            brush.soft(colour.mix(shade, 0.42), s * 0.02);
            for (auto& [hx, hy, r] : heaps) brush.circle(hx - r * 0.08, hy - r * 0.16, r * 0.84);
            brush.soft(colour.mix(shade, 0.14), s * 0.06);
            for (auto& [hx, hy, r] : heaps) brush.circle(hx - r * 0.16, hy - r * 0.32, r * 0.5);
            brush.soft(colour.light(0.3), s * 0.1);
            // The foot melts away into the air.
            cairo_set_operator(brush.context(), CAIRO_OPERATOR_DEST_OUT);
            brush.box(cx - 4 * s, cy - s * 0.12, 8 * s, s * 0.5).fill(Colour{1, 1, 1, 0}, Colour{1, 1, 1, 1});
            // The box above fades from nothing to full within half of s; this one begins exactly
            // where that ends and removes the rest.
            brush.box(cx - 4 * s, cy + s * 0.38, 8 * s, s).fill(Colour{1, 1, 1, 1});
            cairo_set_operator(brush.context(), CAIRO_OPERATOR_OVER);
        });
    }
}

// `ridge y height colour [peaks=] [snow=colour] [foot=colour]`: mountains whose faces
// turn towards the light or away from it. `foot` is the haze that they stand in.
void ridge(Brush& brush, const Step& step) {
    Dice dice(step);
    double y = step.number(0), height = step.number(1, 200);
    Colour colour = step.colour(2, "dusk");
    int peaks = static_cast<int>(step.number("peaks", 5));
    double w = brush.width(), pace = w / peaks;
    cairo_t* c = brush.context();
    struct Peak {
        double x, top, half;
    };
    std::vector<Peak> all;
    // One peak before the left edge and two from the right edge on keep the ends of the chain out
    // of sight. With 5 peaks on a width of 1000 there are eight, from about -160 to 1360.
    for (int i = -1; i <= peaks + 1; ++i)
        all.push_back({(i + dice(0.2, 0.8)) * pace, y - height * dice(0.45, 1), pace * dice(0.75, 1.15)});
    // A smaller top is a higher mountain. The high ones are painted first, so the lower ones stand
    // before them.
    std::sort(all.begin(), all.end(), [](const Peak& a, const Peak& b) { return a.top < b.top; });
    double bottom = step.number("until", y + 60);
    for (const Peak& peak : all) {
        // A jagged outline down each side, and a crest between light and shade.
        auto side = [&](double sign, std::vector<std::pair<double, double>>& points) {
            // Six points down the flank. The power of 0.9 makes it steeper at the top: after a
            // sixth of the way out it has already come down by about a fifth, before the dice
            // raise it a little.
            for (int k = 1; k <= 6; ++k)
                points.emplace_back(
                    peak.x + sign * peak.half * (k / 6.0) + dice(-0.04, 0.04) * peak.half,
                    peak.top + (bottom - peak.top) * std::pow(k / 6.0, 0.9) * dice(0.94, 1.0));
        };
        std::vector<std::pair<double, double>> left, right, crest;
        side(-1, left), side(1, right);
        // The crest wanders to both sides but drifts to the right on its way down, so the lit face
        // tends to be the wider one.
        for (int k = 1; k <= 6; ++k)
            crest.emplace_back(peak.x + peak.half * (dice(-0.14, 0.2) + 0.03 * k),
                               peak.top + (bottom - peak.top) * k / 6.0);
        // Goes from the peak down the outer edge, drops to the foot and climbs back along the
        // crest. Both faces use the same crest points, so no gap opens between them.
        auto face = [&](const std::vector<std::pair<double, double>>& edge, const Colour& tone) {
            cairo_move_to(c, peak.x, peak.top);
            for (auto [px, py] : edge) cairo_line_to(c, px, py);
            cairo_line_to(c, edge.back().first, bottom + 2);
            for (auto it = crest.rbegin(); it != crest.rend(); ++it) cairo_line_to(c, it->first, it->second);
            cairo_close_path(c);
            brush.fill(tone, tone.mix(step.colour("foot", "dusk+"), 0.55));
        };
        // The light comes from the left: the right face is darkened, the left one lightened.
        face(right, colour.dark(0.28));
        face(left, colour.light(0.14));
        if (step.has("snow")) {
            Colour snow = step.colour("snow", "white");
            // The cap reaches 27 hundredths of the way down and a quarter of the half width out.
            // The pairs below are shares of these two, from left to right, and their uneven depth
            // makes the ragged edge. On a peak 200 high and 100 to each side, the first point lies
            // 25 to the left and 48.6 down.
            double down = (bottom - peak.top) * 0.27, out = peak.half * 0.25;
            cairo_move_to(c, peak.x, peak.top);
            for (auto [fx, fy] : {std::pair{-1.0, 0.9},
                                  {-0.6, 0.72},
                                  {-0.3, 1.15},
                                  {0.05, 0.66},
                                  {0.35, 1.0},
                                  {0.6, 0.7},
                                  {0.95, 0.92}})
                cairo_line_to(c, peak.x + fx * out, peak.top + fy * down);
            cairo_close_path(c);
            brush.fill(snow, snow.mix(colour, 0.35));
        }
    }
}

// `hills y height colour [waves=] [until=]`: soft ground with a lit upper edge.
void hills(Brush& brush, const Step& step) {
    Dice dice(step);
    double y = step.number(0), height = step.number(1, 40), until = step.number("until", footOf(brush));
    Colour colour = step.colour(2, "leaf");
    int waves = static_cast<int>(step.number("waves", 4));
    std::vector<std::pair<double, double>> points;
    // The points begin before the left edge and end beyond the right one, so the curve is already
    // running when it enters the picture. Four waves on a width of 1000 start between -300 and
    // -200.
    for (int i = -1; i <= waves + 1; ++i)
        points.emplace_back(brush.width() * (i + dice(-0.2, 0.2)) / waves, y + dice(-1, 1) * height);
    // Lays the outline dy lower and closes it down to `until`. It moves a copy, so that both calls
    // start from the same points.
    auto trace = [&](double dy) {
        std::vector<std::pair<double, double>> moved = points;
        for (auto& point : moved) point.second += dy;
        brush.curve(moved, false);
        cairo_line_to(brush.context(), brush.width() + 200, until);
        cairo_line_to(brush.context(), -200, until);
        cairo_close_path(brush.context());
    };
    trace(0);
    brush.fill(colour.light(0.4), colour.light(0.4));
    // The same ground again, 3 lower and in its real colours. The strip of the first fill that
    // stays visible above it is the lit edge.
    trace(3);
    brush.fill(colour.light(0.1), colour.dark(0.6));
}

// y is the foot of the trunk. The dice come by reference and go on rolling from tree to tree, so
// neighbours differ; a pine rolls none here.
void tree(Brush& brush, double x, double y, double size, const Colour& leaf, bool pine, Dice& dice) {
    brush.box(x - size * 0.05, y - size * 0.4, size * 0.1, size * 0.42)
        .fill(Colour::named("bark").mix(leaf, 0.3), leaf.dark(0.8));
    // Trees of 60 or smaller get 0 as the first value, which is where tower puts its line width.
    Finish finish{size > 60 ? 1.2 : 0, 0.42, 0.4, 0, 0.13};
    cairo_t* c = brush.context();
    if (pine) {
        // Four tiers from the bottom up, each narrower, a little lighter and painted over the one
        // below. At size 100 the half width goes from 27 down to 13.5, and the topmost tip is 127
        // above the foot.
        for (int i = 0; i < 4; ++i) {
            double top = y - size * (0.5 + i * 0.17), half = size * (0.27 - i * 0.045);
            cairo_move_to(c, x, top - size * 0.26);
            cairo_line_to(c, x + half, top + size * 0.12);
            cairo_curve_to(c, x + half * 0.4, top + size * 0.17, x - half * 0.4, top + size * 0.17, x - half,
                           top + size * 0.12);
            cairo_close_path(c);
            brush.volume(leaf.light(i * 0.06), finish);
        }
        return;
    }
    // One crown out of many round bushes, and light on the upper ones.
    std::vector<std::array<double, 3>> crown;
    // Seven bushes stand on a flat ellipse around a point 0.64 of the size above the foot; their
    // rolled radii make the outline uneven.
    for (int i = 0; i < 7; ++i) {
        double angle = i * 2 * M_PI / 7;
        crown.push_back({x + std::cos(angle) * size * 0.19, y - size * 0.64 + std::sin(angle) * size * 0.15,
                         size * dice(0.13, 0.19)});
    }
    // The bushes and the middle circle form one path, so the finish goes over the whole crown at
    // once and not over each ball.
    for (auto& [cx, cy, r] : crown) brush.circle(cx, cy, r);
    brush.circle(x, y - size * 0.64, size * 0.2).volume(leaf, finish);
    // Picks the bushes whose middle is higher than 0.6 of the size. With seven at fixed angles
    // these are four: the one at the far right and the three along the top.
    for (auto& [cx, cy, r] : crown)
        if (cy < y - size * 0.6) brush.circle(cx - r * 0.2, cy - r * 0.25, r * 0.5);
    brush.fill(leaf.light(0.35).alpha(0.55));
}

// `trees y count size colour [pine]`: a row of trees along a line.
void trees(Brush& brush, const Step& step) {
    Dice dice(step);
    int count = static_cast<int>(step.number(1, 12));
    double size = step.number(2, 80), from = step.number("from", 0), to = step.number("to", brush.width());
    // Each tree stands somewhere in its own equal share between `from` and `to`, so the row stays
    // loose without large holes. With 12 trees over 1200, the third one stands between 200 and
    // 300.
    for (int i = 0; i < count; ++i)
        tree(brush, from + (to - from) * (i + dice(0, 1)) / count, step.number(0) + dice(-0.06, 0.06) * size,
             size * dice(0.7, 1.15), step.colour(3, "leaf").mix(Colour::named("moss"), dice(0, 0.3)),
             step.says("pine"), dice);
}

// Paints one tower from the wall up. `foot` is the lower edge and h the height of the wall alone;
// ledge and roof come on top of it. The number of rolls depends on the roof and the windows, so a
// change here also shifts whatever the caller rolls next from the same dice.
void tower(Brush& brush, double x, double foot, double w, double h, const Colour& wall, const Colour& roof,
           Dice& dice, double haze, const Colour& air) {
    // All colours of the tower go through here, so it sinks into the air as a whole.
    auto tone = [&](const Colour& colour) { return colour.mix(air, haze); };
    // Beyond a haze of 0.5 the line width is 0, since crisp outlines would pull a distant tower
    // forward.
    double line = haze > 0.5 ? 0 : 1.2, top = foot - h;
    cairo_t* c = brush.context();
    brush.box(x - w / 2, top, w, h).volume(tone(wall), {line, 0.2, 0.1, 0, 0.05});
    // The side away from the light, and a few stones that show in the plaster.
    brush.box(x + w * 0.14, top, w * 0.36, h).fill(tone(wall.dark(0.5)).alpha(0.5));
    // A slim tower gets more stones: 300 high and 60 wide gives 15. They share one path and one
    // fill.
    for (int i = static_cast<int>(h / w * 3); i > 0; --i)
        brush.box(x + dice(-0.46, 0.3) * w, dice(top, foot), w * 0.13, w * 0.06, w * 0.02);
    brush.fill(tone(wall.dark(0.45)).alpha(0.35));

    // Half the width of the ledge. The wall's own half is 0.5 w, so the ledge stands out by 0.16 w
    // on both sides.
    double out = w * 0.66;
    brush.box(x - out, top - w * 0.16, out * 2, w * 0.2, 2)
        .volume(tone(wall.light(0.2)), {line, 0.4, 0.4, 0, 0.2});
    // One roll picks the top: battlements for a fifth of the towers, a dome for 22 in a hundred, a
    // pointed roof for the rest.
    double kind = dice(0, 1);
    if (kind < 0.2) {
        // Battlements.
        for (int i = 0; i < 4; ++i)
            brush.box(x - out + i * out * 0.56, top - w * 0.36, out * 0.32, w * 0.24, 1);
        // The teeth are 0.32 of `out` wide and begin 0.56 apart, so the fourth ends at 1.68 + 0.32
        // = 2, exactly at the right end of the ledge.
        brush.volume(tone(wall), {line, 0.3, 0.4, 0, 0.12});
    } else if (kind < 0.42) {
        // A dome with its lantern.
        cairo_move_to(c, x - out * 0.92, top - w * 0.14);
        // The control points at 1.05 lie further out than the foot at 0.92, which makes the dome
        // bulge before it draws in to its tip. The second curve mirrors the first.
        cairo_curve_to(c, x - out * 1.05, top - w * 0.85, x - w * 0.1, top - w * 0.95, x, top - w * 1.2);
        cairo_curve_to(c, x + w * 0.1, top - w * 0.95, x + out * 1.05, top - w * 0.85, x + out * 0.92,
                       top - w * 0.14);
        cairo_close_path(c);
        brush.volume(tone(roof), {line, 0.4, 0.45, 0.15, 0.14});
        brush.circle(x, top - w * 1.26, w * 0.09)
            .volume(tone(Colour::named("gold")), {line * 0.7, 0.3, 0.5, 0, 0.2});
    } else {
        double peak = w * dice(1.1, 1.7);
        // The sides sweep inwards near the tip and flare out at the eaves. The right side is drawn
        // downwards and the left one back up, in mirror image.
        cairo_move_to(c, x, top - peak - w * 0.16);
        cairo_curve_to(c, x + w * 0.14, top - peak * 0.5, x + out * 0.7, top - w * 0.3, x + out,
                       top - w * 0.15);
        cairo_line_to(c, x - out, top - w * 0.15);
        cairo_curve_to(c, x - out * 0.7, top - w * 0.3, x - w * 0.14, top - peak * 0.5, x,
                       top - peak - w * 0.16);
        cairo_close_path(c);
        brush.volume(tone(roof), {line, 0.35, 0.35, 0, 0.16});
        // Rows of tiles.
        for (int i = 1; i < 4; ++i) {
            // share grows from the tip to the eaves. Squaring it for the width follows the hollow
            // sides of the roof: the rows reach about 0.05, 0.19 and 0.44 of `out` to each side,
            // where a straight cone would be wider.
            double share = i / 4.2, at = top - w * 0.15 - peak * (1 - share) * 0.86,
                   half = out * share * share * 0.86;
            cairo_move_to(c, x - half, at);
            cairo_curve_to(c, x - half * 0.4, at + w * 0.08, x + half * 0.4, at + w * 0.08, x + half, at);
        }
        brush.stroke(tone(roof.dark(0.5)).alpha(0.6), line);
        double tip = top - peak - w * 0.16;
        // Somewhat less than half of the pointed roofs carry a pole with a red pennant, the others
        // a golden ball.
        if (dice(0, 1) < 0.45) {
            brush.box(x - w * 0.025, tip - w * 0.5, w * 0.05, w * 0.52).fill(tone(Colour::named("brass")));
            cairo_move_to(c, x, tip - w * 0.5);
            cairo_line_to(c, x + w * 0.5, tip - w * 0.38);
            cairo_line_to(c, x, tip - w * 0.24);
            cairo_close_path(c);
            brush.volume(tone(Colour::named("red")), {line * 0.7, 0.3, 0.2, 0, 0.1});
        } else {
            brush.circle(x, tip - w * 0.04, w * 0.07).fill(tone(Colour::named("gold")));
        }
    }

    Colour lit = tone(Colour::named("yellow"));
    // A row of windows for each 0.75 w of height, but at least one. A wall 200 high and 60 wide
    // gets four.
    int rows = std::max(1, static_cast<int>(h / (w * 0.75)));
    for (int row = 0; row < rows; ++row) {
        double wy = top + w * (0.35 + row * 0.75);
        // Leaves out a row that would reach below the foot, and a quarter of the others. The
        // height is tested first, so a row without room costs no roll.
        if (wy + w * 0.35 > foot || dice(0, 1) < 0.25) continue;
        for (double wx : {-0.24, 0.16}) {
            if (dice(0, 1) < 0.2) continue;
            // The dark frame is 0.03 w wider than the pane on both sides and is painted first, so
            // it shows as a rim around the light.
            brush.box(x + w * wx - w * 0.095, wy - w * 0.025, w * 0.19, w * 0.33, w * 0.095)
                .fill(tone(wall.dark(0.75)));
            brush.box(x + w * wx - w * 0.065, wy, w * 0.13, w * 0.28, w * 0.065).fill(lit.light(0.5), lit);
        }
    }
}

// `city y height count wall roof [haze=] [air=] [wall]`: towers, the highest in the
// middle; with the city wall before them if wanted.
void city(Brush& brush, const Step& step) {
    Dice dice(step);
    double foot = step.number(0), height = step.number(1, 260);
    int count = static_cast<int>(step.number(2, 9));
    double middle = step.number("middle", 0.5), haze = step.number("haze"), spread = step.number("spread", 1);
    Colour wall = step.colour(3, "paper"), roof = step.colour(4, "blue"), air = step.colour("air", "dusk");
    std::vector<double> places;
    // Places are shares of the width. One roll within each equal part keeps the towers from
    // crowding together.
    for (int i = 0; i < count; ++i) places.push_back((i + dice(0.25, 0.75)) / count);
    // From the rim inwards, so that the high towers stand in front.
    std::sort(places.begin(), places.end(),
              [&](double a, double b) { return std::abs(a - middle) > std::abs(b - middle); });
    for (double place : places) {
        // rise is 1 at the middle and reaches 0 about 0.59 of the width away from it; min keeps it
        // from going below.
        double rise = 1 - std::min(1.0, std::abs(place - middle) * 1.7);
        // The square makes the skyline fall quickly beside the middle. At place 0.2 with the
        // middle at 0.5, rise is 0.49 and the factor 0.22 + 0.78 * 0.24 = 0.41, against 1 at the
        // centre.
        double h = height * (0.22 + 0.78 * rise * rise) * dice(0.75, 1);
        double w = height * dice(0.11, 0.17) * (0.75 + rise * 0.5);
        // spread draws the towers together around the centre of the picture: at 0.5 they keep to
        // its middle half. Heights were taken from the unspread place and do not change with it.
        double x = brush.width() * (0.5 + (place - 0.5) * spread);
        tower(brush, x, foot + dice(0, 10), w, h, wall, dice(0, 1) < 0.3 ? roof.turned(-35) : roof, dice,
              haze, air);
    }
    if (!step.says("wall")) return;

    // The city wall with its gate, in front of it all.
    double high = height * 0.2, wide = brush.width(), tooth = high * 0.3;
    Colour stone = wall.dark(0.12).mix(air, haze);
    for (double x = -tooth; x < wide; x += tooth * 1.7)
        brush.box(x, foot - high - tooth * 0.7, tooth, tooth, 1);
    // The teeth come before the wall, whose top edge then covers their lowest three tenths. At a
    // height of 200 they are 12 wide and 20.4 apart.
    brush.volume(stone, {1.4, 0.25, 0.4, 0, 0.05});
    brush.box(-4, foot - high, wide + 8, high + 4).volume(stone, {1.4, 0.25, 0.3, 0, 0.03});
    for (int i = 0; i < 60; ++i)
        brush.box(dice(0, wide), foot - high + dice(0.1, 0.9) * high, high * 0.2, high * 0.08, 1);
    brush.fill(stone.dark(0.4).alpha(0.4));
    // The gate stands at `middle`, where the highest towers are, measured on the full width;
    // `spread` does not move it.
    double gate = high * 0.62, door = wide * middle;
    brush.box(door - gate * 1.1, foot - high * 1.3, gate * 2.2, high * 1.3 + 4, 3)
        .volume(stone.light(0.15), {1.6, 0.3, 0.4, 0, 0.04});
    // The corner radius is half the width, which makes the upper end a round arch. The box runs on
    // below the foot line, so the rounding of its lower end is not seen in the gateway. The same
    // holds for the glowing opening inside it.
    brush.box(door - gate * 0.72, foot - high * 0.98, gate * 1.44, high * 1.6, gate * 0.72)
        .fill(Colour::named("ink"));
    brush.box(door - gate * 0.62, foot - high * 0.9, gate * 1.24, high * 1.5, gate * 0.62)
        .fill(Colour::named("orange"), Colour::named("yellow+"));
    // A red banner with a gold star on each side of the gate, the same distance away.
    for (int side : {-1, 1})
        brush.placed(door + side * gate * 1.75, foot - high * 0.95, 1, 1, 0, [&] {
            brush.box(-high * 0.13, 0, high * 0.26, high * 0.62, 1)
                .volume(Colour::named("red").mix(air, haze), {1.2, 0.3, 0.2, 0, 0.1});
            brush.star(0, high * 0.26, high * 0.1, high * 0.05, 6).fill(Colour::named("gold"));
        });
}

// `fog y height colour`: mist, thickest in its middle.
void fog(Brush& brush, const Step& step) {
    double y = step.number(0), h = step.number(1, 100);
    Colour colour = step.colour(2, "cream");
    double strength = step.number("strength", 0.5);
    // Two halves whose gradients meet at full strength, so no seam shows. With y 100 and height 60
    // the fog is thickest at 130 and gone at 160.
    brush.box(0, y, brush.width(), h / 2).fill(colour.alpha(0), colour.alpha(strength));
    brush.box(0, y + h / 2, brush.width(), h / 2).fill(colour.alpha(strength), colour.alpha(0));
}

// `water y colour [until=] [light=x]`: calm water with the light's track on it.
void water(Brush& brush, const Step& step) {
    Dice dice(step);
    double y = step.number(0), until = step.number("until", footOf(brush)),
           light = step.number("light", brush.width() / 2.0);
    Colour colour = step.colour(1, "blue"), glint = step.colour("glint", "cream");
    brush.box(0, y, brush.width(), until - y).fill(colour.light(0.35), colour.dark(0.55));
    for (int i = 0; i < 160; ++i) {
        // The power gathers the glints towards the far shore, where they lie closer together: a
        // roll of 0.5 gives a depth of 0.33.
        double depth = std::pow(dice(0, 1), 1.6), wy = y + 3 + depth * (until - y);
        // Adding two rolls makes places near the light's line likelier than those at the rim. The
        // track widens towards us, from at most 60 to each side at the far shore to 440 at depth
        // 1.
        double spread = 30 + depth * 190, x = light + (dice(-1, 1) + dice(-1, 1)) * spread;
        // Flat ellipses, longer and thicker the nearer they are.
        brush.circle(x, wy, 5 + depth * 26, 0.7 + depth * 1.6).fill(glint.alpha(dice(0.1, 0.55)));
    }
}

// `island x y width [grass=] [rock=] [city]`: a floating island, as wide as told.
void island(Brush& brush, const Step& step) {
    Dice dice(step);
    double x = step.number(0), y = step.number(1), w = step.number(2, 200);
    double haze = step.number("haze");
    Colour air = step.colour("air", "dusk+");
    Colour grass = step.colour("grass", "leaf").mix(air, haze),
           rock = step.colour("rock", "stone").mix(air, haze);
    // The underside, from the left rim to the right one. Both ends lie on y, where the grass later
    // hides the edge.
    std::vector<std::pair<double, double>> under{{x - w / 2, y}};
    for (int i = 1; i < 8; ++i) {
        // The sine is 0 at the rims and 1 in the middle, so the rock hangs deepest there: between
        // 0.35 and 0.54 of the width, which is about 71 to 108 below y on an island 200 wide.
        double share = i / 8.0, depth = std::sin(share * M_PI);
        under.emplace_back(x - w / 2 + w * share, y + w * (0.08 + 0.42 * depth * depth * dice(0.65, 1.1)));
    }
    under.emplace_back(x + w / 2, y);
    cairo_t* c = brush.context();
    cairo_move_to(c, under[0].first, under[0].second);
    for (auto [px, py] : under) cairo_line_to(c, px, py);
    cairo_close_path(c);
    brush.volume(rock, {haze > 0.4 ? 0.0 : 1.5, 0.5, 0.1, 0, 0.2});
    // Lights every second face of the rock, from a point and its left neighbour up to the rim, so
    // that the underside looks broken into planes. With nine points these are the faces that end
    // at 2, 4 and 6.
    for (std::size_t i = 2; i + 1 < under.size(); i += 2) {
        cairo_move_to(c, under[i].first, under[i].second);
        cairo_line_to(c, under[i - 1].first, under[i - 1].second);
        cairo_line_to(c, under[i - 1].first + w * 0.03, y);
        cairo_line_to(c, under[i].first + w * 0.02, y);
        cairo_close_path(c);
        brush.fill(rock.light(0.35).alpha(0.55));
    }
    if (step.says("city")) {
        // The towers come before the grass, whose front edge then covers their feet. The middle
        // one is the tallest: 0.42 of the width before the dice, against 0.2 for the outer two.
        for (int i = 0; i < 5; ++i) {
            double at = (i - 2) / 2.0;
            tower(brush, x + at * w * 0.3, y + 2, w * 0.085,
                  w * (0.42 - std::abs(at) * 0.22) * dice(0.8, 1.1), Colour::named("paper"),
                  step.colour("roof", "blue"), dice, haze, air);
        }
    }
    // This flat ellipse is a little wider than the rock and hides its straight upper edge. Trees
    // and waterfall follow, because they belong on top of it.
    brush.circle(x, y, w * 0.52, w * 0.075).volume(grass, {haze > 0.4 ? 0.0 : 1.5, 0.35, 0.4, 0, 0.3});
    if (step.says("trees"))
        for (int i = 0; i < 6; ++i)
            tree(brush, x + dice(-0.42, 0.42) * w, y + dice(0, 0.03) * w, w * dice(0.14, 0.22), grass, false,
                 dice);
    if (step.says("fall")) {
        double fx = x + w * 0.22;
        cairo_rectangle(c, fx, y + w * 0.02, w * 0.05, w * 0.7);
        // The water thins out to nothing at its lower end instead of reaching a ground.
        brush.fill(Colour{0.85, 0.97, 1, 0.85}, Colour{0.85, 0.97, 1, 0});
    }
}

// `plaza y colour [rings]`: paving that runs away from us, with a six-sided seal in it.
void plaza(Brush& brush, const Step& step) {
    // Everything below is measured on h, from the horizon to the visible foot, so footOf has to be
    // asked before within narrows the clip.
    double y = step.number(0), h = footOf(brush) - y, w = brush.width();
    Colour colour = step.colour(1, "dusk"), line = step.colour("line", "gold");
    cairo_t* c = brush.context();
    brush.box(0, y, w, h).fill(colour.light(0.35), colour.dark(0.5));
    brush.box(0, y, w, h).within([&] {
        // Some tiles are a little lighter or darker than their neighbours.
        Dice dice(step);
        // The power crowds the rows at the horizon and stretches them towards us: after half of
        // the 12 rows, just 0.23 of the height is used.
        auto row = [&](int i) { return std::pow(i / 12.0, 2.1); };
        for (int i = 0; i < 12; ++i)
            for (int k = -12; k < 12; ++k) {
                // Rolled for all tiles, also those that stay plain. Of the even spread from -1 to
                // 1, the part between -0.45 and 0.45 is left out, so somewhat less than half of
                // the tiles keep the ground's own colour.
                double shade = dice(-1, 1);
                if (std::abs(shade) < 0.45) continue;
                auto corner = [&](int column, int across) {
                    // A column is 26 wide at the horizon and 26 + 124 = 150 at the foot. These
                    // must agree with the 26 and 150 of the joints drawn below, or the tints would
                    // slip out of their tiles.
                    return w / 2 + column * (26 + 124 * row(across));
                };
                cairo_move_to(c, corner(k, i), y + h * row(i));
                cairo_line_to(c, corner(k + 1, i), y + h * row(i));
                cairo_line_to(c, corner(k + 1, i + 1), y + h * row(i + 1));
                cairo_line_to(c, corner(k, i + 1), y + h * row(i + 1));
                cairo_close_path(c);
                // The sign chooses between a warm light and a dark blue, the size of the roll how
                // strong it is. The minus makes the alpha positive again for negative shades.
                brush.fill(shade > 0 ? Colour{1, 0.95, 0.9, 0.09 * shade}
                                     : Colour{0.05, 0.02, 0.2, -0.16 * shade});
            }
        for (int i = -12; i <= 12; ++i) {
            cairo_move_to(c, w / 2 + i * 26, y);
            cairo_line_to(c, w / 2 + i * 150, y + h);
        }
        brush.stroke(colour.dark(0.7).alpha(0.45), 1.6);
        for (int i = 1; i < 12; ++i) {
            // The same power as in `row`, so that the cross joints lie on the edges of the tiles.
            double at = y + h * std::pow(i / 12.0, 2.1);
            cairo_move_to(c, 0, at);
            cairo_line_to(c, w, at);
        }
        brush.stroke(colour.dark(0.7).alpha(0.45), 1.6);
        // The seal lies on the ground: drawn round, then squeezed.
        double at = step.number("seal", y + h * 0.4), size = step.number("size", w * 0.36);
        brush.placed(w / 2, at, 1, 0.34, 0, [&] {
            brush.circle(0, 0, size * 1.12)
                .fillRound(line.light(0.4).alpha(0.35), line.alpha(0.02), 0.5, 0.5, 0.55);
            brush.circle(0, 0, size).stroke(line.alpha(0.85), 5);
            brush.circle(0, 0, size * 0.9).stroke(line.alpha(0.6), 2);
            brush.polygon(0, 0, size * 0.9, 6).stroke(line.alpha(0.7), 3);
            // Two triangles, the second with 60 degrees more, make a six-pointed star in the
            // hexagon.
            for (int i = 0; i < 2; ++i)
                brush.polygon(0, 0, size * 0.9, 3, i * 60).stroke(line.alpha(0.75), 3);
            brush.circle(0, 0, size * 0.44).stroke(line.alpha(0.7), 3);
        });
    });
    // The bright far edge begins 2 above the ground, so it is painted outside the clipped part.
    brush.box(0, y - 2, w, 5).fill(colour.light(0.6), colour.light(0.2));
}

// `columns y height colour [pairs=]`: pillars left and right that lead the eye inwards.
void columns(Brush& brush, const Step& step) {
    double foot = step.number(0), height = step.number(1, 500);
    Colour colour = step.colour(2, "dusk+"), metal = step.colour("metal", "gold");
    int pairs = static_cast<int>(step.number("pairs", 3));
    // From the farthest pair to the nearest, so that near pillars cover far ones.
    for (int i = pairs - 1; i >= 0; --i) {
        // With three pairs `near` is 1, 0.75 and 0.5, and the widths are 62, 46.5 and 31. Dividing
        // by pairs + 1 keeps the last one above 0. Each pair further back stands an eighth of the
        // width further in.
        double near = 1 - i / (pairs + 1.0), w = 62 * near, h = height * (0.5 + 0.5 * near),
               from = w * 0.2 + i * brush.width() * 0.125;
        // Feet that are further away lie higher in the picture, by 0.06 of the full height for
        // each pair.
        double base = foot - i * height * 0.06;
        // The nearest pair keeps its own colour, and each one behind it takes on a quarter more of
        // the air.
        Colour tone = colour.mix(step.colour("air", "dusk+"), i * 0.25);
        for (int side : {-1, 1}) {
            double x = side < 0 ? from : brush.width() - from;
            brush.box(x - w / 2, base - h, w, h).volume(tone, {1.5, 0.3, 0.2, 0, 0.05});
            for (int flute = 0; flute < 3; ++flute)
                brush.box(x - w * 0.36 + flute * w * 0.27, base - h, w * 0.11, h)
                    .fill(tone.dark(0.5).alpha(0.5));
            // Capital and base are wider than the shaft and painted after it, so they cover its
            // ends.
            brush.box(x - w * 0.66, base - h - w * 0.26, w * 1.32, w * 0.34, 3)
                .volume(metal.mix(tone, 0.25), {1.5, 0.4, 0.7, 0, 0.2});
            brush.box(x - w * 0.66, base - w * 0.24, w * 1.32, w * 0.32, 3)
                .volume(metal.mix(tone, 0.25), {1.5, 0.4, 0.7, 0, 0.2});
        }
    }
}

// `motes count colour [from=] [until=]`: lights that float in the air.
void motes(Brush& brush, const Step& step) {
    Dice dice(step);
    Colour colour = step.colour(1, "yellow+");
    double from = step.number("from", 0), until = step.number("until", brush.height());
    for (int i = static_cast<int>(step.number(0, 40)); i > 0; --i) {
        double x = dice(0, brush.width()), y = dice(from, until), r = dice(1, 3.2);
        // The halo varies much in strength while the core keeps 0.9, so even faint motes have a
        // clear point.
        brush.glow(x, y, r * 5, colour.alpha(dice(0.15, 0.6)));
        brush.circle(x, y, r * 0.6).fill(colour.light(0.7).alpha(0.9));
    }
}

// `vignette colour [strength=]`: darker towards the edges, so that what stands before it is read first.
void vignette(Brush& brush, const Step& step) {
    Colour colour = step.colour(0, "deep");
    double strength = step.number("strength", 0.6);
    brush.box(0, 0, brush.width(), brush.height())
        .fillRound(colour.alpha(0), colour.alpha(strength), 0.5, 0.45, 0.85);
    // `foot` and `head` are heights of extra dark bands for the lower and upper edge. Their alphas
    // are fixed, so `strength` does not change them.
    if (step.has("foot")) {
        double h = step.number("foot");
        brush.box(0, brush.height() - h, brush.width(), h).fill(colour.alpha(0), colour.alpha(0.85));
    }
    if (step.has("head"))
        brush.box(0, 0, brush.width(), step.number("head")).fill(colour.alpha(0.75), colour.alpha(0));
}

// `scatter motif count colour [size=] [from=] [until=]`: a drawing here and there, larger where it is nearer.
void scatter(Brush& brush, const Step& step) {
    Dice dice(step);
    double size = step.number("size", 40), from = step.number("from", 0),
           until = step.number("until", brush.height());
    for (int i = static_cast<int>(step.number(1, 10)); i > 0; --i) {
        // One roll gives both the size and the height in the picture, which is what makes the
        // depth believable. At size 40 a drawing is 20 at `from` and 48 at `until`.
        double near = dice(0, 1), s = size * (0.5 + near * 0.7);
        // The plain colour of the step becomes tint a and `b` can be named; c and d are fixed
        // here.
        Tints tints{{"a", step.colour(2, "sky")},
                    {"b", step.colour("b", "gold")},
                    {"c", Colour::named("cream")},
                    {"d", Colour::named("red")}};
        double turn = dice(-25, 25), x = dice(0, brush.width());
        Motifs::drawAt(brush, step.text(0), tints, x, from + (until - from) * near, s / 100, s / 100, turn);
    }
}

// `field horizon colour [to=colour] [until=]`: open ground that runs to the horizon, with
// patches that grow as they come nearer.
void field(Brush& brush, const Step& step) {
    Dice dice(step);
    double y = step.number(0), until = step.number("until", footOf(brush)), w = brush.width();
    // Without `to` the near colour is the far one again, and the ground has one colour throughout.
    Colour far = step.colour(1, "leaf"), near = step.colour("to", step.text(1, "leaf"));
    brush.box(-2, y, w + 4, until - y + 2).fill(far, near);
    brush.box(0, y, w, until - y).within([&] {
        for (int i = 0; i < 70; ++i) {
            // The power puts more patches near the horizon, where they are small. The 1.05 lets
            // some middles fall below the lower edge, so that cut-off patches appear there too.
            double depth = std::pow(dice(0, 1), 1.5), at = y + depth * (until - y) * 1.05;
            double size = 14 + depth * 130;
            Colour tone = far.mix(near, depth);
            brush.circle(dice(-40, w + 40), at, size, size * 0.17)
                .soft((i % 2 ? tone.light(0.22) : tone.dark(0.22)).alpha(0.45), size * 0.05);
        }
        for (int i = 0; i < 90; ++i) {
            // Here the power is below 1, so the tufts gather in the nearer half: a roll of 0.5
            // gives a depth of 0.57.
            double depth = std::pow(dice(0, 1), 0.8), at = y + depth * (until - y), size = 2 + depth * 8,
                   x = dice(0, w);
            // Three blades from one root: one leaning left, one upright, one leaning right.
            for (int blade = -1; blade <= 1; ++blade) {
                cairo_move_to(brush.context(), x, at);
                cairo_line_to(brush.context(), x + blade * size * 0.5, at - size);
            }
            brush.stroke(far.mix(near, depth).light(0.25).alpha(0.7), 0.8 + depth * 1.4);
        }
    });
}

// `fadetop height`: what was painted so far melts away towards the upper edge.
void fadeTop(Brush& brush, const Step& step) {
    // Takes away alpha instead of painting a colour: all of it at the upper edge, none at the
    // given height. It works on what is already there, so steps behind it in the recipe are not
    // faded.
    cairo_set_operator(brush.context(), CAIRO_OPERATOR_DEST_OUT);
    brush.box(0, 0, brush.width(), step.number(0, 100)).fill(Colour{1, 1, 1, 1}, Colour{1, 1, 1, 0});
    cairo_set_operator(brush.context(), CAIRO_OPERATOR_OVER);
}

// `tone colour [strength=]`: everything below takes on the colour, as at another hour.
void tone(Brush& brush, const Step& step) {
    // White leaves a picture unchanged when multiplied, so the mix starts from white and
    // `strength` says how far it moves towards the colour. At 0 nothing changes.
    Colour colour = Colour{1, 1, 1, 1}.mix(step.colour(0, "indigo"), step.number("strength", 0.6));
    // The colour is first laid into a group of its own, so that the multiplying is done by a
    // single cairo_paint.
    cairo_push_group(brush.context());
    brush.box(0, 0, brush.width(), brush.height()).fill(colour);
    cairo_pop_group_to_source(brush.context());
    // Must come after the pop, which restores the state saved by the push and would undo an
    // operator set in between.
    cairo_set_operator(brush.context(), CAIRO_OPERATOR_MULTIPLY);
    cairo_paint(brush.context());
    cairo_set_operator(brush.context(), CAIRO_OPERATOR_OVER);
}

// `prop motif [size=] [a= b= c= d=]`: a drawing that stands on the point x y.
void prop(Brush& brush, const Step& step) {
    static const std::map<std::string, std::string_view> usual{
        {"a", "stone"}, {"b", "brass"}, {"c", "cream"}, {"d", "red"}};
    Tints tints;
    // Fills all four tints, each from the step where it is named and otherwise from the table.
    for (const auto& [name, colour] : usual) tints[name] = step.colour(name, colour);
    double size = step.number("size", 100) / 100;
    // A soft flat shadow around the standing point, painted first so that the drawing covers its
    // middle.
    brush.circle(0, 0, 46 * size, 8 * size).soft(Colour{0.04, 0.02, 0.12, 0.4}, 4 * size);
    // The inner move puts the motif's point 50, 97 onto the standing point. It is nested so that
    // it counts in the motif's own units and grows with the size: at 200 it is 100 to the left and
    // 194 up.
    brush.placed(0, 0, size, size, 0,
                 [&] { brush.placed(-50, -97, 1, 1, 0, [&] { Motifs::draw(brush, step.text(0), tints); }); });
}

// `terrain motif [ground=] [a= …]`: a stage on the map: a small isle with one thing on it.
void terrain(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    // Writes the step as text and sends it through paint, so it behaves as if it stood in a
    // recipe. The nested call begins without a view of its own and draws within the current place.
    // The motif's name is the seed, so each motif gets its own isle. On 200 by 200 the isle lies
    // at 100, 132 and is 168 wide.
    paint(brush, "island " + std::to_string(w / 2) + " " + std::to_string(h * 0.66) + " " +
                     std::to_string(w * 0.84) + " grass=" + step.text("ground", "leaf") +
                     " seed=" + step.text(0));
    // Stands slightly below the isle's middle line, on the front of the grass. tintWords begins
    // with a blank when it is not empty, so it can follow the size directly.
    paint(brush, "prop " + step.text(0) + " x=" + std::to_string(w / 2) + " y=" + std::to_string(h * 0.69) +
                     " size=" + std::to_string(h * 0.62) + tintWords(step));
}

}  // namespace

// The keys are the first words of steps in recipes, so a new painter is out of reach until it
// stands here. A name should not occur in another painters' table, since joining them keeps just
// one.
std::map<std::string, Painter> scenePainters() {
    return {{"sky", sky},         {"stars", stars},     {"orb", orb},         {"rays", rays},
            {"clouds", clouds},   {"ridge", ridge},     {"hills", hills},     {"trees", trees},
            {"city", city},       {"fog", fog},         {"water", water},     {"island", island},
            {"plaza", plaza},     {"columns", columns}, {"motes", motes},     {"vignette", vignette},
            {"scatter", scatter}, {"field", field},     {"fadetop", fadeTop}, {"tone", tone},
            {"prop", prop},       {"terrain", terrain}};
}
