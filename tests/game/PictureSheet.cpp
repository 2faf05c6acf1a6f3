#include "tests/game/PictureSheet.h"

#include <cairo.h>

#include <filesystem>

#include "tests/game/Sight.h"

namespace {

constexpr std::size_t perRow = 3;
constexpr double scale = 0.75;
constexpr int gap = 8;
constexpr int captionHeight = 28;
constexpr int tileWidth = static_cast<int>(wholeScreen.width * scale) + gap;
constexpr int tileHeight = static_cast<int>(wholeScreen.height * scale) + captionHeight;

void paint(cairo_t* pen, Image image) {
    for (std::size_t i = 0; i < image.pixels.size(); i += 4) std::swap(image.pixels[i], image.pixels[i + 2]);
    cairo_surface_t* surface = cairo_image_surface_create_for_data(
        image.pixels.data(), CAIRO_FORMAT_RGB24, image.width, image.height, image.width * 4);
    cairo_set_source_surface(pen, surface, 0, 0);
    cairo_paint(pen);
    cairo_surface_finish(surface);
    cairo_surface_destroy(surface);
}

void mark(cairo_t* pen, Rect place) {
    if (place.width <= 0) return;
    cairo_set_source_rgb(pen, 1, 0, 0);
    cairo_set_line_width(pen, 3);
    cairo_rectangle(pen, place.x - 5, wholeScreen.height - place.y - place.height - 5, place.width + 10,
                    place.height + 10);
    cairo_stroke(pen);
}

}  // namespace

void PictureSheet::add(std::string caption, Image screenshot, std::vector<Flaw> flaws) {
    tiles_.push_back({std::move(caption), std::move(screenshot), std::move(flaws)});
}

bool PictureSheet::save(const std::string& path) const {
    const int columns = static_cast<int>(std::min(size(), perRow));
    const int rows = static_cast<int>((size() + perRow - 1) / perRow);
    cairo_surface_t* sheet =
        cairo_image_surface_create(CAIRO_FORMAT_RGB24, columns * tileWidth - gap, rows * tileHeight);
    cairo_t* pen = cairo_create(sheet);
    cairo_set_font_size(pen, 20);
    for (std::size_t i = 0; i < size(); ++i) {
        const Tile& tile = tiles_[i];
        cairo_identity_matrix(pen);
        cairo_translate(pen, static_cast<int>(i % perRow) * tileWidth,
                        static_cast<int>(i / perRow) * tileHeight + captionHeight);
        const double pale = tile.flaws.empty() ? 1 : 0.25;
        cairo_set_source_rgb(pen, 1, pale, pale);
        cairo_move_to(pen, 4, -7);
        cairo_show_text(pen, tile.caption.c_str());
        cairo_new_path(pen);
        cairo_scale(pen, scale, scale);
        paint(pen, tile.screenshot);
        for (const Flaw& flaw : tile.flaws) mark(pen, flaw.place);
    }
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    const bool saved = cairo_surface_write_to_png(sheet, path.c_str()) == CAIRO_STATUS_SUCCESS;
    cairo_destroy(pen);
    cairo_surface_destroy(sheet);
    return saved;
}
