/*
 * Draws a piece as it is on the left and as it will be after one more evolution on the right. The
 * base class handles the costs, the button and the request, steered by the Kind passed to it in
 * the constructor. Each redraw goes through upData, which lets startDrawing clear the page before
 * it fills the two sides.
 */
#include "src/app/views/Equip/EquipEvoNode.h"

#include "src/app/views/Equip/EquipEffect.h"
#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/data/equip/DOEquipObject.h"
#include "src/display/Kit.h"
#include "src/enum/text/EquipText.h"

namespace {

constexpr float nameY = 885;
constexpr float iconY = 805;

}  // namespace

EquipEvoNode::EquipEvoNode(std::shared_ptr<DOEquipObject> piece)
    : EquipStepTab(std::move(piece), {.titleY = 718, .linePitch = 31, .skills = {62, 390, 510, 100}},
                   {"equipEvo", EquipEvoEffect::event, Text::evolveGear, nextEvolution}) {
    addAt<EquipEvoEffect>(EquipEffect::drawingOrder);
}

void EquipEvoNode::upData() {
    // Has to come before anything is drawn, because it empties drawn_, into which the names go. It
    // returns false when no step is left.
    bool isMax = !startDrawing();
    addName(nameAt(equip_->equipJinjie), {leftX, nameY}, colorAt(equip_->equipJinjie));
    addIcon({leftX, iconY});
    if (equip_->isExclusive()) addChangeButton({(leftX + rightX) / 2, iconY});
    current_->show(statsOf(*equip_));
    for (const Attribute& bonus : reachedMilestone(*equip_).bonuses)
        current_->addLine(bonus.text(":+", Percent::Always), COLOR_TIANLAN);

    nextSide_->setVisible(!isMax);
    if (isMax)
        addName(text(Text::highestLevelReached), {rightX, nameY - 60}, colorAt(equip_->equipJinjie + 1));
    else
        showNext();
}

void EquipEvoNode::showNext() {
    int evolution = equip_->equipJinjie + 1;
    addName(nameAt(evolution), {rightX, nameY}, colorAt(evolution));
    EquipIcon* icon = addIcon({rightX, iconY});
    icon->setBall(evolution);
    // The coming evolution appears as the level of an exclusive piece, but as the frame of any
    // other.
    if (equip_->isExclusive())
        icon->setEquipLv(evolution);
    else
        icon->setFrame(evolution);

    // No level is added, only one evolution, so the two columns differ by this step alone.
    next_->show(statsOf(*equip_, 0, 1));
    Milestone coming = comingMilestone(*equip_);
    // A milestone at evolution 5 puts " ( Lv.5 )" behind each of its bonuses.
    std::string when = " ( Lv." + std::to_string(coming.evolution) + " )";
    for (const Attribute& bonus : coming.bonuses)
        next_->addLine(bonus.text(":+", Percent::Always) + when, COLOR_GRAYTxt);
}

Color EquipEvoNode::colorAt(int evolution) const {
    return equip_->isExclusive() ? COLOR_WHITE : LuaUtil::getTupoColor(evolution);
}
