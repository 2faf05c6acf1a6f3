#include "src/app/views/Search/SearchEquipNode.h"

#include "src/app/views/Search/SourceList.h"
#include "src/data/ItemModeData.h"
#include "src/display/Kit.h"

namespace {

// The rows of "source" whose shops sell equipment.
constexpr int arena = 5;
constexpr int tower = 14;

}  // namespace

SearchEquipNode::SearchEquipNode(const ViewData& data) {
    Wanted wanted(data, ClintEnum::equip);
    Rect board = addBoard(this, {580, sourceListSize.height + 90}, text(Text::whereToGet));
    addSourceList(
        this, {55, board.y + 30},
        wanted.isItem() ? ItemModeData::getItemSoure(wanted.id.integer()) : Array<Value>{arena, tower},
        wanted);
}
