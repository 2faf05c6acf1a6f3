#include "engine/render/SavePng.h"

#include <SDL_image.h>

#include <filesystem>

#include "engine/data/Log.h"

bool savePng(const Image& image, const std::string& path) {
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    // SDL only reads the pixels.
    auto* pixels = const_cast<std::uint8_t*>(image.pixels.data());
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels, image.width, image.height, 32,
                                                              image.width * 4, SDL_PIXELFORMAT_RGBA32);
    bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    SDL_FreeSurface(surface);
    if (!saved) logLine("Cannot write " + path + ": " + SDL_GetError());
    return saved;
}
