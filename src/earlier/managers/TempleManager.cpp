/*
 * Derives the temple's level from the believers each time a record is stored, and finds rows of
 * the level and task tables.
 */
#include "src/earlier/managers/TempleManager.h"

#include "src/earlier/database/ClientDB.h"

namespace earlier {

void TempleManager::setTempleDB(Value record) {
    templeDB_ = std::move(record);
    const Rows levels = sortedBy("id", rowsWhere(g_clientDB->getTempleLvConfig()));
    // With `exp` 0, 100 and 300 for levels 1 to 3, 150 believers stop at the row of level 3, which
    // gives level 2. The record must be stored by then, as getBeliever reads it.
    const Value next =
        firstRow(levels, [this](const Value& row) { return row["exp"].integer() > getBeliever(); });
    if (next.present())
        setTempleLevel(toInt(next["lv"]) - 1);
    else if (!levels.empty())
        setTempleLevel(toInt(levels.back()["lv"]));
}

Value TempleManager::getConfigDataByTempleLv(int level) {
    return firstRow(g_clientDB->getTempleLvConfig(), columnIs("lv", level));
}

Value TempleManager::getMissionDataByTypeID(const Value& task) {
    return firstRow(g_clientDB->getTempleTaskConfig(), columnIs("ID", task.integer(-1)));
}

}  // namespace earlier
