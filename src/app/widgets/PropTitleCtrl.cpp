#include "src/app/widgets/PropTitleCtrl.h"

#include "engine/scene/Sprite.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/display/ViewsManager.h"
#include "src/enum/ClintEnum.h"

namespace {

constexpr int plusOrder = 3;

const char* eventOf(std::int64_t item) {
    switch (item) {
        case ClintEnum::diamond:
            return RoleInfoModeData::diamondEvent;
        case ClintEnum::gold:
            return RoleInfoModeData::goldEvent;
        case ClintEnum::energy:
            return RoleInfoModeData::energyEvent;
        default:
            return ItemModeData::itemEvent;
    }
}

}  // namespace

PropTitleCtrl::PropTitleCtrl(const Value& item, bool plus)
    : changed_(makeA3Handler(this, &PropTitleCtrl::updataData)) {
    auto* bar = add<UIButton>("res/common/uiMain/main_coinUnder.png");
    bar->setButtonEndEvent(makeA3Handler(this, &PropTitleCtrl::openSource));
    number_ = addText(bar, "", ClintEnum::mainTitleTextScale, {120, 25}, 1);
    if (plus) addSprite(bar, "res/common/uiMain/main_add.png", {147, 26}, plusOrder);
    picture_ = add<Sprite>();
    picture_->setPosition(-55, 2);
    picture_->setScale(ClintEnum::mainIconScale);
    updataItem(item);
}

void PropTitleCtrl::updataItem(const Value& item) {
    itemId_ = item.integer();
    Value row = JsonManager::getJsonById("item", itemId_);
    showGamePicture(picture_, row.isAbsent() ? "" : "commonNo/icon/item/" + row["className"].text());

    dataEvent.removeEventListener(event_, changed_);
    event_ = eventOf(itemId_);
    dataEvent.addEventListener(event_, changed_, this);
    updataData();
}

void PropTitleCtrl::updataData() {
    std::int64_t held =
        itemId_ == ClintEnum::energy ? roleInfoModeData.energy : itemModeData.getItemNumberById(itemId_);
    number_->setText(LuaUtil::intstring(held, true));
}

void PropTitleCtrl::openSource() const {
    if (itemId_ == ClintEnum::diamond) ViewsManager::startModule(ClintEnum::moudleRecharge);
    if (itemId_ == ClintEnum::gold || itemId_ == ClintEnum::energy) {
        display.pushView<ShopItemNode>({}, CloseOthers);
    }
}
