#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/Array.h"
#include "src/common/Handler.h"

class ScrollCellTable;

// What the bag's four lists share: rows of one layout, which follow the models. A list whose tab is
// not chosen only notes that it is out of date, and is built when it is shown, so what a reply costs
// does not depend on the lists that nobody looks at.
class BagList : public Node {
public:
    void isShow(bool on);

protected:
    // The places in a row.
    static constexpr Vec2 iconPlace{110, 0};
    static constexpr Vec2 firstLine{175, 28};
    static constexpr Vec2 secondLine{175, -26};
    static constexpr Vec2 buttonPlace{520, -26};
    static constexpr float levelEnd = 580;

    BagList();

    // The ids of the entries, in their order.
    virtual Array<std::int64_t> getShowList() const = 0;
    virtual void createCell(Node* cell, std::int64_t id) = 0;

    // Stays where it is scrolled to.
    void reflish();

    static void addName(Node* cell, const Value& row, Color color);
    static void addNote(Node* cell, const std::string& note, Color color);
    // The button with an arrow, which leads to where the thing grows.
    static void addGrowthButton(Node* cell, Handler<> open);

private:
    ScrollCellTable* addTable();

    ScrollCellTable* scroll_ = nullptr;  // null while it is out of date
};
