/*
 * Reads the eating ranking from one reply: the activity's row, the player's own standing, the
 * places and the awards. The places are numbered here, after sorting by score.
 */
#include "src/data/activity/ActiveBBTModeData.h"

#include <algorithm>

#include "src/data/ModelRegistry.h"
#include "src/data/ReplyFields.h"

ActiveBBTModeData activeBBTModeData;

void ActiveBBTModeData::join() {
    models.add("ActiveBBTModeData", activeBBTModeData).reply("getBBTInfo", &ActiveBBTModeData::parstServer);
}

void ActiveBBTModeData::parstServer(const Value& reply) {
    // These three keep their earlier values when the reply leaves them out.
    if (reply["bbtActiveCsv"].present()) bbtActiveCsv = ActivityInfo(reply["bbtActiveCsv"]);
    if (reply["personRank"].present()) myRanking = readNumber(reply["personRank"]);
    if (reply["personEate"].present()) myCount = toInt(reply["personEate"]);

    rankList = ActivityRank::readAcrossServers(reply["rankList"], "score");
    // Equal scores keep the order they came in and still get different ranks: 50, 50, 30 become 1,
    // 2, 3.
    std::ranges::stable_sort(rankList, std::greater(), &ActivityRank::score);
    int rank = 0;
    for (ActivityRank& place : rankList) place.rank = ++rank;

    awardList.clear();
    for (const Value& tier : reply["awardList"]) awardList.emplace_back(tier);
}
