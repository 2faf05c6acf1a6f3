/*
 * Lists the uids that bagEquipment returns and reads each piece from equipModeData when its row is
 * drawn. Besides the item event of BagList it follows the events of the equipment and of the
 * player's level, since that level is part of the text in a row.
 */
#include "src/app/views/Bag/BagEquipNode.h"

#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/BagRules.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Kit.h"

class EquipView;

BagEquipNode::BagEquipNode() {
    listen(this, EquipModeData::reflishAllEquipEvent, [this] { reflish(); });
    // The bag's own event does not tell of a step that costs no items.
    listen(this,
           {EquipModeData::equipLvup, EquipModeData::equipEvoUp, EquipModeData::equipWakeUp,
            RoleInfoModeData::levelEvent},
           [this] { reflish(); });
}

Array<std::int64_t> BagEquipNode::getShowList() const {
    return bagEquipment();
}

void BagEquipNode::createCell(Node* cell, std::int64_t uid) {
    auto piece = equipModeData.equipList.get(uid);
    if (!piece) return;

    auto* icon = addPlaced(cell, std::make_unique<EquipIcon>(), iconPlace, 0.9f);
    icon->setEquipRoleId(uid);
    icon->showOther();
    icon->setOnEquip();

    Value row = piece->getConfig();
    addName(cell, row, LuaUtil::getTupoColor(piece->equipJinjie));
    std::string level = std::to_string(piece->equipLv) + "/" + std::to_string(roleInfoModeData.level);
    if (piece->isExclusive()) {
        // An exclusive piece shows equipJinjie alone. With equipLv 20, equipJinjie 3 and the
        // player at level 35 it reads Lv.3, where another piece reads Lv.20/35.
        level = std::to_string(piece->equipJinjie);
        addNote(cell, text(Text::madeForHeroes, rewardName({ClintEnum::card, piece->madeFor()})),
                COLOR_QUALITY_E);
    }
    Sprite* type = addSprite(cell, "zr_equipType" + row["eType"].text());
    type->setScale(0.8f);
    // The text is created without a place of its own; lineUp sets it beside the type picture, both
    // ending at levelEnd.
    lineUp({type, addText(cell, "Lv." + level, 21, {})}, {levelEnd, firstLine.y}, 1);
    addGrowthButton(cell, [uid] { display.pushView<EquipView>(Value::list({uid})); });
}
