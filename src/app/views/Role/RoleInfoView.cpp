/*
 * Puts the profile together section by section in the constructor and then keeps it current
 * through follow: name and level, VIP progress and the currency counts are written again when the
 * followed values change. The three switches are not followed; their state lives in LuaUtil, and
 * showSwitches reads it after each press. The buttons open other views or call the channel's user
 * centre.
 */
#include "src/app/views/Role/RoleInfoView.h"

#include "src/app/views/Role/GiftView.h"
#include "src/app/views/Role/RoleChangeNameNode.h"
#include "src/app/widgets/ClockLabel.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/app/widgets/PriceLine.h"
#include "src/channel/SdkManager.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/shop/VipStep.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/RoleText.h"

// The names alone are enough here, as they serve only as template arguments for pushView.
class RoleHeadNode;
class VipNode;
class languageView;

namespace {

// In rows of three.
constexpr std::int64_t counters[] = {
    ClintEnum::diamond,     ClintEnum::gold,          ClintEnum::mysteryCoin,        ClintEnum::arenaCoin,
    ClintEnum::towerCoin,   ItemId::towerBadge,       ClintEnum::worldBossCoin,      ClintEnum::bloodCoin,
    ClintEnum::warFareCoin, ClintEnum::familyCoin,    ClintEnum::worldCrossBossCoin, ItemId::crossArenaCoin,
    ClintEnum::matchCoin,   ClintEnum::matchKingCoin, ClintEnum::wheelCoin,
};

constexpr float rowY = 855;  // the buttons for head, gift code and language
constexpr float rowX[] = {130, 320, 510};
constexpr float vipY = 768;

// Makes pushView<V> a plain function without arguments, which can be passed as a button's action
// or as the callback of a request.
template <class V>
void open() {
    display.pushView<V>();
}

}  // namespace

RoleInfoView::RoleInfoView() {
    addBoard(this, {620, 890}, text(Text::details));
    for (float y : {808, 670, 335}) addSprite(this, "public_twoFrameLine", {Display::cx, y});
    addPlayer();
    addSettings();
    // The area is made once, together with the lambda, and showVip empties and refills it on each
    // change, so nothing else may be put into it.
    follow(
        this, [] { return std::pair(vipModeData.vipLv, VipStep::next()); },
        [this, area = add<Node>()] { showVip(area); });
    addCounters();
    addSwitches();
    addServerClock(this, {Display::cx, 220}, 0.5f);
}

UIButton* RoleInfoView::button(std::string_view picture, int textId, Vec2 place, Handler<> action) {
    return addButton(this, picture, text(textId), place, std::move(action));
}

void RoleInfoView::addPlayer() {
    addPlaced(this, std::make_unique<HeroIcon>(), {85, 940});
    name_ = addText(this, "", 24, {145, 968});
    // The button and the word beside it get no place here; showName sets it, because it depends on
    // the width of the name.
    rename_ = addButton(this, "main_changename.png", {}, {}, [this] { rename(); });
    rename_->setName("rename");
    renameText_ = addText(this, text(Text::rename), 20, {});
    const Size line = renameText_->size();
    // The tap area is a child of the text and centred on its measured size, so it moves along when
    // showName places the text.
    addTapArea(renameText_, line, {line.width / 2, line.height / 2}, [this] { rename(); });
    follow(
        this, [] { return std::pair(roleInfoModeData.roleName, roleInfoModeData.level); },
        [this] { showName(); });
    addText(this, captionOf("ID") + std::to_string(roleInfoModeData.roleID), 20, {145, 928});
}

void RoleInfoView::showName() {
    name_->setText(roleInfoModeData.roleName + "  Lv." + std::to_string(roleInfoModeData.level));
    fitWidth(name_, 330);
    // size() does not include the scale, hence the product. If a name 440 wide is scaled by 0.75
    // to fit 330, it ends at 145 + 330 = 475, with the button at 505 and the word at 525.
    Vec2 end = name_->position() + Vec2{name_->size().width * name_->scaleX(), 0};
    rename_->setPosition(end + Vec2{30, 0});
    renameText_->setPosition(end + Vec2{50, 0});
}

void RoleInfoView::rename() {
    // The dialog opens only from the reply, because it reads the number of changes once, in its
    // constructor.
    request(this, "getChangeTimes", {}, open<RoleChangeNameNode>);
}

