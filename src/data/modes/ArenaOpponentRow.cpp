/*
 * Turns a fight list, an object keyed by rank, into rows sorted by that rank, and recognises the
 * player's own row by its name.
 */
#include "src/data/modes/ArenaOpponentRow.h"

#include "src/common/Lookup.h"
#include "src/data/RoleInfoModeData.h"

namespace {

std::string nameOf(const Value& row) {
    // A robot id above 0 decides the matter: the name then comes from the table, whatever the row
    // itself says.
    if (row["robot_id"].integer() > 0) return rowName(tableRow("arenaRobot", row["robot_id"]));
    // The two arenas call it differently.
    return row["role_name"].text(row["name"].text());
}

}  // namespace

Array<ArenaOpponentRow> ArenaOpponentRow::listOf(const Value& fightList) {
    Array<ArenaOpponentRow> opponents;
    for (const auto& [rank, row] : fightList.members()) {
        // This key sits among the ranks without being one, so it must not become a row.
        if (rank == "myRankings") continue;
        ArenaOpponentRow& opponent = opponents.emplace_back();
        opponent.rank = toInt(rank);
        opponent.robot_id = row["robot_id"].integer();
        opponent.name = nameOf(row);
        // Stays unset when missing, so that a reader can tell an absent level from 0.
        if (row["level"].present()) opponent.level = toInt(row["level"]);
        opponent.power = row["power"].integer();
        if (row["honor"].present()) opponent.honor = row["honor"].integer();
        if (row["spirit"].present()) opponent.spirit = row["spirit"].integer();
        opponent.medal = row["medal"].integer();
        opponent.role_id = row["role_id"].text();
    }
    opponents.sort([](const ArenaOpponentRow& a, const ArenaOpponentRow& b) { return a.rank < b.rank; });
    return opponents;
}

bool ArenaOpponentRow::isMe() const {
    return robot_id <= 0 && name == roleInfoModeData.roleName;
}
