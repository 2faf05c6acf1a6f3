/*
 * Runs two reward tracks, one for logins and one for recharges, on the same class, each with its
 * own table and commands. parstServer takes both the opening and the claim reply, and each
 * replaces the day count and the claimed ids whole.
 */
#include "src/data/activity/SevenDayLoginModeData.h"

#include "src/common/SortedRows.h"
#include "src/data/ModelRegistry.h"

SevenDayLoginModeData sevenDayLoginModeData("activeSevenDayLogin");
SevenDayLoginModeData sevenDayPayModeData("activeSevenDayRecharge");

void SevenDayLoginModeData::join() {
    models.add("SevenDayLoginModeData", sevenDayLoginModeData)
        .reply("getSevenDayLoginInfos sevenDayLoginAward", &SevenDayLoginModeData::parstServer);
    models.add("SevenDayPayModeData", sevenDayPayModeData)
        .reply("getSevenDayPayInfos sevenDayPayAward", &SevenDayLoginModeData::parstServer);
}

void SevenDayLoginModeData::parstServer(const Value& reply) {
    days = toInt(reply["days"]);
    awardList = readIds(reply["awardIdArr"]);
}

Array<Value> SevenDayLoginModeData::rows() const {
    return rowsById(table_);
}

RewardState SevenDayLoginModeData::stateOf(const Value& row) const {
    // With days at 5, a row for day 3 is reached and one for day 7 is Locked.
    return rewardState(row["day"].integer() <= days, isGet(row["id"].integer()));
}
