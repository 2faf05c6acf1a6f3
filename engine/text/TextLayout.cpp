#include "engine/text/TextLayout.h"

#include <algorithm>

#include "engine/data/Utf8.h"

namespace {

constexpr std::u32string_view closing =
    U"!%),.:;?]}¢°·’”„‰′″›℃、。〃々〉》」』】〕〗〞ー！％），．：；？］｝～…—";
constexpr std::u32string_view opening = U"([{£¥‘“‹〈《「『【〔〖〝（［｛￥＄$";

bool contains(std::u32string_view set, char32_t c) {
    return set.find(c) != set.npos;
}

// What leaves no ink: it may hang over the end of a line, and adds nothing to the line's width.
bool isBlank(char32_t c) {
    return c == ' ' || c == '\t' || c == '\r' || c == '\n' || c == 0x3000;
}

// Characters of scripts that write without blanks between words.
bool isWide(char32_t c) {
    return (c >= 0x2e80 && c <= 0xd7ff) || (c >= 0xf900 && c <= 0xffef) || c >= 0x1f000;
}

bool mayBreakBetween(char32_t before, char32_t after) {
    if (isBlank(after)) return false;  // blanks stay at the end of the line
    if (isBlank(before)) return true;
    if (contains(closing, after) || contains(opening, before)) return false;
    return isWide(before) || isWide(after);
}

}  // namespace

void TextLayout::set(std::string_view text, const TextStyle& style) {
    // Nobody reads more, and a server may send megabytes.
    constexpr std::size_t longestText = 64 << 10;
    static std::u32string decoded;  // kept for its memory
    decodeUtf8(text.substr(0, longestText), decoded);
    breakLines(decoded, style);

    if (lines_.empty()) {
        size_ = style.box;
        return;
    }

    float widest = 0;
    for (const Line& line : lines_) widest = std::max(widest, line.width);
    float lineHeight = style.font->lineHeight() * style.size;
    float height = lineHeight * static_cast<float>(lines_.size());
    size_ = {style.box.width > 0 ? style.box.width : widest,
             style.box.height > 0 ? style.box.height : height};

    float spare = size_.height - height;
    float above = style.verticalAlign == VerticalAlign::Top      ? 0
                  : style.verticalAlign == VerticalAlign::Center ? spare / 2
                                                                 : spare;
    float y = size_.height - above - style.font->ascent() * style.size;
    for (const Line& line : lines_) {
        float free = size_.width - line.width;
        float x = style.align == Align::Left ? 0 : style.align == Align::Center ? free / 2 : free;
        for (std::size_t i = line.first; i < line.end; ++i) {
            characters_[i].pen.x += x;
            characters_[i].pen.y = y;
        }
        y -= lineHeight;
    }
}

void TextLayout::breakLines(std::u32string_view text, const TextStyle& style) {
    characters_.clear();
    lines_.clear();
    std::size_t first = 0;      // of the line
    std::size_t lastBreak = 0;  // the latest place in the line where it may end
    float x = 0;
    float inked = 0;  // the width without blanks at the end
    auto endLine = [&](std::size_t end, float width) {
        lines_.push_back({first, end, width});
        first = lastBreak = end;
    };
    for (std::size_t i = 0; i < text.size(); ++i) {
        char32_t c = text[i];
        const Font::Glyph& glyph = style.font->glyph(c);
        float width = glyph.advance * style.size;
        if (i > first && mayBreakBetween(text[i - 1], c)) lastBreak = i;
        // A hair of room, since the box may have been measured by this very sum.
        if (style.box.width > 0 && i > first && !isBlank(c) && x + width > style.box.width + 0.01f) {
            std::size_t end = lastBreak > first ? lastBreak : i;
            // Take the characters behind the break over to the next line.
            float start = end < i ? characters_[end].pen.x : x;
            std::size_t last = end;
            while (last > first && isBlank(text[last - 1])) --last;
            float lineWidth = last == first ? 0
                                            : characters_[last - 1].pen.x +
                                                  characters_[last - 1].glyph->advance * style.size;
            endLine(end, lineWidth);
            for (std::size_t k = end; k < i; ++k) characters_[k].pen.x -= start;
            x -= start;
        }
        characters_.push_back({&glyph, {x, 0}});
        x += width;
        if (!isBlank(c)) inked = x;
        x += style.letterSpacing;
        if (c == '\n') {
            endLine(i + 1, inked);
            x = inked = 0;
        }
    }
    if (first < text.size() || text.ends_with('\n')) endLine(text.size(), inked);
}
