/*
 * Condenses a finished report into what the player is told at the end. isWin is copied first; the
 * constructor then picks by fight type which helpers fill the coin, the ranks, the damage and the
 * awards. A case can still correct what a helper has set, as the stage and tower fights do when
 * they take the coin away after a defeat. A type without a case of its own gets just isWin and the
 * stars.
 */
#include "src/data/battle/BattleResult.h"

#include <algorithm>
#include <numeric>

#include "src/common/Lookup.h"
#include "src/data/battle/BattleReport.h"
#include "src/data/modes/ArenaCrossModeData.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"

namespace {

double ownDamage(const BattleReport& report) {
    const auto& own = report.damage[BattlePlace::mine];
    return std::accumulate(own.begin(), own.end(), 0.0);
}

}  // namespace

BattleResult::BattleResult(const BattleReport& report) : isWin(report.isWin) {
    switch (report.fightType) {
        case ClintEnum::fightNormal:
        case ClintEnum::fightHard:
        case ClintEnum::fightActivity:
            readStage(report);
            star = report.star;
            needAllStar = true;
            // readStage has already taken over the gold, which a defeat does not pay here; coin
            // still names the item.
            if (!isWin) gainCoin = 0;
            if (isWin) activeAwardList = report.aAward;
            break;
        case ClintEnum::zhanyi:
            readStage(report);
            // These awards go behind those from readStage. Unlike the stage types above, this one
            // keeps its gold after a defeat.
            if (isWin)
                normalAwardList.insert(normalAwardList.end(), report.fAward.begin(), report.fAward.end());
            break;
        case ClintEnum::challengTown:
            // The stars come from the tower's table here, not from the report.
            star = toInt(tableRow("towerStage", report.fbid)["star"]);
            takeCoin(report, ClintEnum::towerCoin);
            if (!isWin) gainCoin = 0;
            break;
        case ClintEnum::jingjichang:
        case ClintEnum::zhanbao:
            readArena(report, ClintEnum::arenaCoin, arenaModeData.myRanking);
            break;
        case ClintEnum::arenaCross:
            readArena(report, ItemId::crossArenaCoin, arenaCrossModeData.myRanking);
            break;
        case ClintEnum::worldBoss:
            readBoss(report, ClintEnum::worldBossCoin);
            break;
        case ClintEnum::worldBossCross:
            readBoss(report, ClintEnum::worldCrossBossCoin);
            break;
        case ClintEnum::familyStage:
            damage = ownDamage(report);
            takeCoin(report, ClintEnum::familyCoin);
            break;
        case ClintEnum::korvan:
            star = report.star;
            // A positive respHit takes precedence; otherwise the damage of the six own positions
            // is summed.
            damage = report.respHit > 0 ? report.respHit : ownDamage(report);
            normalAwardList = report.nAward;
            break;
        default:
            star = report.star;
    }
}

void BattleResult::readStage(const BattleReport& report) {
    coin = ClintEnum::gold;
    gainCoin = report.gainGold;
    // After a defeat the experience stays 0 and the awards empty, but the gold is already set.
    if (!isWin) return;
    gainExp = report.gainExp;
    normalAwardList = report.nAward;
}

void BattleResult::readArena(const BattleReport& report, std::int64_t arenaCoin, std::int64_t ownRank) {
    coin = arenaCoin;
    gainCoin = report.aBadge;
    gainDia = report.gainDia;
    // Where the report gives neither rank, both become ownRank and roseInRank is false. With an
    // ownRank of 40 and just a newRank of 35, a win counts as a rise.
    oldRank = report.oldRank.value_or(ownRank);
    newRank = report.newRank.value_or(ownRank);
}

void BattleResult::readBoss(const BattleReport& report, std::int64_t bossCoin) {
    // Overrides what the constructor copied from the report, so a boss fight shows a victory even
    // when the server sent none.
    isWin = true;
    damage = report.respHit;
    takeCoin(report, bossCoin);
    activeAwardList = report.aAward;
}

void BattleResult::takeCoin(const BattleReport& report, std::int64_t item) {
    coin = item;
    // The first entry with this id counts. Without one, coin is set all the same and gainCoin
    // stays 0.
    const auto entry = std::ranges::find(report.nAward, item, &AwardEntry::id);
    if (entry != report.nAward.end()) gainCoin = entry->num;
}
