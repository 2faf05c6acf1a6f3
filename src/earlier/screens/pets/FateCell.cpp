#include "src/earlier/screens/pets/FateCell.h"

#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr float lineHeight = 26;

// Gives the height of the label's lines. The font spaces them wider than the cell does, so the label
// is pressed together: else a long description would run into the next fate.
float addLines(Node* sheet, const LabelOptions& look, Vec2 corner) {
    Label* label = addLabel(sheet, look, corner);
    const float height = lineHeight * static_cast<float>(std::max(1, label->lineCount()));
    if (label->size().height > height) label->setScale(1, height / label->size().height);
    return height;
}

// Gives the height that it takes.
float addFate(Node* sheet, const Value& fate, float top) {
    const bool active = fate["isActive"].boolean();
    LabelOptions look{.text = fate["group"].text() + ":",
                      .size = 20,
                      .color = active ? Color{0, 255, 0} : Color{55, 32, 5},
                      .align = Align::Left,
                      .outline = active ? 1.f : 0.f,
                      .anchor = {0, 1}};
    addLines(sheet, look, {18, top});
    look.text = fate["des"].text();
    look.dimensions = {240, 0};
    return addLines(sheet, look, {113, top});
}

}  // namespace

std::vector<Value> FateCell::namedFatesOf(const Pet& pet) {
    std::vector<Value> fates;
    for (const Value& fate : pet.getAllGroup()) {
        if (!fate["group"].text().empty()) fates.push_back(fate);
    }
    return fates;
}

float FateCell::setPetInfo(const Pet& pet) {
    constexpr float sheetHeight = 292;
    constexpr float firstTop = 230;
    UIHelper::showName(*lazy::outlinedLabel(node, "tName"), pet.getBase());
    lazy::outlinedLabel(node, "tDesc", 1);

    Node* sheet = getUI("node");
    float written = 0;
    for (const Value& fate : namedFatesOf(pet)) written += addFate(sheet, fate, firstTop - written);
    const float height = 70 + written;
    setY(sheet, height - sheetHeight);
    getUI("bg")->setSize(360, height);
    setSize(width, height);
    node->setSize(size());
    return height;
}

}  // namespace earlier
