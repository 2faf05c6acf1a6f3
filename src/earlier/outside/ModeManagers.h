#pragma once

#include "engine/data/Value.h"

namespace earlier {

// Knows the arena's fight in hand.
class ArenaManager {
public:
    virtual ~ArenaManager() = default;

    // A record with `_name` and `_rank`.
    virtual Value getCurOpponent() = 0;
    // The player's rank before that fight.
    virtual int getRank() = 0;
};

// Knows whom the player robs of energy.
class EnergyManager {
public:
    virtual ~EnergyManager() = default;

    // A record with `opponentName`.
    virtual Value getOpponentInfo() = 0;
};

// Keeps the server's record of the score match; the wins are ScoreMatchInfo.WinNum.
struct LeagueManager {
    Value scoreDB;
};

// Keeps the server's record of the fight in the secret realm; the opponent is detail.baseInfo.name.
struct MiJingManager {
    Value _fightinfo;
};

inline ArenaManager* g_arenaManager = nullptr;
inline EnergyManager* g_energyManager = nullptr;
inline LeagueManager* g_leagueManager = nullptr;
inline MiJingManager* g_miJingManager = nullptr;

}  // namespace earlier
