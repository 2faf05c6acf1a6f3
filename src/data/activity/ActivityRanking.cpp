/*
 * Turns server rows into ranked players and reward tiers, reading each column by name.
 */
#include "src/data/activity/ActivityRanking.h"

#include "src/common/ServerName.h"
#include "src/data/ReplyFields.h"

Array<ActivityRank> ActivityRank::readAcrossServers(const Value& rows, std::string_view scoreColumn) {
    Array<ActivityRank> ranks;
    for (const Value& row : rows) {
        // The rank comes from the list's length before the push, so the first row gets 1; the rows
        // must already come in the order of the ranking.
        ranks.push({ranks.length() + 1, withServer(row["channel"], row["role_name"].text()),
                    toInt(row["level"]), row[scoreColumn].number(), row["spirit"].integer(),
                    row["medal"].integer(), 0, row["role_id"].text()});
    }
    return ranks;
}

RankAward::RankAward(const Value& tier)
    : id(tier["id"].integer()),
      rankMin(toInt(tier["rankMin"])),
      rankMax(toInt(tier["rankMax"])),
      costMin(readNumber(tier["costMin"])),
      row(tier) {}
