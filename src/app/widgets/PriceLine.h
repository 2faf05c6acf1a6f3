#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"
#include "src/data/Price.h"
#include "src/enum/LabelColor.h"

struct PriceStyle {
    // Before the first picture, with its colon.
    std::string caption = {};
    // Of the currency's picture.
    float scale = 0.5f;
    float fontSize = 20;
    Color color = COLOR_CHUN_WHITE;
    // The line begins at its place; with 0.5 it has its middle there, with 1 its end.
    float anchorX = 0;
    bool plate = false;
    // An amount that the player lacks when it is shown is red.
    bool redWhenShort = false;
    // With a width, a line that is longer is shown smaller.
    float width = 0;
};

// The picture of a currency and an amount, or several of them in one line: whatever a thing costs
// or yields.
//
//     addPrice(this, {ClintEnum::gold, cost}, {320, 260}, {.plate = true, .redWhenShort = true});
//     addPrices(cell, pricesOf(row), {130, -25});
class PriceLine : public Node {
public:
    explicit PriceLine(PriceStyle style = {}) : style_(std::move(style)) {}

    // Each in the place of what it showed before.
    void show(const Price& price) { showAll({price}); }
    void showAll(const Prices& prices);
    // With any text for the amount, such as "x5" or "3/1". The item 0 has no picture.
    void showText(std::int64_t item, std::string_view amount);

private:
    void start();
    void append(std::int64_t item, std::string_view amount, Color color);
    void finish();

    PriceStyle style_;
    Node* line_ = nullptr;
    std::vector<Node*> pieces_;
};

PriceLine* addPrice(Node* parent, const Price& price, Vec2 place, PriceStyle style = {});
PriceLine* addPrices(Node* parent, const Prices& prices, Vec2 place, PriceStyle style = {});
