#pragma once

#include "src/display/View.h"

class ScrollCellTable;
struct ModeShop;

// The shop in which a fight mode or the wheel takes its own money, one piece for each press. It is
// opened with the mode. Limits are the server's alone.
class ChallengeShopNode : public View {
public:
    explicit ChallengeShopNode(const ViewData& mode);

private:
    void showGoods(int tab);
    void fillGoods(Node* cell, const Value& row);

    const ModeShop& shop_;
    ScrollCellTable* scroll_ = nullptr;
};
