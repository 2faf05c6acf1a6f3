/*
 * Tracks the guild's boss stages: the current one, the player's attempts, and the rewards already
 * claimed. The full record sets all of these, while the replies to purchases and claims update
 * only their own part and then send eventAward. The questions about pages and badges are answered
 * from this state together with the table "familyStage".
 */
#include "src/data/family/FamilyStageModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/Price.h"
#include "src/data/family/FamilyObject.h"
#include "src/enum/ClintEnum.h"

FamilyStageModeData familyStageModeData;

void FamilyStageModeData::join() {
    using Stage = FamilyStageModeData;
    auto tell = [] { dataEvent.dispatchEventSync({eventAward, true}); };
    // Takes the tiers as a pointer to the member, so one handler serves both kinds of reward. A
    // reply without the key changes nothing and sends no event.
    auto claim = [tell](ClaimedTiers Stage::*tiers, const char* key) {
        return [=](Stage& model, const Value& reply) {
            if (!reply[key].present()) return;
            (model.*tiers).add(reply[key]);
            tell();
        };
    };
    models.add("FamilyStageModeData", familyStageModeData)
        .reply("getFamilyCopyInfo", &Stage::takeInfos)
        .reply("BuyFamilyFightTimes",
               [tell](Stage& model, const Value& reply) {
                   if (!reply["BuyFamilyFightTimes"].present()) return;
                   model.takeAttempts(reply["BuyFamilyFightTimes"]);
                   tell();
               })
        .reply("getDuplicateTimesAward onekeyDuplicateTimesAward", claim(&Stage::times_award, "times_award"))
        .reply("getDuplicateAward", claim(&Stage::finish_award, "finish_award"))
        .snapshot("FamilyCopyInfo", &Stage::setFamilyStage);
}

void FamilyStageModeData::takeInfos(const Value& reply) {
    if (!reply["FamilyCopyInfo"].present()) return;
    setFamilyStage(reply["FamilyCopyInfo"]);
    // Despite its key, the number is kept as damage: 30 leaves 70 percent health. Held at 99, it
    // leaves at least 1 percent, so isPassed alone tells that the boss is down.
    curTotalDamagePec = std::clamp(reply["bossHp"].number(), 0.0, 99.0);
    isPassed = reply["pass"].integer() == 1;
}

void FamilyStageModeData::setFamilyStage(const Value& info) {
    takeAttempts(info);
    fightCount = toInt(info["fightNum"]);
    std::int64_t stage = info["roleFamilyGuanQia"].integer();
    // Without a positive stage the guild stands at the first one.
    curStageId = stage > 0 ? stage : firstStageId;
    times_award.replace(info["times_award"]);
    finish_award.replace(info["finish_award"]);
}

void FamilyStageModeData::takeAttempts(const Value& record) {
    leftCount = toInt(record["challengeNum"]);
    buyCount = toInt(record["buyTime"]);
}

Record FamilyStageModeData::getFightParam() const {
    return {{"fightType", ClintEnum::familyStage}, {"fbid", curStageId}};
}

// Walks the ids upwards and relies on their having no gaps, as the first missing row ends the
// table. If the rows end at 10000005 and the guild is at 10000009, the answer is 10000005.
// Otherwise the first row beyond the guild's stage names the current one in "front".
std::int64_t FamilyStageModeData::getMaxStageId() const {
    for (std::int64_t id = firstStageId;; ++id) {
        Value row = tableRow("familyStage", id);
        if (row.isAbsent()) return std::max(id - 1, firstStageId);
        if (id > curStageId) return row["front"].integer();
    }
}

FamilyStageModeData::Offer FamilyStageModeData::getViewInfo(std::int64_t stage) const {
    std::int64_t current = getMaxStageId();
    if (stage > current) return Offer::Nothing;
    // Once its boss is down, the current stage falls through to the reward check like the earlier
    // ones.
    if (stage == current && !isPassed) return Offer::Fight;
    return canGetStageAwardById(stage) ? Offer::Reward : Offer::RewardClaimed;
}

std::int64_t FamilyStageModeData::getAddCostByCount(int bought) {
    return priceAfter(systemList(SystemRow::guildHuntPrices), bought);
}

bool FamilyStageModeData::isRedForStageAward() const {
    // Looked up once before the loop, because the call walks the table itself.
    std::int64_t current = getMaxStageId();
    for (const Value& row : JsonManager::getJson("familyStage")) {
        std::int64_t stage = row["id"].integer();
        if (stage < current && canGetStageAwardById(stage)) return true;
    }
    return false;
}

bool FamilyStageModeData::showsBadge() const {
    // The stage table is searched only when neither attempts nor fight rewards have already
    // settled the answer.
    return familyObject.hasFamily() && (leftCount > 0 || isRedForAward() || isRedForStageAward());
}
