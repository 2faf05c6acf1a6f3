/*
 * Asks for a new name, shows what the change costs and sends it. The price is worked out once, at
 * construction, so changeNameTimes must be up to date before the view is opened. The view closes
 * itself when the command is answered.
 */
#include "src/app/views/Role/RoleChangeNameNode.h"

#include "engine/scene/TextEntry.h"
#include "src/app/views/Role/RoleDialog.h"
#include "src/common/PlayerName.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/RoleText.h"

namespace {

// The price of the coming change. Beyond the end of the list it stays at the sixth.
std::int64_t priceOfChange() {
    Value prices = systemList(SystemRow::renamePrices);
    // A count that is not known is looked up as 0.
    Value price = prices.entry(roleInfoModeData.changeNameTimes.value_or(0));
    return (price.present() ? price : prices.entry(6)).integer();
}

}  // namespace

RoleChangeNameNode::RoleChangeNameNode() : price_(priceOfChange()) {
    name_ = addRoleDialog(this, Text::rename, Text::enterName, [this] { confirm(); });
    // One limit serves both the entry line and the random names, so that a drawn name is asked for
    // at the length that can be typed.
    std::size_t longest = LuaUtil::language == "en" ? 12 : 6;
    name_->setMaxLength(longest);
    auto drawName = [this, longest] {
        // An empty draw leaves the typed text as it is.
        if (std::string name = PlayerName::draw(longest); !name.empty()) name_->setText(name);
    };
    UIButton* random = addButton(this, "commonNo/login/login_randomName.png", {},
                                 name_->position() + Vec2{224, 0}, drawName);
    random->setName("random");
    random->setScale(0.8f);

    Vec2 place = name_->position() + Vec2{0, -75};
    addItemPicture(this, ClintEnum::diamond, place + Vec2{-30, 0}, 0.5f);
    addText(this, std::to_string(price_), 24, place);
    closeOnceChanged(this, [] { return roleInfoModeData.roleName; });
}

// The checks run in order and the first that fails ends with its tip: too few diamonds, no name, a
// masked name.
void RoleChangeNameNode::confirm() {
    std::string name = name_->text();
    if (price_ > roleInfoModeData.diamond)
        return display.showTip(text(Text::notEnoughOf, ItemModeData::getItemNameById(ClintEnum::diamond)));
    if (name.empty()) return display.showTip(text(Text::nameMissing));
    if (PlayerName::isMasked(name)) return display.showTip(text(Text::nameNotAllowed));
    request(this, "changeRoleName", {{"newName", name}}, [this] { display.closeView(this); });
}
