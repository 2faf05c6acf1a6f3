/*
 * Shows an item's icon beside the number the player has, on a bar that works as a button.
 * updataItem switches the item, its picture and whether the bar can be tapped, then refreshes the
 * number through updataData. Model changes call updataData alone, since the picture depends only
 * on the item. A tap ends in openSource, which chooses the place to go by the current item.
 */
#include "src/app/widgets/PropTitleCtrl.h"

#include "engine/scene/Sprite.h"
#include "src/common/Formats.h"
#include "src/common/Lookup.h"
#include "src/data/HeldCount.h"
#include "src/display/Display.h"
#include "src/display/Follow.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/display/ViewsManager.h"
#include "src/enum/ClintEnum.h"

class ShopItemNode;

namespace {

constexpr int plusOrder = 3;

}  // namespace

PropTitleCtrl::PropTitleCtrl(const Value& item, bool plus) {
    bar_ = add<UIButton>("res/common/uiMain/main_coinUnder.png");
    bar_->setButtonEndEvent(makeA3Handler(this, &PropTitleCtrl::openSource));
    itemText_ = addText(bar_, "", ClintEnum::mainTitleTextScale, {120, 25}, 1);
    if (plus) addSprite(bar_, "res/common/uiMain/main_add.png", {147, 26}, plusOrder);
    itemIcon_ = add<Sprite>();
    itemIcon_->setPosition(-55, 2);
    itemIcon_->setScale(ClintEnum::mainIconScale);
    // The bar, text and icon must exist by now, because updataItem writes to all three.
    updataItem(item);
    onChange(this, [this] { updataData(); });
}

void PropTitleCtrl::updataItem(const Value& item) {
    itemId_ = item.integer();
    // Only these three items have somewhere to lead, so the bar is enabled for them alone. This is
    // set anew on each switch, as the same bar may count another kind of item next.
    bar_->setEnabled(itemId_ == ClintEnum::diamond || itemId_ == ClintEnum::gold ||
                     itemId_ == ClintEnum::energy);
    Value row = tableRow("item", itemId_);
    showGamePicture(itemIcon_, row.isAbsent() ? "" : "commonNo/icon/item/" + row["className"].text());
    updataData();
}

void PropTitleCtrl::updataData() {
    itemText_->setText(LuaUtil::intstring(heldCount(itemId_), true));
}

void PropTitleCtrl::openSource() const {
    // Diamonds lead to the recharge module. Gold and energy, the other items for which the bar is
    // enabled, share the shop view.
    if (itemId_ == ClintEnum::diamond)
        ViewsManager::startModule(ClintEnum::moudleRecharge);
    else
        display.pushView<ShopItemNode>({}, CloseOthers);
}
