#pragma once

#include <memory>
#include <span>
#include <vector>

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
    // The same for a frame that nobody will look at: the nodes draw, but nothing is sent.
    void beginUnseen(Size design);
    void end();

    void triangles(const Texture* texture, std::span<const Vertex> vertices,
                   std::span<const std::uint16_t> indices) override;
    void setShade(Shade shade) override;
    void setBlend(Blend blend) override;
    const Transform& transform() const override { return state_->transform; }
    Color tint() const override { return state_->tint; }
    float pixelScale() const override { return pixelScale_; }

    // What holds for one node while it draws. The renderer keeps no copy, so a state must last
    // until another one is set.
    struct State {
        Transform transform;
        Color tint;
    };
    const State& state() const { return *state_; }
    void setState(const State& state) { state_ = &state; }
    void setState(const State&&) = delete;

    // Until popClip() only what lies in this rectangle of the current node is drawn.
    void pushClip(Rect own);
    // What is drawn between these two calls becomes a mask: until popClip() only what lies
    // where the mask is more opaque than `threshold` (0 to 1) is drawn, or, inverted, only
    // what lies elsewhere.
    void beginMask(float threshold, bool inverted);
    void endMask();
    void popClip();

    // Calls to the graphics driver in the last frame that was sent.
    int drawCalls() const;
    // Corners collected and not yet sent.
    std::size_t cornerCount() const;

    // What the surface shows, read back.
    Image read() const;

private:
    struct Gl;
    // In the scene's points.
    struct Clip {
        float left, bottom, right, top;
        bool isMask;
        bool operator==(const Clip&) const = default;
    };

    void chooseBatch(unsigned texture);
    void fillClip();
    void flush();

    static const State plain_;

    const State* state_ = &plain_;
    Shade shade_ = Shade::None;
    Blend blend_ = Blend::Normal;
    std::vector<Clip> clips_;  // the innermost last; never empty during a frame
    float pixelScale_ = 0;
    std::unique_ptr<Gl> gl_;
};
