/*
 * Draws shapes, shadows, shaded volumes and lettering on an ARGB image through Cairo. The path
 * text and the shape methods add to the context's current path, and a fill, stroke, shadow or clip
 * then uses it up. Whatever needs the shape more than once copies the path and traces it again, or
 * wraps the earlier passes in keep. Blurring works on the pixels themselves, outside Cairo.
 * Lettering needs setFontFiles to have been called first.
 */
#include "tools/artwork/Brush.h"

#include <cairo-ft.h>
#include <ft2build.h>
#include FT_FREETYPE_H

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <cstdint>
#include <cstdlib>
#include <stdexcept>

#include "tools/artwork/PngFile.h"

namespace {

// Indexed by Brush::Face, so the order in setFontFiles must match that enumeration. There is no
// lock, so the names must be set before other threads draw text.
std::array<std::string, 2> fontFiles;
constexpr FT_Long SIMPLIFIED_CHINESE = 2;  // the face's place in the collections

// Cairo's FreeType faces must not be shared between threads, so each has its own.
cairo_font_face_t* fontFace(Brush::Face face) {
    struct Fonts {
        FT_Library library = nullptr;
        std::array<cairo_font_face_t*, 2> faces{};
        Fonts() { FT_Init_FreeType(&library); }
    };
    thread_local Fonts* fonts = new Fonts;  // lives as long as the thread's last picture
    auto index = static_cast<std::size_t>(face);
    // A face is opened at its first use in a thread and then kept, so a later setFontFiles does
    // not change it. After a failure the entry stays null and the next call tries again.
    if (!fonts->faces[index]) {
        FT_Face opened = nullptr;
        if (FT_New_Face(fonts->library, fontFiles[index].c_str(), SIMPLIFIED_CHINESE, &opened) != 0)
            throw std::runtime_error("cannot open the font " + fontFiles[index]);
        // Cairo does not take over the FreeType face, which must stay open as long as the cached
        // one is used.
        fonts->faces[index] = cairo_ft_font_face_create_for_ft_face(opened, 0);
    }
    return fonts->faces[index];
}

// Cuts path text into command letters and numbers with a cursor that only moves forward. Blanks
// and commas both separate, and a sign can do so too: "M10-5" gives M, 10 and -5.
class PathReader {
public:
    explicit PathReader(std::string_view text) : text_(text) {}

    // Leaves the letter as it was if a number comes next, so the last command repeats: "L1 2 3 4"
    // draws two lines. Returns false only at the end of the text.
    bool command(char& letter) {
        skip();
        if (at_ >= text_.size()) return false;
        if (std::isalpha(static_cast<unsigned char>(text_[at_]))) letter = text_[at_++];
        return true;
    }
    // Lets commands with a list of any length read on until the next letter or the end.
    bool moreNumbers() {
        skip();
        return at_ < text_.size() && !std::isalpha(static_cast<unsigned char>(text_[at_]));
    }
    // strtod also accepts exponents, so the command E needs a blank before it when it follows a
    // number: "1E5" would be read as 100000.
    double number() {
        skip();
        const char* begin = text_.data() + at_;
        char* end = nullptr;
        double value = std::strtod(begin, &end);
        // strtod shows that it found nothing only by leaving end at begin. Without this test a
        // missing coordinate would count as 0.
        if (end == begin) throw std::runtime_error("a number is missing in the path: " + std::string(text_));
        at_ += static_cast<std::size_t>(end - begin);
        return value;
    }

private:
    void skip() {
        while (at_ < text_.size() &&
               (std::isspace(static_cast<unsigned char>(text_[at_])) || text_[at_] == ','))
            ++at_;
    }
    // A copy, since strtod needs a terminating zero, which a string_view does not promise.
    std::string text_;
    std::size_t at_ = 0;
};

// The step is the distance in bytes between neighbours. With radius 1 the values 0 0 90 0 0 become
// 0 30 30 30 0. Input and output must be separate, because each input value is read again when it
// leaves the window.
void boxBlurLine(const std::uint8_t* in, std::uint8_t* out, int count, int step, int radius) {
    // A running sum over one channel of one row or column; beyond the edge lies nothing.
    int window = 2 * radius + 1, sum = 0;
    // Loads all but the last value of the first window; the loop below adds that one at i = 0.
    for (int i = 0; i < std::min(radius, count); ++i) sum += in[i * step];
    for (int i = 0; i < count; ++i) {
        if (i + radius < count) sum += in[(i + radius) * step];
        // The divisor is the full window even at the edge, so borders fade out. The mean of bytes
        // never exceeds 255.
        out[i * step] = static_cast<std::uint8_t>(sum / window);
        if (i - radius >= 0) sum -= in[(i - radius) * step];
    }
}

}  // namespace

