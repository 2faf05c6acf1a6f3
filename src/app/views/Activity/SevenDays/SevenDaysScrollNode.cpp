#include "src/app/views/Activity/SevenDays/SevenDaysScrollNode.h"

#include "src/app/views/Activity/SevenDays/SevenDayListNode.h"
#include "src/display/ScrollCellTable.h"

SevenDaysScrollNode::SevenDaysScrollNode(int day, SevenDayModeData::List showType, Handler<> changed) {
    constexpr Size row = SevenDayListNode::rowSize;
    addList(this, {10, 146, row.width, 525}, row.height, sevenDayModeData.rowsOf(day, showType),
            [=](Node* cell, std::int64_t id) { cell->add<SevenDayListNode>(day, showType, id, changed); });
}
