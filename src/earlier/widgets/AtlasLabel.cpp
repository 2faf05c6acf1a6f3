/*
 * Draws a text by cutting one glyph per byte from a picture strip, and sizes the node anew
 * whenever the text is set.
 */
#include "src/earlier/widgets/AtlasLabel.h"

#include "engine/render/Pictures.h"

namespace earlier {

AtlasLabel::AtlasLabel(std::string_view text, std::string_view picture, Size glyph)
    : pictureName_(picture), strip_(findPicture(picture)), glyph_(glyph) {
    setString(text);
}

void AtlasLabel::setString(std::string_view text) {
    text_ = text;
    setSize(glyph_.width * static_cast<float>(text.size()), glyph_.height);
}

void AtlasLabel::draw(Canvas& canvas) {
    if (!strip_) return;
    canvas.setShade(shade_);
    float x = 0;
    for (char character : text_) {
        // With glyphs 24 wide, "3" is cut from 72 to 96. Characters before "0" give a negative
        // left and those past the strip's end fail the second test; x still advances for both.
        const float left = static_cast<float>(character - '0') * glyph_.width;
        if (left >= 0 && left + glyph_.width <= strip_.size.width) {
            canvas.picture(strip_, {left, strip_.size.height - glyph_.height, glyph_.width, glyph_.height},
                           {x, 0, glyph_.width, glyph_.height});
        }
        x += glyph_.width;
    }
    canvas.setShade(Shade::None);
}

}  // namespace earlier
