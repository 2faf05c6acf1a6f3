/*
 * Lays the whole text out once, in the constructor, as quads that draw() merely replays, so
 * another text needs another label.
 */
#include "engine/scene/BMFontLabel.h"

#include "engine/data/Utf8.h"
#include "engine/render/Pictures.h"
#include "engine/text/BitmapFont.h"

BMFontLabel::BMFontLabel(std::string_view text, std::string_view fontFile) : text_(text) {
    setAnchor(0.5f, 0.5f);
    const auto font = BitmapFont::file(fontFile);
    std::vector<Picture> pictures(font->pictures().size());  // as far as they are needed
    Size size{0, font->lineHeight()};
    char32_t previous = 0;
    for (char32_t character : decodeUtf8(text_)) {
        const BitmapFont::Glyph* glyph = font->glyph(character);
        // A skipped character takes no width, and the next one is kerned against the last that was
        // placed.
        if (!glyph || glyph->picture >= pictures.size()) continue;
        Picture& picture = pictures[glyph->picture];
        if (!picture) picture = findPicture(font->pictures()[glyph->picture]);
        size.width += font->kerning(previous, character);
        // The font counts from the top, pictures and nodes from the bottom.
        const Rect& part = glyph->part;
        // In a picture 256 high, a part at y = 10 with height 30 starts 256 - 10 - 30 = 216 from
        // the bottom.
        quads_.add(picture, {part.x, picture.size.height - part.y - part.height, part.width, part.height},
                   {size.width + glyph->offset.x, size.height - glyph->offset.y - part.height});
        size.width += glyph->advance;
        previous = character;
    }
    setSize(size);
}
