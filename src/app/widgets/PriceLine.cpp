/*
 * Shows currency pictures and amounts in one line, with an optional caption and plate. Every way
 * of showing something becomes a reader function handed to showLive, which stores it, calls it and
 * draws the result. When the models change, redraw calls the reader again and rebuilds the line
 * only if the amounts differ from shown_. The add functions create the line, place it and give it
 * its first content.
 */
#include "src/app/widgets/PriceLine.h"

#include <algorithm>

#include "engine/scene/Sprite.h"
#include "src/data/HeldCount.h"
#include "src/display/Follow.h"
#include "src/display/ScreenParts.h"
#include "src/display/Sprites.h"
#include "src/display/UILabel.h"

PriceLine::PriceLine(PriceStyle style) : style_(std::move(style)) {
    onChange(this, [this] { redraw(); });
}

void PriceLine::showAll(const Prices& prices) {
    // The lambda owns copies of the prices and the flag. Whether a price is held is asked at each
    // reading, so an amount turns red or back as the player's stock changes.
    showLive([prices, mayBeRed = style_.redWhenShort] {
        std::vector<Amount> amounts;
        for (const Price& price : prices)
            amounts.push_back({price.item, std::to_string(price.amount), mayBeRed && !price.isHeld()});
        return amounts;
    });
}

void PriceLine::showText(std::int64_t item, std::string_view amount) {
    // The text is fixed, so later readings equal shown_ and cause no redraw.
    showLive([shown = Amount{item, std::string(amount)}] { return std::vector{shown}; });
}

void PriceLine::showHeld(std::int64_t item) {
    showLive([item] { return std::vector{Amount{item, std::to_string(heldCount(item))}}; });
}

void PriceLine::showLive(std::function<std::vector<Amount>()> read) {
    read_ = std::move(read);
    draw(shown_ = read_());
}

void PriceLine::redraw() {
    // A change can come before anything was shown, when there is no reader to call yet.
    if (!read_) return;
    if (std::vector<Amount> now = read_(); now != shown_) draw(shown_ = std::move(now));
}

void PriceLine::draw(const std::vector<Amount>& amounts) {
    removeAllChildren();
    // All pieces hang on one inner node, so that shrinking the line leaves the scale and place of
    // the PriceLine itself to its owner.
    auto* line = add<Node>();
    std::vector<Node*> pieces;
    if (!style_.caption.empty())
        pieces.push_back(line->add<UILabel>(style_.caption, style_.fontSize, style_.color));
    // The empty node put before every piece group but the first takes part in the line-up as one
    // more piece, which widens the gap there.
    for (const Amount& amount : amounts) {
        // An amount stands nearer to its own picture than to the next.
        if (!pieces.empty()) pieces.push_back(line->add<Node>());
        if (amount.item != 0) pieces.push_back(addItemPicture(line, amount.item, {}, style_.scale));
        pieces.push_back(
            line->add<UILabel>(amount.text, style_.fontSize, amount.lacking ? COLOR_RED : style_.color));
    }
    float width = lineUp(pieces, {}, style_.anchorX, 4);
    // A line of 250 in a width of 200 is scaled by 0.8. The plate is a child of the line and is
    // measured with the unscaled width, so it shrinks along with it.
    if (style_.width > 0 && width > style_.width) line->setScale(style_.width / width);
    if (style_.plate) {
        // The plate reaches 25 beyond each end but is at least 150 wide: a line of 80 gets 150,
        // one of 200 gets 250. Its middle follows the anchor, at half the width for 0, at 0 for
        // 0.5 and at minus half the width for 1.
        Size plate{std::max(width + 50, 150.0f), 34};
        addSprite9(line, "public_coinUnder", plate, {width * (0.5f - style_.anchorX), 0}, -1);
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

PriceLine* addHeld(Node* parent, std::int64_t item, Vec2 place, PriceStyle style) {
    // The line starts with no prices, and showHeld then replaces that reader with one that counts
    // the item.
    PriceLine* line = addPrices(parent, {}, place, std::move(style));
    line->showHeld(item);
    return line;
}
