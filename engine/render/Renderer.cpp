#include "engine/render/Renderer.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>
#include <stdexcept>
#include <string>

namespace {

// Several textures share a call; each corner says by its slot which one it takes.
constexpr int slotCount = 4;

struct Corner {
    float x, y;
    float u, v;
    Color color;
    float slot;
};

// Whether all corners lie on one and the same side of a box.
bool areBeside(std::span<const Corner> corners, Vec2 low, Vec2 high) {
    auto all = [&](auto test) { return std::all_of(corners.begin(), corners.end(), test); };
    return all([&](const Corner& c) { return c.x <= low.x; }) ||
           all([&](const Corner& c) { return c.x >= high.x; }) ||
           all([&](const Corner& c) { return c.y <= low.y; }) ||
           all([&](const Corner& c) { return c.y >= high.y; });
}

// Indices have 16 bits, so the corners of one upload are counted in blocks of this size.
constexpr std::size_t blockSize = 65536;

const char* const vertexSource = R"(
attribute vec2 place;
attribute vec2 part;
attribute vec4 color;
attribute float slot;
uniform vec4 view;
varying vec2 partOut;
varying vec4 colorOut;
varying float slotOut;
void main() {
    gl_Position = vec4(place * view.xy + view.zw, 0.0, 1.0);
    partOut = part;
    colorOut = vec4(color.rgb * color.a, color.a);
    slotOut = slot;
}
)";

const char* const fragmentHead = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D textures[4];
uniform float threshold;
varying vec2 partOut;
varying vec4 colorOut;
varying float slotOut;
void main() {
)";

const char* const oneTexture = R"(
    gl_FragColor = texture2D(textures[0], partOut) * colorOut;
})";

const char* const manyTextures = R"(
    vec4 texel;
    if (slotOut < 0.5) texel = texture2D(textures[0], partOut);
    else if (slotOut < 1.5) texel = texture2D(textures[1], partOut);
    else if (slotOut < 2.5) texel = texture2D(textures[2], partOut);
    else texel = texture2D(textures[3], partOut);
    gl_FragColor = texel * colorOut;
})";

const char* const greyTexture = R"(
    vec4 texel = texture2D(textures[0], partOut);
    float light = min(0.4 * (texel.r + texel.g + texel.b), texel.a);
    gl_FragColor = vec4(light, light, light, texel.a) * colorOut;
})";

const char* const maskTexture = R"(
    if (texture2D(textures[0], partOut).a * colorOut.a <= threshold) discard;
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

    explicit Program(const std::string& fragment) : handle(glCreateProgram()) {
        unsigned first = compile(GL_VERTEX_SHADER, vertexSource);
        unsigned second = compile(GL_FRAGMENT_SHADER, fragmentHead + fragment);
        glAttachShader(handle, first);
        glAttachShader(handle, second);
        const char* const names[] = {"place", "part", "color", "slot"};
        for (unsigned i = 0; i < 4; ++i) glBindAttribLocation(handle, i, names[i]);
        glLinkProgram(handle);
        glDeleteShader(first);
        glDeleteShader(second);
        view = glGetUniformLocation(handle, "view");
        threshold = glGetUniformLocation(handle, "threshold");
        const int units[slotCount] = {0, 1, 2, 3};
        glUseProgram(handle);
        glUniform1iv(glGetUniformLocation(handle, "textures"), slotCount, units);
    }
    ~Program() { glDeleteProgram(handle); }
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;
};

// The colours of textures and corners are multiplied by their alpha.
void setBlending(Blend blend) {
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

}  // namespace

const Renderer::State Renderer::plain_;

struct Renderer::Gl {
    // What all triangles of a call have in common, besides their textures.
    struct Look {
        Clip clip{};
        bool grey = false;
        Blend blend = Blend::Normal;
        bool operator==(const Look&) const = default;
    };
    struct Batch {
        std::array<unsigned, slotCount> textures{};
        int textureCount = 0;
        std::size_t block = 0;
        std::size_t firstIndex = 0;
        std::size_t indexCount = 0;
        Look look;
    };

    Program one{oneTexture};
    Program many{manyTextures};
    Program grey{greyTexture};
    Program mask{maskTexture};
    unsigned cornerBuffer = 0;
    unsigned indexBuffer = 0;
    std::shared_ptr<Texture> white;

    // Storage that only grows; the counts say how much of it is in use.
    std::vector<Corner> corners;
    std::vector<std::uint16_t> indices;
    std::size_t cornerCount = 0;
    std::size_t indexCount = 0;
    std::vector<Batch> batches;
    // The texture drawn last and its slot in the last batch. 0 when the next triangles may
    // need another batch whatever their texture is.
    unsigned texture = 0;
    float slot = 0;
    std::size_t blockStart = 0;

