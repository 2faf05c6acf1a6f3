/*
 * Tracks whether the growth fund was bought and which steps were claimed, and derives from these
 * what can be claimed or bought. Replies and the snapshot go through one reader that replaces both
 * facts together. Levels, prices and payments are looked up in the tables at each call, so nothing
 * has to be refreshed when the player's level or VIP level rises.
 */
#include "src/data/activity/ActiveFundModeData.h"

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"

ActiveFundModeData activeFundModeData;

void ActiveFundModeData::join() {
    models.add("ActiveFundModeData", activeFundModeData)
        .reply("buyFund getFundAward", &ActiveFundModeData::parstServer)
        .afterEach([](ActiveFundModeData&) { dataEvent.dispatchEventSync({fundEvent}); })
        .reply("getActiveFundInfos", &ActiveFundModeData::parstServer)
        .snapshot("activeFund", &ActiveFundModeData::parstServer);
}

void ActiveFundModeData::parstServer(const Value& reply) {
    // The field's presence alone counts, its value is not read. A reply without it marks the fund
    // as not bought.
    isFunded = reply["isFunded"].present();
    fundAwardList = readIds(reply["fundAwardList"]);
}

int ActiveFundModeData::isGet(std::int64_t step) const {
    // The level is tested before the claims. With a needLv of 30, level 29 gives -1, and level 30
    // gives 0 until the step is claimed.
    if (roleInfoModeData.level < tableRow("activeFund", step)["needLv"].integer()) return -1;
    return fundAwardList.contains(step) ? 1 : 0;
}

bool ActiveFundModeData::getAllFund() const {
    for (const Value& step : JsonManager::getJson("activeFund")) {
        // Both 0 and -1 end the search, so a step still out of reach also counts as unclaimed.
        if (isGet(step["id"].integer()) <= 0) return false;
    }
    return true;
}

RewardState ActiveFundModeData::stateOf(std::int64_t step) const {
    // Not negative means that the level is reached, whether or not the step is claimed; the
    // purchase is asked for separately, because isGet ignores it.
    return rewardState(isFunded && isGet(step) >= 0, isGet(step) == 1);
}

int ActiveFundModeData::neededVip() {
    return systemNumber(SystemRow::fundVip);
}

std::int64_t ActiveFundModeData::price() {
    return systemNumber(SystemRow::fundPrice);
}

std::int64_t ActiveFundModeData::total() {
    std::int64_t sum = 0;
    for (const Value& step : JsonManager::getJson("activeFund")) sum += toInt(step["diamond"]);
    return sum;
}

bool ActiveFundModeData::canBuy() const {
    // The VIP level needed is included, and a fund already bought cannot be bought again.
    return !isFunded && vipModeData.vipLv >= neededVip();
}
