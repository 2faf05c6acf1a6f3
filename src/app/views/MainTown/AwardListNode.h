#pragma once

#include "src/common/AwardEntry.h"
#include "src/display/View.h"

class ScrollView;

// The pop-up with everything that the player has just gained, five icons in a row. After half
// a second a tap closes it. `display.showAward` opens it, above all views and their stack.
class AwardListNode : public View {
public:
    // Takes the AwardList as `list`.
    explicit AwardListNode(const ViewData& data);

private:
    void fill(ScrollView* list);

    AwardList gained_;
};
