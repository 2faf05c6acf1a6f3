#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "engine/render/DrawList.h"
#include "engine/render/MaskSurface.h"
#include "engine/render/Shader.h"

// Sends a frame's DrawList to the graphics driver: OpenGL ES 2. It needs a current graphics context
// for as long as it lives.
class Painter {
public:
    Painter();
    ~Painter();
    Painter(const Painter&) = delete;
    Painter& operator=(const Painter&) = delete;

    // The design area is shown whole and centred on a surface of that many pixels.
    void setSurface(int width, int height, Size design);
    float pixelScale() const { return scale_; }

    void send(const DrawList& list);
    // In the last frame.
    int callsSent() const { return callsSent_; }
    // Waits until the driver has drawn all that was sent.
    void finish() const;
    // What the surface shows.
    Image read() const;

private:
    using Box = DrawList::Box;
    using Look = DrawList::Look;

    std::optional<Box> maskedArea(const DrawList& list) const;
    void sendWithin(const DrawList& list, const Box& area, bool withMasks);
    void showMaskSurface(const Box& area) const;
    void upload(std::span<const DrawList::Corner> corners, std::span<const std::uint16_t> indices) const;
    void setLook(const Look& next, const Look* last) const;
    void scissor(const Box& clip) const;
    const Shader& shader(Paint paint) const { return shaders_[static_cast<std::size_t>(paint)]; }

    const Shader shaders_[5] = {Shader(Paint::Plain), Shader(Paint::Fill), Shader(Paint::Tinted),
                                Shader(Paint::Grey), Shader(Paint::Mask)};
    const bool inSoftware_;
    unsigned cornerBuffer_ = 0;
    unsigned indexBuffer_ = 0;
    MaskSurface maskSurface_;
    int callsSent_ = 0;

    int width_ = 0;
    int height_ = 0;
    Vec2 corner_;  // the pixel of the scene's lower left corner
    float scale_ = 1;
};
