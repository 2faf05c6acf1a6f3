#include "engine/render/Texture.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <SDL.h>

#include <span>
#include <utility>

namespace {

// Textures may be made before there is a window, and may outlive it.
bool haveContext() {
    return SDL_GL_GetCurrentContext() != nullptr;
}

// Windows hold blue first. Software rasterisers copy pixels much faster when textures do too.
unsigned pixelOrder() {
    static const bool blueFirst = SDL_GL_ExtensionSupported("GL_EXT_texture_format_BGRA8888");
    return blueFirst ? GL_BGRA_EXT : GL_RGBA;
}

void arrange(std::span<std::uint8_t> pixels) {
    if (pixelOrder() == GL_RGBA) return;
    for (std::size_t i = 0; i < pixels.size(); i += 4) std::swap(pixels[i], pixels[i + 2]);
}

bool isOpaque(std::span<const std::uint8_t> pixels) {
    std::uint8_t all = 255;
    for (std::size_t i = 3; i < pixels.size(); i += 4) all &= pixels[i];
    return !pixels.empty() && all == 255;
}

}  // namespace

std::shared_ptr<Texture> Texture::create(Image image) {
    std::shared_ptr<Texture> texture(new Texture(image.width, image.height));
    if (image.empty() || !haveContext()) return texture;
    texture->opaque_ = isOpaque(image.pixels);
    arrange(image.pixels);
    glGenTextures(1, &texture->handle_);
    glBindTexture(GL_TEXTURE_2D, texture->handle_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexImage2D(GL_TEXTURE_2D, 0, static_cast<int>(pixelOrder()), image.width, image.height, 0, pixelOrder(),
                 GL_UNSIGNED_BYTE, image.pixels.empty() ? nullptr : image.pixels.data());
    return texture;
}

Texture::~Texture() {
    if (handle_ && haveContext()) glDeleteTextures(1, &handle_);
}

void Texture::update(int x, int y, int width, int height, std::vector<std::uint8_t> pixels) {
    if (!handle_ || !haveContext()) return;
    opaque_ = false;
    arrange(pixels);
    glBindTexture(GL_TEXTURE_2D, handle_);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, pixelOrder(), GL_UNSIGNED_BYTE, pixels.data());
}
