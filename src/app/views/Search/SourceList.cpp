/*
 * Builds the scrolling list of places where a wanted thing can be had. An item's source ids come
 * from its data, while equipment gets the arena and the tower. Each id is turned into a title, an
 * info line and an open state when its row is filled, and the row's button hands the id on
 * together with the wanted id and number.
 */
#include "src/app/views/Search/SourceList.h"

#include "src/data/ItemModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Kit.h"
#include "src/display/SearchCtrl.h"

namespace {

constexpr Size rowSize{sourceListSize.width, 148};
// The rows of "source" that describe the campaign's stages.
constexpr int normalStages = 15;
constexpr int eliteStages = 16;
// Those whose shops sell equipment.
constexpr int arena = 5;
constexpr int tower = 14;

struct Source {
    std::string title;
    std::string info;
    bool isOpen = true;
};

// An id below firstStageId is a row of "source" and counts as open. From there on it is a stage,
// elite from firstEliteId, titled with the info text of row 15 or 16 and its own name. An elite
// stage must also have leftDayNum above zero to be open.
Source describe(std::int64_t id) {
    std::string info = LuaUtil::languageColumn("info_");
    if (id < SearchCtrl::firstStageId) {
        Value row = tableRow("source", id);
        return {row[LuaUtil::languageColumn("title_")].text(), row[info].text()};
    }
    bool elite = id >= SearchCtrl::firstEliteId;
    std::string kind = tableRow("source", elite ? eliteStages : normalStages)[info].text();
    return {kind + " " + tableRow("pveStage", id)["name"].text(), kind,
            fbModeData.canFightByStageId(id) && (!elite || fbModeData.leftDayNum(id) > 0)};
}

}  // namespace

Wanted::Wanted(const Value& data, int usualType)
    : id(data["id"]), needNum(data["needNum"].integer()), type(toInt(data["type"], usualType)) {}

bool Wanted::isItem() const {
    return type == ClintEnum::item;
}

Value Wanted::row() const {
    return tableRow(isItem() ? "item" : "equip", id);
}

ScrollCellTable* addSourceList(Node* parent, Vec2 place, const Wanted& wanted) {
    Array<Value> sources =
        wanted.isItem() ? ItemModeData::getItemSoure(wanted.id.integer()) : Array<Value>{arena, tower};
    auto fill = [wanted](Node* cell, const Value& entry) {
        std::int64_t id = entry.integer();
        Source source = describe(id);
        addRowPlate(cell, rowSize);
        addBoxText(cell, source.title, 24, {32, 10, 330, 40}, Align::Left,
                   source.isOpen ? COLOR_GREEN : COLOR_RED);
        addBoxText(cell, source.info, 20, {32, -52, 310, 62});
        // Both values are captured by copy, because the tap comes after the fill has returned.
        addButton(cell, "btn_slightBlue.png", text(Text::go), {440, 0},
                  [id, wanted] { SearchCtrl::runFormById(id, wanted.id.integer(), wanted.needNum); });
    };
    auto* list = addList(parent, {place.x, place.y, sourceListSize.width, sourceListSize.height},
                         rowSize.height, sources, fill);
    list->scrollView()->setBounce(true);
    return list;
}
