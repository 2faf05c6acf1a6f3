/*
 * Sends a DrawList to OpenGL in one pass or two. setSurface() fixes how design points map to
 * pixels and must come before send(), which divides by the scale. Calls without masks go straight
 * to the window; if there are masks, their area is drawn on the MaskSurface and copied over it.
 * Within a pass, state is set only where it differs from the call sent before. After a masked pass
 * the window is bound again, which read() and the next frame count on.
 */
#include "engine/render/Painter.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <cstring>

namespace {

using Corner = DrawList::Corner;
using Stencil = DrawList::Stencil;

bool isSoftwareRasteriser() {
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return name && std::strstr(name, "llvmpipe");
}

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
            // Adds source times target to what alpha leaves of the target: 0.2 with alpha 0.5 on
            // 0.6 gives 0.12 + 0.3 = 0.42, and a clear pixel changes nothing.
            glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
            break;
        case Blend::Screen:
            glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR);
            break;
    }
}

// Masks nest by counting: at level n a pixel shows only if its count is n. Mask shapes themselves
// write no red, green or blue.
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
            // A raised pixel no longer equals the level, so overlapping triangles of one mask
            // count once: at level 1 it goes from 1 to 2 and stays.
            glStencilFunc(GL_EQUAL, level, 0xff);
            glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
            break;
        case Stencil::Take:
            glStencilFunc(GL_EQUAL, level + 1, 0xff);
            glStencilOp(GL_KEEP, GL_KEEP, GL_DECR);
            break;
        case Stencil::Clear:
            // OpenGL asks whether the reference is less than the stored count, so this picks
            // pixels above the level: at level 1 a 2 becomes 1.
            glStencilFunc(GL_LESS, level, 0xff);
            glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
            break;
    }
}

// The box around all that a call draws.
DrawList::Box areaOf(const DrawList::Call& call, const DrawList& list) {
    const DrawList::Box& clip = call.look.clip;
    // Starts inside out, so that the first corner sets all four sides; a call without indices
    // leaves it so.
    DrawList::Box area{clip.right, clip.top, clip.left, clip.bottom};
    for (std::size_t i = 0; i < call.indexCount; ++i) {
        const Corner& at = list.corners[call.block + list.indices[call.firstIndex + i]];
        // std::clamp() demands a clip that is not inside out.
        const float x = std::clamp(at.x, clip.left, clip.right), y = std::clamp(at.y, clip.bottom, clip.top);
        area = {std::min(area.left, x), std::min(area.bottom, y), std::max(area.right, x),
                std::max(area.top, y)};
    }
    return area;
}

// Indices have 16 bits and OpenGL ES 2 adds no base to them, so the attributes start at the block:
// with first = 70000, index 0 reads corner 70000. The offsets count in the array buffer bound now,
// so upload() comes before.
void readCornersFrom(std::size_t first) {
    auto at = [first](std::size_t member) {
        return reinterpret_cast<const void*>(first * sizeof(Corner) + member);
    };
    for (unsigned i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Corner), at(offsetof(Corner, x)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Corner), at(offsetof(Corner, u)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Corner), at(offsetof(Corner, color)));
}

}  // namespace

Painter::Painter() : inSoftware_(isSoftwareRasteriser()) {
    glGenBuffers(1, &cornerBuffer_);
    glGenBuffers(1, &indexBuffer_);
}

Painter::~Painter() {
    glDeleteBuffers(1, &cornerBuffer_);
    glDeleteBuffers(1, &indexBuffer_);
}

// The smaller ratio lets the whole design fit, and the rest becomes margins: 1000 by 600 pixels
// for a design of 400 by 300 give scale 2 and corner (100, 0). Both sides of the design must be
// above 0.
void Painter::setSurface(int width, int height, Size design) {
    width_ = width;
    height_ = height;
    const Size pixels{static_cast<float>(width), static_cast<float>(height)};
    scale_ = std::min(pixels.width / design.width, pixels.height / design.height);
    corner_ = {std::floor((pixels.width - design.width * scale_) / 2),
               std::floor((pixels.height - design.height * scale_) / 2)};
}

// Draws all that was collected. Software rasterisers take three times as long for a pixel with a
// stencil, so only the area that masks cover is drawn that way, and then laid over the rest.
void Painter::send(const DrawList& list) {
    // The window in design points, margins included: in the example of setSurface(), x runs from
    // -50 to 450.
    const Box whole{-corner_.x / scale_, -corner_.y / scale_,
                    (static_cast<float>(width_) - corner_.x) / scale_,
                    (static_cast<float>(height_) - corner_.y) / scale_};
    const std::optional<Box> masked = maskedArea(list);
    // When masks cover more than half, one masked pass over the whole window replaces both.
    const bool mostlyMasked = masked && masked->area() > whole.area() / 2;

    callsSent_ = 0;
    glViewport(0, 0, width_, height_);
    // Both passes draw from these buffers. showMaskSurface() puts its own rectangle in them, so it
    // must come last.
    upload({list.corners.data(), list.cornerCount}, {list.indices.data(), list.indexCount});
    if (!mostlyMasked) sendWithin(list, whole, false);
    if (!masked) return;
    const Box& area = mostlyMasked ? whole : *masked;
    maskSurface_.bind(width_, height_);
    sendWithin(list, area, true);
    showMaskSurface(area);
}

// The box around all that any mask lets through; none in a frame without masks.
std::optional<DrawList::Box> Painter::maskedArea(const DrawList& list) const {
    std::optional<Box> area;
    for (const DrawList::Call& call : list.calls) {
        if (call.look.stencil != Stencil::Add) continue;
        const Box own = areaOf(call, list), known = area.value_or(own);
        area = {std::min(known.left, own.left), std::min(known.bottom, own.bottom),
                std::max(known.right, own.right), std::max(known.top, own.top)};
    }
    if (!area) return {};
    // One pixel more on each side leaves room for the rounding in scissor().
    const float pixel = 1 / scale_;
    return Box{area->left - pixel, area->bottom - pixel, area->right + pixel, area->top + pixel};
}

