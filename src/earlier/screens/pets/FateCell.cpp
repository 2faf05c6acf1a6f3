#include "src/earlier/screens/pets/FateCell.h"

#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

constexpr float lineHeight = 26;

// Gives the height that it takes.
float addFate(Node* sheet, const Value& fate, float top) {
    const bool active = fate["isActive"].boolean();
    LabelOptions look{.text = fate["group"].text() + ":",
                      .size = 20,
                      .color = active ? Color{0, 255, 0} : Color{55, 32, 5},
                      .align = Align::Left,
                      .outline = active ? 1.f : 0.f,
                      .anchor = {0, 1}};
    addLabel(sheet, look, {18, top});
    look.text = fate["des"].text();
    look.dimensions = {240, 0};
    return lineHeight * static_cast<float>(std::max(1, addLabel(sheet, look, {113, top})->lineCount()));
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
    Label* name = lazy::outlinedLabel(node, "tName");
    name->setText(pet.getBase()["name"].text());
    name->setColor(UIHelper::getLabelColorByQuality(pet.getBase()["quality"]).value_or(Color()));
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
