/*
 * Lists the diamond packs under the VIP header. update() builds the list anew from
 * RechargePack::all() when the screen opens, on updateFirstPayDoubleEvent, and when the refresh
 * request is answered. A row only starts the payment with its pack's id; nothing here adds
 * diamonds.
 */
#include "src/app/views/Vip/RechargeView.h"

#include "engine/data/Files.h"
#include "src/app/views/Vip/VipHeader.h"
#include "src/app/widgets/PriceLine.h"
#include "src/channel/SdkManager.h"
#include "src/common/ChannelGroup.h"
#include "src/data/shop/FirstPayModeData.h"
#include "src/data/shop/RechargePack.h"
#include "src/display/Kit.h"
#include "src/enum/text/VipText.h"

class VipNode;

namespace {

constexpr Rect listPlace{45, 185, 550, 620};
constexpr float pitch = 140;
constexpr float headerY = 885;

// A pack's picture may have words on it.
std::string packPicture(const std::string& icon) {
    // The picture in the folder of the current language goes first; the common one stands in where
    // that file does not exist.
    std::string translated = "res/common/uiPay/" + LuaUtil::language + "/" + icon + ".png";
    return files.exists(translated) ? translated : "res/common/uiPay/" + icon + ".png";
}

void addMonthCardTerms(Node* row, const RechargePack::MonthCard& card, float left) {
    addPrice(row, {ClintEnum::diamond, card.daily}, {left, 40},
             {.caption = text(Text::dailyForDays, card.days),
              .scale = 0.4f,
              .color = COLOR_GRAYBROWN,
              .width = 240});
    if (channelGroup() == "wz")
        addBoxText(row, text(Text::claimUnderTasks), 17, {358, 74, 170, 44}, Align::Right, COLOR_GREEN);
}

}  // namespace

RechargeView::RechargeView() {
    addBoard(this, {590, 840}, text(Text::recharge));
    addPlaced(this, std::make_unique<VipHeader>(), {Display::cx, headerY});
    addHeaderButtons();

    listen(this, FirstPayModeData::updateFirstPayDoubleEvent, [this] { update(); });
    update();
}

void RechargeView::addHeaderButtons() {
    constexpr float x = VipHeader::buttonsX;
    // Under IS_CHECK no refresh control follows, so the button keeps the header's height;
    // otherwise it moves up 26 points to leave room below.
    addButton(this, "btn_slightYello.png", text(Text::vipPerks), {x, headerY + (LuaUtil::IS_CHECK ? 0 : 26)},
              [this] {
                  display.closeView(this);
                  display.pushView<VipNode>();
              });
    if (LuaUtil::IS_CHECK) return;
    auto refresh = [this] { request(this, "getRoleDiamond", {}, [this] { update(); }); };
    addButton(this, "uiPay/pay_Refresh.png", {}, {x + 40, headerY - 30}, refresh)->setScale(0.75f);
    float width = addText(this, text(Text::refresh), 19, {x + 12, headerY - 30}, 1)->size().width;
    // The word can be tapped like the icon. It is anchored at its right end, x + 12, so its middle
    // lies half its width to the left: a word 60 wide has it at x - 18.
    addTapArea(this, {width, 44}, {x + 12 - width / 2, headerY - 30}, refresh);
}

void RechargeView::update() {
    // On the first call rechargeList_ is still null; later it is the list on show, which the new
    // one replaces.
    rechargeList_ =
        addList(this, listPlace, pitch, RechargePack::all(), [this](Node* cell, const RechargePack& pack) {
            createCellNode(cell, pack);
        })->replace(rechargeList_);
    rechargeList_->scrollView()->setBounce(true);
}

void RechargeView::createCellNode(Node* cell, const RechargePack& pack) {
    constexpr float left = 160;
    // The tap comes long after this call, so the handler copies the id and keeps no reference to
    // the pack.
    UIButton* row = addButton(cell, "uiPay/pay_row.png", {}, {listPlace.width / 2, 0},
                              [id = pack.id] { SdkManager::pay(id); });
    row->setSize(544, 132);
    addSprite(row, packPicture(pack.icon), {82, 66});
    // With a second line below, for a month card or a bonus, the amount moves up to 88; alone it
    // sits at 66, half of the row's 132.
    addPrice(row, {ClintEnum::diamond, pack.diamonds},
             {left, pack.monthCard || !pack.bonusLine.empty() ? 88.0f : 66.0f},
             {.caption = text(Text::diamonds), .fontSize = 24, .width = 195});
    addSprite(row, "btn_slightYello.png", {468, 48});
    fitWidth(addText(row, pack.price, 24, {468, 49}, 0.5f), 104);

    if (pack.monthCard) {
        addMonthCardTerms(row, *pack.monthCard, left);
    } else {
        addBoxText(row, pack.bonusLine, 20, {left, 14, 240, 52}, Align::Left, COLOR_GREEN);
    }
}
