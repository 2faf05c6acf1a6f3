#include "src/app/widgets/PriceLine.h"

#include <algorithm>

#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "src/display/ScreenParts.h"
#include "src/display/Sprites.h"
#include "src/display/UILabel.h"

void PriceLine::showAll(const Prices& prices) {
    start();
    for (const Price& price : prices) {
        bool red = style_.redWhenShort && !price.isHeld();
        append(price.item, std::to_string(price.amount), red ? COLOR_RED : style_.color);
    }
    finish();
}

void PriceLine::showText(std::int64_t item, std::string_view amount) {
    start();
    append(item, amount, style_.color);
    finish();
}

void PriceLine::start() {
    removeAllChildren();
    pieces_.clear();
    line_ = add<Node>();
    if (!style_.caption.empty())
        pieces_.push_back(line_->add<UILabel>(style_.caption, style_.fontSize, style_.color));
}

void PriceLine::append(std::int64_t item, std::string_view amount, Color color) {
    // An amount stands nearer to its own picture than to the next.
    if (!pieces_.empty()) pieces_.push_back(line_->add<Node>());
    if (item != 0) pieces_.push_back(addItemPicture(line_, item, {}, style_.scale));
    pieces_.push_back(line_->add<UILabel>(amount, style_.fontSize, color));
}

void PriceLine::finish() {
    float width = lineUp(pieces_, {}, style_.anchorX, 4);
    if (style_.width > 0 && width > style_.width) line_->setScale(style_.width / width);
    if (style_.plate) {
        Size plate{std::max(width + 50, 150.0f), 34};
        addSprite9(line_, "public_coinUnder", plate, {width * (0.5f - style_.anchorX), 0}, -1);
    }
}

PriceLine* addPrice(Node* parent, const Price& price, Vec2 place, PriceStyle style) {
    return addPrices(parent, {price}, place, std::move(style));
}

PriceLine* addPrices(Node* parent, const Prices& prices, Vec2 place, PriceStyle style) {
    auto* line = parent->add<PriceLine>(std::move(style));
    line->setPosition(place);
    line->showAll(prices);
    return line;
}
