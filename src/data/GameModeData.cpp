#include "src/data/GameModeData.h"

#include <algorithm>
#include <iterator>

#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/LuaUtil.h"
#include "src/data/LoginModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"

GameModeData gameModeData;

namespace {

// These show what was gained on screens of their own, or not at all.
bool showsAward(std::string_view act) {
    constexpr std::string_view without[] = {
        "roleInfo",       "getBuySummon",        "saodang",        "fight",
        "getTowerBox",    "activeLuckyCatAward", "getRoleDiamond", "getRechargeResult",
        "saodangTower",   "onekeySaodang",       "openOnekeyBox",  "getActiveTurnTableLuckDraw",
        "WarfareSaodang", "onekeyElite"};
    return std::find(std::begin(without), std::end(without), act) == std::end(without);
}

}  // namespace

void GameModeData::join() {
    models.add("GameModeData", gameModeData);
}

void GameModeData::parstServer(const Value& reply) {
    if (std::string player = playerKey(); player != player_) {
        player_ = player;
        models.reset();
    }
    serverTime_ = reply["serverTime"].integer(serverTime_);
    if (reply["serverData"].present()) setClock(reply["serverData"]);
    if (reply["mcExpireTime"].present()) mcExpireTime = reply["mcExpireTime"];

    models.parse(reply);
    std::string_view act = reply["mod"].view();
    // The battle comes next, so a level gained here is shown when the town opens again.
    if (act == "fight") townModeData.isOpen = false;
    AwardList gains = models.takeBlocks(reply);
    if (showsAward(act) && !gains.empty()) hooks.showAward(gains);
    vipModeData.takeFirstPay(reply["firstPayState"]);
    dataEvent.dispatchEventSync(EventA3(changedEvent));
}

void GameModeData::setClock(const Value& dateText) {
    std::optional<std::int64_t> time = LuaUtil::string2time(dateText);
    if (!time) return;
    serverLoopDate_ = *time;
    serverData_ = dateText.text();
    if (!serverLoop_.isEnd()) return;
    serverLoop_ = TimeLiteA3::loopCall(1, [this] {
        ++serverLoopDate_;
        serverData_ = LuaUtil::time2string(serverLoopDate_, 2);
    });
}

std::int64_t GameModeData::secondsUntil(std::int64_t time) const {
    // Both numbers come from outside, and their difference must not overflow.
    auto bounded = [](std::int64_t seconds) { return std::clamp<std::int64_t>(seconds, 0, 1LL << 53); };
    return bounded(time) - bounded(serverTime_);
}

std::string GameModeData::playerKey() const {
    return loginModeData.uuid + "&" + std::to_string(chooseChannel);
}

void GameModeData::loginOutAll() {
    loginModeData = {};
    ++signInNumber;
}
