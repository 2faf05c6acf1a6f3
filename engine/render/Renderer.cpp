#include "engine/render/Renderer.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>
#include <cstring>
#include <optional>
#include <stdexcept>
#include <string>

namespace {

struct Corner {
    float x, y;
    float u, v;
    Color color;
};

// Whether all corners lie on one and the same side of a box.
bool areBeside(std::span<const Corner> corners, Vec2 low, Vec2 high) {
    auto all = [&](auto test) { return std::all_of(corners.begin(), corners.end(), test); };
    return all([&](const Corner& c) { return c.x <= low.x; }) ||
           all([&](const Corner& c) { return c.x >= high.x; }) ||
           all([&](const Corner& c) { return c.y <= low.y; }) ||
           all([&](const Corner& c) { return c.y >= high.y; });
}

// From this size on, in square points, a picture is worth a call to the driver of its own if
// its pixels are cheaper that way.
constexpr float largeArea = 4096;

// Judged by the first rectangle, whose first and third corners lie opposite each other.
bool isLarge(std::span<const Corner> corners, float area = largeArea) {
    return corners.size() > 3 &&
           std::abs((corners[2].x - corners[0].x) * (corners[2].y - corners[0].y)) >= area;
}

// From this size on a picture is worth being drawn apart from the figures before and behind it.
constexpr float backdropArea = 100000;

// One rectangle of one colour, with its sides and those of its picture along the screen's.
bool isUpright(std::span<const Corner> c, std::span<const std::uint16_t> indices) {
    return c.size() == 4 && std::ranges::equal(indices, rectangleIndices) && c[0].y == c[1].y &&
           c[1].x == c[2].x && c[2].y == c[3].y && c[3].x == c[0].x && c[0].v == c[1].v && c[1].u == c[2].u &&
           c[2].v == c[3].v && c[3].u == c[0].u &&
           std::ranges::all_of(c, [&c](const Corner& each) { return each.color == c[0].color; });
}

// Cuts an upright rectangle down to a box. Left to the driver, one that reaches far beyond the
// screen becomes triangles, and loses the quick way of software rasterisers.
void crop(std::span<Corner> corners, Vec2 low, Vec2 high) {
    const Corner from = corners[0], to = corners[2];
    for (Corner& c : corners) {
        const float x = std::clamp(c.x, low.x, high.x), y = std::clamp(c.y, low.y, high.y);
        c.u += (x - c.x) * (to.u - from.u) / (to.x - from.x);
        c.v += (y - c.y) * (to.v - from.v) / (to.y - from.y);
        c.x = x;
        c.y = y;
    }
}

bool isSoftwareRasteriser() {
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return name && std::strstr(name, "llvmpipe");
}

// Indices have 16 bits, so the corners of one upload are counted in blocks of this size.
constexpr std::size_t blockSize = 65536;

const char* const vertexSource = R"(
attribute vec2 place;
attribute vec2 part;
attribute vec4 color;
uniform vec4 view;
varying vec2 partOut;
varying vec4 colorOut;
void main() {
    gl_Position = vec4(place * view.xy + view.zw, 0.0, 1.0);
    partOut = part;
    colorOut = vec4(color.rgb * color.a, color.a);
}
)";

const char* const fragmentHead = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
precision highp sampler2D;
#else
precision mediump float;
#endif
uniform sampler2D texture;
uniform vec4 evenColor;
uniform float threshold;
varying vec2 partOut;
varying vec4 colorOut;
void main() {
)";

// Software rasterisers have a way for upright rectangles that takes a tenth of the time, as
// long as the shader does no more than read and multiply: the first two keep to that.
const char* const plainTexture = R"(
    gl_FragColor = texture2D(texture, partOut);
})";

const char* const evenFill = R"(
    gl_FragColor = evenColor;
})";

// Some drivers mix up the channels of corner colours on that way; min() keeps them off it.
const char* const tintedTexture = R"(
    gl_FragColor = min(texture2D(texture, partOut) * colorOut, 1.0);
})";

const char* const greyTexture = R"(
    vec4 texel = texture2D(texture, partOut);
    float light = min(0.4 * (texel.r + texel.g + texel.b), texel.a);
    gl_FragColor = vec4(light, light, light, texel.a) * colorOut;
})";

const char* const maskTexture = R"(
    if (texture2D(texture, partOut).a * colorOut.a <= threshold) discard;
    gl_FragColor = vec4(1.0);
})";

