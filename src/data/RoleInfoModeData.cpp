/*
 * Holds the player's role and turns changes in it into events, reports and tutorial steps. A
 * "roleInfo" reply runs the whole snapshot, which comes back to the steps joined here, while a
 * "roleInfo" block goes straight to reflishRole. That method passes currencies, experience, stages
 * and level through their setters, so an unchanged value stays silent. Level 0 means that no role
 * has arrived yet, which tells signing in from playing.
 */
#include "src/data/RoleInfoModeData.h"

#include <cmath>
#include <utility>

#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/Formats.h"
#include "src/common/JsonManager.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleReport.h"
#include "src/data/TownModeData.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Unlock.h"

RoleInfoModeData roleInfoModeData;

namespace {

constexpr std::int64_t defaultSpirit = 11600101;
constexpr std::int64_t defaultMedal = 10001;

// Stores a value and tells it, if it is another one.
template <class T>
void change(T& held, const T& value, const char* event) {
    if (held == value) return;
    held = value;
    dataEvent.dispatchEventSync({event});
}

}  // namespace

void RoleInfoModeData::join() {
    using Role = RoleInfoModeData;
    auto takeRenamings = [](Role& role, const Value& reply) {
        role.changeNameTimes = toInt(reply["changeTimes"]);
    };
    models.add("RoleInfoModeData", roleInfoModeData)
        .reply("roleInfo", [](Role&, const Value& reply) { models.takeSnapshot(reply); })
        .reply("getChangeTimes changeRoleName", takeRenamings)
        .reply("useCDKEY")
        .block("roleInfo", &Role::reflishRole)
        .snapshot("isGuideOver",
                  [](Role& role, const Value& over) {
                      // This step comes before "rD", so the level is still 0 when the player signs
                      // in; later snapshots leave nowId alone.
                      if (role.level == 0 && over.integer() == 1)
                          townModeData.nowId = TownModeData::guideIdle;
                  })
        .snapshot("2day", [](Role& role) { role.reportOnce("D1"); })
        .snapshot("7Saveday", [](Role& role) { role.reportOnce("D7"); })
        .snapshot("rD", &Role::takeWholeRole)
        .snapshot("shopEndList",
                  [](Role& role, const Value& block) {
                      // The step also runs when the reply lacks its block, and the set then ends
                      // up empty.
                      role.endShopAry.clear();
                      for (const Value& activity : block["endAry"])
                          role.endShopAry.insert(activity.integer());
                  })
        .snapshot("costRankCsv", [](Role& role, const Value& block) { role.costRankCsv = block; })
        .snapshot("create_time",
                  [](Role& role, const Value& date) { role.createRoleTime = LuaUtil::string2time(date); });
}

void RoleInfoModeData::reportOnce(const char* event) {
    // The insert succeeds once per event, so repeated snapshots report nothing more; the reset for
    // another player empties the set.
    if (reported_.insert(event).second) RoleReport::track(event);
}

void RoleInfoModeData::takeWholeRole(const Value& block) {
    // Has to be read before reflishRole sets the level. setLevel leaves the tutorial alone on the
    // first level, so a player who signs in at 14 is handled here, and one who reaches 14 while
    // playing is handled there.
    const bool signsIn = level == 0;
    reflishRole(block);
    if (signsIn && level == 14) townModeData.nowId = TownModeData::guideBarred;
}

AwardList RoleInfoModeData::reflishRole(const Value& block) {
    AwardList gains;
    roleName = block["roleName"].text(roleName);
    roleID = block["roleID"].integer(roleID);
    // Zero selects the default avatar, while a field that is not present keeps the current one.
    if (block["spirit"].present())
        spirit = block["spirit"].isZero() ? defaultSpirit : block["spirit"].integer(spirit);
    if (block["medal"].present())
        medal = block["medal"].isZero() ? defaultMedal : block["medal"].integer(medal);

    auto takeCurrency = [&](const char* key, int item, std::int64_t held,
                            void (RoleInfoModeData::*set)(std::int64_t)) {
        // A missing field falls back to the held amount, so the setter finds no change and raises
        // no event.
        std::int64_t now = block[key].integer(held);
        addGain(gains, item, held, now);
        (this->*set)(now);
    };
    takeCurrency("gold", ClintEnum::gold, gold, &RoleInfoModeData::setGold);
    takeCurrency("diamond", ClintEnum::diamond, diamond, &RoleInfoModeData::setDiamond);
    takeCurrency("titan", ClintEnum::energy, energy, &RoleInfoModeData::setEnergy);
    setExp(block["exp"].integer(exp));
    setFbid(block["fbid"].text(fbid));
    setJyid(block["jyid"].text(jyid));
    if (block["honor"].present()) {
        honor = block["honor"].integer(honor);
        dataEvent.dispatchEventSync({playPowerEvent});
    }
    // Last, because the report of a level tells all the rest.
    setLevel(toInt(block["level"], level));
    return gains;
}

void RoleInfoModeData::setGold(std::int64_t value) {
    change(gold, value, goldEvent);
}

void RoleInfoModeData::setDiamond(std::int64_t value) {
    if (diamond >= 0 && value < diamond) dataEvent.dispatchEventSync({diamondEvent});
    change(diamond, value, diamondEvent);
}

void RoleInfoModeData::setExp(std::int64_t value) {
    change(exp, value, expEvent);
}

void RoleInfoModeData::setEnergy(std::int64_t value) {
    change(energy, value, energyEvent);
}

void RoleInfoModeData::setFbid(const std::string& stage) {
    if (fbid != "0" && stage != fbid) RoleReport::stageCleared(stage);
    change(fbid, stage, fbidEvent);
}

void RoleInfoModeData::setJyid(const std::string& stage) {
    change(jyid, stage, jyidEvent);
}

void RoleInfoModeData::setLevel(int value) {
    if (value == level) return;
    // The report runs while level still holds the old value, so the new one is passed along.
    if (level != 0) RoleReport::levelChanged(value);
    const int arena = JsonManager::moudel(Unlock::arena);
    // Only a step across the arena's level sends the request; signing in above it does not.
    if (level > 0 && level < arena && value >= arena) hooks.s_httpRequest("getArenaInfos");
    const int before = std::exchange(level, value);
    // The first level after signing in is only stored, without lessons, levelEvent or showLvUp.
    if (before <= 0) return;
    // A jump may cross several lessons: from 13 to 16 it queues 14 and 15, but not 17.
    for (int lesson : {14, 15, 17}) {
        if (before < lesson && lesson <= level) townModeData.levelsToTeach.push_back(lesson);
    }
    if (level == 14) townModeData.nowId = TownModeData::guideIdle;
    dataEvent.dispatchEventSync({levelEvent});
    if (townModeData.isOpen)
        hooks.showLvUp();
    else
        townModeData.isShowLvUp = true;
}

double RoleInfoModeData::getExpBar() const {
    double full = JsonManager::getJsonById("level", level)["userExp"].number();
    if (full <= 0) return 0.1;
    // Cut down to whole hundredths: 299 of 1000 gives 0.29, while 9 of 1000 becomes 0 and so
    // returns 0.1.
    double fill = std::floor(static_cast<double>(exp) * 100 / full) / 100;
    return fill > 0 ? fill : 0.1;
}
