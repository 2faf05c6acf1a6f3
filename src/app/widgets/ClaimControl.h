#pragma once

#include <string_view>

#include "engine/scene/Node.h"
#include "src/common/AwardEntry.h"
#include "src/common/Handler.h"
#include "src/data/RewardState.h"

class UIButton;
class View;

// The place where a reward is claimed. It shows one of three things: the claim button, the word
// "claimed", or what the screen offers while the reward is not earned yet, which is nothing until
// told otherwise.
//
//     claim_ = addClaim(cell, {470, -20}, [this] { claim(); });
//     claim_->notYetGo([] { ViewsManager::startModule(ClintEnum::moudleRecharge); });
//     claim_->show(paid >= target, isClaimed);
class ClaimControl : public Node {
public:
    explicit ClaimControl(Handler<> claim, std::string_view picture = "btn_slightYello.png");

    // What stands for "not yet": a text, fitted to the width, or the button that leads to where the
    // reward is earned. Without such a place the button is closed.
    void notYetText(std::string_view hint, float width = 130);
    void notYetGo(const Handler<>& go);

    // What is not earned is "not yet" even when it counts as claimed.
    void show(bool earned, bool claimed);
    void showState(RewardState state) { show(state != RewardState::Locked, state == RewardState::Claimed); }
    // For a state as the server counts it: 0 not yet, 1 to be claimed, 2 claimed.
    void showState(int state) { show(state == 1 || state == 2, state == 2); }

    // For a badge, another title, or the tutorial.
    UIButton* button() const { return button_; }

private:
    UIButton* button_;
    Node* claimed_;
    Node* notYet_;
};

ClaimControl* addClaim(Node* parent, Vec2 place, Handler<> claim,
                       std::string_view picture = "btn_slightYello.png");

// All of the pop-up behind a chest: the board, the rewards with their names, and the control, which
// the pop-up gives its state.
//
//     addChestPopUp(this, title, rewards, hint, [this] { claim(); })->showState(state);
ClaimControl* addChestPopUp(View* view, std::string_view title, const AwardList& rewards,
                            std::string_view notYetText, Handler<> claim);
