// What screens are put together from: panels, buttons, tabs, bars, plates and lettering.
#include <algorithm>
#include <cmath>

#include "tools/artwork/Enamel.h"
#include "tools/artwork/Recipe.h"

namespace {

// A framed board: `panel [colour] [radius=] [metal=] [gems] [plain]`.
void panel(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 3);
    Colour body = step.colour(0, "board"), metal = step.colour("metal", "gold");
    double cut = step.number("radius", std::min({18.0, all.w / 5, all.h / 5}));
    double band = step.number("band", std::min(5.0, std::min(all.w, all.h) / 18 + 2));
    double glass = step.number("glass", 0.96);

    cutBox(brush, all, cut);
    brush.soft(Colour{0.02, 0.01, 0.08, 0.6}, 3, 0, 1);
    cutBox(brush, all, cut);
    brush.fill(Colour::named("ink"));
    cutBox(brush, all.inset(1.5), cut - 0.6);
    fillMetal(brush, metal);
    cutBox(brush, all.inset(band), cut - band * 0.45);
    brush.fill(Colour::named("ink"));

    // The inside is cut out of the metal again, so that it may be see-through.
    Area inner = all.inset(band + 1.2);
    cutBox(brush, inner, cut - band * 0.5);
    cairo_set_operator(brush.context(), CAIRO_OPERATOR_CLEAR);
    cairo_fill(brush.context());
    cairo_set_operator(brush.context(), CAIRO_OPERATOR_OVER);
    cutBox(brush, inner, cut - band * 0.5);
    brush.within([&] {
        brush.box(inner.x, inner.y, inner.w, inner.h).fill(body.alpha(glass), body.dark(0.55).alpha(glass));
        if (!step.says("plain") && inner.w > 120 && inner.h > 100)
            lattice(brush, inner, 26, Colour{0.4, 0.5, 1, 0.05});
        // The light keeps to the edge, since a row's first line of text stands close under it.
        for (double width : {16.0, 12.0, 8.0, 5.0}) {
            cutBox(brush, inner, cut - band * 0.5);
            brush.stroke(Colour{0.3, 0.4, 1, 0.09}, width);
        }
    });
    if (step.says("line")) {
        cutBox(brush, inner.inset(7), cut - band * 0.5 - 3);
        brush.stroke(metal.dark(0.15).alpha(0.4), 1.2);
    }
    if (step.says("gems")) {
        double size = std::min(9.0, std::min(all.w, all.h) * 0.07);
        double at = cut / 2 + band * 0.3;
        for (double x : {all.x + at, all.x + all.w - at})
            for (double y : {all.y + at, all.y + all.h - at})
                gem(brush, x, y, size, step.colour("gem", "sky"));
    }
}

// `button colour [metal=] [radius=] [cut]`: enamel over a dark foot, so that it looks
// ready to be pushed.
void button(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 3);
    Colour body = step.colour(0, "blue"), metal = step.colour("metal", "gold");
    double radius = step.number("radius", all.h * 0.3);
    bool cut = step.says("cut");
    auto shape = [&](const Area& a, double r) {
        if (cut)
            cutBox(brush, a, r);
        else
            roundBox(brush, a, r);
    };
    double foot = std::max(2.0, all.h * 0.07);
    Area face{all.x, all.y, all.w, all.h - foot};

    shape({all.x, all.y + 1, all.w, all.h - 1}, radius);
    brush.soft(Colour{0.02, 0, 0.08, 0.55}, 2.5, 0, 1);
    shape(all, radius);
    brush.fill(Colour::named("ink"));
    shape({all.x + 1.5, all.y + foot, all.w - 3, all.h - foot - 1.5}, radius - 1);
    brush.fill(metal.dark(0.55), metal.dark(0.85));
    shape(face.inset(1.2), radius - 1);
    fillMetal(brush, metal);
    double band = std::clamp(all.h * 0.065, 2.6, 4.2);
    shape(face.inset(band), radius - band * 0.8);
    brush.fill(body.dark(0.95));

    Area inner = face.inset(band + 1);
    shape(inner, radius - band);
    brush.within([&] {
        brush.box(inner.x, inner.y, inner.w, inner.h).fill(body, body.dark(0.5));
        // Sheen and glow leave the middle to the white caption.
        brush.box(inner.x, inner.y, inner.w, inner.h * 0.34).fill(Colour{1, 1, 1, 0.42}, Colour{1, 1, 1, 0});
        brush.circle(inner.middleX(), inner.y + inner.h * 1.15, inner.w * 0.48, inner.h * 0.36)
            .fillRound(body.light(0.55).alpha(0.75), body.light(0.5).alpha(0), 0.5, 0.5, 0.5);
        shape(inner, radius - band);
        brush.stroke(body.light(0.7).alpha(0.55), 2);
    });
}

