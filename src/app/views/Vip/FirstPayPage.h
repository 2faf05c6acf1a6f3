#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

#include "engine/scene/Node.h"
#include "src/common/AwardEntry.h"

class ClaimControl;
class UIButton;
class View;

// What both first-pay offers look like: a hero above the rewards, and under them the way to the
// recharge list, the claim button or the word "claimed".
class FirstPayPage : public Node {
public:
    // The view is the one that its buttons close. The title is a picture's name.
    FirstPayPage(View* view, std::string_view title, std::int64_t skin, const AwardList& rewards);

    // As the server counts: 0 not paid, 1 to be claimed, 2 claimed. Anything else shows no control.
    void showState(std::optional<int> state);

    UIButton* closeButton() const { return close_; }
    UIButton* claimButton() const;

private:
    UIButton* close_;
    ClaimControl* control_;
};
