#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "server/Sides.h"

namespace server {

// How a battle went.
struct Outcome {
    // 3 for a win without a loss, 2 with one fighter fallen, 1 with more; 0 for a defeat.
    int stars() const;

    // What the client plays back, with "isWin" and the damage of each fighter. Rewards are the
    // feature's to add.
    Record report;
    bool won = false;
    // Both sides with their wounds, fit to go into the next battle as they are.
    Side mine;
    Side enemies;
    int fallen = 0;           // of my side, in this battle
    std::int64_t damage = 0;  // that my side dealt
};

// Fights a battle. Who has not won after `rounds` has lost. Fighters take turns by position and
// use the skills of their looks: two attacks fill the rage for an ultimate, four turns the
// energy for a unique skill, and the third skill follows an attack by chance, as a combo. A
// hero who has a unique skill also answers by chance: he counters a normal attack, copies an
// ultimate, and gets up once from a deadly blow.
//
// A feature serves a fight type like this:
//
//     Record fightFloor(Call& call) {
//         const Value stage = call.row("towerStage", call.id("fbid"));
//         Outcome outcome = fightBattle(call.world, sideOf(call.player), stageSide(call.world, stage));
//         countDeed(call.player, Deed::tower);
//         if (outcome.won)
//             outcome.report.set("nAward", grant(call.player, itemRewards(stage["normalDrop"])));
//         return outcome.report;
//     }
//     constexpr FightType fights[] = {{ClintEnum::challengTown, fightFloor}};
//     extern const Feature towerFeature{.commands = commands, .fights = fights};
Outcome fightBattle(World& world, const Side& mine, const Side& enemies, int rounds = 15);

}  // namespace server
