#include "engine/text/Face.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>

namespace {

// Beyond this a glyph is the work of a broken font.
constexpr int maxGlyphPixels = 1000;

// Never freed: faces may outlive everything else that is static.
FT_Library library() {
    static FT_Library instance = [] {
        FT_Library made = nullptr;
        return FT_Init_FreeType(&made) == 0 ? made : nullptr;
    }();
    return instance;
}

struct GlyphDone {
    void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
using Glyph = std::unique_ptr<FT_GlyphRec_, GlyphDone>;

struct StrokerDone {
    void operator()(FT_Stroker stroker) const { FT_Stroker_Done(stroker); }
};

// The outline with a rim around it.
Glyph thicken(const Glyph& outline, int rim) {
    FT_Stroker made = nullptr;
    if (FT_Stroker_New(library(), &made) != 0) return nullptr;
    std::unique_ptr<FT_StrokerRec_, StrokerDone> stroker(made);
    FT_Stroker_Set(made, rim, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph glyph = outline.get();
    return FT_Glyph_StrokeBorder(&glyph, made, 0, 0) == 0 ? Glyph(glyph) : nullptr;
}

// The outline as pixels; null when it has none, or far too many.
Glyph toPixels(Glyph outline) {
    if (!outline) return nullptr;
    FT_BBox box;
    FT_Glyph_Get_CBox(outline.get(), FT_GLYPH_BBOX_PIXELS, &box);
    long width = box.xMax - box.xMin;
    long height = box.yMax - box.yMin;
    if (width <= 0 || height <= 0 || width > maxGlyphPixels || height > maxGlyphPixels) return nullptr;
    FT_Glyph glyph = outline.get();
    if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, 0) != 0) return nullptr;
    return Glyph(glyph);
}

const FT_BitmapGlyphRec& pixelsOf(const Glyph& glyph) {
    return *reinterpret_cast<const FT_BitmapGlyphRec*>(glyph.get());
}

// Copies the pixels of a glyph to their place in the bitmap.
void place(const Glyph& glyph, const GlyphBitmap& bitmap, std::vector<std::uint8_t>& pixels) {
    const FT_BitmapGlyphRec& from = pixelsOf(glyph);
    int right = from.left - bitmap.left;
    int down = bitmap.top - from.top;
    for (int y = 0; y < static_cast<int>(from.bitmap.rows); ++y) {
        const unsigned char* row = from.bitmap.buffer + static_cast<std::ptrdiff_t>(y) * from.bitmap.pitch;
        for (int x = 0; x < static_cast<int>(from.bitmap.width); ++x) {
            int toX = right + x;
            int toY = down + y;
            if (toX < 0 || toY < 0 || toX >= bitmap.width || toY >= bitmap.height) continue;
            std::uint8_t& to = pixels[static_cast<std::size_t>(toY * bitmap.width + toX)];
            to = std::max(to, row[x]);
        }
    }
}

// A screen shows half the value as a fifth of the light, so the pixels that a stroke shares with
// its dark rim come out too dark, and small coloured text never reaches its colour.
std::uint8_t againstRim(std::uint8_t fill, std::uint8_t outer) {
    const long lifted = std::lround(255 * std::pow(fill / 255.0, 0.6));
    return static_cast<std::uint8_t>(std::min<long>(lifted, outer));
}

}  // namespace

struct Face::Handle {
    FT_Face face = nullptr;
    ~Handle() { FT_Done_Face(face); }
};

Face::Face(std::unique_ptr<Handle> handle) : handle_(std::move(handle)) {}

Face::~Face() = default;

std::unique_ptr<Face> Face::open(const std::string& path, int index) {
    FT_Face face = nullptr;
    if (!library() || FT_New_Face(library(), path.c_str(), index, &face) != 0) return nullptr;
    auto handle = std::make_unique<Handle>();
    handle->face = face;
    if (!FT_IS_SCALABLE(face) || face->units_per_EM == 0) return nullptr;
    FT_Select_Charmap(face, FT_ENCODING_UNICODE);
    return std::unique_ptr<Face>(new Face(std::move(handle)));
}

unsigned Face::glyph(char32_t character) const {
    return FT_Get_Char_Index(handle_->face, character);
}

float Face::advance(unsigned glyph) const {
    FT_Fixed units = 0;
    if (FT_Get_Advance(handle_->face, glyph, FT_LOAD_NO_SCALE, &units) != 0) return 0;
    return static_cast<float>(units) / handle_->face->units_per_EM;
}

float Face::ascent() const {
    return static_cast<float>(handle_->face->ascender) / handle_->face->units_per_EM;
}

float Face::lineHeight() const {
    return static_cast<float>(handle_->face->height) / handle_->face->units_per_EM;
}

GlyphBitmap Face::render(unsigned index, int size, int rim) const {
    FT_Face face = handle_->face;
    FT_Glyph loaded = nullptr;
    if (FT_Set_Char_Size(face, 0, size, 0, 0) != 0) return {};
    // Light hinting sharpens the horizontal strokes and leaves the widths alone.
    if (FT_Load_Glyph(face, index, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0) return {};
    if (face->glyph->format != FT_GLYPH_FORMAT_OUTLINE || FT_Get_Glyph(face->glyph, &loaded) != 0) return {};
    Glyph outline(loaded);
    Glyph outer = rim > 0 ? toPixels(thicken(outline, rim)) : nullptr;
    Glyph fill = toPixels(std::move(outline));
    if (!fill) return {};

    const FT_BitmapGlyphRec& larger = pixelsOf(outer ? outer : fill);
    GlyphBitmap bitmap{
        larger.left, larger.top, static_cast<int>(larger.bitmap.width), static_cast<int>(larger.bitmap.rows),
        {},          {}};
    bitmap.fill.resize(static_cast<std::size_t>(bitmap.width) * static_cast<std::size_t>(bitmap.height));
    place(fill, bitmap, bitmap.fill);
    if (rim > 0) {
        bitmap.outer = bitmap.fill;
        if (outer) place(outer, bitmap, bitmap.outer);
        std::ranges::transform(bitmap.fill, bitmap.outer, bitmap.fill.begin(), againstRim);
    }
    return bitmap;
}
