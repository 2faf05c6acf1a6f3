#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/text/Face.h"

// What a text is written in: a font file of the game, followed by fonts of the device for
// the characters that it lacks, so that any player's name can be shown.
//
//     Font& font = Font::named("common/font/title.ttf");
class Font {
public:
    // By the name of a file on the search path, or of a font family of the device. What
    // cannot be found or read is replaced by the device's usual font, with a log line.
    // Fonts stay loaded.
    static Font& named(std::string_view name);

    struct Glyph {
        const Face* face = nullptr;  // null for what has no picture
        unsigned index = 0;
        float advance = 0;  // at size 1
    };
    const Glyph& glyph(char32_t character);

    // At size 1: from the base line up to the top of a line, and from line to line.
    float ascent();
    float lineHeight();

private:
    explicit Font(std::string_view name) : name_(name) {}
    // A font of which nobody has written anything yet is not even looked for.
    void open();
    Glyph find(char32_t character);

    std::string name_;
    bool opened_ = false;
    std::vector<std::shared_ptr<Face>> faces_;  // in the order in which they are asked
    std::unordered_map<char32_t, Glyph> glyphs_;
    float ascent_ = 0.8f;
    float lineHeight_ = 1;
};
