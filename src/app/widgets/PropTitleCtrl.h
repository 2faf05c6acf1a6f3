#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

class Label;
class Sprite;
class UIButton;

// The counter of a title bar: an item's picture and how many of it the player has, always up
// to date. A tap leads to where gold, diamonds and energy can be had, with or without the plus sign
// that says so.
//
//     add<PropTitleCtrl>(ClintEnum::gold, true)->setPosition(120, 1100);
class PropTitleCtrl : public Node {
public:
    explicit PropTitleCtrl(const Value& item, bool plus = false);

    // Counts another item from now on.
    void updataItem(const Value& item);

    std::int64_t itemId() const { return itemId_; }

private:
    void updataData();
    void openSource() const;

    std::int64_t itemId_ = 0;
    UIButton* bar_;
    Label* itemText_;
    Sprite* itemIcon_;
};
