#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/data/activity/SevenDayModeData.h"

// One list of one carnival day: gifts, tasks or discount goods.
class SevenDaysScrollNode : public Node {
public:
    // The call runs after each claim and purchase.
    SevenDaysScrollNode(int day, SevenDayModeData::List showType, Handler<> changed);
};
