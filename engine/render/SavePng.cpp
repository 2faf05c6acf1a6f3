/*
 * Hands an Image to libpng's simplified API in one call and turns the result into a bool and a log
 * line.
 */
#include "engine/render/SavePng.h"

#include <png.h>

#include <filesystem>

#include "engine/data/Log.h"

bool savePng(const Image& image, const std::string& path) {
    // A folder that is still missing makes the write below fail, which reports it.
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<png_uint_32>(image.width);
    png.height = static_cast<png_uint_32>(image.height);
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    // A stride of 0 means rows without gaps, as Image keeps them.
    bool saved = png_image_write_to_file(&png, path.c_str(), 0, image.pixels.data(), 0, nullptr) != 0;
    if (!saved) logLine("Cannot write " + path + ": " + png.message);
    return saved;
}
