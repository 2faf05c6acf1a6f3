/*
 * Applies the replies and the snapshot of this ladder to the one global model. getArenaInfos and
 * the snapshot share initData, which reads rank and counts through takeStanding and then replaces
 * both sets of claims. A fight list goes through takeStanding alone and leaves the claims as they
 * are.
 */
#include "src/data/modes/ArenaModeData.h"

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/OpenFeatures.h"
#include "src/enum/Unlock.h"

ArenaModeData arenaModeData;

void ArenaModeData::join() {
    models.add("ArenaModeData", arenaModeData)
        .reply("getArenaInfos", &ArenaModeData::initData)
        .reply("getFightList", &ArenaModeData::takeStanding)
        .reply("buyFightTimes",
               [](ArenaModeData& arena, const Value& reply) {
                   arena.fightCt = toInt(reply["residual_times"], arena.fightCt);
               })
        .reply("getMoBaiAward", [](ArenaModeData& arena,
                                   const Value& reply) { arena.mobai_award.replace(reply["mobai_award"]); })
        .reply("getTimesAward",
               [](ArenaModeData& arena, const Value& reply) {
                   // The list sent is the whole set of claims, so it replaces the old one, but a
                   // blank field keeps what is known.
                   arena.times_award.replaceUnlessBlank(reply["times_award"]);
               })
        .reply("onekeyTimesAward",
               [](ArenaModeData& arena, const Value& reply) {
                   if (ClaimedTiers::isBlank(reply["times_award"])) return;
                   arena.times_award.add(reply["times_award"]);
                   dataEvent.dispatchEventSync({eventOneKeyAward, true});
               })
        .afterEach([](ArenaModeData&) {
            dataEvent.dispatchEventSync({eventAward, true});
        })
        .snapshot("arena", [](ArenaModeData& arena, const Value& block) {
            // Comes before initData because counts that the block lacks keep what startDay has
            // set.
            arena.startDay(systemNumber(SystemRow::arenaFights));
            arena.initData(block);
        });
}

void ArenaModeData::initData(const Value& info) {
    takeStanding(info);
    times_award.replace(info["times_award"]);
    mobai_award.replace(info["mobai_award"]);
    dataEvent.dispatchEventSync({eventAward, true});
}

void ArenaModeData::takeStanding(const Value& reply) {
    // A missing rank becomes noRanking instead of keeping the old one, so isFightByRank then
    // treats the player as outside the best 25.
    myRanking = toInt(reply["ranking"], noRanking);
    takeFightCounts(reply);
}

bool ArenaModeData::showsBadge() const {
    return isFeatureOpen(Unlock::arena) && isRedForAward();
}
