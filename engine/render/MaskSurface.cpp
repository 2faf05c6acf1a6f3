/*
 * Keeps a texture with a stencil buffer behind it as a framebuffer, and makes them anew when
 * bind() is asked for another size. All of it needs the current OpenGL context, the destructor
 * included.
 */
#include "engine/render/MaskSurface.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <SDL.h>

void MaskSurface::bind(int width, int height) {
    if (!picture_ || picture_->width() != width || picture_->height() != height) make(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, frame_);
}

void MaskSurface::make(int width, int height) {
    free();
    picture_ = Texture::create({width, height, {}});
    glGenFramebuffers(1, &frame_);
    glBindFramebuffer(GL_FRAMEBUFFER, frame_);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture(), 0);
    glGenRenderbuffers(1, &stencil_);
    glBindRenderbuffer(GL_RENDERBUFFER, stencil_);
    // Some drivers know stencil buffers only together with depth.
    const bool packed = SDL_GL_ExtensionSupported("GL_OES_packed_depth_stencil");
    glRenderbufferStorage(GL_RENDERBUFFER, packed ? GL_DEPTH24_STENCIL8_OES : GL_STENCIL_INDEX8, width,
                          height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil_);
    // The packed buffer holds depth as well, so it goes to both attachment points.
    if (packed) glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, stencil_);
}

// Names of 0, as before the first make(), are passed over by OpenGL.
void MaskSurface::free() {
    glDeleteFramebuffers(1, &frame_);
    glDeleteRenderbuffers(1, &stencil_);
}
