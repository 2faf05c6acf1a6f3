#pragma once

#include <string>
#include <string_view>

#include "engine/render/QuadList.h"
#include "engine/scene/Node.h"

// One line of text in a font of pictures: the numbers that fly up in a battle. It has the
// font's own size; scale the node for another.
//
//     add<BMFontLabel>("+120", "res/common/font/healthNumber.fnt");
class BMFontLabel : public Node {
public:
    BMFontLabel(std::string_view text, std::string_view fontFile);

    const std::string& text() const { return text_; }
    std::string shownText() const override { return text_; }

protected:
    void draw(Canvas& canvas) override { quads_.draw(canvas); }

private:
    const std::string text_;
    QuadList quads_;
};