// `round colour`: a round button.
void roundButton(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 3);
    Colour body = step.colour(0, "blue"), metal = step.colour("metal", "gold");
    double r = std::min(all.w, all.h) / 2, x = all.middleX(), y = all.middleY();
    brush.circle(x, y, r).soft(Colour{0.02, 0, 0.08, 0.55}, 2.5, 0, 1);
    brush.circle(x, y, r).fill(Colour::named("ink"));
    brush.circle(x, y, r - 1.4);
    fillMetal(brush, metal);
    double band = std::max(3.0, r * 0.13);
    brush.circle(x, y, r - band).fill(body.dark(0.95));
    double inner = r - band - 1;
    brush.circle(x, y, inner).fill(body.light(0.2), body.dark(0.5));
    brush.circle(x, y - inner * 0.42, inner * 0.78, inner * 0.5)
        .fill(Colour{1, 1, 1, 0.5}, Colour{1, 1, 1, 0.06});
    brush.circle(x, y, inner - 0.8).stroke(body.light(0.7).alpha(0.4), 1.6);
}

// `bar colour`: the fill of a progress bar; `channel` the groove it lies in; `rim` the
// frame around it, open in the middle.
void bar(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step);
    Colour colour = step.colour(0, "yellow");
    double radius = step.number("radius", all.h * 0.42);
    roundBox(brush, all, radius);
    brush.within([&] {
        brush.box(0, 0, all.w, all.h).fill(colour.light(0.35), colour.dark(0.4));
        brush.box(0, all.h * 0.1, all.w, all.h * 0.34).fill(Colour{1, 1, 1, 0.7}, Colour{1, 1, 1, 0.12});
        brush.box(0, all.h * 0.82, all.w, all.h * 0.18).fill(colour.dark(0.8).alpha(0.5));
    });
}

void channel(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step);
    double radius = step.number("radius", all.h * 0.42);
    roundBox(brush, all, radius);
    brush.within([&] {
        brush.box(0, 0, all.w, all.h).fill(Colour::named("deep"), Colour::named("dusk-"));
        brush.box(0, 0, all.w, all.h * 0.3).fill(Colour{0, 0, 0, 0.55}, Colour{0, 0, 0, 0});
    });
}

void rim(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 1);
    double band = step.number("band", std::max(3.0, all.h * 0.15));
    double radius = step.number("radius", all.h * 0.48);
    cairo_set_fill_rule(brush.context(), CAIRO_FILL_RULE_EVEN_ODD);
    roundRing(brush, all, radius, 0, band + 0.8);
    brush.fill(Colour::named("ink"));
    roundRing(brush, all, radius, 1, band);
    fillMetal(brush, step.colour(0, "gold"));
    cairo_set_fill_rule(brush.context(), CAIRO_FILL_RULE_WINDING);
}

// `plate [colour] [glass=] [metal=]`: a strip behind a line of text, see-through, its ends fading.
void plate(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step);
    Colour colour = step.colour(0, "board"), metal = step.colour("metal", "gold");
    double opacity = step.number("glass", 0.95);
    auto across = [&](const Colour& tone, double y, double h) {
        brush.box(0, y, all.w, h)
            .fill(cairo_pattern_create_linear(0, 0, all.w, 0),
                  {{0, tone.alpha(0)}, {0.12, tone}, {0.88, tone}, {1, tone.alpha(0)}});
    };
    double line = std::clamp(all.h * 0.03, 1.2, 2.5);
    across(colour.alpha(opacity), line, all.h - 2 * line);
    across(metal, 0, line);
    across(metal.dark(0.2), all.h - line, line);
}

