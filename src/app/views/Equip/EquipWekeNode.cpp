/*
 * Draws the awakening page: the piece as it is on the left, and one awakening further on the
 * right. EquipStepTab supplies the step's request name, event and button text, while upData
 * redraws names, icons and values from equip_.
 */
#include "src/app/views/Equip/EquipWekeNode.h"

#include "src/app/views/Equip/EquipEffect.h"
#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/data/equip/DOEquipObject.h"
#include "src/display/Kit.h"
#include "src/enum/text/EquipText.h"

namespace {

constexpr float nameY = 860;
constexpr float iconY = 770;

std::string nameOf(int awakening) {
    return text(Text::awaken) + " +" + std::to_string(awakening);
}

}  // namespace

EquipWekeNode::EquipWekeNode(std::shared_ptr<DOEquipObject> piece)
    : EquipStepTab(std::move(piece), {.titleY = 680, .linePitch = 35, .skills = {62, 390, 510, 150}},
                   {"equipWake", EquipWakeEffect::event, Text::awaken, nextAwakening}) {
    addAt<EquipWakeEffect>(EquipEffect::drawingOrder);
}

void EquipWekeNode::upData() {
    bool isMax = !startDrawing();
    addName(nameOf(equip_->wakeLv), {leftX, nameY}, COLOR_WHITE);
    addIcon({leftX, iconY});
    current_->show(statsOf(*equip_));

    // At the highest awakening the right column and the footer disappear, and the early return
    // below keeps wakeLv + 1 from being shown as a step that does not exist.
    nextSide_->setVisible(!isMax);
    footer_->setVisible(!isMax);
    if (isMax) return addName(text(Text::highestLevelReached), {rightX, nameY - 90}, COLOR_WHITE);

    addName(nameOf(equip_->wakeLv + 1), {rightX, nameY}, COLOR_WHITE);
    // The same piece's icon, with its stars set one awakening ahead as a preview.
    addIcon({rightX, iconY})->setWekeStar(equip_->wakeLv + 1);
    next_->show(statsOf(*equip_, 0, 0, 1));
}
