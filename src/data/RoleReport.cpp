/*
 * Reports the creation of a role, its entry, its levels and its cleared stages through
 * hooks.runJavaFunction. SDK decides which function is called and in what form, and under a value
 * that a method does not name nothing is sent. The details are read from the role, VIP, family and
 * game models at the moment of the call, so those should be filled first. A changed level is
 * passed in, because RoleInfoModeData stores it only after the report.
 */
#include "src/data/RoleReport.h"

#include <string>

#include "src/common/ClientHooks.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/family/FamilyObject.h"

namespace {

// Milestones that analytics knows, by level and by stage.
struct Milestone {
    // Text, so that levels and stage ids go through the same comparison.
    std::string_view reached;
    std::string_view event;
};
constexpr Milestone levels[] = {
    {"2", "Lv2"},   {"3", "Lv3"},   {"4", "Lv4"},   {"5", "Lv5"},
    {"10", "Lv10"}, {"20", "Lv20"}, {"35", "Lv35"}, {"14", "TutorialCompetition"}};
constexpr Milestone stages[] = {{"10000101", "CompleteBattle1_1"},
                                {"10000102", "CompleteBattle1_2"},
                                {"10000103", "CompleteBattle1_3"},
                                {"10000305", "CompleteBattle3_5"},
                                {"10000401", "CompleteBattle4_1"}};

template <std::size_t Count>
void trackMilestone(const Milestone (&milestones)[Count], std::string_view reached) {
    for (const Milestone& milestone : milestones) {
        // Only an exact match counts: a jump from level 4 to 6 does not send "Lv5".
        if (milestone.reached == reached) RoleReport::track(milestone.event);
    }
}

// The arguments of "setUserInfo": what happened, and who the player is. What is not known yet is
// sent as "nil".
Value userInfo(std::string_view what, int level) {
    const RoleInfoModeData& role = roleInfoModeData;
    std::string created = role.createRoleTime ? std::to_string(*role.createRoleTime) : "nil";
    // The values travel without names, so their order carries the meaning and must stay as it is.
    return Value::list({what, std::to_string(gameModeData.chooseChannel), gameModeData.channelName,
                        role.roleName, std::to_string(role.roleID), std::to_string(role.diamond),
                        std::to_string(vipModeData.vipLv), std::to_string(level),
                        familyObject.familyName.value_or("nil"), created,
                        familyObject.familyId.value_or("nil"), std::to_string(role.honor), Value::list({})});
}

// The same in the words of "kyIOS".
Value roleEvent(std::string_view isCreate, int level, const std::string& name, int vip) {
    // Level, name and VIP level come from the caller: for a role that is just being created they
    // are 1, the new name and 0, whatever the models hold.
    return Record{{"isCreate", isCreate},
                  {"roleLevel", std::to_string(level)},
                  {"roleName", name},
                  {"rolevip", std::to_string(vip)},
                  {"role_id", std::to_string(roleInfoModeData.roleID)},
                  {"server_id", std::to_string(gameModeData.chooseChannel)}};
}

}  // namespace

void RoleReport::track(std::string_view event) {
    if (SDK == "qnsdk" || SDK == "qnsdkIOS") hooks.runJavaFunction("eventAFListen", Value::list({event}));
}

void RoleReport::stageCleared(std::string_view stage) {
    // Narrower than track, which also serves "qnsdkIOS": stages are reported under "qnsdk" alone.
    if (SDK == "qnsdk") trackMilestone(stages, stage);
}

void RoleReport::created(const std::string& name) {
    track("FirstCreateRole");
    if (SDK == "wzKYSDK") hooks.runJavaFunction("setUserInfo", userInfo("create", roleInfoModeData.level));
    // Here "eventAFListen" takes a record instead of the list that track sends. Under "kyIOS"
    // track itself sends nothing, so the creation is reported once.
    if (SDK == "kyIOS") hooks.runJavaFunction("eventAFListen", roleEvent("create", 1, name, 0));
}

void RoleReport::entered() {
    const RoleInfoModeData& role = roleInfoModeData;
    if (SDK == "wzSDK" || SDK == "wzroSDK") {
        // This message has no role id, so the name comes second here but third in the "lv"
        // message.
        hooks.runJavaFunction("dadian", Value::list({"enter", role.roleName, std::to_string(role.level),
                                                     std::to_string(gameModeData.chooseChannel),
                                                     std::to_string(vipModeData.vipLv)}));
    } else if (SDK == "wzKYSDK") {
        hooks.runJavaFunction("setUserInfo", userInfo("enter", role.level));
    }
}

void RoleReport::levelChanged(int level) {
    const RoleInfoModeData& role = roleInfoModeData;
    // Stands outside the branches below because track checks the SDK itself.
    trackMilestone(levels, std::to_string(level));
    if (SDK == "wzSDK" || SDK == "wzroSDK") {
        hooks.runJavaFunction(
            "dadian",
            Value::list({"lv", std::to_string(role.roleID), role.roleName, std::to_string(level),
                         std::to_string(gameModeData.chooseChannel), std::to_string(vipModeData.vipLv)}));
    } else if (SDK == "wzKYSDK") {
        hooks.runJavaFunction("setUserInfo", userInfo("lv", level));
    } else if (SDK == "kyIOS") {
        hooks.runJavaFunction("eventAFListen", roleEvent("no", level, role.roleName, vipModeData.vipLv));
    }
}
