#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/render/Canvas.h"
#include "engine/render/DrawList.h"
#include "engine/render/Painter.h"
#include "engine/render/Texture.h"

// The canvas of the running program. It needs a current graphics context for as long as it
// lives. Between `begin` and `end` the scene walk sets the state of each node and lets it draw;
// all of that is collected in a DrawList, in as few calls as the textures and clips allow, and
// the Painter sends it at the end.
class Renderer final : public Canvas {
public:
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
    float pixelScale() const override { return seen_ ? painter_.pixelScale() : 0; }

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
    // where the mask is not transparent is drawn, or, inverted, only what lies elsewhere.
    void beginMask(bool inverted);
    void endMask();
    void popClip();

    // Calls to the graphics driver in the last frame that was sent.
    int drawCalls() const { return painter_.callsSent(); }
    // Corners collected since the frame began.
    std::size_t cornerCount() const { return list_.cornerCount; }

    // Waits until all pixels are drawn.
    void finish() const { painter_.finish(); }
    // What the surface shows, read back.
    Image read() const { return painter_.read(); }

private:
    using Stencil = DrawList::Stencil;
    struct Clip : DrawList::Box {
        bool isMask;
    };

    void chooseCall(const Texture& texture, std::span<const DrawList::Corner> written, float area, bool grey);
    void setStencil(Stencil stencil);
    void setClip();
    void fillClip();

    static const State plain_;

    const State* state_ = &plain_;
    Shade shade_ = Shade::None;
    std::vector<Clip> clips_;  // the innermost last; never empty during a frame
    bool seen_ = false;

    DrawList list_;
    std::size_t blockStart_ = 0;
    // How the last triangles were drawn, with what holds for the next ones already: clip, masks and
    // blending.
    DrawList::Look look_;
    // The texture of which the last call takes further small pictures; 0 when it takes none, as after a
    // change of any of that.
    unsigned sharedTexture_ = 0;

    const std::shared_ptr<Texture> white_ = Texture::create({1, 1, {255, 255, 255, 255}});
    Painter painter_;
};
