/*
 * Lays out the frame that the pages of the equipment window share and gives them the helpers to
 * fill it. The constructor builds the fixed parts once: the two attribute columns, the arrow
 * between them and the plate with the skills. A page's upData then writes the values and puts its
 * changing parts under drawn_. It runs when isShow turns the page on, and again on
 * reflishAllEquipEvent while the page is visible.
 */
#include "src/app/views/Equip/EquipTab.h"

#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/TableText.h"
#include "src/data/Columns.h"
#include "src/data/equip/DOEquipObject.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/EquipText.h"

class EquipExchangeNode;

namespace {

constexpr float columnWidth = 250;
constexpr char plate[] = "public_bag.png";

// "   ( Fenna Kestrin )", or nothing for a piece that serves all alike.
std::string heroesOf(const Value& equip) {
    if (equip["specialEquip"].empty()) return {};
    std::string names = "   ( ";
    for (const Value& card : JsonManager::cell(equip, "specialEquip"))
        names += rewardName({ClintEnum::card, card.integer()}) + " ";
    return names + ")";
}

}  // namespace

EquipTab::EquipTab(std::shared_ptr<DOEquipObject> piece, const Layout& layout)
    : equip_(std::move(piece)), drawn_(addAt<Node>(1)), nextSide_(add<Node>()) {
    const Rect& skills = layout.skills;
    // The column plates reach from just above the titles to just above the skills. With titleY 680
    // and skills at y 390 with height 150, top is 702 and bottom 554, so the plates are 148 high
    // around y 628.
    float top = layout.titleY + 22;
    float bottom = skills.y + skills.height + 14;
    auto addColumn = [&](Node* side, int title, float x, Color color) {
        addSprite9(side, plate, {columnWidth, top - bottom}, {x, (top + bottom) / 2});
        addText(side, text(title), 22, {x, layout.titleY}, 0.5f, COLOR_GRAYBROWN);
        return addAttributes(side, {}, {x - columnWidth / 2 + 16, layout.titleY - layout.linePitch},
                             {.pitch = layout.linePitch, .width = columnWidth - 16, .color = color});
    };
    current_ = addColumn(this, Text::currentValues, leftX, COLOR_WHITE);
    next_ = addColumn(nextSide_, Text::nextValues, rightX, layout.nextColor);
    // The arrow belongs to nextSide_, so hiding that node takes away the arrow and the right
    // column together.
    addSprite(nextSide_, "public_arrow1", {(leftX + rightX) / 2, (top + bottom) / 2});

    // Wide enough to lie under both columns: 470 - 165 + 250 = 555.
    skillPlate_ = addSprite9(this, plate, {rightX - leftX + columnWidth, skills.height + 18},
                             {(leftX + rightX) / 2, skills.y + skills.height / 2});
    skills_ = add<ScrollText>(skills, 0.0f);
    // After a lost reply the piece may be other than it was shown.
    listen(this, EquipModeData::reflishAllEquipEvent, [this] {
        // A hidden page can skip the event, because isShow redraws it before it is seen again.
        if (visible()) upData();
    });
}

void EquipTab::isShow(bool on) {
    setVisible(on);
    if (on) upData();
}

std::string EquipTab::nameAt(int evolution) const {
    return rewardName({ClintEnum::equip, equip_->equip_Id}) +
           (equip_->isExclusive() ? "" : LuaUtil::tupoAddText(evolution));
}

EquipIcon* EquipTab::addIcon(Vec2 place) {
    auto* icon = addPlaced(drawn_, std::make_unique<EquipIcon>(), place);
    icon->setEquipRoleId(equip_->roleEquipId);
    icon->showOther();
    return icon;
}

void EquipTab::setInfo(bool withHeroes) {
    Value row = equip_->getConfig();
    // The plate starts hidden and comes back with the first skill written, so a piece without
    // skills leaves no empty plate.
    skillPlate_->setVisible(false);
    skills_->rewrite(equip_->roleEquipId, [&] {
        for (int n = 1; n <= 3; ++n) {
            std::int64_t id = row[column("passiveSkill_", n)].integer();
            Value skill = tableRow("skillPassive", id);
            // A slot without an id, or with an id that has no row in the table, is passed over;
            // the later slots are still tried.
            if (id <= 0 || skill.isAbsent()) continue;
            std::string name = rowName(skill) + (withHeroes ? heroesOf(row) : "");
            std::string info = LuaUtil::getInfoPassiveByCsv(rowInfo(skill), 0);
            skills_->addParagraph(name + "\n" + info, 20, COLOR_QUALITY_E);
            skillPlate_->setVisible(true);
        }
    });
}

void EquipTab::addChangeButton(Vec2 place) {
    if (equip_->isOnEquip() == 0) return;
    addButton(drawn_, "btn_smallYello.png", text(Text::changeHero), place, [this] {
        display.pushView<EquipExchangeNode>(
            {{"equipData", equip_}, {"equiptype", equip_->getConfig()["eType"]}});
    });
}