unsigned compile(unsigned kind, const std::string& source) {
    unsigned shader = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    int ok = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &ok);
    if (!ok) {
        char log[512] = "";
        glGetShaderInfoLog(shader, sizeof log, nullptr, log);
        throw std::runtime_error(std::string("a shader does not compile: ") + log);
    }
    return shader;
}

struct Program {
    unsigned handle = 0;
    int view = -1;
    int threshold = -1;
    int evenColor = -1;

    explicit Program(const std::string& fragment) : handle(glCreateProgram()) {
        unsigned first = compile(GL_VERTEX_SHADER, vertexSource);
        unsigned second = compile(GL_FRAGMENT_SHADER, fragmentHead + fragment);
        glAttachShader(handle, first);
        glAttachShader(handle, second);
        const char* const names[] = {"place", "part", "color"};
        for (unsigned i = 0; i < 3; ++i) glBindAttribLocation(handle, i, names[i]);
        glLinkProgram(handle);
        glDeleteShader(first);
        glDeleteShader(second);
        view = glGetUniformLocation(handle, "view");
        threshold = glGetUniformLocation(handle, "threshold");
        evenColor = glGetUniformLocation(handle, "evenColor");
    }
    ~Program() { glDeleteProgram(handle); }
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;
};

// The colours of textures and corners are multiplied by their alpha.
void setBlending(Blend blend, bool opaque) {
    if (opaque) {
        glDisable(GL_BLEND);
        return;
    }
    glEnable(GL_BLEND);
    switch (blend) {
        case Blend::Normal:
            glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
            break;
        case Blend::Additive:
            glBlendFunc(GL_ONE, GL_ONE);
            break;
        case Blend::Multiply:
            glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
            break;
        case Blend::Screen:
            glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR);
            break;
    }
}

// What drawing does with the stencil buffer, which counts for each pixel the masks that
// let it through. `level` is the number of masks that hold.
enum class Stencil {
    Obey,   // draw where all masks let it through
    Add,    // let these pixels through one more mask
    Take,   // take them out of it again
    Clear,  // forget the innermost mask
};

void setStencil(Stencil stencil, int level) {
    const GLboolean seen = stencil == Stencil::Obey;
    glColorMask(seen, seen, seen, GL_TRUE);
    if (seen && level == 0) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    glEnable(GL_STENCIL_TEST);
    switch (stencil) {
        case Stencil::Obey:
            glStencilFunc(GL_EQUAL, level, 0xff);
            glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
            break;
        case Stencil::Add:
            glStencilFunc(GL_EQUAL, level, 0xff);
            glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
            break;
        case Stencil::Take:
            glStencilFunc(GL_EQUAL, level + 1, 0xff);
            glStencilOp(GL_KEEP, GL_KEEP, GL_DECR);
            break;
        case Stencil::Clear:
            glStencilFunc(GL_LESS, level, 0xff);
            glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
            break;
    }
}

// A picture to draw on that has a stencil buffer. The window has none, since software
// rasterisers pay for one in every pixel of every frame, and few frames have masks.
class MaskSurface {
public:
    ~MaskSurface() { free(); }

    void bind(int width, int height) {
        if (!picture_ || picture_->width() != width || picture_->height() != height) make(width, height);
        glBindFramebuffer(GL_FRAMEBUFFER, frame_);
    }
    unsigned texture() const { return picture_->handle(); }

private:
    void make(int width, int height) {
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
        if (packed) glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, stencil_);
    }
    void free() {
        glDeleteFramebuffers(1, &frame_);
        glDeleteRenderbuffers(1, &stencil_);
    }

    std::shared_ptr<Texture> picture_;
    unsigned frame_ = 0;
    unsigned stencil_ = 0;
};

}  // namespace

const Renderer::State Renderer::plain_;

struct Renderer::Gl {
    enum class Paint { Plain, Fill, Tinted, Grey, Mask };

    // What all triangles of a call to the driver have in common.
    struct Look {
        unsigned texture = 0;
        Paint paint = Paint::Tinted;
        Color fill;  // for Paint::Fill
        bool opaque = false;
        Blend blend = Blend::Normal;
        Stencil stencil = Stencil::Obey;
        int level = 0;
        float threshold = 0;
        Clip clip{};
        bool isQuick() const { return paint == Paint::Plain || paint == Paint::Fill; }
        bool operator==(const Look&) const = default;
    };
    struct Call {
        Look look;
        std::size_t block;
        std::size_t firstIndex;
        std::size_t indexCount;
        bool isBackdrop = false;
    };