// `divider [colour]`: a line that is strongest in its middle, with a gem there if high enough.
void divider(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step);
    Colour colour = step.colour(0, "gold");
    double y = all.middleY();
    double half = std::min(1.2, all.h / 2);
    Colour end = colour.alpha(0), near = colour.alpha(0.9);
    brush.box(0, y - half, all.w, 2 * half)
        .fill(cairo_pattern_create_linear(0, 0, all.w, 0),
              {{0, end}, {0.3, near}, {0.5, colour}, {0.7, near}, {1, end}});
    if (all.h >= 6) brush.polygon(all.middleX(), y, all.h / 2, 4).volume(colour, {0.5, 0.3, 0.6, 0, 0.2});
}

// `words text [title] [size=] [colour=] [line=] [widest=]`: lettering in the middle.
void words(Brush& brush, const Step& step) {
    std::string text = step.text(0);
    Brush::Lettering style;
    style.size = step.number("size", brush.height() * 0.42);
    Colour colour = step.colour("colour", "cream");
    style.top = colour.light(0.5);
    style.bottom = colour.dark(0.12);
    style.line = step.colour("line", "ink");
    style.outline = step.number("outline", std::clamp(style.size * 0.11, 1.5, 5.0));
    style.face = step.says("title") ? Brush::Face::Title : Brush::Face::Text;
    style.widest = step.number("widest", brush.width() - 12);
    brush.letters(text, brush.width() * 0.5, brush.height() * 0.5, style);
}

void boxFill(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, step.number("margin"));
    Colour colour = step.colour(0, "night");
    roundBox(brush, all, step.number("radius"));
    brush.fill(colour, step.colour("to", step.text(0, "night")));
}

// `ribbon colour`: a band with folded ends, under short words.
void ribbon(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 4);
    Colour colour = step.colour(0, "red");
    double tail = std::min(all.h * 0.6, all.w * 0.12), drop = all.h * 0.2;
    cairo_t* c = brush.context();
    for (int side : {-1, 1}) {
        brush.placed(all.middleX(), all.y, side, 1, 0, [&] {
            double out = all.w / 2;
            cairo_move_to(c, out - tail * 1.5, drop);
            cairo_line_to(c, out, drop);
            cairo_line_to(c, out - tail * 0.45, drop + (all.h - drop) / 2);
            cairo_line_to(c, out, all.h);
            cairo_line_to(c, out - tail * 1.5, all.h);
            cairo_close_path(c);
            brush.volume(colour.dark(0.3), {2, 0.3, 0.2, 0, 0.1});
        });
    }
    Area band{all.x + tail, all.y, all.w - 2 * tail, all.h - drop};
    brush.box(band.x, band.y, band.w, band.h, 3).volume(colour, {2, 0.3, 0.4, 0.35, 0.1});
    brush.box(band.x + 2, band.y + 4, band.w - 4, 1.6).fill(Colour::named("gold+"));
    brush.box(band.x + 2, band.y + band.h - 6, band.w - 4, 1.6).fill(Colour::named("gold"));
}

// `menu motif text [disc=colour]`: a button that is a thing with its name below, with or
// without a round plate behind it.
void menu(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height(), size = std::min(w, h);
    double thing = size * (step.has("disc") ? 0.58 : 0.72), up = h * 0.11;
    std::string shift = " y=" + std::to_string(-up);
    if (step.has("disc"))
        paint(brush, "round " + step.text("disc") + " metal=" + step.text("metal", "gold") +
                         " w=" + std::to_string(size * 0.86) + " h=" + std::to_string(size * 0.86) +
                         " x=" + std::to_string((w - size * 0.86) / 2));
    paint(brush, "motif " + step.text(0) + " size=" + std::to_string(thing) + shift + tintWords(step));
    Brush::Lettering style;
    style.size = step.number("size", size * 0.235), style.outline = 3;
    style.top = Colour::named("white"), style.bottom = Colour::named("#ffe9b8"), style.widest = w * 0.82;
    brush.letters(step.text(1), w / 2, h - style.size * 0.62, style);
}

