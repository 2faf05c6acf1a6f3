#pragma once

#include <string_view>
#include <vector>

#include "engine/render/Geometry.h"
#include "engine/text/Font.h"

// Where the lines of a text stand in its box, across and up.
enum class Align { Left, Center, Right };
enum class VerticalAlign { Top, Center, Bottom };

struct TextStyle {
    Font* font = nullptr;
    float size = 24;
    float letterSpacing = 0;
    // A width wraps the text, a height gives room to align it in. 0 leaves the box to grow
    // with the text.
    Size box;
    Align align = Align::Left;
    VerticalAlign verticalAlign = VerticalAlign::Top;
};

// The places of a text's characters, in design points.
class TextLayout {
public:
    struct Character {
        const Font::Glyph* glyph;
        Vec2 pen;  // on the base line, from the lower left corner of the box
    };

    // Lines break at blanks, between Chinese characters, and where a word is longer than a
    // line; closing punctuation begins no line and opening punctuation ends none.
    void set(std::string_view text, const TextStyle& style);

    // One for each character of the text, line ends included.
    const std::vector<Character>& characters() const { return characters_; }
    // The text's box: as wide and high as asked for, or as the text is.
    Size size() const { return size_; }
    int lineCount() const { return static_cast<int>(lines_.size()); }

private:
    struct Line {
        std::size_t first, end;
        float width;
    };
    void breakLines(std::u32string_view text, const TextStyle& style);

    std::vector<Character> characters_;
    std::vector<Line> lines_;
    Size size_;
};