    // By their Paint.
    const Program programs[5] = {Program(plainTexture), Program(evenFill), Program(tintedTexture),
                                 Program(greyTexture), Program(maskTexture)};
    const bool inSoftware = isSoftwareRasteriser();
    unsigned cornerBuffer = 0;
    unsigned indexBuffer = 0;
    std::shared_ptr<Texture> white;
    MaskSurface maskSurface;

    // Storage that only grows; the counts say how much of it is in use.
    std::vector<Corner> corners;
    std::vector<std::uint16_t> indices;
    std::size_t cornerCount = 0;
    std::size_t indexCount = 0;
    std::size_t blockStart = 0;
    std::vector<Call> calls;
    int callsSent = 0;

    // How the last triangles were drawn, with what holds for the next ones already: clip,
    // masks and blending.
    Look look;
    // Whether any of that has changed since, or the list of calls has.
    bool changed = true;

    bool seen = false;
    int width = 0;
    int height = 0;
    Vec2 corner;  // the pixel of the scene's lower left corner
    float scale = 1;

    void forget() {
        cornerCount = 0;
        indexCount = 0;
        blockStart = 0;
        calls.clear();
        changed = true;
    }
    void reserve(std::size_t moreCorners, std::size_t moreIndices) {
        if (corners.size() < cornerCount + moreCorners) corners.resize((cornerCount + moreCorners) * 2);
        if (indices.size() < indexCount + moreIndices) indices.resize((indexCount + moreIndices) * 2);
    }
    void setStencil(Stencil stencil) {
        look.stencil = stencil;
        changed = true;
    }
    void chooseCall(const Texture& texture, std::span<const Corner> written, bool grey);

    void send();
    std::optional<Clip> maskedArea() const;
    void sendWithin(const Clip& area, bool withMasks);
    void upload(std::span<const Corner> newCorners, std::span<const std::uint16_t> newIndices) const;
    void readCornersFrom(std::size_t first) const;
    void setLook(const Look& next, const Look* last) const;
    void scissor(const Clip& clip) const;
    void showMaskSurface(const Clip& area) const;
};

Renderer::Renderer() : gl_(std::make_unique<Gl>()) {
    glGenBuffers(1, &gl_->cornerBuffer);
    glGenBuffers(1, &gl_->indexBuffer);
    gl_->white = Texture::create({1, 1, {255, 255, 255, 255}});
}

Renderer::~Renderer() {
    glDeleteBuffers(1, &gl_->cornerBuffer);
    glDeleteBuffers(1, &gl_->indexBuffer);
}

void Renderer::beginUnseen(Size design) {
    pixelScale_ = 0;
    gl_->seen = false;
    gl_->look = {};
    gl_->forget();
    state_ = &plain_;
    clips_ = {{0, 0, design.width, design.height, false}};
    setClip();
}

void Renderer::begin(int pixelWidth, int pixelHeight, Size design) {
    beginUnseen(design);
    Gl& gl = *gl_;
    gl.seen = true;
    gl.width = pixelWidth;
    gl.height = pixelHeight;
    auto width = static_cast<float>(pixelWidth);
    auto height = static_cast<float>(pixelHeight);
    pixelScale_ = std::min(width / design.width, height / design.height);
    gl.scale = pixelScale_;
    gl.corner = {std::floor((width - design.width * pixelScale_) / 2),
                 std::floor((height - design.height * pixelScale_) / 2)};
}

void Renderer::end() {
    if (gl_->seen) gl_->send();
    gl_->forget();
}

int Renderer::drawCalls() const {
    return gl_->callsSent;
}

std::size_t Renderer::cornerCount() const {
    return gl_->cornerCount;
}

