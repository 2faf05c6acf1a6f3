/*
 * Turns the server's map of players into a list of records, with the map's key as the friendId.
 */
#include "src/data/social/FriendRecord.h"

Array<FriendRecord> FriendRecord::listOf(const Value& hots) {
    Array<FriendRecord> records;
    for (const auto& [key, row] : hots.members()) {
        records.push({key, row["roleId"].text(), row["roleName"].text(), toInt(row["level"]),
                      row["spirit"].integer(), row["medal"].integer(), std::nullopt});
        // An absent time stays nullopt instead of becoming an empty text.
        if (row["timeDiff"].present()) records.back().timeDiff = row["timeDiff"].text();
    }
    return records;
}
