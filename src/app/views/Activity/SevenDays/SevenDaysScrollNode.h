#pragma once

#include "src/common/Handler.h"
#include "src/data/activity/SevenDayModeData.h"
#include "src/display/ScrollCellTable.h"

// One list of one carnival day: gifts, tasks or discount goods.
class SevenDaysScrollNode : public ScrollCellTable {
public:
    // The call runs after each claim and purchase.
    SevenDaysScrollNode(int day, SevenDayModeData::List showType, const Handler<>& changed);
};
