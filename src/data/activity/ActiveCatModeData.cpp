/*
 * Runs the client side of the lucky cat. The list of periods has to arrive first, because asking
 * for the activity's state picks the current period from it. The replies then bring the log, the
 * number of tries made and the last win, from which, with the VIP level and the diamonds, it is
 * judged whether another try may be sent.
 */
#include "src/data/activity/ActiveCatModeData.h"

#include "src/common/EventA3.h"
#include "src/common/Formats.h"
#include "src/common/Lookup.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"

ActiveCatModeData activeCatModeData;

void ActiveCatModeData::join() {
    models.add("ActiveCatModeData", activeCatModeData)
        .reply("activeLuckyCatAward", &ActiveCatModeData::parstServer)
        .afterEach([](ActiveCatModeData&) {
            // Chained to the reply of a try, so that merely opening the activity does not announce
            // a win.
            dataEvent.dispatchEventSync({luckyCatAwardEvent, true});
        })
        .reply("getActiveLuckyCatInfos", &ActiveCatModeData::parstServer);
}

void ActiveCatModeData::parstServer(const Value& reply) {
    logList.clear();
    for (const Value& win : reply["catList"])
        logList.push({win["role_name"].text(), win["cat_award"].integer()});
    catTimes = toInt(reply["catTimes"]);
    lastAdd = reply["addNum"].integer();
}

void ActiveCatModeData::takePeriods(const Value& reply) {
    activeConfig.clear();
    for (const auto& [id, row] : reply["csvActive"].members()) {
        // The end is kept twice, parsed for comparing and as text for showing. A time that cannot
        // be parsed leaves its optional empty, and chooseActivity passes over that period.
        activeConfig.push({id, row["active"].view() == "activeCat", LuaUtil::string2time(row["startTime"]),
                           LuaUtil::string2time(row["endTime"]), row["endTime"].text()});
    }
}

// Has a side effect: asking for the fields of "getActiveLuckyCatInfos" also changes curActiveId.
// An unknown command gets an empty record.
Record ActiveCatModeData::getParam(std::string_view command) {
    if (command == "getCsvActive") return {{"activeName", "activeCat"}};
    if (command != "getActiveLuckyCatInfos") return {};
    chooseActivity();
    return {{"activeId", curActiveId}};
}

void ActiveCatModeData::chooseActivity() {
    constexpr int firstCat = 100701;
    const std::int64_t now = gameModeData.getServerTimeStamp();
    // Set before the search, so that the id is valid even when the list is empty or no cat period
    // runs.
    curActiveId = firstCat;
    for (const Period& period : activeConfig) {
        if (!period.start || !period.end) continue;
        endTimeStr = period.endTime;
        // Both ends count: a period from 100 to 200 runs at 100 and at 200. The first match in the
        // server's order wins.
        if (period.isCat && *period.start <= now && now <= *period.end) {
            curActiveId = period.id;
            return;
        }
    }
}

int ActiveCatModeData::getMaxCatTimes() {
    return toInt(tableRow("vip", vipModeData.vipLv)["luckyCatNum"]);
}

Value ActiveCatModeData::getCatConfigByTimes(int times) {
    return tableRow("activeLuckyCat", times);
}

ActiveCatModeData::Try ActiveCatModeData::nextTry() const {
    // Rows count from 1, so after 2 tries the next one is row 3.
    Value next = getCatConfigByTimes(catTimes + 1);
    // Tries end at the VIP level's allowance or at the end of the table, whichever comes first.
    // This is tested before the price, as an absent row has none. A cost equal to the diamonds
    // held can still be paid.
    if (catTimes >= getMaxCatTimes() || next.isAbsent()) return Try::NoneLeft;
    return next["cost"].integer() > roleInfoModeData.diamond ? Try::TooFewDiamonds : Try::Send;
}
