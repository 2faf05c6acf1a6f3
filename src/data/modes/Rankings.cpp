/*
 * Turns the ranking replies of several fight modes into ordered arrays, either of the raw entries
 * or of rungs that carry a name and a power for display. The readers of rankings and guilds first
 * pass the reply's list through entriesOf, which pairs an entry with its numeric key. Most then
 * drop those who have no score and sort with a small key function. Robots get their name and power
 * from a table. Nothing is stored between calls, so the functions can be called in any order.
 */
#include "src/data/modes/Rankings.h"

#include "src/common/Lookup.h"
#include "src/common/RoleKey.h"
#include "src/common/SortedRows.h"
#include "src/data/family/FamilyStageModeData.h"

namespace Rankings {

namespace {

struct Keyed {
    std::int64_t key = 0;
    Value entry;
};

// Values that are not maps and keys that begin with "myRanking" are left out, so the player's own
// rank does not pass for a competitor. The text key becomes a number, since as text "10" would
// sort before "2".
Array<Keyed> entriesOf(const Value& list) {
    Array<Keyed> entries;
    for (const auto& [key, entry] : list.members()) {
        if (entry.isMap() && !key.starts_with("myRanking")) entries.push({Value(key).integer(), entry});
    }
    return entries;
}

template <class Key>
Array<Value> sortedBy(Array<Keyed> entries, Key key) {
    // The sort is ascending, so a caller that wants the highest first passes the negated score.
    entries.sortByKey(key);
    Array<Value> sorted;
    for (const Keyed& keyed : entries) sorted.push(keyed.entry);
    return sorted;
}

// Only the entry itself comes from the reply; the name and power are read from the row that
// `robot_id` selects in the given table.
Rung robotRung(std::int64_t rank, const Value& entry, std::string_view robotTable) {
    Value robot = tableRow(robotTable, entry["robot_id"]);
    return {rank, entry, true, rowName(robot), robot["power"]};
}

// A ready `name` wins. Otherwise the channel taken from `role_id` goes in front: channel 12 and
// the role name Ann give "s12  Ann".
std::string playerName(const Value& entry) {
    if (entry["name"].present()) return entry["name"].text();
    if (!entry["role_name"].present()) return "role error";
    return "s" + LuaUtil::getUUIDChannel(entry["role_id"].text()) + "  " + entry["role_name"].text();
}

}  // namespace

Array<Rung> ladder(const Value& reply) {
    Array<Rung> rungs;
    for (const auto& [rank, entry] : entriesOf(reply["rankingsArr"])) {
        if (entry["robot_id"].integer() > 0) {
            rungs.push(robotRung(rank, entry, "arenaRobot"));
        } else {
            rungs.push({rank, entry, false, playerName(entry), entry["honor"]});
        }
    }
    rungs.sortByKey([](const Rung& rung) { return rung.rank; });
    return rungs;
}

Array<Value> bossDamage(const Value& reply) {
    Array<Keyed> entries = entriesOf(reply["rankingArr"]);
    // Entries without the field go, but a damage of 0 that was sent stays, unlike in leaderboard,
    // which asks for more than 0.
    std::erase_if(entries, [](const Keyed& row) { return !row.entry["total_damage"].present(); });
    // Damages of 500 and 900 become -500 and -900, so 900 comes first.
    return sortedBy(entries, [](const Keyed& row) { return -row.entry["total_damage"].number(); });
}

Array<Value> guildDamage(const Value& reply) {
    return sortedBy(entriesOf(reply["roleFamilyCopyRanking"]["rankingList"]),
                    [](const Keyed& row) { return -row.entry["role_harm"].number(); });
}

Array<Value> tower(const Value& reply) {
    Array<Keyed> entries = entriesOf(reply["rankingsArr"]);
    std::erase_if(entries, [](const Keyed& row) { return row.entry["layer_max"].integer() <= 0; });
    return sortedBy(entries, [](const Keyed& row) { return row.key; });
}

Array<Value> warfare(const Value& reply) {
    Array<Keyed> entries = entriesOf(reply["rankingArr"]);
    // `ranking` only decides who is listed here; the order comes from the keys of the map.
    std::erase_if(entries, [](const Keyed& row) { return row.entry["ranking"].integer() <= 0; });
    return sortedBy(entries, [](const Keyed& row) { return row.key; });
}

Array<Rung> leaderboard(Board board, const Value& reply) {
    struct Shape {
        const char* list;
        const char* score = nullptr;  // an entry is listed only when this is above 0
    };
    // The rows are indexed by the value of Board, so they must keep the order of that enum, and a
    // new board needs its row at the same position.
    constexpr Shape shapes[] = {{"roleLevelRanking"},
                                {"rankingsArr"},
                                {"rankingsArr"},
                                {"nomalRanking"},
                                {"rankingsArr", "layer_max"},
                                {"rankingArr", "total_damage"},
                                {"rankingArr", "total_damage"},
                                {"rankingArr", "ranking"}};
    const Shape& shape = shapes[static_cast<int>(board)];
    Value list = reply[shape.list];
    // The tower's places are counted from 0.
    int shift = list.has("0") ? 1 : 0;

    Array<Rung> rungs;
    // The entry is taken by copy because the level board replaces it below.
    for (auto [key, entry] : entriesOf(list)) {
        if (shape.score && !(entry[shape.score].number() > 0)) continue;
        if (board == Board::Level) entry = Record(entry).set("role_id", entry["account_uuid"]);
        // When the list has a key "0", the keys 0, 1, 2 become the ranks 1, 2, 3. Warfare takes
        // the rank from the entry instead.
        std::int64_t rank = board == Board::Warfare ? entry["ranking"].integer() : toInt(key) + shift;
        if (entry["robot_id"].integer() > 0)
            rungs.push(robotRung(rank, entry, board == Board::CrossArena ? "arenaRobotCross" : "arenaRobot"));
        else
            rungs.push({rank, entry, false, entry[board == Board::Arena ? "name" : "role_name"].text(),
                        entry["honor"]});
    }
    // Warfare puts the higher `warfare_id` first and uses the rank only within the same one: id 12
    // with rank 3 stands above id 11 with rank 1.
    if (board == Board::Warfare)
        rungs.sortByKey(
            [](const Rung& rung) { return std::pair(-rung.entry["warfare_id"].number(), rung.rank); });
    else
        rungs.sortByKey([](const Rung& rung) { return rung.rank; });
    return rungs;
}

Array<Value> guilds(const Value& reply) {
    Array<Value> started;
    for (const Keyed& row : entriesOf(reply["familyArray"]["family"])) {
        if (row.entry["guanqia"].integer() != FamilyStageModeData::firstStageId) started.push(row.entry);
    }
    return started;
}

Value lastCleared(const Value& guild) {
    // `guanqia` is the guild's current stage. Unless `pass` is 1 it is not cleared yet, and the
    // row that its `front` names is the last one done.
    Value stage = tableRow("familyStage", guild["guanqia"]);
    return guild["pass"].integer() == 1 ? stage : tableRow("familyStage", stage["front"]);
}

Array<Value> serverGroup(const Value& groups, std::int64_t server) {
    Array<Value> members;
    for (const Value& range : groups.decoded()) {
        // Both ends belong to the group: [1, 5] holds 1 and 5.
        auto holds = [&](std::int64_t id) {
            return range.entry(1).integer() <= id && id <= range.entry(2).integer();
        };
        // The loop goes on after a match. For server 5, the groups [1, 5] and [5, 8] both add
        // their rows.
        if (!holds(server)) continue;
        for (const Value& row : rowsById("serverList")) {
            if (holds(row["id"].integer())) members.push(row);
        }
    }
    return members;
}

}  // namespace Rankings
