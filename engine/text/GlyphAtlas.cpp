/*
 * Draws each glyph once, packs it into shared textures and remembers where it lies. find answers
 * from the map, or has the face render the glyph and passes the pixels to add, which gets a spot
 * from reserve and uploads them there. When no page has room and the limit is reached, reserve
 * clears everything and the generation goes up, so holders of earlier places must compare
 * generation() and look their glyphs up again.
 */
#include "engine/text/GlyphAtlas.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace {

// Small enough to be made within a frame.
constexpr int pageSide = 1024;
constexpr std::size_t maxPages = 12;

}  // namespace

GlyphAtlas& glyphAtlas() {
    // Never freed: its textures may outlive the graphics context.
    static auto* instance = new GlyphAtlas;
    return *instance;
}

std::size_t GlyphAtlas::KeyHash::operator()(const Key& key) const {
    std::size_t hash = std::hash<const Face*>()(key.face);
    for (unsigned part : {key.glyph, unsigned(key.size), unsigned(key.rim)})
        hash = (hash ^ part) * 0x9e3779b97f4a7c15;
    // The multiplications mix best into the upper bits; this folds them down into the lower ones.
    return hash ^ hash >> 32;
}

const AtlasGlyph& GlyphAtlas::find(const Face& face, unsigned glyph, int size, int rim) {
    Key key{&face, glyph, size, rim};
    auto found = glyphs_.find(key);
    if (found != glyphs_.end()) return found->second;
    // Adding may give up all that is there, so the place in the map comes after it.
    AtlasGlyph added = add(face.render(glyph, size, rim));
    return glyphs_.emplace(key, added).first->second;
}

void GlyphAtlas::clear() {
    // Map and pages must go together, since the places in the map are page numbers and positions.
    glyphs_.clear();
    pages_.clear();
    ++generation_;
}

GlyphAtlas::Spot GlyphAtlas::reserve(int width, int height) {
    for (unsigned page = 0; page < pages_.size(); ++page) {
        const int side = pages_[page].texture->width();
        int below = 0;
        for (Row& row : pages_[page].rows) {
            below = row.top + row.height;
            // A row may be up to a quarter taller than needed: a height of 20 accepts rows of 20
            // to 25. This limits the space wasted above small glyphs.
            bool fits = row.height >= height && row.height <= height + height / 4 && row.end + width <= side;
            if (!fits) continue;
            row.end += width;
            return {page, row.end - width, row.top};
        }
        // below is now the bottom of the last row, where a new one can start.
        if (below + height > side || width > side) continue;
        pages_[page].rows.push_back({below, height, width});
        return {page, 0, below};
    }
    if (pages_.size() == maxPages) clear();
    // A picture larger than the usual page gets a page of its own size.
    const int side = std::max({pageSide, width, height});
    pages_.push_back({Texture::create({side, side, {}}), {}});
    pages_.back().rows.push_back({0, height, width});
    return {static_cast<unsigned>(pages_.size() - 1), 0, 0};
}

AtlasGlyph GlyphAtlas::add(const GlyphBitmap& bitmap) {
    if (bitmap.width == 0 || bitmap.height == 0) return {};
    // Each picture gets a transparent border, so that neighbours never shine in. A rim's
    // picture stands right of the fill's.
    bool hasRim = !bitmap.outer.empty();
    int cell = bitmap.width + 2;
    int width = hasRim ? cell * 2 : cell;
    int height = bitmap.height + 2;
    std::vector<std::uint8_t> pixels(static_cast<std::size_t>(width * height) * 4);
    for (int y = 0; y < bitmap.height; ++y) {
        for (int x = 0; x < bitmap.width; ++x) {
            auto from = static_cast<std::size_t>(y * bitmap.width + x);
            std::uint8_t* fill = &pixels[static_cast<std::size_t>((y + 1) * width + x + 1) * 4];
            std::uint8_t inside = bitmap.fill[from];
            std::fill_n(fill, 3, inside);
            if (!hasRim) {
                // Colour and alpha are equal, which makes this white with premultiplied alpha.
                // With a rim, alpha stays 0, so the fill only adds light.
                fill[3] = inside;
                continue;
            }
            std::uint8_t* rim = fill + cell * 4;
            // Fill and rim add up to the outer coverage: 100 inside and 255 outside leave 155
            // here. It cannot go below 0, because Face::render caps the fill at the outer value.
            std::fill_n(rim, 3, static_cast<std::uint8_t>(bitmap.outer[from] - inside));
            rim[3] = bitmap.outer[from];
        }
    }
    // This may clear all pages, so pages_ is only indexed afterwards.
    Spot spot = reserve(width, height);
    pages_[spot.page].texture->update(spot.x, spot.y, width, height, std::move(pixels));

    const float unit = 1.0f / static_cast<float>(pages_[spot.page].texture->width());
    AtlasGlyph glyph;
    glyph.page = spot.page;
    // The place includes the border and starts at its lower edge: top 10 and 12 rows make a height
    // of 14 and a y of -3.
    glyph.place = {float(bitmap.left - 1), float(bitmap.top + 1 - height), float(cell), float(height)};
    glyph.fill = {spot.x * unit, spot.y * unit, cell * unit, height * unit};
    glyph.rim = glyph.fill;
    glyph.rim.x += cell * unit;
    return glyph;
}
