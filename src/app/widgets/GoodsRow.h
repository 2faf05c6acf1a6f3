#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/AwardEntry.h"
#include "src/common/Handler.h"
#include "src/data/Price.h"

class BoxLabel;
class Icon;
class UIButton;

// What a shop sells in one row. A shop whose table says it otherwise changes the fields afterwards.
struct Goods {
    // From the columns toIdType, toId, onceNum and Discount, and the prices as pricesOf reads them.
    explicit Goods(const Value& row);

    AwardEntry thing;
    std::string name;
    Prices prices;
    // The name of the badge on the icon; empty for none.
    std::string discount;
    // Whether the icon of an item tells how many there are.
    bool showsCount = true;
};

struct GoodsStyle {
    // The list's width and the height of its rows.
    Size row{550, 148};
    // In the place of the name and the line of prices: an arrow, and an icon for each price.
    bool barter = false;
    float iconScale = 0.9f;
    // Of the prices' pictures or, in a barter, of their icons.
    float priceScale = 0.5f;
};

// A row of a shop on its plate, for a cell of a ScrollCellTable: the goods, their price, and at the
// right the button with room for a limit above it. What may be bought is the shop's own business.
//
//     auto* goods = cell->add<GoodsRow>(Goods(row), exchange, [this, row] { buy(row); });
//     goods->showLimit(perWeek + ":2/5", false);
class GoodsRow : public Node {
public:
    GoodsRow(const Goods& goods, std::string_view buttonTitle, Handler<> buy, const GoodsStyle& style = {});

    // Above the button: green, or red when nothing is left.
    void showLimit(std::string_view text, bool soldOut);
    // Puts a text in the place of the button.
    void replaceButton(std::string_view text);
    // A line between the name and the prices.
    void showNote(std::string_view text, Color color);
    // If the goods are fragments: as the note, how many the player holds now of those that combine.
    void showFragments(bool inBrackets = false);

    UIButton* button() const { return button_; }
    Icon* icon() const { return icon_; }

private:
    void addBarter(const Prices& prices, float scale, float from, float to);

    AwardEntry thing_;
    Icon* icon_;
    UIButton* button_;
    BoxLabel* note_;
    BoxLabel* limit_;
    BoxLabel* inPlaceOfButton_;
};
