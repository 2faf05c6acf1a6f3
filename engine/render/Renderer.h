#pragma once

#include <memory>
#include <span>

#include "engine/render/Canvas.h"
#include "engine/render/Texture.h"

// The canvas of the running program: OpenGL ES 2. It needs a current graphics context for
// as long as it lives. Between `begin` and `end` the scene walk sets the state of each
// node and lets it draw; everything is collected first and sent in as few calls as the
// textures and clips allow.
class Renderer final : public Canvas {
public:
    Renderer();
    ~Renderer() override;

    // Starts a frame on a surface of that many pixels. The design area is shown whole and
    // centred; what the surface has beside it stays black.
    void begin(int pixelWidth, int pixelHeight, Size design);
    void end();

    void triangles(const Texture* texture, std::span<const Vertex> vertices,
                   std::span<const std::uint16_t> indices) override;
    const Transform& transform() const override { return state_.transform; }
    Color tint() const override { return state_.tint; }

    // What holds for one node while it draws.
    struct State {
        Transform transform;
        Color tint;
    };
    const State& state() const { return state_; }
    void setState(const State& state) { state_ = state; }

    // Calls to the graphics driver in the last finished frame.
    int drawCalls() const;

    // What the surface shows, read back.
    Image read() const;

private:
    struct Gl;
    void flush();

    State state_;
    std::unique_ptr<Gl> gl_;
};