// Sees to it that the last call of the list suits these corners.
void Renderer::Gl::chooseCall(const Texture& texture, std::span<const Corner> written, bool grey) {
    const bool large = isLarge(written);
    const bool isShared = !look.opaque && !look.isQuick();
    if (!changed && !large && isShared && look.texture == texture.handle()) return;

    Look next = look;
    next.texture = texture.handle();
    next.paint = look.stencil != Stencil::Obey ? Paint::Mask : grey ? Paint::Grey : Paint::Tinted;
    next.opaque = false;
    next.fill = {};
    if (next.paint == Paint::Tinted && large) {
        const Color color = written[0].color;
        auto isEven = [color](const Corner& each) { return each.color == color; };
        if (std::all_of(written.begin(), written.end(), isEven)) {
            next.opaque = look.blend == Blend::Normal && color.a == 255 && texture.opaque();
            if (color == Color{}) next.paint = Paint::Plain;
            if (&texture == white.get()) {
                next.paint = Paint::Fill;
                next.fill = color;
            }
        }
    }
    changed = false;
    look = next;
    if (calls.empty() || calls.back().look != look || calls.back().block != blockStart)
        calls.push_back({look, blockStart, indexCount, 0});
}

void Renderer::triangles(const Texture* texture, std::span<const Vertex> vertices,
                         std::span<const std::uint16_t> indices) {
    Gl& gl = *gl_;
    const Clip& clip = clips_.back();
    Color tint = state_->tint;
    if (shade_ != Shade::None) tint = shade_ == Shade::Dim ? Color{77, 77, 77} : Color{};
    if (tint.a == 0 || vertices.empty() || clip.left >= clip.right || clip.bottom >= clip.top) return;
    if (!texture) texture = gl.white.get();
    if (!texture->handle()) return;

    if (gl.cornerCount - gl.blockStart + vertices.size() > blockSize) {
        gl.blockStart = gl.cornerCount;
        gl.changed = true;
    }
    gl.reserve(vertices.size(), indices.size());

    // Copies, since the compiler cannot know that the corners are not written over them.
    const Transform t = state_->transform;
    auto write = [&](auto colorOf) {
        Corner* corner = gl.corners.data() + gl.cornerCount;
        for (const Vertex& v : vertices) {
            Vec2 place = t.apply({v.x, v.y});
            *corner++ = {place.x, place.y, v.u, v.v, colorOf(v)};
        }
    };
    if (tint == Color{} && t.b == 0 && t.c == 0) {
        // Nearly everything.
        Corner* corner = gl.corners.data() + gl.cornerCount;
        for (const Vertex& v : vertices) *corner++ = {v.x * t.a + t.tx, v.y * t.d + t.ty, v.u, v.v, v.color};
    } else if (tint == Color{}) {
        write([](const Vertex& v) { return v.color; });
    } else {
        write([tint](const Vertex& v) { return v.color * tint; });
    }
    // Long lists consist mostly of what lies outside of their window.
    const std::span<Corner> written{gl.corners.data() + gl.cornerCount, vertices.size()};
    if (clips_.size() > 1 && areBeside(written, {clip.left, clip.bottom}, {clip.right, clip.top})) return;

    const bool isBackdrop = isLarge(written, backdropArea) && isUpright(written, indices);
    // With a margin, so that the clip alone decides about the pixels at its edge.
    if (isBackdrop) crop(written, {clip.left - 2, clip.bottom - 2}, {clip.right + 2, clip.top + 2});

    gl.chooseCall(*texture, written, shade_ == Shade::Grey);
    const std::size_t first = gl.cornerCount - gl.blockStart;
    // Four indices at a time: none of the sums outgrows its 16 bits.
    const std::uint64_t four = first * 0x0001000100010001;
    std::uint16_t* to = gl.indices.data() + gl.indexCount;
    std::size_t i = 0;
    for (; i + 4 <= indices.size(); i += 4) {
        std::uint64_t group;
        std::memcpy(&group, &indices[i], sizeof group);
        group += four;
        std::memcpy(to + i, &group, sizeof group);
    }
    for (; i < indices.size(); ++i) to[i] = static_cast<std::uint16_t>(first + indices[i]);
    gl.cornerCount += vertices.size();
    gl.indexCount += indices.size();
    gl.calls.back().indexCount += indices.size();
    gl.calls.back().isBackdrop |= isBackdrop && gl.look.isQuick();
}

void Renderer::setShade(Shade shade) {
    shade_ = shade;
    gl_->changed = true;
}

void Renderer::setBlend(Blend blend) {
    gl_->changed |= gl_->look.blend != blend;
    gl_->look.blend = blend;
}

void Renderer::setClip() {
    gl_->look.clip = clips_.back();
    gl_->changed = true;
}

