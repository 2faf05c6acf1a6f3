#pragma once

#include <memory>
#include <string_view>

#include "engine/scene/Label.h"
#include "src/enum/LabelColor.h"

// The text of nearly every screen: the game's font with a thin dark rim. It runs on in one
// line until a box gives it a width to wrap at.
//
//     auto* name = add<UILabel>(text(Text::power), 22, COLOR_YELLOW_DEEP);
//     name->setAnchor(0, 0.5f);
//     name->setPosition(120, 300);
class UILabel : public Label {
public:
    static constexpr std::string_view gameFont = "common/font/FZCYF.ttf";
    static constexpr Color outline{13, 11, 11};

    explicit UILabel(std::string_view text = {}, float size = 20, Color color = COLOR_CHUN_WHITE,
                     std::string_view font = gameFont);
};

// A caption or a number in one line that begins at its place. With the anchor 1 it ends there,
// with 0.5 it has its middle there.
//
//     addText(cell, name, 22, {125, 0});
//     addText(cell, price, 20, {500, 0}, 1, COLOR_GREEN);
Label* addText(Node* parent, std::string_view text, float size, Vec2 place, float anchorX = 0,
               Color color = COLOR_CHUN_WHITE);

// Makes a label smaller when it is wider than its place.
void fitWidth(Label* label, float width);

// A label without a rim in a box of its own, for the captions under icons.
//
//     icon->addChild(WBLabelTTF::newTTFLabel({.text = name, .size = 19}))->setPosition(0, -60);
namespace WBLabelTTF {

struct TTFLabelStyle {
    std::string_view text;
    float size = 24;
    Color color;
    Align align = Align::Center;
    VerticalAlign valign = VerticalAlign::Top;
    Size dimensions{110, 80};
};
std::unique_ptr<Label> newTTFLabel(const TTFLabelStyle& style);

}  // namespace WBLabelTTF
