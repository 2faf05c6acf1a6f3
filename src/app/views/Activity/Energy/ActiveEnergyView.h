#pragma once

#include <cstdint>
#include <map>

#include "src/data/activity/ActiveEnergyModeData.h"
#include "src/display/View.h"

// The energy hand-out: a card for each of the day's meals, which is claimed during its hours or made
// up for diamonds after them.
class ActiveEnergyView : public View {
public:
    ActiveEnergyView();

private:
    void addSlot(Node* card, const Value& slot, int number);
    void showState(Node* area, const Value& slot);
    // Whether a meal has opened or passed since its state was shown.
    bool isOutdated(std::int64_t slotId) const;

    std::map<std::int64_t, ActiveEnergyModeData::State> shown_;  // by slot
};
