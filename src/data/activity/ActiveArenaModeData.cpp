/*
 * Turns the server's arena standings into a list sorted by rank, and looks up names and award
 * tiers for the screens. A place held by a robot is completed from a local table while the list is
 * read, so later lookups need not tell robots from players.
 */
#include "src/data/activity/ActiveArenaModeData.h"

#include <algorithm>

#include "src/common/Lookup.h"
#include "src/common/SortedRows.h"
#include "src/data/ModelRegistry.h"

ActiveArenaModeData activeArenaModeData;

namespace {

ActivityRank readPlace(int rank, const Value& row) {
    ActivityRank place{rank,
                       row["name"].text(),
                       toInt(row["level"]),
                       row["power"].number(row["honor"].number()),
                       row["spirit"].integer(),
                       row["medal"].integer()};
    // A robot's name and power come from its table row and replace what the server sent. A
    // robot_id without a row leaves the place as it came.
    Value robot = tableRow("arenaRobot", row["robot_id"].integer());
    if (row["robot_id"].integer() > 0 && robot.present()) {
        place.name = rowName(robot);
        place.robot = row["robot_id"].integer();
        place.score = robot["power"].number(place.score);
    }
    return place;
}

}  // namespace

void ActiveArenaModeData::join() {
    models.add("ActiveArenaModeData", activeArenaModeData)
        .reply("getActiveArenaRanking", &ActiveArenaModeData::parstServer);
}

void ActiveArenaModeData::parstServer(const Value& reply) {
    endTime = reply["endTime"].text();
    // A reply without standings renews the end time only and keeps the old list.
    if (!reply["activeRankings"].present()) return;
    rankList.clear();
    for (const auto& [key, row] : reply["activeRankings"].members()) {
        // The player's own rank sits among the places, which are keyed by their rank as text.
        // Other keys that give no positive number are skipped.
        if (key == "myRankings")
            myRanking = toInt(row, myRanking);
        else if (int rank = toInt(key); rank > 0)
            rankList.push(readPlace(rank, row));
    }
    std::ranges::sort(rankList, {}, &ActivityRank::rank);
}

std::string ActiveArenaModeData::nameAt(int rank) const {
    // Searched by rank and not by index, since ranks may have gaps: with only 1 and 3 present,
    // index 1 would give the third place.
    auto place = std::ranges::find(rankList, rank, &ActivityRank::rank);
    return place == rankList.end() ? "" : place->name;
}

Array<RankAward> ActiveArenaModeData::getNodeConfig() {
    Array<RankAward> tiers;
    for (const Value& row : rowsById("activeArenaRanking")) tiers.emplace_back(row);
    return tiers;
}
