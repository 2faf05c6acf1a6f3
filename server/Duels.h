#pragma once

#include <cstdint>
#include <deque>
#include <string>

#include "server/Battle.h"

namespace server {

struct Call;
class Player;

// A fight between two players, as it is kept for their reports and for everybody's replays.
struct Duel {
    struct Party {
        std::string key;
        std::string name;
        std::int64_t power = 0;
        Value shown;  // player and team of that moment, as a featured report describes a side
    };

    std::int64_t id = 0;
    int mode = 0;             // the fight type
    std::int64_t server = 0;  // the attacker's
    std::int64_t time = 0;
    Party attacker;
    Party defender;
    bool won = false;  // by the attacker
    Value report;      // without rewards
};

// Fights and keeps the duel. Made-up history says how many seconds ago it was.
Outcome fightDuel(const Player& attacker, const Player& defender, int mode, std::int64_t ago = 0);
// The latest of all servers, the newest first.
const std::deque<Duel>& duels(World& world);
// The one that the request's "report_id" names, or a refusal.
const Duel& requestedDuel(const Call& call);
// The player whom a fight names by "battleUID" and "battleServer", or a refusal.
Player& requestedOpponent(const Call& call);

}  // namespace server
