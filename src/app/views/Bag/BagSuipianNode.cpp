/*
 * Lists the ids from bagFragments and compares the number held with the number needed. One Price
 * decides both the colour of the count and the button of a row, which either sends useItem or
 * opens the search window.
 */
#include "src/app/views/Bag/BagSuipianNode.h"

#include "src/app/widgets/ItemIcon.h"
#include "src/data/BagRules.h"
#include "src/display/Kit.h"
#include "src/enum/text/BagText.h"

class SearchItemNode;

Array<std::int64_t> BagSuipianNode::getShowList() const {
    return bagFragments();
}

void BagSuipianNode::createCell(Node* cell, std::int64_t item) {
    Value row = tableRow("item", item);
    // With 30 held and a useCount of 50, the row reads 30/50 in red and leads to the search.
    Price needed{item, row["useCount"].integer()};

    addPlaced(cell, std::make_unique<ItemIcon>(item), iconPlace, 0.9f);
    addName(cell, row, LuaUtil::getColorByBasic(row["rare"].number()));
    addNote(cell, std::to_string(needed.held()) + "/" + std::to_string(needed.amount),
            needed.isHeld() ? COLOR_GREEN : COLOR_RED);

    if (needed.isHeld()) {
        addButton(cell, "btn_slightYello.png", text(Text::recruit), buttonPlace, [this, row] {
            request(this, "useItem", {{"itemId", row["id"]}, {"itemNum", 1}});
        });
    } else {
        addButton(cell, "btn_slightBlue.png", text(Text::findFragments), buttonPlace, [row] {
            display.pushView<SearchItemNode>({{"id", row["id"]}}, LeadsOn);
        });
    }
}
