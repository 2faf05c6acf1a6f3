/*
 * Decides from two ranks whether a place is fought or worshipped, and keeps the day's fight
 * counts.
 */
#include "src/data/modes/ArenaLadder.h"

namespace {

constexpr int lastChampion = 10;
constexpr int lastContender = 25;

}  // namespace

bool ArenaLadder::isMobai(int rank) const {
    return !isFightByRank(rank) && !mobai_award.has(rank);
}

bool ArenaLadder::isFightByRank(int rank) const {
    // From place 26, rank 10 is closed and rank 11 open; from place 25 both are open.
    return myRanking <= lastContender || rank > lastChampion;
}

void ArenaLadder::startDay(int fights) {
    fightCt = fights;
    fightMaxCt = 0;
}

void ArenaLadder::takeFightCounts(const Value& reply) {
    fightCt = toInt(reply["residual_times"], fightCt);
    fightMaxCt = toInt(reply["fightCtMax"], fightMaxCt);
}