void setFontFiles(const std::string& text, const std::string& title) {
    fontFiles = {text, title};
}

// Three box blurs in a row come close to a Gaussian one. Each pass goes along the rows into the
// copy and down the columns back, so the result ends in the surface itself. The colours are
// premultiplied by alpha, which lets all four channels be averaged alike.
void blurSurface(cairo_surface_t* surface, double radius) {
    // A radius of 10 gives a box of 6 and a window of 13 pixels. Below about 0.83 it rounds to 0
    // and the surface stays sharp.
    int box = static_cast<int>(std::lround(radius * 0.6));
    if (box < 1) return;
    // Cairo has to finish its pending drawing before the pixels are touched, and
    // cairo_surface_mark_dirty below tells it that they have changed.
    cairo_surface_flush(surface);
    int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    int stride = cairo_image_surface_get_stride(surface);
    std::uint8_t* pixels = cairo_image_surface_get_data(surface);
    std::vector<std::uint8_t> copy(static_cast<std::size_t>(stride) * height);
    for (int pass = 0; pass < 3; ++pass) {
        for (int y = 0; y < height; ++y)
            for (int c = 0; c < 4; ++c)
                boxBlurLine(pixels + y * stride + c, copy.data() + y * stride + c, width, 4, box);
        for (int x = 0; x < width; ++x)
            for (int c = 0; c < 4; ++c)
                boxBlurLine(copy.data() + x * 4 + c, pixels + x * 4 + c, height, stride, box);
    }
    cairo_surface_mark_dirty(surface);
}

// The context is made from the surface, so surface_ must stay declared before context_.
Brush::Brush(int width, int height)
    : width_(width),
      height_(height),
      surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height)),
      context_(cairo_create(surface_)) {
    cairo_set_line_join(context_, CAIRO_LINE_JOIN_ROUND);
    cairo_set_line_cap(context_, CAIRO_LINE_CAP_ROUND);
}

// The context holds a reference of its own to the surface, so both have to be released.
Brush::~Brush() {
    cairo_destroy(context_);
    cairo_surface_destroy(surface_);
}

