/*
 * Binds server replies and the arenaCross snapshot to the one global model. A fight list and the
 * snapshot both end in takeStanding, which keeps the old rank and fight counts where the reply has
 * none. Claims of tiers are added one reply at a time, and the snapshot alone replaces them.
 * Screens learn of changes through the dispatched events, while badges compute their state from
 * the stored counts when asked.
 */
#include "src/data/modes/ArenaCrossModeData.h"

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/OpenFeatures.h"
#include "src/enum/Unlock.h"

ArenaCrossModeData arenaCrossModeData;

void ArenaCrossModeData::join() {
    using Arena = ArenaCrossModeData;
    models.add("ArenaCrossModeData", arenaCrossModeData)
        .reply("getFightListCross", &Arena::takeStanding)
        .reply("buyFightTimesCross",
               [](Arena& arena, const Value& reply) {
                   arena.fightCt = toInt(reply["residual_times"], arena.fightCt);
                   dataEvent.dispatchEventSync({buyFightTimesEvent, true});
               })
        .reply("getMoBaiAwardCross",
               [](Arena& arena, const Value& reply) { arena.mobai_award.replace(reply["mobai_award"]); })
        .reply("getTimesAwardCross",
               [](Arena& arena, const Value& reply) {
                   // A reply without the field claims nothing new, so the event is skipped along
                   // with the update.
                   if (!reply["times_award"].present()) return;
                   arena.times_award.add(reply["times_award"]);
                   dataEvent.dispatchEventSync({eventAward, true});
               })
        .reply("oneKeyTimesAwardCross",
               [](Arena& arena, const Value& reply) {
                   arena.times_award.add(reply["times_award"]);
                   dataEvent.dispatchEventSync({eventOneKeyAward, true});
               })
        .reply("ArenaCrossExchange",
               [](Arena&) {
                   dataEvent.dispatchEventSync({ArenaModeDataEvent, true});
               })
        .reply("getCrossReport",
               [](Arena& arena, const Value& reply) {
                   arena.reportList = DefenceReportRow::listOf(reply);
                   dataEvent.dispatchEventSync({reportEvent});
               })
        .snapshot("arenaCross", [](Arena& arena, const Value& block) {
            arena.times_award.replace(block["times_award"]);
            arena.mobai_award.replace(block["mobai_award"]);
            // Must run before takeStanding, which keeps what the block lacks: the full number of
            // fights and zero fights made then stand as the day's start.
            arena.startDay(systemNumber(SystemRow::crossArenaFights));
            arena.takeStanding(block);
        });
}

void ArenaCrossModeData::takeStanding(const Value& reply) {
    myRanking = toInt(reply["ranking"], myRanking);
    takeFightCounts(reply);
    dataEvent.dispatchEventSync({eventAward, true});
}

bool ArenaCrossModeData::showsBadge() const {
    // The unlock is asked first, so a claimable tier shows no badge while the mode is locked.
    return isFeatureOpen(Unlock::crossArena) && isRedForAward();
}
