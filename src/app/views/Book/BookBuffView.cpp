/*
 * Shows the table "bookBuff" on two tabs as a scrolling list, each row with picture, name,
 * description and a playing effect. BookBuffView makes a BookBuffPageNode for a tab, which filters
 * the rows and lets createCell fill the cells. The helper placeAndScale fits an effect to its cell
 * by the type in the row.
 */
#include "src/app/views/Book/BookBuffView.h"

#include "src/app/views/Book/BookWindow.h"
#include "src/common/SortedRows.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/BookText.h"

namespace {

// Its effect is no buff's, and lies with the common ones.
constexpr int fullEnergyRow = 10017;

// An effect is drawn around the point of a fighter to which its type ties it.
std::pair<Vec2, float> placeAndScale(std::int64_t type) {
    switch (type) {
        case 2:
            return {{470, -260}, 1};
        case 3:
            return {{425, 40}, 1};
        case 4:
            return {{470, -175}, 1};
        default:
            // Types without a case of their own are drawn at 0.4 of their size.
            return {{470, 0}, 0.4f};
    }
}

void createCell(Node* cell, const Value& buff) {
    addSprite(cell, "public_oneFrameThinLine", {320, -80})->setScale(4.2f, 1);
    // The icon is optional; a row without one keeps the gap, so names stay aligned.
    if (!buff["icon"].empty()) addSprite(cell, buff["icon"].text(), {100, 60});
    addText(cell, rowName(buff), 20, {130, 60}, 0, COLOR_GRAYBROWN);
    cell->add<BoxLabel>(18.0f, Rect{80, -75, 260, 110}, Align::Left, VerticalAlign::Top)->show(rowInfo(buff));

    // Row 10017 takes its effect from "publicEffect/", other rows from "buff/".
    std::string folder = buff["id"].integer() == fullEnergyRow ? "publicEffect/" : "buff/";
    auto [place, scale] = placeAndScale(buff["type"].integer());
    addPlaced(cell,
              SpineManager::createAndPlay("res/commonNo/effect/" + folder + buff["effect"].text(), "play"),
              place, scale);
}

}  // namespace

BookBuffView::BookBuffView() {
    // The window counts tabs from 0 and the table from 1, hence the added 1.
    addBookWindow(this, {Text::goodBuffs, Text::badBuffs},
                  [](int tab) { return std::make_unique<BookBuffPageNode>(tab + 1); });
}

BookBuffPageNode::BookBuffPageNode(int index) {
    Array<Value> buffs = rowsById("bookBuff");
    // Only rows of this page's tab stay: index 2 drops each row whose tab is not 2.
    std::erase_if(buffs, [index](const Value& buff) { return buff["tab"].integer() != index; });
    addList(this, {0, 190, Display::width, 650}, 170, buffs, createCell);
}