// Besides the usual path commands it knows whole shapes: O circle, E ellipse, R rounded box, N
// polygon, X star, B and K a curve through points, closed or open. Small letters make the usual
// commands relative to the current point. The shapes always take absolute coordinates and leave x
// and y unchanged.
Brush& Brush::path(std::string_view text) {
    PathReader reader(text);
    // Text that begins with numbers is thus read as a move.
    char letter = 'M';
    double x = 0, y = 0, startX = 0, startY = 0, controlX = 0, controlY = 0;
    while (reader.command(letter)) {
        bool relative = std::islower(static_cast<unsigned char>(letter)) != 0;
        // Taken before x and y change, so all the points of one relative curve count from its
        // start.
        double ox = relative ? x : 0, oy = relative ? y : 0;
        auto number = [&reader] { return reader.number(); };
        bool curved = false;
        switch (std::toupper(static_cast<unsigned char>(letter))) {
            case 'M':
                x = ox + number(), y = oy + number();
                startX = x, startY = y;
                cairo_move_to(context_, x, y);
                // Further pairs after a move are lines: "m1 1 2 0" moves to 1,1 and draws to 3,1.
                letter = relative ? 'l' : 'L';
                break;
            case 'L':
                x = ox + number(), y = oy + number();
                cairo_line_to(context_, x, y);
                break;
            case 'H':
                x = ox + number();
                cairo_line_to(context_, x, y);
                break;
            case 'V':
                y = oy + number();
                cairo_line_to(context_, x, y);
                break;
            case 'C': {
                double x1 = ox + number(), y1 = oy + number();
                controlX = ox + number(), controlY = oy + number();
                x = ox + number(), y = oy + number();
                cairo_curve_to(context_, x1, y1, controlX, controlY, x, y);
                curved = true;
                break;
            }
            case 'S': {
                // Mirrors the last control point at the current one: with x = 10 and a control
                // point at 8 it lies at 12. After anything but a curve both are equal, thanks to
                // the line after the switch, and so is the mirrored point.
                double x1 = 2 * x - controlX, y1 = 2 * y - controlY;
                controlX = ox + number(), controlY = oy + number();
                x = ox + number(), y = oy + number();
                cairo_curve_to(context_, x1, y1, controlX, controlY, x, y);
                curved = true;
                break;
            }
            case 'Q': {
                double qx = ox + number(), qy = oy + number();
                double toX = ox + number(), toY = oy + number();
                // Turns the quadratic curve into a cubic one, with control points two thirds of
                // the way from each end to q. From 0 to 30 with q at 15 they lie at 10 and 20.
                controlX = toX + (qx - toX) * 2 / 3, controlY = toY + (qy - toY) * 2 / 3;
                cairo_curve_to(context_, x + (qx - x) * 2 / 3, y + (qy - y) * 2 / 3, controlX, controlY, toX,
                               toY);
                x = toX, y = toY;
                curved = true;
                break;
            }
            case 'Z':
                cairo_close_path(context_);
                // Relative commands after closing count from the start of the closed part.
                x = startX, y = startY;
                break;
            case 'O': {
                // The numbers are read one by one into variables, and only the last within the
                // call, because C++ does not fix the order in which arguments are evaluated. The
                // other shapes below do the same.
                double cx = number(), cy = number();
                circle(cx, cy, number());
                break;
            }
            case 'E': {
                double cx = number(), cy = number(), rx = number();
                circle(cx, cy, rx, number());
                break;
            }
            case 'R': {
                double left = number(), top = number(), w = number(), h = number();
                box(left, top, w, h, number());
                break;
            }
            case 'N': {
                double cx = number(), cy = number(), radius = number();
                polygon(cx, cy, radius, static_cast<int>(number()));
                break;
            }
            case 'X': {
                double cx = number(), cy = number(), outer = number(), inner = number();
                star(cx, cy, outer, inner, static_cast<int>(number()));
                break;
            }
            case 'B':
            case 'K': {
                std::vector<std::pair<double, double>> points;
                // Takes pairs up to the next letter. A single number left over makes number()
                // throw.
                while (reader.moreNumbers()) {
                    double px = number();
                    points.emplace_back(px, number());
                }
                curve(points, std::toupper(static_cast<unsigned char>(letter)) == 'B');
                break;
            }
            default:
                throw std::runtime_error("unknown path command in: " + std::string(text));
        }
        if (!curved) controlX = x, controlY = y;
    }
    return *this;
}

