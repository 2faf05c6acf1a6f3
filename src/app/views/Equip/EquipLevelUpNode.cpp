/*
 * Draws the page that turns gold into levels, and moves between the pieces of one wearer. upData
 * redraws the page from equip_, and runs after an arrow press as well as on the events for a
 * raised piece and for the player's level. lvup checks level and gold before it sends the request,
 * whose call-back only starts the flash and leaves the redraw to those events.
 */
#include "src/app/views/Equip/EquipLevelUpNode.h"

#include "src/app/views/Equip/EquipEffect.h"
#include "src/app/widgets/AttributeList.h"
#include "src/app/widgets/PageArrows.h"
#include "src/app/widgets/PriceLine.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipGrowth.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/enum/text/EquipText.h"

namespace {

constexpr Vec2 iconPlace{320, 805};

}  // namespace

EquipLevelUpNode::EquipLevelUpNode(std::shared_ptr<DOEquipObject> piece)
    : EquipTab(std::move(piece),
               {.titleY = 675, .linePitch = 35, .skills = {62, 365, 510, 140}, .nextColor = {0, 246, 0}}) {
    arrows_ = addPageArrows(this, iconPlace, 110, [this](int way) { onArrow(way); });
    cost_ = addPrices(
        this, {}, {Display::cx, 310},
        {.scale = 0.45f, .color = COLOR_WHITE_PURE, .anchorX = 0.5f, .plate = true, .redWhenShort = true});

    UIButton* five =
        addButton(this, "btn_normalYello.png", text(Text::raiseFiveLevels), {200, 235}, [this] { lvup(5); });
    GuideRegister::registerBtn(five, "equipLvFive");
    addButton(this, "btn_normalYello.png", text(Text::gearLevelTab), {440, 235}, [this] {
        lvup(1);
    })->setName("levelUp");
    addAt<EquipLvUpEffect>(EquipEffect::drawingOrder);
    // The tutorial levels the piece without this page's buttons.
    listen(this, {EquipModeData::equipLvup, RoleInfoModeData::levelEvent}, [this] { upData(); });
}

void EquipLevelUpNode::upData() {
    drawn_->removeAllChildren();
    Sprite* type = addSprite(drawn_, "zr_equipType" + equip_->getConfig()["eType"].text());
    type->setScale(0.8f);
    Label* name =
        addText(drawn_, nameAt(equip_->equipJinjie), 24, {}, 0, LuaUtil::getTupoColor(equip_->equipJinjie));
    lineUp({type, name}, {iconPlace.x, 885}, 0.5f);
    addIcon(iconPlace);
    addChangeButton({535, iconPlace.y});
    // A piece at 12 under a player at 30 reads 12/30; the second number is the ceiling that lvup
    // checks.
    std::string level =
        captionOf("Lv") + std::to_string(equip_->equipLv) + "/" + std::to_string(roleInfoModeData.level);
    addText(drawn_, level, 22, {iconPlace.x, 724}, 0.5f);

    current_->show(statsOf(*equip_));
    next_->show(statsOf(*equip_, 1));
    // The price shown is for one level; lvup works out the sum for five on its own.
    cost_->show({ClintEnum::gold, getGold(*equip_, 1)});
    // An arrow appears only where neighbour finds a piece, so the ends are worked out anew at each
    // redraw.
    arrows_->show(neighbour(-1) != 0, neighbour(1) != 0);
    setInfo(true);
}

void EquipLevelUpNode::lvup(int count) {
    // The piece's present level decides: at 30 under a player at 30 both buttons are refused, at
    // 29 both go on to the gold check, which uses the full count.
    if (equip_->equipLv >= roleInfoModeData.level) return display.showTip(text(Text::highestLevelReached));
    if (getGold(*equip_, count) > roleInfoModeData.gold)
        return display.showTip(text(Text::tooLittleGoldToLevelUp));
    request(this, "equipLvUp", {{"equipid", equip_->roleEquipId}, {"ct", count}},
            [] { announce(EquipLvUpEffect::event); });
}

std::int64_t EquipLevelUpNode::neighbour(int way) const {
    // isOnEquip gives the wearer's position, 0 for a piece that nobody wears; the position chosen
    // on the team's screen then stands in for it.
    const int wearer = equip_->isOnEquip();
    return wornBeside(wearer != 0 ? wearer : cardModeData.choose, toInt(equip_->getConfig()["eType"]), way);
}

void EquipLevelUpNode::onArrow(int way) {
    std::int64_t uid = neighbour(way);
    // Asked again at the press, because what is worn may have changed since the arrows were drawn;
    // 0 would name no piece to turn to.
    if (uid == 0) return;
    equip_ = equipModeData.equipList.get(uid);
    // The step pages take up the same piece from this event, while this page has already set
    // equip_ and redraws itself.
    announce(equipViewArrow, uid);
    upData();
}
