/*
 * Sets up the game's labels: the rimmed UILabel, the plain boxed one, and helpers that place or
 * narrow them.
 */
#include "src/display/UILabel.h"

#include <algorithm>

UILabel::UILabel(std::string_view text, float size, Color color, std::string_view font)
    : Label(text, size, font) {
    setOutline(outline);
    setColor(color);
    passOnOpacity(true);
    passOnColor(true);
}

Label* addText(Node* parent, std::string_view text, float size, Vec2 place, float anchorX, Color color) {
    auto* label = parent->add<UILabel>(text, size, color);
    label->setAnchor(anchorX, 0.5f);
    label->setPosition(place);
    return label;
}

void fitWidth(Label* label, float width) {
    // A label 200 wide in a place of 150 gets the scale 0.75; one of 100 stays at 1. The lower
    // bound of 1 keeps an empty label from dividing by zero.
    label->setScale(std::min(1.0f, width / std::max(label->size().width, 1.0f)));
}

std::unique_ptr<Label> WBLabelTTF::newTTFLabel(const TTFLabelStyle& style) {
    auto label = std::make_unique<Label>(style.text, style.size, UILabel::gameFont);
    label->setColor(style.color);
    label->setBox(style.dimensions.width, style.dimensions.height);
    label->setAlign(style.align, style.valign);
    return label;
}
