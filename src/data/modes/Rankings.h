#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "src/common/Array.h"

// Reads the replies that rank the players of a fight mode. No model keeps them: they go from the
// mode's screen straight to a pop-up. Their lists are maps by rank or place, come as lists when the
// keys happen to allow it, and may hold the player's own rank among the entries.
namespace Rankings {

// A place on the ladder of an arena or of the camp match.
struct Rung {
    std::int64_t rank = 0;
    Value entry;
    bool isRobot = false;
    std::string name;
    Value power;  // absent when the reply tells none
};

// Each from the whole reply, the best first.
Array<Rung> ladder(const Value& reply);
Array<Value> bossDamage(const Value& reply);
Array<Value> guildDamage(const Value& reply);
Array<Value> tower(const Value& reply);
Array<Value> warfare(const Value& reply);

// The leaderboards of the town, in the order of their tabs.
enum class Board { Level, Arena, CrossArena, Stars, Tower, Boss, CrossBoss, Warfare };
// Those who have scored, the best first. Every player's entry has its role key as `role_id`.
Array<Rung> leaderboard(Board board, const Value& reply);

// The guilds of all servers that are past their first stage, as the server has ordered them.
Array<Value> guilds(const Value& reply);

// The row of "familyStage" that a guild of that list has cleared last.
Value lastCleared(const Value& guild);

// The rows of "serverList" that play together with a server. The groups are a list, or the JSON text
// of one, of pairs [first, last]; a server that lies in two of its groups comes twice.
Array<Value> serverGroup(const Value& groups, std::int64_t server);

}  // namespace Rankings
