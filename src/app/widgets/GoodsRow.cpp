/*
 * Builds a shop row from left to right: icon, then name and prices or a barter's arrow and icons,
 * then the button with its limit. The constructor also lays out empty labels for the note, the
 * limit and the text in the button's place, and the show methods fill these later. They may
 * therefore be called in any order and again, each call replacing the text before it.
 */
#include "src/app/widgets/GoodsRow.h"

#include <algorithm>

#include "engine/scene/Sprite.h"
#include "src/app/widgets/Icon.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/Lookup.h"
#include "src/common/RewardSlot.h"
#include "src/display/BoxLabel.h"
#include "src/display/Follow.h"
#include "src/display/ScreenParts.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"
#include "src/enum/ClintEnum.h"

Goods::Goods(const Value& row)
    : thing(RewardSlot::single(row)),
      name(rewardName(thing)),
      prices(pricesOf(row)),
      discount(row["Discount"].text()) {}

GoodsRow::GoodsRow(const Goods& goods, std::string_view buttonTitle, Handler<> buy, const GoodsStyle& style)
    : thing_(goods.thing) {
    // The middle column runs from here to `right`. At the default width of 550 that is 128 to 390,
    // which leaves 262 points for name, note and prices.
    constexpr float left = 128;
    float right = style.row.width - 160;
    addRowPlate(this, style.row);

    icon_ = addAwardIcon(this, thing_, goods.showsCount);
    icon_->setPosition(70, 0);
    icon_->setScale(style.iconScale);
    if (!goods.discount.empty()) icon_->setDiscount(goods.discount);

    if (style.barter) {
        addBarter(goods.prices, style.priceScale, left, right);
    } else {
        addBoxText(this, goods.name, 22, {left, 14, right - left, 52}, Align::Left, rewardColor(thing_));
        addPrices(this, goods.prices, {left, -36}, {.scale = style.priceScale, .width = right - left});
    }
    // A barter's icons stand on the middle line, so its note goes above them; otherwise it lies
    // between the name at 14 and the prices at -36.
    note_ = addBoxText(this, {}, 18, {left, style.barter ? 38.0f : -8.0f, right - left, 24});

    // A barter has no name to make room for, so its limit fits on one line.
    limit_ = style.barter ? addBoxText(this, {}, 22, {right - 90, 22, 225, 32}, Align::Right)
                          : addBoxText(this, {}, 20, {right + 3, 8, 134, 50}, Align::Center);
    button_ = addButton(this, "btn_slightYello.png", buttonTitle, {right + 70, -20}, std::move(buy));
    inPlaceOfButton_ = addBoxText(this, {}, 21, {right + 3, -45, 134, 50}, Align::Center);
}

void GoodsRow::addBarter(const Prices& prices, float scale, float from, float to) {
    Sprite* arrow = addSprite(this, "public_pullDown.png", {from + 12, 0});
    arrow->setRotation(-90);
    arrow->setScale(0.7f);
    AwardList items;
    for (const Price& price : prices) items.push({ClintEnum::item, price.item, price.amount, {}});
    // Many prices move closer together and shrink.
    float first = from + 36;
    // The pitch is the smaller of the wanted one and an even share of the room. With scale 0.5 and
    // 164 to 390 free, four prices keep 53.5 points each, while five get 45.2 and are drawn at
    // 0.42. Counting at least one item avoids a division by zero.
    float pitch = std::min(107 * scale, (to - first) / static_cast<float>(std::max(items.length(), 1)));
    addRewards(this, items, {first + pitch / 2, 0}, {.pitch = pitch, .scale = pitch / 107});
}

void GoodsRow::showLimit(std::string_view text, bool soldOut) {
    limit_->show(text);
    limit_->setColor(soldOut ? COLOR_RED : COLOR_GREEN);
}

void GoodsRow::replaceButton(std::string_view text) {
    // The button is hidden and not removed, so the pointer that button() gives stays usable.
    button_->setVisible(false);
    inPlaceOfButton_->show(text);
}

void GoodsRow::showNote(std::string_view text, Color color) {
    note_->show(text);
    note_->setColor(color);
}

void GoodsRow::showFragments(bool inBrackets) {
    Value item = tableRow("item", thing_.id);
    if (thing_.type != ClintEnum::item || item["isDebris"].integer() != 1) return;
    Price whole{thing_.id, item["useCount"].integer()};
    // The count is followed, so the note changes with what the player holds, for example from
    // "3/10" to "4/10". `whole` is captured by value because the handlers outlive this call.
    follow(
        this, [whole] { return whole.held(); },
        [this, whole, inBrackets](std::int64_t held) {
            std::string count = std::to_string(held) + "/" + std::to_string(whole.amount);
            showNote(inBrackets ? "(" + count + ")" : count, whole.isHeld() ? COLOR_GREEN : COLOR_RED_DEEP);
        });
}
