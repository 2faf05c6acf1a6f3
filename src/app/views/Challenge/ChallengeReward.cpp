/*
 * Lists the tiers of rewards that a mode offers and sends the claims for them. The constructor
 * follows the count of fights and what has been claimed; a change in either makes `showTiers`
 * build the list anew, with `fillTier` drawing the rows. Claims do not touch the list themselves:
 * it changes when the followed data does.
 */
#include "src/app/views/Challenge/ChallengeReward.h"

#include "src/app/views/Challenge/ModeBoard.h"
#include "src/app/widgets/ClaimControl.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/RewardSlot.h"
#include "src/data/modes/ModeOffers.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"

// `rewards_` is a reference, so the mode's offer must outlive the window.
ChallengeReward::ChallengeReward(const ViewData& mode) : rewards_(ModeOffers::of(mode).rewards) {
    addBoard(this, ModeBoard::size, text(Text::rewards));
    timeTxt_ = addText(this, {}, 24, {65, ModeBoard::topLine});
    addButton(this, "btn_normalRed.png", text(Text::claimAll), {505, ModeBoard::topLine}, [this] {
        if (rewards_.modReward) request(this, rewards_.modReward);
    });
    // `tiers` is a function that a mode may lack; without it there is nothing to follow, and the
    // methods below, which call it, are not reached.
    if (!rewards_.tiers) return;
    auto read = [this] {
        const TierRewards now = rewards_.tiers();
        return std::pair(now.count, now.claimed);
    };
    follow(this, read, [this] { showTiers(); });
}

void ChallengeReward::showTiers() {
    scroll_ = addList(this, ModeBoard::list, ModeBoard::rowHeight, rewards_.tiers().tiers(),
                      [this](Node* cell, const Value& tier) { fillTier(cell, tier); })
                  ->replace(scroll_);
    if (rewards_.countText != 0) timeTxt_->setText(text(rewards_.countText, rewards_.tiers().count));
}

void ChallengeReward::fillTier(Node* cell, const Value& tier) {
    TierRewards tiers = rewards_.tiers();
    addRowPlate(cell);
    Value count = tier[tiers.threshold];
    // In English a count of 1 has a wording of its own; elsewhere, and for a count such as 5, the
    // number stands before the word for times.
    bool once = count.integer() == 1 && LuaUtil::language == "en";
    addText(cell, once ? text(Text::once) : count.text() + " " + text(Text::times), 22, {28, 44}, 0,
            COLOR_GRAYBROWN);
    addRewards(cell, RewardSlot::closedUp(tier, 3, RewardSlot::award), {65, -17});

    // The id is copied into the handler, because `tier` is a reference that need not last until
    // the press.
    auto claim = [this, id = tier["id"]] { request(this, rewards_.claim, {{"scoreID", id}}); };
    addClaim(cell, {460, 0}, claim)->showState(tiers.stateOf(tier));
}
