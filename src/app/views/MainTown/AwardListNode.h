#pragma once

#include <vector>

#include "src/common/AwardEntry.h"
#include "src/display/View.h"

// The pop-up with everything that the player has just gained, five icons in a row. After half
// a second a tap closes it. `display.showAward` opens it, above all views and their stack.
class AwardListNode : public View {
public:
    // Takes the AwardList as `list`.
    explicit AwardListNode(const ViewData& data);

private:
    using AwardRow = std::vector<AwardEntry>;
    void fill(Node* cell, const AwardRow& row);

    AwardList gained_;
};