Brush& Brush::box(double x, double y, double w, double h, double radius) {
    // The radius is at most half the shorter side: a box of 40 by 20 with radius 99 gets 10 and
    // round ends.
    double r = std::min({radius, w / 2, h / 2});
    // Without a new part, the first arc would be joined by a line to whatever was drawn before.
    cairo_new_sub_path(context_);
    if (r <= 0) {
        cairo_rectangle(context_, x, y, w, h);
        return *this;
    }
    // The arcs run clockwise from the top right corner, and Cairo adds the straight sides between
    // them.
    cairo_arc(context_, x + w - r, y + r, r, -M_PI / 2, 0);
    cairo_arc(context_, x + w - r, y + h - r, r, 0, M_PI / 2);
    cairo_arc(context_, x + r, y + h - r, r, M_PI / 2, M_PI);
    cairo_arc(context_, x + r, y + r, r, M_PI, 3 * M_PI / 2);
    cairo_close_path(context_);
    return *this;
}

// Draws a unit circle under a scaled matrix. The old matrix returns before anything is stroked, so
// the outline of an ellipse has the same width all round.
Brush& Brush::circle(double x, double y, double rx, double ry) {
    cairo_matrix_t matrix;
    cairo_get_matrix(context_, &matrix);
    cairo_new_sub_path(context_);
    cairo_translate(context_, x, y);
    // An ry of 0 or less means a true circle. A scale of 0 would put the context into an error
    // state, hence the lower limit.
    cairo_scale(context_, std::max(rx, 0.01), std::max(ry > 0 ? ry : rx, 0.01));
    cairo_arc(context_, 0, 0, 1, 0, 2 * M_PI);
    cairo_close_path(context_);
    cairo_set_matrix(context_, &matrix);
    return *this;
}

Brush& Brush::polygon(double x, double y, double radius, int corners, double turn) {
    for (int i = 0; i < corners; ++i) {
        // The -90 puts the first corner at the top, and turn adds degrees clockwise because y
        // grows downwards. Four corners with radius 10 lie at 0,-10, then 10,0, then 0,10 and
        // -10,0.
        double angle = (i * 360.0 / corners + turn - 90) * M_PI / 180;
        double px = x + radius * std::cos(angle), py = y + radius * std::sin(angle);
        i == 0 ? cairo_move_to(context_, px, py) : cairo_line_to(context_, px, py);
    }
    cairo_close_path(context_);
    return *this;
}

Brush& Brush::star(double x, double y, double outer, double inner, int points, double turn) {
    // Corners alternate between the outer and the inner radius, beginning with an outer one; with
    // 5 points they are 36 degrees apart.
    for (int i = 0; i < 2 * points; ++i) {
        double angle = (i * 180.0 / points + turn - 90) * M_PI / 180;
        double radius = i % 2 == 0 ? outer : inner;
        double px = x + radius * std::cos(angle), py = y + radius * std::sin(angle);
        i == 0 ? cairo_move_to(context_, px, py) : cairo_line_to(context_, px, py);
    }
    cairo_close_path(context_);
    return *this;
}

