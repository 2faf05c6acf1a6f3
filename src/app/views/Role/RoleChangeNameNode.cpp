#include "src/app/views/Role/RoleChangeNameNode.h"

#include "engine/scene/Sprite.h"
#include "engine/scene/TextEntry.h"
#include "src/app/views/Role/RoleDialog.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/common/PlayerName.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/enum/ClintEnum.h"
#include "src/managers/SvrManager.h"

namespace {

// The price of the coming change. Beyond the end of the list it stays at the sixth.
std::int64_t priceOfChange() {
    Value prices = JsonManager::cell(JsonManager::getJsonById("system", 129), "value1");
    Value price = prices.entry(roleInfoModeData.changeNameTimes.value_or(0));
    return (price.present() ? price : prices.entry(6)).integer();
}

}  // namespace

RoleChangeNameNode::RoleChangeNameNode() : price_(priceOfChange()) {
    name_ = addRoleDialog(this, 40433, 19327, makeA3Handler(this, &RoleChangeNameNode::confirm));
    name_->setMaxLength(LuaUtil::language == "en" ? 12 : 6);

    auto* random = add<UIButton>("commonNo/login/login_randomName.png");
    random->setName("random");
    random->setPosition(name_->position() + Vec2{214, 0});
    random->setButtonEndEvent([this] { name_->setText(PlayerName::draw()); });

    Vec2 place = name_->position() + Vec2{0, -75};
    addItemPicture(this, ClintEnum::diamond, place + Vec2{-30, 0}, 0.5f);
    addText(this, std::to_string(price_), 24, place);
}

void RoleChangeNameNode::confirm() {
    std::string name = name_->text();
    if (price_ > roleInfoModeData.diamond) {
        display.showTip(JsonManager::getText(40155, {ItemModeData::getItemNameById(ClintEnum::diamond)}));
    } else if (name.empty()) {
        display.showTip(JsonManager::getText(19485));
    } else if (PlayerName::isMasked(name)) {
        display.showTip(JsonManager::getText(19328));
    } else {
        SvrManager::getInstance().s_httpRequest(
            "changeRoleName",
            makeA3Handler(this,
                          [this] {
                              dataEvent.dispatchEventSync({RoleInfoModeData::playerChangeNameEvent, true});
                              display.closeView(this);
                          }),
            {{"newName", name}});
    }
}
