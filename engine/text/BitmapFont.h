#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/render/Geometry.h"

// A font whose glyphs are parts of pictures, as battle numbers use.
class BitmapFont {
public:
    struct Glyph {
        unsigned picture = 0;  // in pictures()
        Rect part;             // from the picture's upper left corner
        Vec2 offset;           // from the pen's place at the top of the line, right and down
        float advance = 0;
    };

    // The text file (".fnt") that bitmap-font tools write. Read once; a missing or broken
    // file gives a font without glyphs and a log line.
    static std::shared_ptr<const BitmapFont> file(std::string_view name);

    static BitmapFont parse(std::string_view text, std::string_view folder);

    const Glyph* glyph(char32_t character) const;
    // What is added between two characters.
    float kerning(char32_t left, char32_t right) const;
    float lineHeight() const { return lineHeight_; }
    const std::vector<std::string>& pictures() const { return pictures_; }

private:
    std::vector<std::string> pictures_;
    std::unordered_map<char32_t, Glyph> glyphs_;
    std::map<std::pair<char32_t, char32_t>, float> kernings_;
    float lineHeight_ = 0;
};
