#pragma once

#include "src/display/View.h"

class Label;
class RankTicker;

// The spend ranking of a group of servers: its leaders, the player's own spending and the rewards by
// rank. It fetches the standings anew whenever the server said that they would be renewed.
class ActiveCostRankView : public View {
public:
    ActiveCostRankView();

protected:
    void onEnter() override { updateTime(); }

private:
    void addButtons();
    void updateTime();
    void updateRank();

    Node* closingNotice_ = nullptr;
    Label* mySpending_ = nullptr;
    RankTicker* ticker_ = nullptr;
};
