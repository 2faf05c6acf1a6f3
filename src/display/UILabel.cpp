#include "src/display/UILabel.h"

UILabel::UILabel(std::string_view text, float size, Color color, std::string_view font) : Label(text, size, font) {
    setColor(color);
    setOutline({13, 11, 11});
    passOnOpacity(true);
    passOnColor(true);
}

std::unique_ptr<Label> newTTFLabel(const TTFLabelStyle& style) {
    auto label = std::make_unique<Label>(style.text, style.size, UILabel::gameFont);
    label->setColor(style.color);
    label->setBox(style.dimensions.width, style.dimensions.height);
    label->setAlign(style.align, style.valign);
    return label;
}
