/*
 * Tells for each energy slot whether it is claimed, missed, open or still to come. Claims come
 * from the server and are remembered with the day they were told on; the rest follows from the
 * server's hour and the slot's table row.
 */
#include "src/data/activity/ActiveEnergyModeData.h"

#include "src/common/Formats.h"
#include "src/common/Lookup.h"
#include "src/data/GameModeData.h"
#include "src/data/ModelRegistry.h"

ActiveEnergyModeData activeEnergyModeData;

namespace {

// Of a time such as "12:00:00".
int hourOf(const Value& time) {
    std::string_view text = time.view();
    // "12:00:00" gives 12. Without a colon, find returns npos and the whole text is taken.
    return toInt(text.substr(0, text.find(':')));
}

}  // namespace

void ActiveEnergyModeData::join() {
    models.add("ActiveEnergyModeData", activeEnergyModeData)
        .reply("activeGetEnergyAward", &ActiveEnergyModeData::refreshData)
        .reply("getActiveGetEnergyInfos")
        .snapshot("activeGetEnergy", &ActiveEnergyModeData::refreshData);
}

void ActiveEnergyModeData::refreshData(const Value& block) {
    Value claimed = block["activeGetEnergyInfo"]["dayAward"];
    // A block without the list leaves both the claims and their day untouched.
    if (!claimed.present()) return;
    awardData_ = readIds(claimed);
    toldOn_ = CalendarDay::today();
}

ActiveEnergyModeData::State ActiveEnergyModeData::getData(std::int64_t slot) const {
    // Claims told on an earlier day no longer count, so the slots open again after midnight
    // without a new reply.
    if (awardData_.contains(slot) && !CalendarDay::todayIfAfter(toldOn_)) return State::Claimed;
    Value row = tableRow("activeGetEnergy", slot);
    // The fallback of -1 lies before any start hour, which leads to NotYet.
    int hour = toInt(LuaUtil::getCurHour(gameModeData.getServerTime()), -1);
    // With a slot from 12:00:00 to 14:00:00, hour 11 is NotYet, 14:59 is still Open and 15:00 is
    // Missed.
    if (hour > hourOf(row["EndTime"])) return State::Missed;
    return hour >= hourOf(row["startTime"]) ? State::Open : State::NotYet;
}