    Stencil stencil = Stencil::Obey;
    int level = 0;
    float threshold = 0;

    bool seen = false;
    int width = 0;
    int height = 0;
    Vec2 corner;  // the pixel of the scene's lower left corner
    std::array<float, 4> view{};
    int calls = 0;

    void startBatch(const Look& look) { batches.push_back({{}, 0, blockStart, indexCount, 0, look}); }
    void forget() {
        cornerCount = 0;
        indexCount = 0;
        blockStart = 0;
        batches.clear();
        texture = 0;
    }
    void reserve(std::size_t moreCorners, std::size_t moreIndices) {
        if (corners.size() < cornerCount + moreCorners) corners.resize((cornerCount + moreCorners) * 2);
        if (indices.size() < indexCount + moreIndices) indices.resize((indexCount + moreIndices) * 2);
    }
    void setStencil() const;
    void setScissor(const Clip& clip, float scale) const;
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
    gl_->stencil = Stencil::Obey;
    gl_->level = 0;
    gl_->forget();
    state_ = &plain_;
    clips_ = {{0, 0, design.width, design.height, false}};
}

void Renderer::begin(int pixelWidth, int pixelHeight, Size design) {
    beginUnseen(design);
    Gl& gl = *gl_;
    gl.seen = true;
    gl.calls = 0;
    gl.width = pixelWidth;
    gl.height = pixelHeight;
    auto width = static_cast<float>(pixelWidth);
    auto height = static_cast<float>(pixelHeight);
    pixelScale_ = std::min(width / design.width, height / design.height);
    gl.corner = {std::floor((width - design.width * pixelScale_) / 2),
                 std::floor((height - design.height * pixelScale_) / 2)};
    gl.view = {2 * pixelScale_ / width, 2 * pixelScale_ / height, 2 * gl.corner.x / width - 1,
               2 * gl.corner.y / height - 1};

    glDisable(GL_SCISSOR_TEST);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 1);
    glClearStencil(0);
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glViewport(0, 0, pixelWidth, pixelHeight);
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
}

void Renderer::end() {
    flush();
}

int Renderer::drawCalls() const {
    return gl_->calls;
}

std::size_t Renderer::cornerCount() const {
    return gl_->cornerCount;
}

// Finds the texture's slot in the batch at hand, or begins another batch.
void Renderer::chooseBatch(unsigned texture) {
    Gl& gl = *gl_;
    const Gl::Look look = {clips_.back(), shade_ == Shade::Grey, blend_};
    const int slots = look.grey || gl.stencil != Stencil::Obey ? 1 : slotCount;
    if (gl.batches.empty() || gl.batches.back().look != look || gl.batches.back().block != gl.blockStart) {
        gl.startBatch(look);
    }
    const auto& held = gl.batches.back().textures;
    int slot = 0;
    while (slot < gl.batches.back().textureCount && held[static_cast<std::size_t>(slot)] != texture) ++slot;
    if (slot == slots) {
        gl.startBatch(look);
        slot = 0;
    }
    Gl::Batch& batch = gl.batches.back();
    if (slot == batch.textureCount) {
        batch.textures[static_cast<std::size_t>(slot)] = texture;
        ++batch.textureCount;
    }
    gl.texture = texture;
    gl.slot = static_cast<float>(slot);
}

void Renderer::triangles(const Texture* texture, std::span<const Vertex> vertices,
                         std::span<const std::uint16_t> indices) {
    Gl& gl = *gl_;
    const Clip& clip = clips_.back();
    Color tint = state_->tint;
    if (shade_ != Shade::None) tint = shade_ == Shade::Dim ? Color{77, 77, 77} : Color{};
    if (tint.a == 0 || indices.empty() || clip.left >= clip.right || clip.bottom >= clip.top) return;
    const unsigned handle = texture ? texture->handle() : gl.white->handle();
    if (!handle) return;

    if (gl.cornerCount - gl.blockStart + vertices.size() > blockSize) {
        gl.blockStart = gl.cornerCount;
        gl.texture = 0;
    }
    if (handle != gl.texture) chooseBatch(handle);
    gl.reserve(vertices.size(), indices.size());

    // Copies, since the compiler cannot know that the corners are not written over them.
    const Transform t = state_->transform;
    const float slot = gl.slot;
    auto write = [&](auto colorOf) {
        Corner* corner = gl.corners.data() + gl.cornerCount;
        for (const Vertex& v : vertices) {
            Vec2 place = t.apply({v.x, v.y});
            *corner++ = {place.x, place.y, v.u, v.v, colorOf(v), slot};
        }
    };
    if (tint == Color{}) {
        write([](const Vertex& v) { return v.color; });
    } else {
        write([tint](const Vertex& v) { return v.color * tint; });
    }
    // Long lists consist mostly of what lies outside of their window.
    const std::span<const Corner> written{gl.corners.data() + gl.cornerCount, vertices.size()};
    if (clips_.size() > 1 && areBeside(written, {clip.left, clip.bottom}, {clip.right, clip.top})) return;

    const std::size_t first = gl.cornerCount - gl.blockStart;
    std::uint16_t* index = gl.indices.data() + gl.indexCount;
    for (std::uint16_t each : indices) *index++ = static_cast<std::uint16_t>(first + each);
    gl.cornerCount += vertices.size();
    gl.indexCount += indices.size();
    gl.batches.back().indexCount += indices.size();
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
    gl_->texture = 0;
    clips_.push_back({std::max(outer.left, std::min(a.x, b.x)), std::max(outer.bottom, std::min(a.y, b.y)),
                      std::min(outer.right, std::max(a.x, b.x)), std::min(outer.top, std::max(a.y, b.y)),
                      false});
}