// Without masks, what they hold is left out as well.
void Painter::sendWithin(const DrawList& list, const Box& area, bool withMasks) {
    glEnable(GL_SCISSOR_TEST);
    scissor(area);
    // glClear() obeys the scissor and the colour mask, so both are set before it.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(0, 0, 0, 1);
    glClear(withMasks ? GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT : GL_COLOR_BUFFER_BIT);

    const DrawList::Call* last = nullptr;
    for (const DrawList::Call& call : list.calls) {
        const bool isMasked = call.look.stencil != Stencil::Obey || call.look.level > 0;
        if (withMasks ? !areaOf(call, list).meets(area) : isMasked) continue;
        // A software rasteriser works in tiles, and one slanted triangle takes all that it holds
        // for a tile off the quick way. So it is made to finish backdrops by themselves.
        if (inSoftware_ && !withMasks && last && last->isBackdrop != call.isBackdrop) glFlush();
        // A null `last` sets everything at the start of a pass. Skipped calls never become `last`,
        // so it tells the state that really holds.
        setLook(call.look, last ? &last->look : nullptr);
        if (const Box& clip = call.look.clip; !last || last->look.clip != clip) {
            scissor({std::max(clip.left, area.left), std::max(clip.bottom, area.bottom),
                     std::min(clip.right, area.right), std::min(clip.top, area.top)});
        }
        if (!last || last->block != call.block) readCornersFrom(call.block);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.indexCount), GL_UNSIGNED_SHORT,
                       reinterpret_cast<const void*>(call.firstIndex * sizeof(std::uint16_t)));
        last = &call;
        ++callsSent_;
    }
}

// Rounds the edges, not the size, so boxes that share an edge meet without gap or overlap: at
// scale 1.5 and corner 0, 0 to 1 covers pixels 0 to 2, and 1 to 2 covers 2 to 3. Boxes that don't
// meet would give a negative size, an error for glScissor(), hence the 0.
void Painter::scissor(const Box& clip) const {
    auto pixelX = [this](float x) { return static_cast<int>(std::lround(corner_.x + x * scale_)); };
    auto pixelY = [this](float y) { return static_cast<int>(std::lround(corner_.y + y * scale_)); };
    glScissor(pixelX(clip.left), pixelY(clip.bottom), std::max(0, pixelX(clip.right) - pixelX(clip.left)),
              std::max(0, pixelY(clip.top) - pixelY(clip.bottom)));
}

void Painter::upload(std::span<const Corner> corners, std::span<const std::uint16_t> indices) const {
    glBindBuffer(GL_ARRAY_BUFFER, cornerBuffer_);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(corners.size_bytes()), corners.data(),
                 GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size_bytes()), indices.data(),
                 GL_STREAM_DRAW);
}

// Sets what differs from the last call.
void Painter::setLook(const Look& next, const Look* last) const {
    if (!last || last->paint != next.paint || last->fill != next.fill) {
        const auto w = static_cast<float>(width_);
        const auto h = static_cast<float>(height_);
        // Maps points to OpenGL's range of -1 to 1: 1000 pixels, scale 2 and corner 100 give x a
        // factor of 0.004 and a shift of -0.8, so 450 ends at 1.
        shader(next.paint)
            .use({2 * scale_ / w, 2 * scale_ / h}, {2 * corner_.x / w - 1, 2 * corner_.y / h - 1}, next.fill);
    }
    if (!last || last->texture != next.texture) glBindTexture(GL_TEXTURE_2D, next.texture);
    if (!last || last->opaque != next.opaque || last->blend != next.blend)
        setBlending(next.blend, next.opaque);
    if (!last || last->stencil != next.stencil || last->level != next.level) {
        setStencil(next.stencil, next.level);
    }
}

// Copies to the window what was drawn on the surface with masks.
void Painter::showMaskSurface(const Box& area) const {
    // Already in the range of -1 to 1, hence factor 1 and shift 0 below. What OpenGL drew into a
    // texture has its lowest row at v = 0, so v isn't turned as for pictures.
    const Corner whole[] = {{-1, -1, 0, 0, {}}, {1, -1, 1, 0, {}}, {1, 1, 1, 1, {}}, {-1, 1, 0, 1, {}}};
    upload(whole, rectangleIndices);
    readCornersFrom(0);
    shader(Paint::Plain).use({1, 1}, {0, 0});
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glBindTexture(GL_TEXTURE_2D, maskSurface_.texture());
    scissor(area);
    setStencil(Stencil::Obey, 0);
    // Opaque, so that the copy replaces what the first pass left there.
    setBlending(Blend::Normal, true);
    glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_SHORT, nullptr);
}

void Painter::finish() const {
    glFinish();
}

Image Painter::read() const {
    Image image{width_, height_, {}};
    std::size_t row = static_cast<std::size_t>(image.width) * 4;
    std::vector<std::uint8_t> upsideDown(row * static_cast<std::size_t>(image.height));
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data());
    image.pixels.reserve(upsideDown.size());
    // OpenGL gives the lowest row first, but the image starts with the top one: of three rows, 2
    // goes in first, then 1 and 0.
    for (int y = image.height - 1; y >= 0; --y) {
        auto from = upsideDown.begin() + static_cast<std::ptrdiff_t>(row * static_cast<std::size_t>(y));
        image.pixels.insert(image.pixels.end(), from, from + static_cast<std::ptrdiff_t>(row));
    }
    return image;
}
