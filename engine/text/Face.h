#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

// A glyph as pixels: how much of each is covered, 0 to 255, rows from the top. `left` and
// `top` lead from the pen's place on the base line to the upper left corner.
struct GlyphBitmap {
    int left = 0;
    int top = 0;
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> fill;
    // The glyph together with the rim around it. Empty without a rim.
    std::vector<std::uint8_t> outer;
};

// One font file. Measures hold for a font of size 1, whatever the window's scale, so a
// text is as wide on every screen.
class Face {
public:
    // Null when the file is missing, broken, or has no outlines that could be scaled.
    static std::unique_ptr<Face> open(const std::string& path, int index = 0);
    ~Face();
    Face(const Face&) = delete;
    Face& operator=(const Face&) = delete;

    // The glyph of a character; 0 when the font has none.
    unsigned glyph(char32_t character) const;
    float advance(unsigned glyph) const;
    // From the base line up to the top of a line, and from one line's top to the next one's.
    float ascent() const;
    float lineHeight() const;

    // Draws a glyph; sizes are pixels in 64ths. An empty bitmap for blanks and broken glyphs.
    GlyphBitmap render(unsigned glyph, int size, int rim) const;

private:
    struct Handle;
    explicit Face(std::unique_ptr<Handle> handle);

    std::unique_ptr<Handle> handle_;
};
