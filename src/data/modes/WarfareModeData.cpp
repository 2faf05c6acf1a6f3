/*
 * Follows the player's progress through the warfare stages, with the tries, fight counts and
 * claimed rewards that belong to it. initData takes the full state from the info reply and the
 * snapshot, while takeSweep updates only the counts after a sweep. Before drawing, the screen
 * calls prepareStage, which picks the stage to show and remembers the assumed first stage that
 * nextStageId and the next initData depend on. Costs and sweep records are worked out on request
 * and change nothing.
 */
#include "src/data/modes/WarfareModeData.h"

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/OpenFeatures.h"
#include "src/data/Price.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"
#include "src/enum/Unlock.h"

WarfareModeData warfareModeData;

void WarfareModeData::join() {
    models.add("WarfareModeData", warfareModeData)
        .reply("getWarfareInfos", &WarfareModeData::initData)
        .reply(
            "getWarfareTimesAward",
            [](WarfareModeData& model, const Value& reply) { model.times_award.add(reply["times_award"]); })
        .afterEach([](WarfareModeData&) {
            dataEvent.dispatchEventSync({eventAward, true});
        })
        .reply("onekeyWarfareTimesAward",
               [](WarfareModeData& model, const Value& reply) {
                   // A reply without claims ends here, so the event is not sent for nothing.
                   if (ClaimedTiers::isBlank(reply["times_award"])) return;
                   model.times_award.add(reply["times_award"]);
                   dataEvent.dispatchEventSync({eventOneKeyAward, true});
               })
        .snapshot("warfare", [](WarfareModeData& model, const Value& info) {
            // The block may leave out what has not happened today.
            model.fight_times = 0;
            model.initData(info);
        });
}

void WarfareModeData::initData(const Value& info) {
    std::optional<std::int64_t> best;
    if (std::int64_t sent = info["maxWarfareId"].integer(); sent > 0) best = sent;
    // Must run before the two assignments below, as it needs the old values. If the first stage
    // was assumed and 10000001 now arrives as the best, the shown stage stays; 10000002 clears it.
    if (best && best != (assumesFirstStage ? firstStageId : maxWarfareId)) curStageId.reset();
    assumesFirstStage = false;
    maxWarfareId = best;
    // A missing count reads as -1 and keeps the old one, while a sent 0 is taken.
    if (int left = toInt(info["residual_times"], -1); left >= 0) residual_times = left;
    if (info["passRanking"].present()) passRanking = info["passRanking"];
    times_award.replace(info["times_award"]);
    fight_times = toInt(info["fight_times"], fight_times);
}

void WarfareModeData::takeSweep(const Value& reply) {
    residual_times = toInt(reply["residual_times"], residual_times);
    int counted = toInt(reply["fight_times"]);
    // Without a positive count, the fights stay as they were and no event is sent, though the free
    // tries above are already updated.
    if (counted <= 0) return;
    fight_times = counted;
    dataEvent.dispatchEventSync({eventAward, true});
}

std::int64_t WarfareModeData::nextStageId() const {
    // A player without a best stage gets the first one until it is assumed beaten; from then on,
    // its successor.
    if (!maxWarfareId && !assumesFirstStage) return firstStageId;
    std::int64_t best = maxWarfareId.value_or(firstStageId);
    Value next = tableRow("warfareStage", best)["next"];
    // The last stage has no successor, so it remains the furthest itself.
    return next.isZero() ? best : next.integer();
}

std::int64_t WarfareModeData::prepareStage() {
    // Read before the flag changes. For a new player the first call returns 10000001, and a later
    // one returns the stage after it.
    std::int64_t next = nextStageId();
    assumesFirstStage = !maxWarfareId;
    if (!curStageId) curStageId = next;
    return next;
}

WarfareModeData::Cost WarfareModeData::costOf(int times) const {
    // Payments are not mixed: 2 free tries do not shorten 3 fights, which then cost 3 tickets or
    // the diamonds for all 3.
    if (residual_times >= times) return {0, residual_times, times};
    Price tickets{ItemId::warfareTicket, times};
    if (tickets.isHeld()) return {tickets.item, tickets.held(), times};
    // The factor is widened first so that the product cannot overflow an int. At a price of 20, 3
    // fights need 60. This is returned even when too few are held, which lacks() then reports.
    Price diamonds{ClintEnum::diamond, std::int64_t{times} * systemNumber(SystemRow::warfareFightPrice)};
    return {diamonds.item, diamonds.held(), diamonds.amount};
}

Value WarfareModeData::sweepRecord(std::int64_t stage, int sweeps) {
    return Record{{"saodangValue", Record{{"fbid", stage}, {"max", sweeps}}},
                  {"saodangList", getSaodangList(stage, sweeps)}};
}

Value WarfareModeData::getSaodangList(std::int64_t stage, int sweeps) {
    Record list;
    Value row = tableRow("warfareStage", stage);
    // An unknown stage gives an empty list.
    if (row.isAbsent()) return list;
    Record reward;
    for (const Value& drop : JsonManager::cell(row, "normalDrop"))
        reward.set(drop.entry(1).text(), drop.entry(2));
    Record entry{{"reward", reward}};
    // Experience and silver are left out when the table has none; silver goes under the name
    // `gold`.
    if (row["exp"].number() > 0) entry.set("exp", row["exp"]);
    if (row["silver"].number() > 0) entry.set("gold", row["silver"]);
    // The keys are texts from "1" up, and each sweep gets the same entry. With 0 sweeps the list
    // stays empty.
    for (int sweep = 1; sweep <= sweeps; ++sweep) list.set(std::to_string(sweep), entry);
    return list;
}

bool WarfareModeData::showsBadge() const {
    return isFeatureOpen(Unlock::warfare) && isRedForAward();
}
