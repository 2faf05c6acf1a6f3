#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/Mailbox.h"
#include "server/Rewards.h"

namespace server {

class Player;
class World;

// What the fight modes have in common. A mode's own feature writes these records. The hub reads them
// for the tier rewards, ModeRankings.cpp for the rankings, and the tasks for how far somebody has come.
// A mode is named by its fight type in ClintEnum: challengTown, jingjichang, zhanyi, worldBoss, starWar,
// worldBossCross, arenaCross, korvan, matchBattle, familyStage.
//
//     useTry(call.player, ClintEnum::worldBoss);                        // the mode, in a fight
//     ModeDay& day = modeToday(call.player, ClintEnum::worldBoss);
//     ++day.count;
//     day.score += outcome.damage;
//
//     buyTry(call.player, ClintEnum::worldBoss);                        // the mode, on request
//     call.reply.set("residual_times", triesLeft(call.player, ClintEnum::worldBoss));
//
//     day.claimed.claim(call.player, tier, day.count >= tier["times"].integer());   // the hub
//     call.reply.set("times_award", day.claimed.text());

// A player's day in a mode.
struct ModeDay {
    std::int64_t count = 0;  // what the reward tiers measure: fights, in the tower boxes
    std::int64_t score = 0;  // what the day's ranking measures: damage
    std::int64_t used = 0;   // tries
    std::int64_t bought = 0;
    Tiers claimed;
};

// The furthest that a player has ever come in a mode.
struct ModeBest {
    std::int64_t stage = 0;  // the tower's floor, the id of a stage; 0 for none
    std::int64_t stars = 0;
    std::int64_t time = 0;  // when it was reached
};

ModeDay& modeToday(Player& player, int mode);
ModeBest& modeBest(Player& player, int mode);

// The day's free tries and those bought, less those used.
std::int64_t triesLeft(Player& player, int mode);
// Refuses when none is left.
void useTry(Player& player, int mode);
// One more for diamonds, at the mode's price. Refuses beyond the day's limit.
void buyTry(Player& player, int mode);

// The ranks of an arena or of the camp match. It begins with the mode's robots, the residents
// and the veteran, in the order of their power.
class Ladder {
public:
    // A player or a robot.
    struct Rung {
        std::string roleKey;
        Value robot;  // its row of "arenaRobot"; absent for a player
    };

    // Of the player's game server for the arena, of all servers for the others.
    static Ladder& of(const Player& player, int mode);

    // From 1; 0 for somebody who is not on it.
    std::int64_t rankOf(const Player& player) const;
    // The same, after putting a newcomer at the bottom.
    std::int64_t join(const Player& player);
    // Refuses a rank that nobody has.
    const Rung& at(std::int64_t rank) const;
    // The winner changes places with the beaten, if that is a step up.
    void climb(const Player& winner, std::int64_t rank);

    std::vector<Rung> rungs;  // rank 1 first
};

// Mails everybody on a mode's ladder the reward of his rank, which fills the mail's text.
void mailLadderRewards(World& world, int mode, const Table& tiers, Mail mail);

}  // namespace server
