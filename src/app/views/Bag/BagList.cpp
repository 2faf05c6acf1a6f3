/*
 * Builds, drops and rebuilds the scrolling table of one tab. isShow builds a table when it finds
 * scroll_ null, and the derived class supplies the ids and fills each row over the background
 * drawn here.
 */
#include "src/app/views/Bag/BagList.h"

#include "src/data/ItemModeData.h"
#include "src/display/Kit.h"

// No table is built here, because getShowList is pure virtual and the derived object does not
// exist yet.
BagList::BagList() {
    setVisible(false);
    listen(this, ItemModeData::itemEvent, [this] { reflish(); });
}

void BagList::isShow(bool on) {
    setVisible(on);
    if (on && !scroll_) scroll_ = addTable();
}

void BagList::reflish() {
    // Cleared before the branch, so that a hidden list is left with null and the next isShow
    // builds it from current data.
    ScrollCellTable* old = std::exchange(scroll_, nullptr);
    if (visible())
        scroll_ = addTable()->replace(old);
    else if (old)
        old->remove();
}

ScrollCellTable* BagList::addTable() {
    return addList(this, {0, 190, LuaUtil::DESIGN_WIDTH, 680}, 140, getShowList(),
                   [this](Node* cell, std::int64_t id) {
                       addSprite9(cell, "public_bag.png", {552, 132}, {Display::cx, 0});
                       addSprite(cell, "public_oneFrameThinLine", {378, 6})->setScale(3.2f, 1);
                       createCell(cell, id);
                   });
}

void BagList::addName(Node* cell, const Value& row, Color color) {
    fitWidth(addText(cell, rowName(row), 21, firstLine, 0, color), 265);
}

void BagList::addNote(Node* cell, const std::string& note, Color color) {
    fitWidth(addText(cell, note, 21, secondLine, 0, color), 275);
}

void BagList::addGrowthButton(Node* cell, Handler<> open) {
    UIButton* button = addButton(cell, "btn_slightYello.png", {}, buttonPlace, std::move(open));
    addSprite(button, "public_pullDown.png", {button->size().width / 2, button->size().height / 2})
        ->setScale(0.7f);
}
