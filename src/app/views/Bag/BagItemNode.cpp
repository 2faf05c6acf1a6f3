/*
 * Lists the bag's other items and acts on their buttons. createCell reads the item's table row to
 * choose between a use button, a combine button and none. use then goes by the result of useOf: it
 * sends the request for one, asks for a number, or opens a clone window. The class keeps no state,
 * and redraws come from the item event that BagList listens to.
 */
#include "src/app/views/Bag/BagItemNode.h"

#include "src/app/views/Bag/ItemChooseNumNode.h"
#include "src/app/views/Bag/ItemCopmoseNode.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/BagRules.h"
#include "src/data/ItemModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/BagText.h"

class CloneCardView;
class CloneEquipView;

namespace {

// Only a piece that the player owns can be cloned.
void cloneEquipment(const Value& item) {
    // The item names a config id and not the uid of an owned piece, hence the lookup by config id.
    std::int64_t original = item["equipCloneToEquip"].integer();
    if (!equipModeData.getEquipUidByConfigId(original))
        return display.showTip(text(Text::notOwned, rewardName({ClintEnum::equip, original})));
    display.pushView<CloneEquipView>({{"itemId", item["id"]}});
}

}  // namespace

Array<std::int64_t> BagItemNode::getShowList() const {
    return bagItems();
}

void BagItemNode::createCell(Node* cell, std::int64_t item) {
    Value row = tableRow("item", item);
    cell->add<ItemIcon>(item)->setPosition(iconPlace);
    addName(cell, row, LuaUtil::getColorByBasic(row["rare"].number()));
    addNote(cell, captionOf(Text::owned) + std::to_string(itemModeData.getItemNumberById(item)),
            COLOR_CHUN_WHITE);

    // isuse is tested first, so an item that could also be combined offers only its use.
    if (row["isuse"].integer() == 1) {
        // The row is captured by value, because the tap comes after createCell has returned.
        addButton(cell, "btn_slightYello.png", text(Text::use), buttonPlace, [this, row] { use(row); });
    } else if (recipeOf(row)) {
        addButton(cell, "btn_slightBlue.png", text(Text::combine), buttonPlace,
                  [item] { display.pushView<ItemCopmoseNode>(std::to_string(item)); });
    }
}

void BagItemNode::use(const Value& row) {
    switch (useOf(row)) {
        case ItemUse::AtOnce:
            return useOne(row);
        case ItemUse::AskHowMany:
            return display.pushView<ItemChooseNumNode>({{"type", "useItem"}, {"id", row["id"].text()}});
        case ItemUse::CloneHero:
            return display.pushView<CloneCardView>({{"itemId", row["id"]}});
        case ItemUse::CloneEquipment:
            return cloneEquipment(row);
    }
}

// Skills, frames and looks do not appear among the gains, so a tip tells what became of them. Nothing
// is spent on what the player has already.
void BagItemNode::useOne(const Value& row) {
    request(this, "useItem", {{"itemId", row["id"]}, {"itemNum", 1}}, [row](const Value& reply) {
        // The three checks are independent, so an item with several of these effects shows several
        // tips. A skill gets a tip only when the reply has no crisSkill, while a frame or look
        // gets one either way, worded by whether newPhoto or newSkin is present.
        if (row["toSkill"].integer() > 1 && !reply["crisSkill"].present())
            display.showTip(captionOf(Text::owned) + rewardName({ClintEnum::item, row["id"].integer()}));
        if (row["photoFrameId"].integer() > 0)
            display.showTip(
                text(reply["newPhoto"].present() ? Text::frameUnlocked : Text::frameOwnedAlready));
        if (row["skinId"].integer() > 0)
            display.showTip(text(reply["newSkin"].present() ? Text::skinUnlocked : Text::skinOwnedAlready));
    });
}