// `caption text [colour=] [size=] [middle=] [height=]`: large letters across a picture, by
// default near its foot.
void caption(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    Brush::Lettering style;
    style.size = step.number("size", h * 0.2), style.outline = style.size * 0.11;
    style.face = Brush::Face::Title;
    Colour colour = step.colour("colour", "gold");
    style.top = colour.light(0.75), style.bottom = colour, style.widest = w * step.number("share", 0.84);
    brush.letters(step.text(0), w * step.number("middle", 0.5), h * step.number("height", 0.84), style);
}

// `setting [metal=] [radius=] [gems]`: the setting of a picture that fills its box: what was
// painted outside the cut corners goes, and a metal band runs around the rest.
void setting(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 2);
    double cut = step.number("radius", 16), band = step.number("band", 5);
    cairo_t* c = brush.context();
    cairo_set_fill_rule(c, CAIRO_FILL_RULE_EVEN_ODD);
    cairo_set_operator(c, CAIRO_OPERATOR_CLEAR);
    brush.box(-2, -2, brush.width() + 4, brush.height() + 4);
    cutBox(brush, all, cut);
    cairo_fill(c);
    cairo_set_operator(c, CAIRO_OPERATOR_OVER);
    cutRing(brush, all, cut, 0, band + 1);
    brush.fill(Colour::named("ink"));
    cutRing(brush, all, cut, 1.3, band);
    fillMetal(brush, step.colour("metal", "gold"));
    cairo_set_fill_rule(c, CAIRO_FILL_RULE_WINDING);
    if (step.says("gems"))
        for (double x : {all.x + cut / 2, all.x + all.w - cut / 2})
            for (double y : {all.y + cut / 2, all.y + all.h - cut / 2})
                gem(brush, x, y, 6, step.colour("gem", "sky"));
}

// `trail x,y x,y … [colour=] [road=]`: a road through the points, with stepping lights along it.
void trail(Brush& brush, const Step& step) {
    std::vector<std::pair<double, double>> points;
    for (const std::string& word : step.words()) {
        std::size_t comma = word.find(',');
        if (comma != std::string::npos)
            points.emplace_back(std::stod(word), std::stod(word.substr(comma + 1)));
    }
    Colour colour = step.colour("colour", "yellow+");
    cairo_t* c = brush.context();
    Colour road = step.colour("road", "sand");
    brush.curve(points, false).stroke(Colour{0.05, 0.02, 0.15, 0.25}, 42);
    brush.curve(points, false).stroke(road, 34);
    brush.curve(points, false).stroke(Colour{0.2, 0.08, 0.1, 0.35}, 34);
    brush.curve(points, false).stroke(road, 27);
    const double dashes[] = {0.1, 24};
    cairo_set_dash(c, dashes, 2, 0);
    brush.curve(points, false).stroke(Colour::named("ink").alpha(0.8), 10);
    brush.curve(points, false).stroke(colour, 7);
    brush.curve(points, false).stroke(Colour{1, 1, 1, 0.8}, 3);
    cairo_set_dash(c, nullptr, 0, 0);
}

// `tab colour [dark]`: the rider of a tab strip; the dark one lies behind the page.
void tab(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 2);
    bool dark = step.says("dark");
    Colour body = step.colour(0, "blue"), metal = Colour::named(dark ? "iron-" : "gold");
    auto shape = [&](double in) {
        double cut = 11 - in * 0.5;
        cairo_t* c = brush.context();
        cairo_move_to(c, all.x + in, all.y + all.h);
        cairo_line_to(c, all.x + in, all.y + in + cut);
        cairo_line_to(c, all.x + in + cut, all.y + in);
        cairo_line_to(c, all.x + all.w - in - cut, all.y + in);
        cairo_line_to(c, all.x + all.w - in, all.y + in + cut);
        cairo_line_to(c, all.x + all.w - in, all.y + all.h);
        cairo_close_path(c);
    };
    shape(0);
    brush.fill(Colour::named("ink"));
    shape(1.3);
    fillMetal(brush, metal);
    shape(4);
    brush.fill(body.dark(0.9));
    shape(5);
    brush.within([&] {
        brush.box(0, 0, all.w + 4, all.h + 4)
            .fill(dark ? body.dark(0.2) : body, body.dark(dark ? 0.6 : 0.35));
        brush.box(0, 0, all.w + 4, all.h * 0.45)
            .fill(Colour{1, 1, 1, dark ? 0.12 : 0.4}, Colour{1, 1, 1, 0.03});
    });
}

