/*
 * Finds rows of one constant table of views, either by id or by folder and name. Ids carry a
 * sub-view in their last digit, which is split off before the search; names are compared whole. A
 * miss gives an empty optional from the one search and null from the other.
 */
#include "src/earlier/tables/ViewInfo.h"

#include "src/earlier/start/Tables.h"

namespace earlier {
namespace {

using enum BarStyle;

// A row that is to be found by id needs one that ends in 0, since the search clears the last
// digit. Names such as "FuncsView" recur under several folders, each time with another id.
constexpr ViewEntry views[] = {
    {"main", "MainView", 100, "header", In, In},
    {"genius", "GeniusView", 200, "header3", Show, Show},
    {"genius", "FuncsView", 210, "header3", Show, Show},
    {"genius", "SellHeroView", 220, "header3", Show, Hide},
    {"genius", "ChosExp", 230, "header3", Show, Hide},
    {"equip", "EquipView", 300, "header3", Show, Show},
    {"equip", "FuncsView", 310, "header3", Show, Show},
    {"equip", "SellEquipView", 320, "header3", Show, Hide},
    {"holy", "HolyView", 400, "header3", Show, Show},
    {"holy", "FuncsView", 410, "header3", Show, Show},
    {"holy", "RobHolyView", 420, "header6", Show, Show},
    {"holy", "SellHolyView", 430, "header3", Show, Hide},
    {"holy", "ChosExp", 440, "header3", Show, Hide},
    {"holy", "RobHolyListView", 450, "header6", Show, Show},
    {"team", "TeamView", 500, "header1", Hide, Show},
    {"level", "LevelMainView", 600, "header1", Show, Show},
    {"level", "DungeonView", 601, "header1", Show, Show},  // found by name only
    {"level", "LevelView", 610, "header1", Show, Hide},
    {"mall", "ShopView", 700, "header4", Show, Show},
    {"bag", "BagView", 800, "header5", Show, Show},
    {"risk", "RiskView", 900, "header1", Show, Show},
    {"arena", "ArenaView", 1000, "header6", Show, Show},
    {"recycle", "RecycleSystemView", 1100, "header3", Show, Show},
    {"daily", "DailyTaskView", 1200, "header1", Show, Show},
};

}  // namespace

std::optional<ViewInfo::Place> ViewInfo::getViewInfoByID(int id) const {
    // For 213 the index is 3 and the row sought is 210. For 601 they are 1 and 600, which gives
    // "LevelMainView" with sub-view 1. The default id 0 matches no row.
    const int index = id % 10;
    logf("~~~~~~~~~~~~~~~~~get view info id and index:%d %d ", id, index);
    for (const ViewEntry& entry : views) {
        if (entry.id != id - index) continue;
        logf("%s  %s %d", entry.folder, entry.view, index);
        return Place{entry.folder, entry.view, index};
    }
    return std::nullopt;
}

const ViewEntry* ViewInfo::getViewInfo(std::string_view folder, std::string_view view) const {
    // Tells the two warnings apart: a folder without that view, or no such folder at all.
    bool folderKnown = false;
    for (const ViewEntry& entry : views) {
        if (entry.folder != folder) continue;
        if (entry.view == view) return &entry;
        folderKnown = true;
    }
    if (folderKnown)
        logf("warning!!  can not find view:%s.%s", folder, view);
    else
        logf("warning!!  can not find folder:%s", folder.empty() ? "empty" : folder);
    return nullptr;
}

}  // namespace earlier
