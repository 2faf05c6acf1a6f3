/*
 * Tracks the staged boss challenge: the fights counted, the wounds of the current enemies, the
 * claimed rewards and the helper picked for the next fight. The info reply and the snapshot both
 * go through takeInfos, which sets the counts before it takes the claims and announces them. A
 * screen picks a helper with chooseHelper, and getFightParam then turns that choice and the
 * current stage into the fight request.
 */
#include "src/data/modes/StrongestKorvanModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/common/RoleKey.h"
#include "src/data/Columns.h"
#include "src/data/ModelRegistry.h"
#include "src/data/OpenFeatures.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Unlock.h"

StrongestKorvanModeData strongestKorvanModeData;

namespace {

// An enemy that the line-up does not name has fallen.
std::optional<std::array<double, 5>> sharesLeft(const Value& lineup) {
    if (!lineup.present()) return std::nullopt;
    // The shares start at 0, which is what a slot missing from the line-up keeps.
    std::array<double, 5> shares{};
    for (int slot = 1; slot <= 5; ++slot) {
        Value left = lineup.entry(slot);
        double full = lineup[column("max", slot)].number();
        // 300 points left of 400 give 0.75. Without a maximum above 0 there is nothing to divide
        // by, and the enemy counts as unhurt.
        if (left.present()) shares[slot - 1] = full > 0 ? std::clamp(left.number() / full, 0.0, 1.0) : 1;
    }
    return shares;
}

}  // namespace

Array<KorvanHelper> KorvanHelper::listOf(const Value& rows) {
    Array<KorvanHelper> helpers(rows.begin(), rows.end());
    helpers.sort([](const KorvanHelper& a, const KorvanHelper& b) { return a.invited_num < b.invited_num; });
    return helpers;
}

void StrongestKorvanModeData::join() {
    models.add("StrongestKorvanModeData", strongestKorvanModeData)
        .reply("getKorvanInfos", &StrongestKorvanModeData::takeInfos)
        .reply("getKorvanTimesAward", &StrongestKorvanModeData::takeClaimed)
        .snapshot("korva", &StrongestKorvanModeData::takeInfos);
}

void StrongestKorvanModeData::takeInfos(const Value& reply) {
    // The counts go first because takeClaimed sends the event, and the reward badge is worked out
    // from them.
    initData(reply);
    takeClaimed(reply);
}

void StrongestKorvanModeData::takeClaimed(const Value& reply) {
    times_award.add(reply["times_award"]);
    dataEvent.dispatchEventSync({eventAward, true});
}

void StrongestKorvanModeData::initData(const Value& info) {
    leftFightCount = toInt(info["residual_times"]);
    curFightCount = toInt(info["fightCtMax"]);
    buyCount = toInt(info["buy_times"]);
    helperCount = toInt(info["waiyuan_times"]);
    curStageId = info["stage_id"].integer();
    curTotalDamage = info["total_damage"].integer();
    // A reply without a line-up keeps the wounds known so far.
    if (info["current_lineup"].present()) current_lineup = sharesLeft(info["current_lineup"].decoded());
    // Fresh info drops the picked helper, so one has to be chosen again. No chooseHelperEvent is
    // sent for this.
    curHelperData.reset();
}

void StrongestKorvanModeData::chooseHelper(std::optional<KorvanHelper> helper) {
    curHelperData = std::move(helper);
    dataEvent.dispatchEventSync({chooseHelperEvent});
}

double StrongestKorvanModeData::getStageCurrentHp(std::int64_t stage) const {
    // Before the first fight, the enemies are at full strength.
    if (!current_lineup) return 1;
    Value row = tableRow("strongestKorvanStage", stage);
    double left = 0;
    int enemies = 0;
    for (int slot = 1; slot <= 5; ++slot) {
        // A slot whose first number is not above 0 has no enemy and must not pull the mean down.
        // Three enemies at 1, 0.5 and 0 give 0.5, whatever the other two slots hold.
        if (JsonManager::cell(row, column("armys_", slot)).entry(1).number() <= 0) continue;
        left += (*current_lineup)[slot - 1];
        ++enemies;
    }
    return enemies > 0 ? left / enemies : 1;
}

std::int64_t StrongestKorvanModeData::getHelperCost(int timesHired) {
    // The price grows by one step with each earlier hire: with a step of 50, two hires make the
    // next cost 150. The 64-bit 1 keeps the addition from overflowing an int.
    return systemNumber(SystemRow::korvanHelperPriceStep) * (timesHired + std::int64_t{1});
}

int StrongestKorvanModeData::leftHelperCount() const {
    return systemNumber(SystemRow::korvanHelperFights) - helperCount;
}

Record StrongestKorvanModeData::getFightParam() const {
    // `wy` tells whether a helper fights along. Only then do `wyID` and `wyServer` follow, both
    // split from the helper's `role_id`.
    Record fields{{"fightType", ClintEnum::korvan}, {"fbid", curStageId}, {"wy", curHelperData ? 1 : 0}};
    if (curHelperData) {
        fields.set("wyID", LuaUtil::getUUID(curHelperData->role_id));
        fields.set("wyServer", LuaUtil::getUUIDChannel(curHelperData->role_id));
    }
    return fields;
}

bool StrongestKorvanModeData::showsBadge() const {
    return isFeatureOpen(Unlock::korvan) && isRedForAward();
}
