#pragma once

#include <cstdint>
#include <functional>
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
    // An amount is red while the player lacks it.
    bool redWhenShort = false;
    // With a width, a line that is longer is shown smaller.
    float width = 0;
};

// The picture of a currency and an amount, or several of them in one line: whatever a thing costs
// or yields, or what the player has of it. Where that depends on the models, it follows them.
//
//     addPrice(this, {ClintEnum::gold, cost}, {320, 260}, {.plate = true, .redWhenShort = true});
//     addPrices(cell, pricesOf(row), {130, -25});
//     addHeld(this, ClintEnum::wheelTicket, {320, 400});
class PriceLine : public Node {
public:
    // Any text for the amount, such as "x5" or "3/1". The item 0 has no picture.
    struct Amount {
        std::int64_t item = 0;
        std::string text;
        bool lacking = false;

        bool operator==(const Amount&) const = default;
    };

    explicit PriceLine(PriceStyle style = {});

    // Each in the place of what it showed before.
    void show(const Price& price) { showAll({price}); }
    void showAll(const Prices& prices);
    void showText(std::int64_t item, std::string_view amount);
    // How many of an item the player has.
    void showHeld(std::int64_t item);
    // Whatever the call tells, now and later.
    void showLive(std::function<std::vector<Amount>()> read);

private:
    void redraw();
    void draw(const std::vector<Amount>& amounts);

    PriceStyle style_;
    std::function<std::vector<Amount>()> read_;
    std::vector<Amount> shown_;
};

PriceLine* addPrice(Node* parent, const Price& price, Vec2 place, PriceStyle style = {});
PriceLine* addPrices(Node* parent, const Prices& prices, Vec2 place, PriceStyle style = {});
PriceLine* addHeld(Node* parent, std::int64_t item, Vec2 place, PriceStyle style = {});