// `counter`: the bar behind a currency's number, with a bed for its icon at the left.
void counter(Brush& brush, const Step&) {
    Area all{4, 8, brush.width() - 8.0, brush.height() - 16.0};
    roundBox(brush, all, all.h / 2);
    brush.soft(Colour{0.02, 0, 0.08, 0.5}, 2.5, 0, 1);
    roundBox(brush, all, all.h / 2);
    brush.fill(Colour::named("ink"));
    roundBox(brush, all.inset(1), all.h / 2);
    fillMetal(brush, Colour::named("brass"));
    roundBox(brush, all.inset(3), all.h / 2);
    brush.fill(Colour::named("deep"), Colour::named("night+"));
}

// `footbar`: the ground of the main menu, along the foot of the screen.
void footbar(Brush& brush, const Step&) {
    double w = brush.width(), h = brush.height();
    brush.box(0, 8, w, h).soft(Colour{0.02, 0, 0.08, 0.6}, 5);
    brush.box(0, 12, w, h - 12).fill(Colour::named("dusk"), Colour::named("deep"));
    brush.box(0, 12, w, h - 12).within([&] { lattice(brush, {0, 12, w, h}, 22, Colour{0.7, 0.8, 1, 0.07}); });
    brush.box(0, 8, w, 7);
    fillMetal(brush, Colour::named("gold"));
    brush.box(0, 15, w, 1.5).fill(Colour::named("ink"));
    brush.box(0, 17, w, 14).fill(Colour{1, 1, 1, 0.18}, Colour{1, 1, 1, 0});
    for (int i = 1; i < 6; ++i) {
        double x = w * i / 6;
        brush.box(x - 1, 24, 2, h - 34).fill(Colour{0, 0, 0, 0.35}, Colour{0, 0, 0, 0.1});
        brush.box(x + 1, 24, 1, h - 34).fill(Colour{1, 1, 1, 0.12}, Colour{1, 1, 1, 0.02});
    }
    for (int i = 0; i <= 6; ++i) gem(brush, w * i / 6, 11.5, 5, Colour::named("sky"));
}

// `sideplate`: what the buttons at the screen's edge stand on; flat to the right.
void sideplate(Brush& brush, const Step&) {
    double w = brush.width(), h = brush.height();
    auto shape = [&](double in) {
        cairo_t* c = brush.context();
        cairo_move_to(c, w + 4, 4 + in);
        cairo_line_to(c, 26 + in * 0.6, 4 + in);
        cairo_line_to(c, 4 + in, 28 + in * 0.4);
        cairo_line_to(c, 4 + in, h - 28 - in * 0.4);
        cairo_line_to(c, 26 + in * 0.6, h - 4 - in);
        cairo_line_to(c, w + 4, h - 4 - in);
        cairo_close_path(c);
    };
    shape(0);
    brush.soft(Colour{0.02, 0, 0.08, 0.5}, 3);
    shape(0);
    brush.fill(Colour::named("ink"));
    shape(1.5);
    fillMetal(brush, Colour::named("gold"));
    shape(5);
    brush.fill(Colour::named("ink"));
    shape(6);
    brush.fill(Colour::named("dusk"), Colour::named("deep"));
    gem(brush, 7, h / 2, 5, Colour::named("sky"));
}

// `bubble`: what somebody says; light, because dark words stand on it.
void bubble(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height(), top = step.number("top", 28);
    cairo_t* c = brush.context();
    auto shape = [&](double in) {
        brush.box(6 + in, top + in, w - 12 - 2 * in, h - top - 8 - 2 * in, 20 - in);
        // The tail points up, to the speaker's head.
        cairo_move_to(c, w * 0.2 + in, top + 8);
        cairo_line_to(c, w * 0.17 + in * 1.2, top - 26 + in * 2.4);
        cairo_line_to(c, w * 0.32 - in, top + 8);
        cairo_close_path(c);
    };
    shape(0);
    brush.soft(Colour{0.02, 0, 0.08, 0.5}, 3, 0, 2);
    shape(0);
    brush.fill(Colour::named("brass-"));
    shape(2.5);
    brush.fill(Colour::named("gold+"), Colour::named("gold"));
    shape(5);
    brush.fill(Colour::named("cream"), Colour::named("paper"));
}

