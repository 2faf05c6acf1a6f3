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

// Between red first, as pictures have it, and blue first.
void turn(std::span<std::uint8_t> pixels) {
    for (std::size_t i = 0; i < pixels.size(); i += 4) std::swap(pixels[i], pixels[i + 2]);
}

// Windows hold blue first, and software rasterisers copy pixels much faster when textures do too.
// Where the driver cannot take them so, they are turned back.
unsigned arrange(std::span<std::uint8_t> blueFirst) {
    static const bool known = SDL_GL_ExtensionSupported("GL_EXT_texture_format_BGRA8888");
    if (known) return GL_BGRA_EXT;
    turn(blueFirst);
    return GL_RGBA;
}

bool isOpaque(std::span<const std::uint8_t> pixels) {
    std::uint8_t all = 255;
    for (std::size_t i = 3; i < pixels.size(); i += 4) all &= pixels[i];
    return !pixels.empty() && all == 255;
}

}  // namespace

std::shared_ptr<Texture> Texture::create(Image image) {
    return std::shared_ptr<Texture>(new Texture(std::move(image)));
}

Texture::Texture(Image image)
    : width_(image.width),
      height_(image.height),
      opaque_(isOpaque(image.pixels)),
      waiting_(std::move(image.pixels)) {
    turn(waiting_);
}

Texture::~Texture() {
    if (handle_ && haveContext()) glDeleteTextures(1, &handle_);
}

unsigned Texture::upload() const {
    if (width_ == 0 || height_ == 0 || !haveContext()) return 0;
    std::vector<std::uint8_t> pixels = std::exchange(waiting_, {});
    const unsigned order = arrange(pixels);
    glGenTextures(1, &handle_);
    glBindTexture(GL_TEXTURE_2D, handle_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexImage2D(GL_TEXTURE_2D, 0, static_cast<int>(order), width_, height_, 0, order, GL_UNSIGNED_BYTE,
                 pixels.empty() ? nullptr : pixels.data());
    return handle_;
}

void Texture::update(int x, int y, int width, int height, std::vector<std::uint8_t> pixels) {
    if (!handle()) return;
    opaque_ = false;
    turn(pixels);
    const unsigned order = arrange(pixels);
    glBindTexture(GL_TEXTURE_2D, handle_);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, order, GL_UNSIGNED_BYTE, pixels.data());
}
