/*
 * Fills a scrolling table with the row ids of one day's list and builds a SevenDayListNode in a
 * cell from its id and the copied day and type.
 */
#include "src/app/views/Activity/SevenDays/SevenDaysScrollNode.h"

#include "src/app/views/Activity/SevenDays/SevenDayListNode.h"

SevenDaysScrollNode::SevenDaysScrollNode(int day, SevenDayModeData::List showType)
    : ScrollCellTable({10, 146, SevenDayListNode::rowSize.width, 525}, SevenDayListNode::rowSize.height,
                      sevenDayModeData.rowsOf(day, showType),
                      [=](Node* cell, std::int64_t id) { cell->add<SevenDayListNode>(day, showType, id); }) {
    scrollView()->setInertia(true);
}
