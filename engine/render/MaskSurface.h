#pragma once

#include <memory>

#include "engine/render/Texture.h"

// A picture to draw on that has a stencil buffer. The window has none, since software
// rasterisers pay for one in every pixel of every frame, and few frames have masks.
class MaskSurface {
public:
    MaskSurface() = default;
    ~MaskSurface() { free(); }
    MaskSurface(const MaskSurface&) = delete;
    MaskSurface& operator=(const MaskSurface&) = delete;

    // What is drawn from now on goes here, in place of the window.
    void bind(int width, int height);
    unsigned texture() const { return picture_->handle(); }

private:
    void make(int width, int height);
    void free();

    std::shared_ptr<Texture> picture_;
    unsigned frame_ = 0;
    unsigned stencil_ = 0;
};
