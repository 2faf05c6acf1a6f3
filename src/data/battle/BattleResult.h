#pragma once

#include <cstdint>

#include "src/common/AwardEntry.h"

struct BattleReport;

// What the player is told about a battle's end. Each type of fight reads other fields of its
// report; what a type does not tell stays 0 or empty.
struct BattleResult {
    explicit BattleResult(const BattleReport& report);

    bool roseInRank() const { return isWin && newRank < oldRank; }

    bool isWin = false;  // as the banner has it: no blow against a world boss is a defeat
    int star = 0;
    bool needAllStar = false;  // the stars that were missed are shown too
    std::int64_t gainExp = 0;
    std::int64_t coin = 0;  // the item that this type of fight pays in
    std::int64_t gainCoin = 0;
    std::int64_t gainDia = 0;
    std::int64_t oldRank = 0;
    std::int64_t newRank = 0;
    double damage = 0;
    AwardList normalAwardList;
    AwardList activeAwardList;  // what a running activity adds

private:
    void readStage(const BattleReport& report);
    void readArena(const BattleReport& report, std::int64_t arenaCoin, std::int64_t ownRank);
    void readBoss(const BattleReport& report, std::int64_t bossCoin);
    void takeCoin(const BattleReport& report, std::int64_t item);
};
