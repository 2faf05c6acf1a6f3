#include "engine/render/Renderer.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace {

using Box = DrawList::Box;
using Corner = DrawList::Corner;

// Indices have 16 bits, so the corners of one upload are counted in blocks of this size.
constexpr std::size_t blockSize = 65536;

// Whether all corners lie on one and the same side of a box.
bool areBeside(std::span<const Corner> corners, const Box& box) {
    auto all = [&](auto test) { return std::all_of(corners.begin(), corners.end(), test); };
    return all([&](const Corner& c) { return c.x <= box.left; }) ||
           all([&](const Corner& c) { return c.x >= box.right; }) ||
           all([&](const Corner& c) { return c.y <= box.bottom; }) ||
           all([&](const Corner& c) { return c.y >= box.top; });
}

// From this size on, in square points, a picture is worth a call to the driver of its own if
// its pixels are cheaper that way.
constexpr float largeArea = 4096;

// From this size on a picture is worth being drawn apart from the figures before and behind it.
constexpr float backdropArea = 100000;

// Of the first rectangle, whose first and third corners lie opposite each other.
float areaOnScreen(std::span<const Vertex> vertices, const Transform& t) {
    if (vertices.size() < 4) return 0;
    const float x = vertices[2].x - vertices[0].x, y = vertices[2].y - vertices[0].y;
    return std::abs((t.a * x + t.c * y) * (t.b * x + t.d * y));
}

// One rectangle of one colour, with its sides and those of its picture along the screen's.
bool isUpright(std::span<const Corner> c, std::span<const std::uint16_t> indices) {
    return c.size() == 4 && std::ranges::equal(indices, rectangleIndices) && c[0].y == c[1].y &&
           c[1].x == c[2].x && c[2].y == c[3].y && c[3].x == c[0].x && c[0].v == c[1].v && c[1].u == c[2].u &&
           c[2].v == c[3].v && c[3].u == c[0].u &&
           std::ranges::all_of(c, [&c](const Corner& each) { return each.color == c[0].color; });
}

// Cuts an upright rectangle down to a box. Left to the driver, one that reaches far beyond the
// screen becomes triangles, and loses the quick way of software rasterisers.
void crop(std::span<Corner> corners, const Box& box) {
    const Corner from = corners[0], to = corners[2];
    for (Corner& c : corners) {
        const float x = std::clamp(c.x, box.left, box.right), y = std::clamp(c.y, box.bottom, box.top);
        c.u += (x - c.x) * (to.u - from.u) / (to.x - from.x);
        c.v += (y - c.y) * (to.v - from.v) / (to.y - from.y);
        c.x = x;
        c.y = y;
    }
}

// The transform is a copy, since the compiler cannot know that no corner is written over it.
void place(std::span<const Vertex> vertices, const Transform t, Color tint, Corner* to) {
    const bool isTinted = tint != Color{};
    if (!isTinted && t.b == 0 && t.c == 0) {
        // Nearly everything. Four numbers alike take the processor no longer than one, so the place in
        // the picture goes the same way, unchanged.
        using Four = float __attribute__((vector_size(16)));
        const Four factor = {t.a, t.d, 1, 1}, way = {t.tx, t.ty, 0, 0};
        for (const Vertex& v : vertices) {
            const Four at = Four{v.x, v.y, v.u, v.v} * factor + way;
            *to++ = {at[0], at[1], at[2], at[3], v.color};
        }
        return;
    }
    for (const Vertex& v : vertices) {
        const Vec2 at = t.apply({v.x, v.y});
        *to++ = {at.x, at.y, v.u, v.v, isTinted ? v.color * tint : v.color};
    }
}

// Copies indices so that they count from the corner `first`.
void shift(std::span<const std::uint16_t> indices, std::size_t first, std::uint16_t* to) {
    // Four indices at a time: none of the sums outgrows its 16 bits.
    const std::uint64_t four = first * 0x0001000100010001;
    std::size_t i = 0;
    for (; i + 4 <= indices.size(); i += 4) {
        std::uint64_t group;
        std::memcpy(&group, &indices[i], sizeof group);
        group += four;
        std::memcpy(to + i, &group, sizeof group);
    }
    for (; i < indices.size(); ++i) to[i] = static_cast<std::uint16_t>(first + indices[i]);
}

}  // namespace

const Renderer::State Renderer::plain_;

void Renderer::beginUnseen(Size design) {
    seen_ = false;
    look_ = {};
    list_.clear();
    blockStart_ = 0;
    state_ = &plain_;
    clips_ = {{{0, 0, design.width, design.height}, false}};
    setClip();
}

void Renderer::begin(int pixelWidth, int pixelHeight, Size design) {
    beginUnseen(design);
    seen_ = true;
    painter_.setSurface(pixelWidth, pixelHeight, design);
}

void Renderer::end() {
    if (seen_) painter_.send(list_);
}

