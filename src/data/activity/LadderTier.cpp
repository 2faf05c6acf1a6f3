/*
 * Picks the rows of one type out of a mixed list and turns them into tiers; progress stays 0 until
 * the caller fills it in.
 */
#include "src/data/activity/LadderTier.h"

Array<LadderTier> LadderTier::read(const Value& rows, std::string_view type, std::string_view targetColumn) {
    Array<LadderTier> tiers;
    for (const Value& row : rows) {
        if (row["type"].view() != type) continue;
        tiers.push({.id = row["id"].integer(),
                    .target = row[targetColumn].number(),
                    .payDate = toInt(row["payDate"]),
                    .isOpen = row["isGet"].integer() == 1,
                    .row = row});
    }
    return tiers;
}
