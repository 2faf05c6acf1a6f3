#pragma once

#include <cstdint>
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

    UIButton* closeButton() const { return close_; }
    ClaimControl* control() const { return control_; }

private:
    UIButton* close_;
    ClaimControl* control_;
};
