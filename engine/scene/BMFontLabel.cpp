#include "engine/scene/BMFontLabel.h"

#include "engine/data/Utf8.h"
#include "engine/render/Pictures.h"

BMFontLabel::BMFontLabel(std::string_view text, std::string_view fontFile)
    : text_(text), font_(BitmapFont::file(fontFile)), pictures_(font_->pictures().size()) {
    setAnchor(0.5f, 0.5f);
    layOut();
}

void BMFontLabel::setText(std::string_view text) {
    if (text == text_) return;
    text_ = text;
    layOut();
}

void BMFontLabel::layOut() {
    quads_.clear();
    Size size{0, font_->lineHeight()};
    char32_t previous = 0;
    for (char32_t character : decodeUtf8(text_)) {
        const BitmapFont::Glyph* glyph = font_->glyph(character);
        if (!glyph || glyph->picture >= pictures_.size()) continue;
        Picture& picture = pictures_[glyph->picture];
        if (!picture) picture = findPicture(font_->pictures()[glyph->picture]);
        size.width += font_->kerning(previous, character);
        // The font counts from the top, pictures and nodes from the bottom.
        const Rect& part = glyph->part;
        quads_.add(picture, {part.x, picture.size.height - part.y - part.height, part.width, part.height},
                   {size.width + glyph->offset.x, size.height - glyph->offset.y - part.height});
        size.width += glyph->advance;
        previous = character;
    }
    setSize(size);
}
