#pragma once

#include "src/display/View.h"

class BoxLabel;
class PageArrows;
class RewardRow;
class ScrollText;

// What each VIP level brings: its perks and its gift, one level to a page. The first page is that
// of the player's own level.
class VipNode : public View {
public:
    VipNode();

private:
    void touchArrow(int way);
    void updateReview();
    void addPerk(const std::string& perk);

    int curVipId_;
    PageArrows* arrows_;
    BoxLabel* level_;
    ScrollText* perks_;
    BoxLabel* giftName_;
    RewardRow* gift_;
};
