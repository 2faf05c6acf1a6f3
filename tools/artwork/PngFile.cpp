/*
 * Turns a cairo surface into a PNG file through libpng. writePng looks through all pixels first,
 * because the header must say whether there is an alpha channel before any row is written, then
 * converts and writes row by row. libpng's errors come back as exceptions through fail, and Writer
 * and the file pointer clean up on every way out.
 */
#include "tools/artwork/PngFile.h"

#include <png.h>

#include <cstdint>
#include <cstdio>
#include <memory>
#include <stdexcept>
#include <vector>

namespace {

// libpng must not get control back from its error handler, so this leaves by throwing.
[[noreturn]] void fail(png_structp, png_const_charp reason) {
    throw std::runtime_error(reason);
}

struct Writer {
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, fail, nullptr);
    png_infop info = png_create_info_struct(png);
    // Runs while an exception unwinds too, so a failed write still frees both structs.
    ~Writer() { png_destroy_write_struct(&png, &info); }
};

}  // namespace

void writePng(cairo_surface_t* surface, const std::string& file) {
    const int width = cairo_image_surface_get_width(surface);
    const int height = cairo_image_surface_get_height(surface);
    const int stride = cairo_image_surface_get_stride(surface);
    const unsigned char* data = cairo_image_surface_get_data(surface);
    auto rowAt = [&](int y) {
        return reinterpret_cast<const std::uint32_t*>(data + static_cast<std::ptrdiff_t>(y) * stride);
    };
    // One pixel with an alpha below 255 is enough to keep the alpha channel; otherwise a pixel
    // takes three bytes instead of four.
    bool opaque = true;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) opaque = opaque && rowAt(y)[x] >> 24 == 255;

    std::unique_ptr<std::FILE, decltype(&std::fclose)> out(std::fopen(file.c_str(), "wb"), std::fclose);
    if (!out) throw std::runtime_error("cannot write " + file);
    Writer to;
    png_init_io(to.png, out.get());
    png_set_IHDR(to.png, to.info, static_cast<png_uint_32>(width), static_cast<png_uint_32>(height), 8,
                 opaque ? PNG_COLOR_TYPE_RGB : PNG_COLOR_TYPE_RGBA, PNG_INTERLACE_NONE,
                 PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    // The other filters save a hundredth of the size and take half as long again to undo.
    png_set_filter(to.png, PNG_FILTER_TYPE_BASE, PNG_FILTER_NONE | PNG_FILTER_SUB | PNG_FILTER_UP);
    png_write_info(to.png, to.info);
    std::vector<png_byte> row;
    for (int y = 0; y < height; ++y) {
        row.clear();
        for (int x = 0; x < width; ++x) {
            const std::uint32_t pixel = rowAt(y)[x];
            const std::uint32_t alpha = pixel >> 24;
            // The file's colours are not multiplied by their alpha.
            for (int shift : {16, 8, 0}) {
                const std::uint32_t part = pixel >> shift & 255;
                // Undoes the multiplication with rounding: part 64 at alpha 128 gives (16320 + 64)
                // / 128 = 128. Alpha 0 would divide by zero, so such pixels become black.
                row.push_back(static_cast<png_byte>(alpha ? (part * 255 + alpha / 2) / alpha : 0));
            }
            if (!opaque) row.push_back(static_cast<png_byte>(alpha));
        }
        png_write_row(to.png, row.data());
    }
    png_write_end(to.png, to.info);
    // Buffered bytes may fail to reach the disk only now, and the result of fclose in the
    // pointer's deleter is lost.
    if (std::fflush(out.get()) != 0) throw std::runtime_error("cannot write " + file);
}
