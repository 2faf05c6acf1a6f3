#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/render/Geometry.h"
#include "engine/render/Texture.h"
#include "engine/text/Face.h"

// Where the pictures of a glyph lie. Without a rim there is only `fill`, in white. With a
// rim there are two: `rim`, the ring around the glyph, which also covers what lies under
// both, and `fill`, which adds the light of the glyph itself and covers nothing. Drawn one
// after the other in their colours they blend like one picture, however faint the text is.
struct AtlasGlyph {
    Rect place;  // in pixels from the pen's place on the base line; empty for blanks
    unsigned page = 0;
    Rect fill;  // in 0 to 1 of the page
    Rect rim;
};

// The glyphs that labels have drawn so far, in a few large textures that all labels share.
// Glyphs are kept for each size and width of rim in pixels, so they stay sharp. When the
// textures are full, all of them are given up and the labels on show fill new ones.
class GlyphAtlas {
public:
    // Sizes in 64ths of a pixel.
    const AtlasGlyph& find(const Face& face, unsigned glyph, int size, int rim);

    // The page's texture. Whoever draws from it holds it: the atlas may let go.
    const std::shared_ptr<Texture>& texture(unsigned page) const { return pages_[page].texture; }

    // Changes whenever places found earlier are no longer true.
    unsigned generation() const { return generation_; }
    // For the end of the graphics context.
    void clear();

private:
    struct Key {
        const Face* face;
        unsigned glyph;
        int size;
        int rim;
        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        std::size_t operator()(const Key& key) const;
    };
    // Glyphs of about the same height stand side by side.
    struct Row {
        int top, height, end;
    };
    struct Page {
        std::shared_ptr<Texture> texture;
        std::vector<Row> rows;
    };
    struct Spot {
        unsigned page;
        int x, y;
    };

    AtlasGlyph add(const GlyphBitmap& bitmap);
    Spot reserve(int width, int height);

    std::unordered_map<Key, AtlasGlyph, KeyHash> glyphs_;
    std::vector<Page> pages_;
    unsigned generation_ = 1;
};

// The atlas of the running program.
GlyphAtlas& glyphAtlas();