void Renderer::pushClip(Rect own) {
    const Transform& t = state_->transform;
    if (std::abs(t.a * t.b) > 1e-5f || std::abs(t.c * t.d) > 1e-5f) {
        // A turned rectangle is no rectangle of the screen.
        const State& outer = state();
        const State opaque{outer.transform, {}};
        setState(opaque);
        beginMask(0, false);
        picture(nullptr, own);
        endMask();
        setState(outer);
        return;
    }
    Vec2 a = t.apply({own.x, own.y});
    Vec2 b = t.apply({own.x + own.width, own.y + own.height});
    const Clip outer = clips_.back();
    clips_.push_back({std::max(outer.left, std::min(a.x, b.x)), std::max(outer.bottom, std::min(a.y, b.y)),
                      std::min(outer.right, std::max(a.x, b.x)), std::min(outer.top, std::max(a.y, b.y)),
                      false});
    setClip();
}

void Renderer::popClip() {
    if (clips_.back().isMask) {
        --gl_->look.level;
        gl_->setStencil(Stencil::Clear);
        fillClip();
        gl_->setStencil(Stencil::Obey);
    }
    clips_.pop_back();
    setClip();
}

void Renderer::beginMask(float threshold, bool inverted) {
    gl_->look.threshold = std::min(threshold, 0.999f);
    gl_->setStencil(Stencil::Add);
    if (!inverted) return;
    fillClip();
    gl_->setStencil(Stencil::Take);
}

void Renderer::endMask() {
    gl_->setStencil(Stencil::Obey);
    ++gl_->look.level;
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

// Draws all that was collected. Software rasterisers take three times as long for a pixel with a
// stencil, so only the area that masks cover is drawn that way, and then laid over the rest.
void Renderer::Gl::send() {
    const Clip whole{-corner.x / scale, -corner.y / scale, (static_cast<float>(width) - corner.x) / scale,
                     (static_cast<float>(height) - corner.y) / scale};
    const auto extent = [](const Clip& area) { return (area.right - area.left) * (area.top - area.bottom); };
    const std::optional<Clip> masked = maskedArea();
    const bool mostlyMasked = masked && extent(*masked) > extent(whole) / 2;

    callsSent = 0;
    glViewport(0, 0, width, height);
    upload({corners.data(), cornerCount}, {indices.data(), indexCount});
    if (!mostlyMasked) sendWithin(whole, false);
    if (!masked) return;
    const Clip& area = mostlyMasked ? whole : *masked;
    maskSurface.bind(width, height);
    sendWithin(area, true);
    showMaskSurface(area);
}

// The box around all that any mask lets through; none in a frame without masks.
std::optional<Renderer::Clip> Renderer::Gl::maskedArea() const {
    std::optional<Clip> area;
    for (const Call& call : calls) {
        if (call.look.stencil != Stencil::Add) continue;
        const Clip& clip = call.look.clip;
        for (std::size_t i = 0; i < call.indexCount; ++i) {
            const Corner& at = corners[call.block + indices[call.firstIndex + i]];
            const float x = std::clamp(at.x, clip.left, clip.right),
                        y = std::clamp(at.y, clip.bottom, clip.top);
            const Clip known = area.value_or(Clip{x, y, x, y});
            area = {std::min(known.left, x), std::min(known.bottom, y), std::max(known.right, x),
                    std::max(known.top, y)};
        }
    }
    if (!area) return {};
    const float pixel = 1 / scale;
    return Clip{area->left - pixel, area->bottom - pixel, area->right + pixel, area->top + pixel};
}

// Without masks, what they hold is left out as well.
void Renderer::Gl::sendWithin(const Clip& area, bool withMasks) {
    glEnable(GL_SCISSOR_TEST);
    scissor(area);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 1);
    glClear(withMasks ? GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT : GL_COLOR_BUFFER_BIT);

    const Call* last = nullptr;
    for (const Call& call : calls) {
        if (!withMasks && (call.look.stencil != Stencil::Obey || call.look.level > 0)) continue;
        // A software rasteriser works in tiles, and one slanted triangle takes all that it holds
        // for a tile off the quick way. So it is made to finish backdrops by themselves.
        if (inSoftware && !withMasks && last && last->isBackdrop != call.isBackdrop) glFlush();
        setLook(call.look, last ? &last->look : nullptr);
        if (const Clip& clip = call.look.clip; !last || last->look.clip != clip) {
            scissor({std::max(clip.left, area.left), std::max(clip.bottom, area.bottom),
                     std::min(clip.right, area.right), std::min(clip.top, area.top)});
        }
        if (!last || last->block != call.block) readCornersFrom(call.block);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.indexCount), GL_UNSIGNED_SHORT,
                       reinterpret_cast<const void*>(call.firstIndex * sizeof(std::uint16_t)));
        last = &call;
        ++callsSent;
    }
}

