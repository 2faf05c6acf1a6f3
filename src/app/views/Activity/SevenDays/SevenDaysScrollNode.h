#pragma once

#include "src/data/activity/SevenDayModeData.h"
#include "src/display/ScrollCellTable.h"

// One list of one carnival day: gifts, tasks or discount goods.
class SevenDaysScrollNode : public ScrollCellTable {
public:
    SevenDaysScrollNode(int day, SevenDayModeData::List showType);
};