void RoleInfoView::addSettings() {
    // Review mode has neither heads nor gift codes; what is left moves up.
    int place = 0;
    if (!LuaUtil::IS_CHECK) {
        button("btn_normalBlue.png", Text::frames, {rowX[place++], rowY}, open<RoleHeadNode>);
        button("btn_normalBlue.png", Text::giftCode, {rowX[place++], rowY}, open<GiftView>);
    }
    // Outside review mode place is 2 by now and the button stands at x 510; in review mode it is 0
    // and the button stands at 130.
    button("btn_normalBlue.png", Text::languageButton, {rowX[place++], rowY},
           [] { display.pushView<languageView>(true); });
    button("btn_slightBlue.png", Text::userCentre, {rowX[2], rowY + 64}, SdkManager::openUserCenter)
        ->setClosed(!SdkManager::hasUserCenter());
    // Depends on place having counted the language button. In review mode it is 1, which puts the
    // VIP button beside it at x 320; otherwise the button goes to {510, 713}, below the bar.
    Vec2 vip = LuaUtil::IS_CHECK ? Vec2{rowX[place], rowY} : Vec2{rowX[2], vipY - 55};
    button("btn_normalGreen.png", Text::vipPerks, vip, open<VipNode>);
}

void RoleInfoView::showVip(Node* area) {
    constexpr float left = 150;
    area->removeAllChildren();
    addText(area, "VIP " + std::to_string(vipModeData.vipLv), 22, {left - 18, vipY}, 1);

    const std::optional<VipStep> next = VipStep::next();
    // Without a next step the bar is drawn full, and the next level and the missing amount are
    // left out.
    addBar(area, {left, vipY}, next ? next->share : 1);
    if (!next) return;
    addText(area, "VIP " + std::to_string(next->level), 22, {left + MaskedBar::length + 18, vipY});
    addPrices(area, {}, {left - 80, vipY - 55}, {.caption = text(Text::untilVip, next->level)})
        ->showText(LuaUtil::IS_CHECK ? 0 : ClintEnum::diamond, std::to_string(next->missing));
}

void RoleInfoView::addCounters() {
    int place = 0;
    for (std::int64_t item : counters) {
        // Columns are 185 apart and rows 60. The fifth counter, place 4, has column 1 and row 1
        // and stands at {280, 562}; the last, place 14, stands at {465, 382}.
        Vec2 at{95 + 185 * static_cast<float>(place % 3), 622 - 60 * static_cast<float>(place / 3)};
        ++place;
        addItemPicture(this, item, at, ClintEnum::mainIconScale);
        Label* count = addText(this, {}, 20, at + Vec2{34, 0});
        follow(
            this, [item] { return itemModeData.getItemNumberById(item); },
            [count](std::int64_t held) { count->setText(LuaUtil::intstring(held, true)); });
    }
}

void RoleInfoView::addSwitches() {
    // The order must match ticks_, which showSwitches sets by index. A fourth switch needs a
    // larger array and a line there too, as the loop below writes one tick for each entry.
    const std::pair<int, Handler<>> switches[] = {
        {Text::music, [] { LuaUtil::canMusicPlay ? LuaUtil::setMusicOff() : LuaUtil::setMusicOn(); }},
        {Text::sound, [] { LuaUtil::canEffectPlay ? LuaUtil::setEffectOff() : LuaUtil::setEffectOn(); }},
        {Text::pictureQuality,
         [] {
             LuaUtil::setPictureQuality();
             display.showTip(text(Text::pictureQualitySaved));
         }},
    };
    float x = 90;
    Sprite** tick = ticks_;
    for (const auto& [textId, turn] : switches) {
        // The handler is copied into the lambda, because switches is a local array that is gone
        // when the box is pressed.
        auto* box = addButton(this, "public_selectBag2.png", {}, {x, 285}, [this, turn = turn] {
            turn();
            showSwitches();
        });
        addText(this, text(textId), 20, {x + 34, 285});
        *tick = addSprite(box, "public_selectBag1.png", {box->size().width / 2, box->size().height / 2});
        (*tick++)->setScale(0.55f);
        x += 170;
    }
    // Reads all three ticks, so it has to wait for the end of the loop.
    showSwitches();
}

void RoleInfoView::showSwitches() {
    ticks_[0]->setVisible(LuaUtil::canMusicPlay);
    ticks_[1]->setVisible(LuaUtil::canEffectPlay);
    ticks_[2]->setVisible(LuaUtil::getPictureQuality());
}
