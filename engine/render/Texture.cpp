#include "engine/render/Texture.h"

#include <GLES2/gl2.h>
#include <SDL.h>

namespace {
// Textures may be made before there is a window, and may outlive it.
bool haveContext() {
    return SDL_GL_GetCurrentContext() != nullptr;
}
}  // namespace

std::shared_ptr<Texture> Texture::create(const Image& image) {
    std::shared_ptr<Texture> texture(new Texture(image.width, image.height));
    if (image.empty() || !haveContext()) return texture;
    glGenTextures(1, &texture->handle_);
    glBindTexture(GL_TEXTURE_2D, texture->handle_);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    const void* pixels = image.pixels.empty() ? nullptr : image.pixels.data();
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, image.width, image.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    return texture;
}

Texture::~Texture() {
    if (handle_ && haveContext()) glDeleteTextures(1, &handle_);
}

void Texture::update(int x, int y, int width, int height, const std::uint8_t* pixels) {
    if (!handle_ || !haveContext()) return;
    glBindTexture(GL_TEXTURE_2D, handle_);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}