// Sees to it that the last call of the list suits these corners.
void Renderer::chooseCall(const Texture& texture, std::span<const Corner> written, float area, bool grey) {
    DrawList::Look next = look_;
    next.texture = texture.handle();
    next.paint = look_.stencil != Stencil::Obey ? Paint::Mask : grey ? Paint::Grey : Paint::Tinted;
    next.opaque = false;
    next.fill = {};
    if (next.paint == Paint::Tinted && area >= largeArea) {
        const Color color = written[0].color;
        auto isEven = [color](const Corner& each) { return each.color == color; };
        if (std::all_of(written.begin(), written.end(), isEven)) {
            next.opaque = look_.blend == Blend::Normal && color.a == 255 && texture.opaque();
            if (color == Color{}) next.paint = Paint::Plain;
            if (&texture == white_.get()) {
                next.paint = Paint::Fill;
                next.fill = color;
            }
        }
    }
    look_ = next;
    sharedTexture_ = look_.opaque || look_.isQuick() ? 0 : look_.texture;
    if (list_.calls.empty() || list_.calls.back().look != look_ || list_.calls.back().block != blockStart_)
        list_.calls.push_back({look_, blockStart_, list_.indexCount, 0});
}

void Renderer::triangles(const Texture* texture, std::span<const Vertex> vertices,
                         std::span<const std::uint16_t> indices) {
    const Clip& clip = clips_.back();
    Color tint = state_->tint;
    if (shade_ != Shade::None) tint = shade_ == Shade::Dim ? Color{77, 77, 77} : Color{};
    if (tint.a == 0 || vertices.empty() || clip.left >= clip.right || clip.bottom >= clip.top) return;
    if (!texture) texture = white_.get();
    const unsigned handle = texture->handle();
    if (!handle) return;

    if (list_.cornerCount - blockStart_ + vertices.size() > blockSize) {
        blockStart_ = list_.cornerCount;
        sharedTexture_ = 0;
    }
    list_.reserve(vertices.size(), indices.size());

    const std::span<Corner> written{list_.corners.data() + list_.cornerCount, vertices.size()};
    place(vertices, state_->transform, tint, written.data());
    const float area = areaOnScreen(vertices, state_->transform);
    // Long lists consist mostly of what lies outside of their window.
    if ((clips_.size() > 1 || area >= backdropArea) && areBeside(written, clip)) return;

    const bool isBackdrop = area >= backdropArea && isUpright(written, indices);
    // With a margin, so that the clip alone decides about the pixels at its edge.
    if (isBackdrop) crop(written, {clip.left - 2, clip.bottom - 2, clip.right + 2, clip.top + 2});

    // Mostly a small picture that the last call takes as well.
    if (area >= largeArea || handle != sharedTexture_)
        chooseCall(*texture, written, area, shade_ == Shade::Grey);
    shift(indices, list_.cornerCount - blockStart_, list_.indices.data() + list_.indexCount);
    list_.cornerCount += vertices.size();
    list_.indexCount += indices.size();
    list_.calls.back().indexCount += indices.size();
    list_.calls.back().isBackdrop |= isBackdrop && look_.isQuick();
}

void Renderer::setShade(Shade shade) {
    shade_ = shade;
    sharedTexture_ = 0;
}

void Renderer::setBlend(Blend blend) {
    if (look_.blend != blend) sharedTexture_ = 0;
    look_.blend = blend;
}

void Renderer::setStencil(Stencil stencil) {
    look_.stencil = stencil;
    sharedTexture_ = 0;
}

void Renderer::setClip() {
    look_.clip = clips_.back();
    sharedTexture_ = 0;
}

void Renderer::pushClip(Rect own) {
    const Transform& t = state_->transform;
    if (std::abs(t.a * t.b) > 1e-5f || std::abs(t.c * t.d) > 1e-5f) {
        // A turned rectangle is no rectangle of the screen.
        const State& outer = state();
        const State opaque{outer.transform, {}};
        setState(opaque);
        beginMask(false);
        picture(nullptr, own);
        endMask();
        setState(outer);
        return;
    }
    Vec2 a = t.apply({own.x, own.y});
    Vec2 b = t.apply({own.x + own.width, own.y + own.height});
    const Clip outer = clips_.back();
    clips_.push_back({{std::max(outer.left, std::min(a.x, b.x)), std::max(outer.bottom, std::min(a.y, b.y)),
                       std::min(outer.right, std::max(a.x, b.x)), std::min(outer.top, std::max(a.y, b.y))},
                      false});
    setClip();
}

void Renderer::popClip() {
    if (clips_.back().isMask) {
        --look_.level;
        setStencil(Stencil::Clear);
        fillClip();
        setStencil(Stencil::Obey);
    }
    clips_.pop_back();
    setClip();
}

void Renderer::beginMask(bool inverted) {
    setStencil(Stencil::Add);
    if (!inverted) return;
    fillClip();
    setStencil(Stencil::Take);
}

void Renderer::endMask() {
    setStencil(Stencil::Obey);
    ++look_.level;
    Clip clip = clips_.back();
    clip.isMask = true;
    clips_.push_back(clip);
}

// Draws over all that the current clip shows.
void Renderer::fillClip() {
    const State& outer = state();
    setState(plain_);
    const Clip& clip = clips_.back();
    picture(nullptr, {clip.left, clip.bottom, clip.right - clip.left, clip.top - clip.bottom});
    setState(outer);
}