void Renderer::Gl::scissor(const Clip& clip) const {
    auto pixelX = [this](float x) { return static_cast<int>(std::lround(corner.x + x * scale)); };
    auto pixelY = [this](float y) { return static_cast<int>(std::lround(corner.y + y * scale)); };
    glScissor(pixelX(clip.left), pixelY(clip.bottom), std::max(0, pixelX(clip.right) - pixelX(clip.left)),
              std::max(0, pixelY(clip.top) - pixelY(clip.bottom)));
}

void Renderer::Gl::upload(std::span<const Corner> newCorners,
                          std::span<const std::uint16_t> newIndices) const {
    glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(newCorners.size_bytes()), newCorners.data(),
                 GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(newIndices.size_bytes()), newIndices.data(),
                 GL_STREAM_DRAW);
}

void Renderer::Gl::readCornersFrom(std::size_t first) const {
    auto at = [first](std::size_t member) {
        return reinterpret_cast<const void*>(first * sizeof(Corner) + member);
    };
    for (unsigned i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Corner), at(offsetof(Corner, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Corner), at(offsetof(Corner, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Corner), at(offsetof(Corner, color)));
}

// Sets what differs from the last call.
void Renderer::Gl::setLook(const Look& next, const Look* last) const {
    if (!last || last->paint != next.paint || last->threshold != next.threshold || last->fill != next.fill) {
        const Program& program = programs[static_cast<std::size_t>(next.paint)];
        const auto w = static_cast<float>(width);
        const auto h = static_cast<float>(height);
        glUseProgram(program.handle);
        glUniform4f(program.view, 2 * scale / w, 2 * scale / h, 2 * corner.x / w - 1, 2 * corner.y / h - 1);
        if (program.threshold >= 0) glUniform1f(program.threshold, next.threshold);
        if (program.evenColor >= 0) {
            const float alpha = static_cast<float>(next.fill.a) / 255;
            const float unit = alpha / 255;
            glUniform4f(program.evenColor, static_cast<float>(next.fill.r) * unit,
                        static_cast<float>(next.fill.g) * unit, static_cast<float>(next.fill.b) * unit,
                        alpha);
        }
    }
    if (!last || last->texture != next.texture) glBindTexture(GL_TEXTURE_2D, next.texture);
    if (!last || last->opaque != next.opaque || last->blend != next.blend)
        setBlending(next.blend, next.opaque);
    if (!last || last->stencil != next.stencil || last->level != next.level) {
        ::setStencil(next.stencil, next.level);
    }
}

// Copies to the window what was drawn on the surface with masks.
void Renderer::Gl::showMaskSurface(const Clip& area) const {
    const Corner whole[] = {{-1, -1, 0, 0, {}}, {1, -1, 1, 0, {}}, {1, 1, 1, 1, {}}, {-1, 1, 0, 1, {}}};
    upload(whole, rectangleIndices);
    readCornersFrom(0);
    const Program& program = programs[static_cast<std::size_t>(Paint::Plain)];
    glUseProgram(program.handle);
    glUniform4f(program.view, 1, 1, 0, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glBindTexture(GL_TEXTURE_2D, maskSurface.texture());
    scissor(area);
    ::setStencil(Stencil::Obey, 0);
    setBlending(Blend::Normal, true);
    glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_SHORT, nullptr);
}

Image Renderer::read() const {
    Image image{gl_->width, gl_->height, {}};
    std::size_t row = static_cast<std::size_t>(image.width) * 4;
    std::vector<std::uint8_t> upsideDown(row * static_cast<std::size_t>(image.height));
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data());
    image.pixels.reserve(upsideDown.size());
    for (int y = image.height - 1; y >= 0; --y) {
        auto from = upsideDown.begin() + static_cast<std::ptrdiff_t>(row * static_cast<std::size_t>(y));
        image.pixels.insert(image.pixels.end(), from, from + static_cast<std::ptrdiff_t>(row));
    }
    return image;
}
