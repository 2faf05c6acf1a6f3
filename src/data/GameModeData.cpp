#include "src/data/GameModeData.h"

#include <algorithm>
#include <iterator>

#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/Formats.h"
#include "src/data/LoginModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/TownModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/activity/CalendarDay.h"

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

// Numbers from outside, whose differences must not overflow.
std::int64_t bounded(std::int64_t seconds) {
    return std::clamp<std::int64_t>(seconds, 0, 1LL << 53);
}

}  // namespace

void GameModeData::join() {
    models.add("GameModeData", gameModeData);
}

void GameModeData::reset() {
    mcExpireTime = {};
    inDoubt = false;
}

void GameModeData::parstServer(const Value& reply) {
    if (std::string player = playerKey(); player != player_) {
        player_ = player;
        models.reset();
    }
    if (reply["serverTime"].present()) serverTime_ = {bounded(reply["serverTime"].integer())};
    const Value date = reply["serverData"];
    if (auto time = date.present() ? LuaUtil::string2time(date) : std::nullopt) serverData_ = {*time};

    std::string_view act = reply["mod"].view();
    const bool isSnapshot = act == "roleInfo";
    if (reply["mcExpireTime"].present()) mcExpireTime = reply["mcExpireTime"];

    AwardList gains;
    auto takeOver = [&] {
        models.parstServer(reply);
        // The battle comes next, so a level gained here is shown when the town opens again. There is
        // none when another member has felled the guild's boss meanwhile.
        if (act == "fight" && !reply["TheFamilyCopySuccess"].present()) townModeData.isOpen = false;
        gains = models.takeBlocks(reply);
    };
    if (isSnapshot) {
        inDoubt = false;
        filledOn_ = dayNumber();
        dataEvent.together(takeOver);
    } else {
        takeOver();
    }
    if (showsAward(act) && !gains.empty()) hooks.showAward(gains);
    vipModeData.takeFirstPay(reply["firstPayState"]);
    dataEvent.dispatchEventSync(EventA3(changedEvent));
}

std::int64_t GameModeData::secondsUntil(std::int64_t time) const {
    return bounded(time) - getServerData();
}

bool GameModeData::isPast(const std::string& date) const {
    if (date.empty()) return false;
    const auto time = LuaUtil::string2time(date);
    return time && getServerTimeStamp() >= *time;
}

std::string GameModeData::getServerTime() const {
    return serverData_.told == 0 ? std::string() : LuaUtil::time2string(getServerTimeStamp(), 2);
}

// The clocks behind a server differ a little, so a day begins for certain some seconds late.
int GameModeData::dayNumber() const {
    constexpr int margin = 10;
    const std::string date = LuaUtil::time2string(getServerTimeStamp() - margin, 2);
    return CalendarDay::read(date).value_or(CalendarDay()).number;
}

bool GameModeData::isOutdated() const {
    return inDoubt || dayNumber() > filledOn_;
}

std::string GameModeData::playerKey() const {
    return loginModeData.uuid + "&" + std::to_string(chooseChannel);
}

void GameModeData::leave() {
    ++visit;
    player_.clear();
}

void GameModeData::loginOutAll() {
    loginModeData = {};
    ++signInNumber;
}
