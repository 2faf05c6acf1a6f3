/*
 * Works out where the player stands on the expedition from the server's fields that the base class
 * keeps. The number of entries in "barrier" is the number of barriers passed, and group, scene and
 * barrier id are all derived from it. What the last battle completed is also read from this count,
 * so the record must already include that battle. Descriptions, conditions and buff effects come
 * from the client's tables.
 */
#include "src/earlier/managers/ExpeditionManager.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/BattleManager.h"
#include "src/earlier/outside/FeatureManagers.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/start/Tables.h"

namespace earlier {

namespace {

constexpr int scenes = 3;

bool wonAnExpeditionBattle() {
    return g_battleManager->getBattleType() == BattleExpedition &&
           g_battleManager->getBattleResult() == BattleOutcome::Won;
}

}  // namespace

ExpeditionManager::ExpeditionManager() {
    // Gives the fields their kinds before the first reply, so that counting and looping work on an
    // empty expedition. Fields not set here, such as "currentBarrierStar", stay absent until they
    // are given.
    for (const char* map : {"barrier", "choose"}) setValue(map, Record());
    for (const char* list : {"buff", "rank"}) setValue(list, Value::list({}));
    for (const char* number : {"completed", "freeResetNum", "payResetNum", "resetTime", "starCurr", "starMax",
                               "starUse", "treasure"})
        setValue(number, 0);
}

// With 4 barriers passed, 4 / 3 + 1 and 4 % 3 + 1 give group 2, scene 2, whose id is 202.
ExpeditionManager::Place ExpeditionManager::getCurrentBarrierGroupNumAndSceneNum() const {
    const int passed = getCurrentBarrierNum() - 1;
    return {passed / scenes + 1, passed % scenes + 1};
}

ExpeditionManager::Place ExpeditionManager::getLastGroupNumAndSceneNum() const {
    const auto [group, scene] = getCurrentBarrierGroupNumAndSceneNum();
    // Scene 1 steps back into the group before: 2, 1 becomes 1, 3, while 2, 2 becomes 2, 1.
    return scene == 1 ? Place{group - 1, scenes} : Place{group, scene - 1};
}

std::optional<int> ExpeditionManager::getLastPassedGroupNum() const {
    const auto [group, scene] = getCurrentBarrierGroupNumAndSceneNum();
    // Scene 1 means that the last win filled a group: after 3 barriers the player stands at 2, 1
    // and the result is 1.
    if (!wonAnExpeditionBattle() || scene != 1) return std::nullopt;
    if (group > 1) return group - 1;
    logf("Invalid last passed groupNum %d", group);
    return std::nullopt;
}

std::optional<int> ExpeditionManager::getLastPassedBarrierID() const {
    if (!wonAnExpeditionBattle()) return std::nullopt;
    // The counterpart of getLastPassedGroupNum: after 4 barriers it gives 201, but at scene 1 the
    // win belongs to a whole group and there is no barrier to name.
    if (getCurrentBarrierSceneNum() > 1) return getLastGroupNumAndSceneNum().id();
    logf("Invalid last passed sceneNum %d", getCurrentBarrierSceneNum());
    return std::nullopt;
}

std::optional<int> ExpeditionManager::getPassedBarrierStar(int barrierId) const {
    // None means not passed, which differs from passed with 0 stars; barriersOf counts both as 0.
    const Value stars = getValue("barrier")[std::to_string(barrierId)];
    return stars.present() ? std::optional(toInt(stars)) : std::nullopt;
}

int ExpeditionManager::getBarrierGroupStar(int group) const {
    int stars = 0;
    for (const Barrier& barrier : barriersOf(group)) stars += barrier.star;
    return stars;
}

bool ExpeditionManager::isCurrentBarrierCanSkip() const {
    const Value limit = getValue("starFull")[std::to_string(getCurrentBarrierID())];
    const Value chosen = getCurrentBarrierStar();
    // With a limit of 2, star levels 1 and 2 can be skipped and 3 cannot.
    return limit.present() && chosen.present() && chosen.number() <= limit.number();
}

bool ExpeditionManager::isExpeditionCanReset() const {
    return g_systemModelManager->isSystemOpen(expeditionSystem) &&
           getValue("freeResetNum").number() < g_clientDB->control("expedition_free_reset_num").number();
}

std::optional<int> ExpeditionManager::getRank() const {
    const RoleVo* role = g_selfModel->getRoleVo();
    const Value ranking = getValue("rank");
    for (std::size_t i = 0; role && i < ranking.size(); ++i) {
        // The place in the list is the rank, so the list has to arrive in ranking order. Without a
        // role the loop does not run.
        if (ranking.at(i)["memberID"].sameId(role->roleID)) return static_cast<int>(i) + 1;
    }
    return std::nullopt;
}

Value ExpeditionManager::getBuyItem() const {
    return g_clientDB->table("expeditiontreasure").find(getValue("treasureID"));
}

std::vector<ExpeditionManager::TypeAndValue> ExpeditionManager::getBuff() const {
    // Sums by effect type and, being a map, returns the types in rising order. Two buffs of type 1
    // with 5 and 10 become one entry of 15; an id without a row adds nothing.
    std::map<int, double> totals;
    for (const Value& id : getValue("buff")) {
        const Value buff = g_clientDB->getBaseVoById("expeditionBuff", id);
        if (buff.present()) totals[toInt(buff["effectType"])] += buff["effectValue"].number();
    }
    std::vector<TypeAndValue> buffs;
    for (const auto& [type, value] : totals) buffs.push_back({type, value});
    return buffs;
}

std::array<ExpeditionManager::Barrier, 3> ExpeditionManager::barriersOf(int group) const {
    auto barrier = [this, group](int scene) {
        const int id = Place{group, scene}.id();
        return Barrier{id, getPassedBarrierStar(id).value_or(0)};
    };
    return {barrier(1), barrier(2), barrier(3)};
}

Value ExpeditionManager::currentGroup() const {
    return g_clientDB->getBaseVoById("expeditiongroup", getCurrentBarrierGroupNum());
}

Value ExpeditionManager::lastGroup() const {
    // Differs from currentGroup only at scene 1, since at scenes 2 and 3 the barrier before lies
    // in the same group.
    return g_clientDB->getBaseVoById("expeditiongroup", getLastGroupNumAndSceneNum().group);
}

ExpeditionManager::TypeAndValue ExpeditionManager::conditionOf(const Value& group) {
    return {toInt(group["conditionType"]), group["conditionValue"].number()};
}

}  // namespace earlier
