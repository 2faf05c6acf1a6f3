#include "engine/text/TextMesh.h"

#include <algorithm>
#include <cmath>

#include "engine/text/GlyphAtlas.h"

namespace {

// Larger glyphs are drawn at this size, in 64ths of a pixel, and stretched.
constexpr float largestGlyph = 256 * 64;

}  // namespace

void TextMesh::draw(Canvas& canvas, const TextLayout& layout, float fontSize, const TextColors& colors) {
    float scale = canvas.pixelScale();
    if (scale == 0 || layout.characters().empty()) return;
    if (scale != scale_ || generation_ != glyphAtlas().generation()) {
        scale_ = scale;
        generation_ = 0;
        build(layout, fontSize, colors);
    }
    snapToPixels(canvas.transform());
    quads_.draw(canvas);
}

void TextMesh::build(const TextLayout& layout, float fontSize, const TextColors& colors) {
    // A full atlas starts anew in the middle of a text; then the text does so as well, once.
    for (int tries = 0; tries < 2 && generation_ != glyphAtlas().generation(); ++tries) {
        generation_ = glyphAtlas().generation();
        quads_.clear();
        shift_ = {};
        if (colors.shadow.a) add(layout, fontSize, {colors.shadow, colors.shadowOffset});
        if (colors.rimWidth > 0) add(layout, fontSize, {colors.rim, {}, colors.rimWidth, true});
        // What a faint rim leaves uncovered, the glyph has to cover itself.
        add(layout, fontSize, {colors.fill, {}, colors.rim.a == 255 ? colors.rimWidth : 0});
    }
}

void TextMesh::add(const TextLayout& layout, float fontSize, const Layer& layer) {
    float wanted = fontSize * scale_ * 64;
    float stretch = std::max(1.0f, wanted / largestGlyph);
    int size = static_cast<int>(std::lround(wanted / stretch));
    int rim = static_cast<int>(std::lround(layer.rimWidth * scale_ * 64 / stretch));
    if (size <= 0) return;
    float point = 1 / scale_;

    for (const TextLayout::Character& character : layout.characters()) {
        if (!character.glyph->face) continue;
        const AtlasGlyph& glyph =
            glyphAtlas().find(*character.glyph->face, character.glyph->index, size, rim);
        if (glyph.place.width == 0) continue;
        const Vec2 pen = character.pen + layer.offset;
        float left = (std::round(pen.x * scale_) + glyph.place.x * stretch) * point;
        float bottom = (std::round(pen.y * scale_) + glyph.place.y * stretch) * point;
        Rect place{left, bottom, glyph.place.width * stretch * point, glyph.place.height * stretch * point};
        const Rect& part = layer.isRim ? glyph.rim : glyph.fill;
        float right = part.x + part.width;
        float below = part.y + part.height;
        quads_.add(glyphAtlas().texture(glyph.page), place,
                   {Vec2{part.x, below}, {right, below}, {right, part.y}, {part.x, part.y}}, layer.color);
    }
}

// A text that stands upright is moved by less than a pixel, so that its pixels and those
// of the screen are the same and nothing blurs.
void TextMesh::snapToPixels(const Transform& t) {
    Vec2 shift;
    if (t.b == 0 && t.c == 0 && t.a == 1 && t.d == 1) {
        shift = {std::round(t.tx * scale_) / scale_ - t.tx, std::round(t.ty * scale_) / scale_ - t.ty};
    }
    Vec2 change = shift - shift_;
    if (std::abs(change.x) < 1e-3f && std::abs(change.y) < 1e-3f) return;
    quads_.moveBy(change);
    shift_ = shift;
}
