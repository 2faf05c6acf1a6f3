#pragma once

#include "src/common/Array.h"
#include "src/data/activity/ActivityRanking.h"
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
    void showRewards();
    void updateTime();
    void updateRank();

    Array<RankAward> tiers_;  // as they were when the screen opened
    Node* closingNotice_ = nullptr;
    Label* mySpending_ = nullptr;
    RankTicker* ticker_ = nullptr;
    Node* rewards_ = nullptr;
};
