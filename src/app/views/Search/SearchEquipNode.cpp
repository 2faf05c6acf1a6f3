/*
 * Reads what is wanted from the view data and sizes the board from sourceListSize, so the two
 * change together.
 */
#include "src/app/views/Search/SearchEquipNode.h"

#include "src/app/views/Search/SourceList.h"
#include "src/display/Kit.h"

SearchEquipNode::SearchEquipNode(const ViewData& data) {
    Wanted wanted(data, ClintEnum::equip);
    Rect board = addBoard(this, {580, sourceListSize.height + 90}, text(Text::whereToGet));
    addSourceList(this, {55, board.y + 30}, wanted);
}