void Renderer::popClip() {
    bool wasMask = clips_.back().isMask;
    if (wasMask) {
        flush();
        --gl_->level;
        gl_->stencil = Stencil::Clear;
        fillClip();
        flush();
        gl_->stencil = Stencil::Obey;
    }
    clips_.pop_back();
    gl_->texture = 0;
}

void Renderer::setShade(Shade shade) {
    shade_ = shade;
    gl_->texture = 0;
}

void Renderer::setBlend(Blend blend) {
    blend_ = blend;
    gl_->texture = 0;
}

void Renderer::beginMask(float threshold, bool inverted) {
    flush();
    gl_->threshold = std::min(threshold, 0.999f);
    gl_->stencil = Stencil::Add;
    if (!inverted) return;
    fillClip();
    flush();
    gl_->stencil = Stencil::Take;
}

void Renderer::endMask() {
    flush();
    gl_->stencil = Stencil::Obey;
    ++gl_->level;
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

void Renderer::Gl::setStencil() const {
    glColorMask(stencil == Stencil::Obey, stencil == Stencil::Obey, stencil == Stencil::Obey, GL_TRUE);
    if (stencil == Stencil::Obey && level == 0) {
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

void Renderer::Gl::setScissor(const Clip& clip, float scale) const {
    auto pixelX = [this, scale](float x) { return static_cast<int>(std::lround(corner.x + x * scale)); };
    auto pixelY = [this, scale](float y) { return static_cast<int>(std::lround(corner.y + y * scale)); };
    glScissor(pixelX(clip.left), pixelY(clip.bottom), pixelX(clip.right) - pixelX(clip.left),
              pixelY(clip.top) - pixelY(clip.bottom));
}

void Renderer::flush() {
    Gl& gl = *gl_;
    if (gl.seen && gl.indexCount > 0) {
        glBindBuffer(GL_ARRAY_BUFFER, gl.cornerBuffer);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(gl.cornerCount * sizeof(Corner)),
                     gl.corners.data(), GL_STREAM_DRAW);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, gl.indexBuffer);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(gl.indexCount * sizeof(std::uint16_t)),
                     gl.indices.data(), GL_STREAM_DRAW);
        for (unsigned i = 0; i < 4; ++i) glEnableVertexAttribArray(i);
        gl.setStencil();
        for (const Gl::Batch& batch : gl.batches) {
            if (batch.indexCount == 0) continue;
            const Program& program = gl.stencil != Stencil::Obey ? gl.mask
                                     : batch.look.grey           ? gl.grey
                                     : batch.textureCount > 1    ? gl.many
                                                                 : gl.one;
            glUseProgram(program.handle);
            glUniform4fv(program.view, 1, gl.view.data());
            if (program.threshold >= 0) glUniform1f(program.threshold, gl.threshold);
            gl.setScissor(batch.look.clip, pixelScale_);
            setBlending(batch.look.blend);
            for (int i = 0; i < batch.textureCount; ++i) {
                glActiveTexture(static_cast<GLenum>(GL_TEXTURE0 + i));
                glBindTexture(GL_TEXTURE_2D, batch.textures[i]);
            }
            glActiveTexture(GL_TEXTURE0);
            auto at = [&](std::size_t member) {
                return reinterpret_cast<const void*>(batch.block * sizeof(Corner) + member);
            };
            glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Corner), at(offsetof(Corner, x)));
            glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Corner), at(offsetof(Corner, u)));
            glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Corner),
                                  at(offsetof(Corner, color)));
            glVertexAttribPointer(3, 1, GL_FLOAT, GL_FALSE, sizeof(Corner), at(offsetof(Corner, slot)));
            glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_SHORT,
                           reinterpret_cast<const void*>(batch.firstIndex * sizeof(std::uint16_t)));
            ++gl.calls;
        }
    }
    gl.forget();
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
