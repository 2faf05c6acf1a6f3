#pragma once

#include "src/data/family/FamilyGiftModeData.h"
#include "src/display/View.h"

class ScrollCellTable;
struct Price;

// The guild's wishing wall: the wishes of all members for heroes' fragments, to give to, and under
// them the player's own, to make or to collect from.
class FamilySuipianNode : public View {
public:
    FamilySuipianNode();

private:
    using Wish = FamilyGiftModeData::Wish;

    void redraw();
    void fillRow(Node* cell, const Wish& wish);
    void showOwnWish();
    void addSlot();
    void addCollecting(const Wish& wish);
    void addWishing();

    void chooseFragment();
    void takeFragment(const Value& fragment);
    void donate(const Wish& wish, const Price& price);

    ScrollCellTable* list_ = nullptr;
    Node* panel_;
    // That of the player's wish, or else the one last chosen; 0 for none.
    std::int64_t fragment_ = 0;
};
