/*
 * Builds the program for one Paint and sets its uniforms. The vertex stage and the head of the
 * fragment stage are shared; the Paint picks the lines that end main(). Colours are multiplied by
 * their alpha on both ways in: the vertex stage does it for corner colours, use() for the even
 * fill. Making, using and destroying a Shader are GL calls, so they need a current context.
 */
#include "engine/render/Shader.h"

#include <GLES2/gl2.h>

#include <cstddef>
#include <stdexcept>
#include <string>

namespace {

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

// Stops inside main(), so the bodies below bring the closing brace.
const char* const fragmentHead = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
precision highp sampler2D;
#else
precision mediump float;
#endif
uniform sampler2D texture;
uniform vec4 evenColor;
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

// Light is 1.2 times the mean of the channels: 0.5, 0.2 and 0.1 give 0.32. White would give 1.2,
// so alpha caps it, since a multiplied channel must not exceed its alpha.
const char* const greyTexture = R"(
    vec4 texel = texture2D(texture, partOut);
    float light = min(0.4 * (texel.r + texel.g + texel.b), texel.a);
    gl_FragColor = vec4(light, light, light, texel.a) * colorOut;
})";

// Alpha alone does not keep a pixel out of the stencil; discarding it does.
const char* const maskTexture = R"(
    if (texture2D(texture, partOut).a * colorOut.a <= 0.0) discard;
    gl_FragColor = vec4(1.0);
})";

// By their Paint.
const char* const fragments[] = {plainTexture, evenFill, tintedTexture, greyTexture, maskTexture};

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

}  // namespace

Shader::Shader(Paint paint) : handle_(glCreateProgram()) {
    const unsigned vertex = compile(GL_VERTEX_SHADER, vertexSource);
    // The value of paint is the index into fragments, so that array must keep the order of the
    // enum.
    const unsigned fragment =
        compile(GL_FRAGMENT_SHADER, std::string(fragmentHead) + fragments[static_cast<std::size_t>(paint)]);
    glAttachShader(handle_, vertex);
    glAttachShader(handle_, fragment);
    const char* const names[] = {"place", "part", "color"};
    // Locations take effect when the program is linked, so they are bound before that.
    for (unsigned i = 0; i < 3; ++i) glBindAttribLocation(handle_, i, names[i]);
    glLinkProgram(handle_);
    // Attached shaders are only marked here; they go together with the program.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    view_ = glGetUniformLocation(handle_, "view");
    evenColor_ = glGetUniformLocation(handle_, "evenColor");
}

Shader::~Shader() {
    glDeleteProgram(handle_);
}

void Shader::use(Vec2 scale, Vec2 offset, Color fill) const {
    glUseProgram(handle_);
    glUniform4f(view_, scale.x, scale.y, offset.x, offset.y);
    // The location is -1 where the body does not read evenColor, as in all but Fill.
    if (evenColor_ < 0) return;
    const float alpha = static_cast<float>(fill.a) / 255;
    // Alpha is already 0 to 1 but the channel is not: 200 at alpha 128 gives 200 * 0.502 / 255 =
    // 0.394.
    const auto multiplied = [alpha](float channel) { return channel * alpha / 255; };
    glUniform4f(evenColor_, multiplied(fill.r), multiplied(fill.g), multiplied(fill.b), alpha);
}
