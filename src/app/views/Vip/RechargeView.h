#pragma once

#include "src/display/View.h"

class ScrollCellTable;
struct RechargePack;

// The packs of diamonds that are sold for real money, under the player's VIP level. A tap on a pack
// hands it to the channel's payment; what that brings comes with later replies.
class RechargeView : public View {
public:
    RechargeView();

private:
    void addHeaderButtons();
    void update();
    void createCellNode(Node* cell, const RechargePack& pack);

    ScrollCellTable* rechargeList_ = nullptr;
};
