#pragma once

#include <cairo.h>

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "tools/artwork/Colour.h"

// How a filled shape catches the light, which always falls from above.
struct Finish {
    double outline = 2;   // width of the dark line around the shape
    double shade = 0.34;  // how dark its lower edge is
    double rim = 0.55;    // how bright its upper edge is
    double gloss = 0;     // strength of the sheen over its upper half
    double depth = 0.11;  // width of both edges, as a share of the shape's size

    static Finish matt() { return {}; }
    static Finish cloth() { return {2, 0.30, 0.25, 0, 0.13}; }
    static Finish metal() { return {2, 0.42, 0.9, 0.35, 0.08}; }
    static Finish glass() { return {2, 0.38, 0.8, 0.75, 0.10}; }
};

// One picture being drawn. A Brush collects a path, then one call paints it and forgets
// it. Paths are written as text, so that whole drawings can live in data:
//
//     Brush brush(90, 90);
//     brush.path("O 45 45 30").volume(Colour::named("red"), Finish::glass());
class Brush {
public:
    Brush(int width, int height);
    ~Brush();
    Brush(const Brush&) = delete;
    Brush& operator=(const Brush&) = delete;

    int width() const { return width_; }
    int height() const { return height_; }
    cairo_t* context() const { return context_; }
    cairo_surface_t* surface() const { return surface_; }

    // The commands of SVG paths (M L H V C S Q Z, small letters relative), and our own:
    //   O x y r          circle            E x y rx ry      ellipse
    //   R x y w h r      rounded box       N x y r n        regular polygon, a corner up
    //   X x y R r n      star of n points  B x y x y ...    closed soft shape through points
    //   K x y x y ...    open soft line through points
    Brush& path(std::string_view text);
    Brush& box(double x, double y, double w, double h, double radius = 0);
    Brush& circle(double x, double y, double rx, double ry = 0);
    Brush& polygon(double x, double y, double radius, int corners, double turn = 0);
    Brush& star(double x, double y, double outer, double inner, int points, double turn = 0);
    Brush& curve(const std::vector<std::pair<double, double>>& points, bool closed);

    // Each of these paints the path and ends it.
    void fill(const Colour& colour);
    void fill(const Colour& top, const Colour& bottom);
    // With a gradient of cairo's that has no colours yet, and is destroyed; `stops` are its
    // colours, each with its place from 0 to 1.
    void fill(cairo_pattern_t* gradient, const std::vector<std::pair<double, Colour>>& stops);
    void fillRound(const Colour& centre, const Colour& edge, double x = 0.5, double y = 0.5,
                   double size = 0.75);
    void stroke(const Colour& colour, double width);
    void soft(const Colour& colour, double radius, double dx = 0, double dy = 0);
    void volume(const Colour& colour, const Finish& finish = Finish::matt());
    // Paints with `draw` inside the path only.
    void within(const std::function<void()>& draw);

    // The current path stays usable behind these.
    struct Extents {
        double x, y, w, h;
    };
    Extents extents() const;
    template <class Draw>
    void keep(Draw draw) {
        cairo_path_t* copy = cairo_copy_path(context_);
        draw();
        cairo_new_path(context_);
        cairo_append_path(context_, copy);
        cairo_path_destroy(copy);
    }

    // `draw` in a coordinate system of its own.
    template <class Draw>
    void placed(double x, double y, double scaleX, double scaleY, double degrees, Draw draw) {
        cairo_save(context_);
        cairo_translate(context_, x, y);
        cairo_rotate(context_, degrees * 3.14159265358979 / 180);
        cairo_scale(context_, scaleX, scaleY);
        draw();
        cairo_restore(context_);
    }
    // `draw` as one layer, seen through the given opacity.
    template <class Draw>
    void layer(double opacity, Draw draw) {
        cairo_push_group(context_);
        draw();
        cairo_pop_group_to_source(context_);
        cairo_paint_with_alpha(context_, opacity);
    }
    void additive(bool on) { cairo_set_operator(context_, on ? CAIRO_OPERATOR_ADD : CAIRO_OPERATOR_OVER); }

    // Light: a soft round spot, added to what is there.
    void glow(double x, double y, double radius, const Colour& colour);
    void picture(const Brush& other, double x, double y, double scale = 1, double opacity = 1);
    // Blurs everything drawn so far.
    void blur(double radius);

    // Lettering in the game's font, centred on the point; `size` is the height of a
    // capital's box. The outline is drawn when its width is above 0.
    enum class Face { Text, Title };
    struct Lettering {
        double size = 24;
        Colour top{1, 1, 1, 1}, bottom{1, 1, 1, 1};
        Colour line{0.1, 0.06, 0.18, 1};
        double outline = 3;
        Face face = Face::Text;
        double widest = 0;  // the text shrinks to this width; 0 for any
    };
    void letters(std::string_view text, double x, double y, const Lettering& style);

    void save(const std::string& file) const;

private:
    int width_, height_;
    cairo_surface_t* surface_;
    cairo_t* context_;
};

// Where the two faces lie: the files of the game's font, set once at the start.
void setFontFiles(const std::string& text, const std::string& title);
// Gaussian-like blur of a whole ARGB surface.
void blurSurface(cairo_surface_t* surface, double radius);
