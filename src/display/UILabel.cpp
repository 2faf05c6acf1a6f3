#include "src/display/UILabel.h"

UILabel::UILabel(std::string_view text, float size, Color color, std::string_view font)
    : Label(text, size, font) {
    styleGameLabel(this);
    setFont(font);
    setColor(color);
    passOnOpacity(true);
    passOnColor(true);
}

void styleGameLabel(Label* label) {
    label->setFont(UILabel::gameFont);
    label->setOutline({13, 11, 11});
}

std::unique_ptr<Label> newTTFLabel(const TTFLabelStyle& style) {
    auto label = std::make_unique<Label>(style.text, style.size, UILabel::gameFont);
    label->setColor(style.color);
    label->setBox(style.dimensions.width, style.dimensions.height);
    label->setAlign(style.align, style.valign);
    return label;
}
