#pragma once

#include <string>

#include "src/app/views/Activity/LadderRow.h"
#include "src/display/ScrollCellTable.h"

// One tab of an activity that rewards an amount: the header, and the tiers as rows of the activity's
// own class, each made from its tier and from whatever else is given here.
template <class Row>
class LadderPage : public Node {
public:
    template <class... More>
    LadderPage(const ActivityInfo& activity, const std::string& description, const Array<LadderTier>& tiers,
               More... more) {
        addTimeHeader(this, activity);
        addDescription(this, description, firstTabPlace(LadderRow::listHeight).y + 35);
        tiers_ = addList(this, listPlace(LadderRow::listHeight), activityRow.height, tiers,
                         [more...](Node* cell, const LadderTier& tier) { cell->add<Row>(tier, more...); });
    }

    // Stands in the place of an older page, scrolled as far as that.
    void replace(LadderPage* old) {
        if (!old) return;
        tiers_->replace(old->tiers_);
        old->remove();
    }

private:
    ScrollCellTable* tiers_;
};