// Lays a Catmull-Rom curve through the points as Bezier pieces, whose control points lie a sixth
// of the distance between a point's two neighbours away from it. Fewer than two points add nothing
// to the path.
Brush& Brush::curve(const std::vector<std::pair<double, double>>& points, bool closed) {
    auto count = static_cast<int>(points.size());
    if (count < 2) return *this;
    // Of four points, at(-1) is the last if the curve is closed, and the first if it is open.
    auto at = [&](int i) { return points[closed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
    cairo_move_to(context_, points[0].first, points[0].second);
    for (int i = 0; i < (closed ? count : count - 1); ++i) {
        auto [x0, y0] = at(i - 1);
        auto [x1, y1] = at(i);
        auto [x2, y2] = at(i + 1);
        auto [x3, y3] = at(i + 2);
        cairo_curve_to(context_, x1 + (x2 - x0) / 6, y1 + (y2 - y0) / 6, x2 - (x3 - x1) / 6,
                       y2 - (y3 - y1) / 6, x2, y2);
    }
    if (closed) cairo_close_path(context_);
    return *this;
}

Brush::Extents Brush::extents() const {
    double x1, y1, x2, y2;
    // Measures the path alone, without any line width, and yields zeros for an empty path.
    cairo_path_extents(context_, &x1, &y1, &x2, &y2);
    return {x1, y1, x2 - x1, y2 - y1};
}

void Brush::fill(const Colour& colour) {
    cairo_set_source_rgba(context_, colour.r, colour.g, colour.b, colour.a);
    cairo_fill(context_);
}

void Brush::fill(const Colour& top, const Colour& bottom) {
    // The gradient spans the shape's own height, so it has to be measured while the path is still
    // there.
    Extents area = extents();
    fill(cairo_pattern_create_linear(0, area.y, 0, area.y + area.h), {{0, top}, {1, bottom}});
}

// Takes over the gradient, so the caller must pass a new pattern and not use it afterwards.
void Brush::fill(cairo_pattern_t* gradient, const std::vector<std::pair<double, Colour>>& stops) {
    for (const auto& [at, colour] : stops)
        cairo_pattern_add_color_stop_rgba(gradient, at, colour.r, colour.g, colour.b, colour.a);
    cairo_set_source(context_, gradient);
    cairo_fill(context_);
    cairo_pattern_destroy(gradient);
}

// The centre and size are shares of the shape's box, so 0.5, 0.5 and 0.5 reach the edge colour at
// the middle of each side.
void Brush::fillRound(const Colour& centre, const Colour& edge, double x, double y, double size) {
    Extents area = extents();
    cairo_matrix_t matrix;
    // A circle squeezed to the shape's box.
    cairo_matrix_init_scale(&matrix, 1 / std::max(area.w, 0.01), 1 / std::max(area.h, 0.01));
    // A pattern's matrix leads from the drawing to the pattern. For a box at 20 that is 100 wide,
    // x = 70 becomes (70 - 20) / 100 = 0.5.
    cairo_matrix_translate(&matrix, -area.x, -area.y);
    cairo_pattern_t* gradient = cairo_pattern_create_radial(x, y, 0, x, y, size);
    cairo_pattern_set_matrix(gradient, &matrix);
    fill(gradient, {{0, centre}, {1, edge}});
}

void Brush::stroke(const Colour& colour, double width) {
    cairo_set_source_rgba(context_, colour.r, colour.g, colour.b, colour.a);
    cairo_set_line_width(context_, width);
    cairo_stroke(context_);
}

// Draws the shape on a small surface, blurs it there and paints it back shifted. The path is used
// up, as by a fill.
void Brush::soft(const Colour& colour, double radius, double dx, double dy) {
    cairo_matrix_t matrix;
    cairo_get_matrix(context_, &matrix);
    // The blur counts in pixels, so the radius is scaled by the mean of the matrix: scales of 2
    // and 8 give 4.
    double scale = std::sqrt(std::abs(matrix.xx * matrix.yy - matrix.xy * matrix.yx));
    double spread = radius * scale;

    // Only the part around the shape is drawn apart and blurred.
    Extents area = extents();
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
    for (int corner = 0; corner < 4; ++corner) {
        // Bit 0 chooses the right side and bit 1 the bottom. All four corners are needed, since a
        // turned matrix can make any of them the outermost.
        double x = area.x + (corner & 1 ? area.w : 0), y = area.y + (corner & 2 ? area.h : 0);
        cairo_user_to_device(context_, &x, &y);
        left = std::min(left, x), right = std::max(right, x);
        top = std::min(top, y), bottom = std::max(bottom, y);
    }
    // Three passes reach about 1.8 times the spread, so the blur does not hit the edge of the
    // small surface: a spread of 10 reaches 18 and gets 22.
    double margin = spread * 2 + 2;
    // Limited to the picture and the margin around it, because a shape just outside can still blur
    // into view.
    int x0 = static_cast<int>(std::max(std::floor(left - margin), -margin));
    int y0 = static_cast<int>(std::max(std::floor(top - margin), -margin));
    int x1 = static_cast<int>(std::min(std::ceil(right + margin), width_ + margin));
    int y1 = static_cast<int>(std::min(std::ceil(bottom + margin), height_ + margin));
    if (x1 <= x0 || y1 <= y0) {
        cairo_new_path(context_);
        return;
    }
    cairo_path_t* copy = cairo_copy_path(context_);
    cairo_new_path(context_);
    cairo_surface_t* apart = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, x1 - x0, y1 - y0);
    cairo_t* drawing = cairo_create(apart);
    // The offset is set before the matrix, so the copied path lands as it would on the picture,
    // only moved by whole pixels.
    cairo_translate(drawing, -x0, -y0);
    cairo_transform(drawing, &matrix);
    cairo_append_path(drawing, copy);
    cairo_set_fill_rule(drawing, cairo_get_fill_rule(context_));
    cairo_set_source_rgba(drawing, colour.r, colour.g, colour.b, colour.a);
    cairo_fill(drawing);
    cairo_destroy(drawing);
    cairo_path_destroy(copy);
    blurSurface(apart, spread);

    cairo_save(context_);
    // The blurred part is already in pixels, so it is painted without the matrix, and only the
    // shift is converted.
    cairo_identity_matrix(context_);
    double shiftX = dx, shiftY = dy;
    cairo_matrix_transform_distance(&matrix, &shiftX, &shiftY);
    cairo_set_source_surface(context_, apart, x0 + shiftX, y0 + shiftY);
    cairo_paint(context_);
    cairo_restore(context_);
    cairo_surface_destroy(apart);
}

// Builds the shape up from outline, body, gloss, shaded edge and lit rim, in this order. The path
// is traced anew from a copy for each of them.
void Brush::volume(const Colour& colour, const Finish& finish) {
    Extents area = extents();
    cairo_path_t* copy = cairo_copy_path(context_);
    cairo_new_path(context_);
    // Restoring takes back only the shift, because Cairo does not count the path among the saved
    // state.
    auto trace = [&](double dx, double dy) {
        cairo_save(context_);
        cairo_translate(context_, dx, dy);
        cairo_append_path(context_, copy);
        cairo_restore(context_);
    };

    if (finish.outline > 0) {
        trace(0, 0);
        // Half of a stroke lies inside the shape, where the body covers it, hence the double
        // width.
        stroke(colour.dark(0.85).mix(Colour::named("ink").alpha(colour.a), 0.45), finish.outline * 2);
    }
    // The size is the geometric mean of the sides: 100 by 25 gives 50. With a finish depth of 0.2
    // that makes 10, just under the limit of 25 * 0.45 = 11.25.
    double size = std::sqrt(std::max(area.w * area.h, 1.0));
    double depth = std::min(size * finish.depth, std::min(area.w, area.h) * 0.45);

    cairo_save(context_);
    // The clip uses up this path and keeps all that follows inside the shape, so the body needs a
    // second trace.
    trace(0, 0);
    cairo_clip(context_);
    trace(0, 0);
    fill(colour.light(finish.shade > 0 ? 0.14 : 0), colour.dark(finish.shade * 0.35));
    if (finish.gloss > 0) {
        // A copy moved up by about half the height leaves the gloss on the upper part only, as the
        // clip cuts off the rest.
        trace(0, -area.h * 0.52);
        fill(Colour{1, 1, 1, 0.5 * finish.gloss}, Colour{1, 1, 1, 0.12 * finish.gloss});
    }
    // The edge that a moved copy of the shape leaves uncovered is in shade or in light.
    auto edge = [&](double dx, double dy, const Colour& tone) {
        // The group keeps the erasing to this layer; without it DEST_OUT would cut a hole into the
        // picture below.
        cairo_push_group(context_);
        trace(0, 0);
        fill(tone);
        cairo_set_operator(context_, CAIRO_OPERATOR_DEST_OUT);
        trace(dx, dy);
        fill({1, 1, 1, 1});
        cairo_set_operator(context_, CAIRO_OPERATOR_OVER);
        cairo_pop_group_to_source(context_);
        cairo_paint(context_);
    };
    // Moving the copy up and left bares the lower right edge for the shade. The rim moves it the
    // other way and lights the upper left.
    if (finish.shade > 0) edge(-depth * 0.35, -depth, colour.dark(0.9).alpha(finish.shade));
    if (finish.rim > 0) edge(depth * 0.16, depth * 0.42, Colour{1, 0.98, 0.92, finish.rim * 0.75 * colour.a});
    cairo_restore(context_);
    cairo_path_destroy(copy);
    cairo_new_path(context_);
}

// The clip uses up the path, so draw begins with an empty one, and whatever path it leaves behind
// is dropped.
void Brush::within(const std::function<void()>& draw) {
    cairo_save(context_);
    cairo_clip(context_);
    draw();
    cairo_restore(context_);
    cairo_new_path(context_);
}

void Brush::glow(double x, double y, double radius, const Colour& colour) {
    // Falls off as real light does: quickly at first, then in a long tail.
    std::vector<std::pair<double, Colour>> stops;
    // The factor is the square of what remains: 0.36 at 0.4 of the radius and 0 at the rim, so the
    // disc shows no edge.
    for (double share : {0.0, 0.2, 0.4, 0.6, 0.8, 1.0})
        stops.emplace_back(share, colour.alpha((1 - share) * (1 - share)));
    cairo_new_path(context_);
    cairo_arc(context_, x, y, radius, 0, 2 * M_PI);
    fill(cairo_pattern_create_radial(x, y, 0, x, y, radius), stops);
}

// Painting does not use the path, so a shape begun before stays as it was.
void Brush::picture(const Brush& other, double x, double y, double scale, double opacity) {
    cairo_save(context_);
    cairo_translate(context_, x, y);
    cairo_scale(context_, scale, scale);
    cairo_set_source_surface(context_, other.surface_, 0, 0);
    cairo_paint_with_alpha(context_, opacity);
    cairo_restore(context_);
}

// The radius is in pixels here and is not scaled by the matrix as in soft.
void Brush::blur(double radius) {
    blurSurface(surface_, radius);
}

void Brush::letters(std::string_view text, double x, double y, const Lettering& style) {
    std::string line(text);
    cairo_save(context_);
    cairo_set_font_face(context_, fontFace(style.face));
    cairo_set_font_size(context_, style.size);
    cairo_text_extents_t size;
    cairo_text_extents(context_, line.c_str(), &size);
    // Text that is too wide shrinks as a whole: 200 wide with a widest of 150 gives 0.75. A widest
    // of 0 sets no limit.
    double shrink = style.widest > 0 && size.width > style.widest ? style.widest / size.width : 1;
    cairo_translate(context_, x, y);
    cairo_scale(context_, shrink, shrink);
    cairo_new_path(context_);
    // The middle of a capital or Chinese character lies on the point, whatever the text.
    cairo_move_to(context_, -size.width / 2 - size.x_bearing, style.size * 0.36);
    cairo_text_path(context_, line.c_str());
    // Divided by the shrinking, so that the outline keeps its width on small text, and doubled
    // because the fill covers the inner half.
    if (style.outline > 0) keep([&] { stroke(style.line, style.outline * 2 / shrink); });
    // The title face has hairlines, which the outline would swallow.
    if (style.face == Face::Title)
        keep([&] { stroke(style.top.mix(style.bottom, 0.6), style.size * 0.035); });
    // Runs over the height of the font and not of the text, so words of one size are coloured
    // alike.
    fill(cairo_pattern_create_linear(0, -style.size * 0.42, 0, style.size * 0.42),
         {{0.2, style.top}, {0.9, style.bottom}});
    cairo_restore(context_);
    cairo_new_path(context_);
}

void Brush::save(const std::string& file) const {
    // Pending drawing has to reach the pixels before they are written.
    cairo_surface_flush(surface_);
    writePng(surface_, file);
}
