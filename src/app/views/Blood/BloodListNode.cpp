/*
 * Draws one seal slot as a lock, an add button or the worn seal, and opens BloodChooseView or
 * BloodInfoView on a tap. The redraw method builds everything from the current data, so the owner
 * must call it once after creation and again after each change.
 */
#include "src/app/views/Blood/BloodListNode.h"

#include "src/app/views/Blood/BloodChooseView.h"
#include "src/app/views/Blood/BloodInfoView.h"
#include "src/app/widgets/SealBoard.h"
#include "src/data/blood/BloodModeData.h"
#include "src/data/blood/SealRules.h"
#include "src/display/Kit.h"
#include "src/enum/text/BloodText.h"

void BloodListNode::redraw() {
    removeAllChildren();
    Vec2 place = sealSlotPlace(slot_);
    setPosition(place);

    // A seal is shown wherever it is worn, also when another hero has taken the position since.
    auto seal = bloodModeData.blood.get(sealInSlot(position_, slot_));
    // The lock is considered only for an empty slot, so a worn seal stays visible in a slot that
    // is not open.
    if (!seal && !isSealSlotOpen(position_, slot_)) {
        addSprite(this, "public_lock");
        addText(this, "lv." + tableRow("bloodPosition", slot_)["openLv"].text(), 20, {0, -40}, 0.5f);
        return;
    }
    if (!seal) {
        addButton(this, "res/common/uiBlood/blood_add.png", {}, {}, [this] {
            display.pushView<BloodChooseView>(Value::list({position_, slot_}));
        });
        return;
    }
    // Counted from the table's place, not from the current position, so repeated redraws do not
    // push the slot upwards.
    setPosition(place + Vec2{0, 10});
    addButton(this, seal->getConfig()["icon"].text() + ".png", {}, {}, [this, uid = seal->uniqid] {
        display.pushView<BloodInfoView>(Value::list({position_, slot_, uid}));
    });
    if (seal->blv > 0) addText(this, text(Text::levelPrefix) + std::to_string(seal->blv), 20, {0, -55}, 0.5f);
}
