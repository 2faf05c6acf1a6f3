#pragma once

#include <string>

#include "src/app/views/Activity/RewardCell.h"
#include "src/data/activity/LadderTier.h"

// A tier of the activities that reward an amount recharged or spent. Below its target it leads to
// the recharge list. Each of the three activities derives its own row, which knows how to claim.
class LadderRow : public RewardCell {
public:
    static constexpr float listHeight = 450;

protected:
    struct Look {
        RewardCount count = RewardCount::OnItems;
        float captionWidth = 300;
        float fontSize = 20;
        std::string badgeFolder = {};  // none: the badge is found on the search path
        bool namesDay = false;
    };
    // The request that claims the tier, and what the model has to note once it has succeeded.
    struct Claim {
        const char* command;
        Record fields;
        Handler<> note = {};
    };

    LadderRow(const LadderTier& tier, const Look& look, Claim claim);

private:
    void claim();
    void showClaimed() { control_->showState(RewardState::Claimed); }

    Claim claim_;
    ClaimControl* control_;
};