// `sweep colour`: a broad, faint shaft of light that is strongest in its middle and has no edge.
void sweep(Brush& brush, const Step& step) {
    Colour colour = step.colour(0, "sky");
    brush.circle(brush.width() / 2.0, brush.height() / 2.0, brush.width() * 0.42, brush.height() * 0.2)
        .soft(colour.alpha(0.2), brush.height() * 0.12);
}

// `window [metal=]`: a frame for a picture that lies below it; open in the middle.
void window(Brush& brush, const Step& step) {
    Area all = areaOf(brush, step, 3);
    Colour metal = step.colour("metal", "gold");
    cairo_t* c = brush.context();
    cairo_set_fill_rule(c, CAIRO_FILL_RULE_EVEN_ODD);
    cutRing(brush, all, 22, 0, 12);
    brush.soft(Colour{0.02, 0, 0.08, 0.6}, 3, 0, 1);
    cutRing(brush, all, 22, 0, 12);
    brush.fill(Colour::named("ink"));
    cutRing(brush, all, 22, 1.5, 6);
    fillMetal(brush, metal);
    cutRing(brush, all, 22, 7, 11);
    brush.fill(Colour::named("dusk"), Colour::named("deep"));
    cairo_set_fill_rule(c, CAIRO_FILL_RULE_WINDING);
    for (double x : {all.x + 12, all.x + all.w - 12})
        for (double y : {all.y + 12, all.y + all.h - 12}) gem(brush, x, y, 7, Colour::named("sky"));
    gem(brush, all.middleX(), all.y + 5, 7, Colour::named("red"));
    gem(brush, all.middleX(), all.y + all.h - 5, 6, Colour::named("red"));
}

// `sidetab colour`: a button that grows out of the screen's left edge.
void sideTab(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    Colour colour = step.colour(0, "indigo");
    cairo_t* c = brush.context();
    auto shape = [&](double in) {
        cairo_move_to(c, in, 4 + in);
        cairo_line_to(c, w - h * 0.36 - in * 0.5, 4 + in);
        cairo_line_to(c, w - 4 - in, h / 2);
        cairo_line_to(c, w - h * 0.36 - in * 0.5, h - 4 - in);
        cairo_line_to(c, in, h - 4 - in);
        cairo_close_path(c);
    };
    shape(0);
    brush.fill(Colour::named("ink"));
    shape(1.4);
    fillMetal(brush, Colour::named("gold"));
    shape(4.6);
    brush.fill(colour.dark(0.9));
    shape(5.6);
    brush.fill(colour.light(0.2), colour.dark(0.5));
    brush.box(7, h * 0.16, w * 0.62, h * 0.25, 5).fill(Colour{1, 1, 1, 0.3}, Colour{1, 1, 1, 0.03});
}

// `stripes colour`: streaks of speed; the right edge joins the left.
void stripes(Brush& brush, const Step& step) {
    double w = brush.width(), h = brush.height();
    Colour colour = step.colour(0, "gold");
    constexpr int count = 14;
    for (int i = 0; i < count; ++i) {
        const double x = std::fmod(i * 0.618, 1) * w, y = (i + 0.5) / count * h, length = 50 + i * 37 % 90;
        // Also beyond both ends, so that two pictures join without a seam.
        for (double shift : {-w, 0.0, w})
            brush.circle(x + shift, y, length, 1 + i % 3 * 0.7).fill(colour.light(0.3).alpha(0.8));
    }
}

}  // namespace

std::map<std::string, Painter> panelPainters() {
    return {{"panel", panel},     {"button", button},   {"round", roundButton}, {"bar", bar},
            {"channel", channel}, {"rim", rim},         {"plate", plate},       {"divider", divider},
            {"words", words},     {"box", boxFill},     {"ribbon", ribbon},     {"bubble", bubble},
            {"sweep", sweep},     {"window", window},   {"sidetab", sideTab},   {"stripes", stripes},
            {"menu", menu},       {"caption", caption}, {"setting", setting},   {"trail", trail},
            {"tab", tab},         {"counter", counter}, {"footbar", footbar},   {"sideplate", sideplate}};
}
