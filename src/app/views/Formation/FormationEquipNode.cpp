#include "src/app/views/Formation/FormationEquipNode.h"

#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/LineUp.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"

class EquipExchangeNode;
class EquipView;
class SearchEquipNode;

namespace {

// The piece whose sources stand for those of all equipment.
constexpr int plainPiece = 60012;

std::shared_ptr<DOEquipObject> wornIn(int slot) {
    return equipModeData.wornAt(cardModeData.choose, slot);
}

void openSlot(int slot) {
    if (wornIn(slot))
        display.pushView<EquipView>(slot - 1);
    else if (equipModeData.getEquipListByType(slot, EquipModeData::unwornPieces).empty())
        display.pushView<SearchEquipNode>({{"id", plainPiece}}, LeadsOn);
    else
        display.pushView<EquipExchangeNode>({{"equiptype", slot}});
}

}  // namespace

// On a slot's icon. A worn piece has an arrow when it can be levelled and a red dot when it can
// grow otherwise; an empty slot shows what belongs there, and a plus sign when that is at hand.
class FormationEquipRed : public Node {
public:
    explicit FormationEquipRed(int slot) {
        if (LuaUtil::IS_CHECK) return;
        auto piece = wornIn(slot);
        if (!piece) {
            addSprite(this, "zr_equipUnder" + std::to_string(slot) + ".png");
            if (LineUp::hasPieceFor(cardModeData.choose, slot)) addSprite(this, "public_jiawuping");
            return;
        }
        if (piece->isQianghua()) {
            addPlaced(this,
                      SpineManager::createAndPlay("res/commonNo/effect/equip/zhuangbeijiantou", "xunhuan"),
                      {30, -18});
        }
        if (piece->showsRedDot()) addSprite(this, "public_redPoint", {45, 45});
    }
};

void FormationEquipNode::reflishNode() {
    removeAllChildren();
    for (int slot = 1; slot <= Team::equipSlots; ++slot) {
        auto piece = wornIn(slot);
        auto* icon = addPlaced(this, std::make_unique<EquipIcon>(), equipPosList[slot - 1], 0.9f);
        icon->setName("slot" + std::to_string(slot));
        icon->setEquipRoleId(piece ? piece->roleEquipId : 0);
        icon->showOther();
        icon->setEventListener([slot] { openSlot(slot); });
        icon->addAt<FormationEquipRed>(20, slot);
        if (slot == 1) GuideRegister::registerBtn(icon, "changeEquip");
    }
}
