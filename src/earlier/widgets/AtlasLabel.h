#pragma once

#include <string>

#include "engine/render/Canvas.h"
#include "engine/render/Picture.h"
#include "engine/scene/Node.h"

namespace earlier {

// A text drawn from a strip of equal glyphs, which begins with "0" and follows the character
// codes. A character that the strip lacks leaves a gap.
class AtlasLabel : public Node {
public:
    AtlasLabel(std::string_view text, std::string_view picture, Size glyph);

    void setString(std::string_view text);
    void setShade(Shade shade) { shade_ = shade; }
    std::string shownText() const override { return text_; }
    std::string shownPicture() const override { return pictureName_; }

protected:
    void draw(Canvas& canvas) override;

private:
    std::string text_;
    std::string pictureName_;
    Picture strip_;
    Size glyph_;
    Shade shade_ = Shade::None;
};

}  // namespace earlier
