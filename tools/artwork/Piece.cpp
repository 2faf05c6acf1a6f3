/*
 * Trims pictures to their visible part and packs them into one shared texture. packPieces runs cut
 * on all pieces, sorts pointers to them by height, lets place try five widths, and copies the
 * pixels into a new brush. The pieces themselves carry the state: cut fills left, top, width and
 * height, place reads the size and fills x and y, and the copy needs all six.
 */
#include "tools/artwork/Piece.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <stdexcept>

namespace {

// Finds the smallest box around the pixels whose alpha is not zero. A wholly empty picture leaves
// right at -1 and returns early, so the piece keeps its default box of 1 by 1.
void cut(Piece& piece) {
    cairo_surface_t* surface = piece.brush->surface();
    // Cairo may still hold drawing back; the flush brings the pixel memory up to date before it is
    // read directly.
    cairo_surface_flush(surface);
    const std::uint8_t* pixels = cairo_image_surface_get_data(surface);
    int stride = cairo_image_surface_get_stride(surface);
    int w = piece.brush->width(), h = piece.brush->height();
    int left = w, right = -1, top = h, bottom = -1;
    for (int y = 0; y < h; ++y)
        for (int x = 0; x < w; ++x)
            if (pixels[y * stride + x * 4 + 3] != 0) {
                left = std::min(left, x), right = std::max(right, x);
                top = std::min(top, y), bottom = std::max(bottom, y);
            }
    if (right < 0) return;
    piece.left = left, piece.top = top, piece.width = right - left + 1, piece.height = bottom - top + 1;
}

// Rows of pieces, the highest first. Gives the height used.
int place(std::vector<Piece*>& pieces, int width) {
    constexpr int GAP = 2;  // so that no picture bleeds into its neighbour when scaled
    int x = GAP, y = GAP, row = 0;
    for (Piece* piece : pieces) {
        // With width 100, a piece 40 wide at x 60 would need 102, so it starts a new row at x 2.
        if (x + piece->width + GAP > width) x = GAP, y += row + GAP, row = 0;
        piece->x = x, piece->y = y;
        x += piece->width + GAP;
        row = std::max(row, piece->height);
    }
    return y + row + GAP;
}

}  // namespace

std::unique_ptr<Brush> packPieces(std::vector<Piece>& pieces) {
    std::vector<Piece*> order;
    int area = 0, widest = 0;
    for (Piece& piece : pieces) {
        cut(piece);
        area += (piece.width + 2) * (piece.height + 2);
        // The 4 is a gap on both sides, so the widest piece fits into a row at any width tried.
        widest = std::max(widest, piece.width + 4);
        order.push_back(&piece);
    }
    std::stable_sort(order.begin(), order.end(),
                     [](const Piece* a, const Piece* b) { return a->height > b->height; });
    int width = 0, height = 0;
    for (double slack : {1.02, 1.06, 1.1, 1.16, 1.24}) {  // the tightest that stays about square
        // The sum rounds up to a multiple of four: 101 becomes 104.
        int tryWidth = (std::max(widest, static_cast<int>(std::sqrt(area) * slack)) + 3) / 4 * 4;
        int tryHeight = (place(order, tryWidth) + 3) / 4 * 4;
        if (width == 0 || tryWidth * tryHeight < width * height) width = tryWidth, height = tryHeight;
    }
    // The loop left the places of the last width tried, which need not be the chosen one.
    place(order, width);
    if (std::max(width, height) > 4096) throw std::runtime_error("the texture grows beyond 4096 points");

    auto texture = std::make_unique<Brush>(width, height);
    for (const Piece& piece : pieces) {
        cairo_t* c = texture->context();
        // Shifts the source so that its pixel at left, top lands on x, y; the rectangle keeps the
        // rest of the brush out.
        cairo_set_source_surface(c, piece.brush->surface(), piece.x - piece.left, piece.y - piece.top);
        cairo_rectangle(c, piece.x, piece.y, piece.width, piece.height);
        cairo_fill(c);
    }
    return texture;
}
