/*
 * Joins the table of daily dungeons, read once at construction, with the server's record of the
 * weekday and the dungeons passed. A dungeon is open when its weekday list holds the server's day
 * and the player has the level of its first stage. The red point and the choice of the first
 * dungeon both rest on firstOpen, which walks the dungeons by id.
 */
#include "src/earlier/managers/DailyCopyManager.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/SelfModel.h"

namespace earlier {

namespace {

bool holds(const Value& list, const Value& id) {
    return firstRow(list, [&id](const Value& each) { return each.sameId(id); }).present();
}

}  // namespace

DailyCopyManager::DailyCopyManager() : dailyMap_(getDailyMap()) {}

Rows DailyCopyManager::getDailyMap() {
    return sortedBy("id", rowsWhere(g_clientDB->table("dailyMap")));
}

Value DailyCopyManager::getConfigDailyMapById(int dungeon) const {
    const Value row = firstRow(dailyMap_, columnIs("id", dungeon));
    // An empty record lets callers read columns such as "weekday" without a check of their own.
    return row.present() ? row : Value(Record());
}

Rows DailyCopyManager::getConfigInfoByGroupId(int dungeon) {
    return sortedBy("id", rowsWhere(g_clientDB->table("dailyMapData"), columnIs("groupId", dungeon)));
}

std::optional<int> DailyCopyManager::getTypeMinLevel(int dungeon) {
    const Rows stages = getConfigInfoByGroupId(dungeon);
    if (stages.empty()) return std::nullopt;
    // The first stage is the one with the lowest id, which need not be the one with the lowest
    // level.
    return toInt(stages.front()["needLevel"]);
}

bool DailyCopyManager::isOpenWeekday(int dungeon) const {
    // Without `dc_time` the day counts as -1, so no list of ordinary weekdays matches.
    return holds(getConfigDailyMapById(dungeon)["weekday"], dailyCopyData_["dc_time"].integer(-1));
}

bool DailyCopyManager::isCopyOpen(int dungeon) const {
    const std::optional<int> level = getTypeMinLevel(dungeon);
    return isOpenWeekday(dungeon) && level && *level <= g_selfModel->getLevel();
}

bool DailyCopyManager::isMapPass(int dungeon) const {
    return holds(dailyCopyData_["dc_record"], dungeon);
}

bool DailyCopyManager::isRedPoint() const {
    return g_selfModel->getLevel() >= g_clientDB->control("daily_map_level").number() && firstOpen(false);
}

std::vector<int> DailyCopyManager::sortDailyMapId() const {
    std::vector<int> ids;
    for (const Value& row : dailyMap_) ids.push_back(toInt(row["id"]));
    // Stable, so both parts stay in order of id: with 2 and 4 open among 1 to 4, the result is 2,
    // 4, 1, 3, and getPosInPageView gives 3 for dungeon 1.
    std::ranges::stable_partition(ids, [this](int id) { return isOpenWeekday(id); });
    return ids;
}

int DailyCopyManager::getPosInPageView(int dungeon) const {
    const std::vector<int> ids = sortDailyMapId();
    auto found = std::ranges::find(ids, dungeon);
    return found == ids.end() ? 1 : static_cast<int>(found - ids.begin()) + 1;
}

std::optional<int> DailyCopyManager::getFirstOpenMap() const {
    // A dungeon still to be passed goes before a passed one, even if its id is higher.
    const std::optional<int> toPass = firstOpen(false);
    return toPass ? toPass : firstOpen(true);
}

std::optional<int> DailyCopyManager::firstOpen(bool evenIfPassed) const {
    for (const Value& row : dailyMap_) {
        const int id = toInt(row["id"]);
        if (isCopyOpen(id) && (evenIfPassed || !isMapPass(id))) return id;
    }
    return std::nullopt;
}

}  // namespace earlier
