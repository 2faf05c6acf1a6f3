#include "engine/render/Renderer.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <array>
#include <cstddef>
#include <stdexcept>
#include <string>
#include <vector>

namespace {

// Several textures share a call; each corner says by its slot which one it takes.
constexpr int slotCount = 4;

struct Corner {
    float x, y;
    float u, v;
    Color color;
    float slot;
};

// Indices have 16 bits, so the corners of one upload are counted in blocks of this size.
constexpr std::size_t blockSize = 65536;

struct Batch {
    std::array<unsigned, slotCount> textures{};
    int textureCount = 0;
    std::size_t block = 0;
    std::size_t firstIndex = 0;
    std::size_t indexCount = 0;
};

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
varying vec2 partOut;
varying vec4 colorOut;
varying float slotOut;
)";

const char* const oneTexture = R"(
void main() { gl_FragColor = texture2D(textures[0], partOut) * colorOut; }
)";

const char* const manyTextures = R"(
void main() {
    vec4 texel;
    if (slotOut < 0.5) texel = texture2D(textures[0], partOut);
    else if (slotOut < 1.5) texel = texture2D(textures[1], partOut);
    else if (slotOut < 2.5) texel = texture2D(textures[2], partOut);
    else texel = texture2D(textures[3], partOut);
    gl_FragColor = texel * colorOut;
}
)";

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
        const int units[slotCount] = {0, 1, 2, 3};
        glUseProgram(handle);
        glUniform1iv(glGetUniformLocation(handle, "textures"), slotCount, units);
    }
    ~Program() { glDeleteProgram(handle); }
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;
};

std::uint8_t multiply(unsigned a, unsigned b) {
    return static_cast<std::uint8_t>((a * b + 127) / 255);
}

Color multiply(Color a, Color b) {
    return {multiply(a.r, b.r), multiply(a.g, b.g), multiply(a.b, b.b), multiply(a.a, b.a)};
}

}  // namespace

struct Renderer::Gl {
    Program one{oneTexture};
    Program many{manyTextures};
    unsigned cornerBuffer = 0;
    unsigned indexBuffer = 0;
    std::shared_ptr<Texture> white;

    std::vector<Corner> corners;
    std::vector<std::uint16_t> indices;
    std::vector<Batch> batches;
    std::size_t blockStart = 0;

    int width = 0;
    int height = 0;
    std::array<float, 4> view{};
    int calls = 0;
    int lastCalls = 0;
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

void Renderer::begin(int pixelWidth, int pixelHeight, Size design) {
    gl_->width = pixelWidth;
    gl_->height = pixelHeight;
    gl_->calls = 0;
    float scale = std::min(pixelWidth / design.width, pixelHeight / design.height);
    int width = static_cast<int>(design.width * scale + 0.5f);
    int height = static_cast<int>(design.height * scale + 0.5f);
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 1);
    glClearStencil(0);
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glViewport((pixelWidth - width) / 2, (pixelHeight - height) / 2, width, height);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    gl_->view = {2 / design.width, 2 / design.height, -1, -1};
    state_ = {};
}

void Renderer::end() {
    flush();
    gl_->lastCalls = gl_->calls;
}

int Renderer::drawCalls() const {
    return gl_->lastCalls;
}

void Renderer::triangles(const Texture* texture, std::span<const Vertex> vertices,
                         std::span<const std::uint16_t> indices) {
    Color tint = state_.tint;
    if (tint.a == 0 || indices.empty()) return;
    unsigned handle = texture ? texture->handle() : gl_->white->handle();
    if (!handle) return;

    if (gl_->corners.size() - gl_->blockStart + vertices.size() > blockSize) {
        gl_->blockStart = gl_->corners.size();
        gl_->batches.push_back({});
        gl_->batches.back().block = gl_->blockStart;
        gl_->batches.back().firstIndex = gl_->indices.size();
    }
    if (gl_->batches.empty()) gl_->batches.push_back({});
    Batch* batch = &gl_->batches.back();
    int slot = 0;
    while (slot < batch->textureCount && batch->textures[slot] != handle) ++slot;
    if (slot == slotCount) {
        gl_->batches.push_back({{}, 0, gl_->blockStart, gl_->indices.size(), 0});
        batch = &gl_->batches.back();
        slot = 0;
    }
    if (slot == batch->textureCount) batch->textures[batch->textureCount++] = handle;

    const Transform& t = state_.transform;
    auto base = static_cast<std::uint16_t>(gl_->corners.size() - gl_->blockStart);
    bool plain = tint == Color{};
    for (const Vertex& v : vertices) {
        Vec2 p = t.apply({v.x, v.y});
        gl_->corners.push_back(
            {p.x, p.y, v.u, v.v, plain ? v.color : multiply(v.color, tint), static_cast<float>(slot)});
    }
    for (std::uint16_t index : indices) gl_->indices.push_back(static_cast<std::uint16_t>(base + index));
    batch->indexCount += indices.size();
}

void Renderer::flush() {
    Gl& gl = *gl_;
    glBindBuffer(GL_ARRAY_BUFFER, gl.cornerBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(gl.corners.size() * sizeof(Corner)),
                 gl.corners.data(), GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, gl.indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(gl.indices.size() * 2), gl.indices.data(),
                 GL_STREAM_DRAW);
    for (unsigned i = 0; i < 4; ++i) glEnableVertexAttribArray(i);
    for (const Batch& batch : gl.batches) {
        if (batch.indexCount == 0) continue;
        const Program& program = batch.textureCount > 1 ? gl.many : gl.one;
        glUseProgram(program.handle);
        glUniform4fv(program.view, 1, gl.view.data());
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
        glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Corner), at(offsetof(Corner, color)));
        glVertexAttribPointer(3, 1, GL_FLOAT, GL_FALSE, sizeof(Corner), at(offsetof(Corner, slot)));
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_SHORT,
                       reinterpret_cast<const void*>(batch.firstIndex * 2));
        ++gl.calls;
    }
    gl.corners.clear();
    gl.indices.clear();
    gl.batches.clear();
    gl.blockStart = 0;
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
