/*
 * Holds the player's side of the game as public fields that a test sets directly. The overrides
 * mostly read those fields back, so a change shows at the next call without any notification.
 * Requests that would reach other parts of the game, such as leaving a battle or resetting the
 * map, are only logged with noteCall. An empty optional stands for data that is not there yet, and
 * the getters pass that on as null, zero or an empty optional.
 */
#pragma once

#include <set>

#include "src/earlier/outside/BattleManager.h"
#include "src/earlier/outside/FeatureManagers.h"
#include "src/earlier/outside/SelfModel.h"
#include "tests/src/earlier/fakes/Fake.h"

namespace earlier {

struct FakeSelf : SelfModel {
    // Emptying it plays a game without a role: getRoleVo gives null, and the level and the
    // diamonds read 0. The add methods write straight into the role, so they need one to be set.
    std::optional<RoleVo> role = RoleVo{.roleName = "Ann", .roleID = 77};
    int maxLevel = 60;
    // Zero is a known level without VIP, while an empty optional means that the level is not
    // known.
    std::optional<int> vip = 0;
    std::set<TypeId> giftsBought;
    std::vector<Value> gifts;
    Value draws;
    std::string userId = "user-7";

    const RoleVo* getRoleVo() const override { return role ? &*role : nullptr; }
    int getLevel() const override { return role ? role->level : 0; }
    int getMaxRoleLevel() const override { return maxLevel; }
    std::optional<int> getMyVipLevel() const override { return vip; }
    std::int64_t getDiamond() const override { return role ? role->diamond : 0; }
    void addGold(std::int64_t change) override { role->gold += change; }
    void addDiamond(std::int64_t change) override { role->diamond += change; }
    void addStarCoin(std::int64_t change) override { role->starCoin += change; }
    void addHonor(std::int64_t change) override { role->honor += change; }
    void addTitan(std::int64_t change) override { role->titan += change; }
    void addPrestige(std::int64_t change) override { role->prestige += change; }
    void addSpirit(std::int64_t change) override { role->spirit += change; }
    void addMedal(std::int64_t change) override { role->medal += change; }
    void addBattlePetCoin(std::int64_t change) override { role->battlepet_coin += change; }
    bool isHaveBuyVipGift(TypeId item) const override { return giftsBought.contains(item); }
    std::vector<Value> getGiftList(bool) const override { return gifts; }
    Value getDrawDB() const override { return draws; }
    int getDrawBestSpritesNeedTimes() const override { return 10; }
    Value getLoginVo() const override {
        return Record{{"data", Record{{"accountDB", Record{{"aUUID", userId}}}}}};
    }
};

struct FakeSystems : SystemModelManager {
    std::set<int> open;
    std::map<std::string, Value, std::less<>> states;

    std::set<int> redPoints;
    std::map<int, Value> records;

    bool isRedPoint(int system) override { return redPoints.contains(system); }
    // Asking for a system without a record adds an empty Value under its number and returns that.
    Value getSystemRecord(int system) override { return records[system]; }
    bool isSystemOpen(int system) override { return open.contains(system); }
    // Indexing the map takes a std::string, hence the copy of the view. An unknown feature gets an
    // empty Value.
    Value getSystemState(std::string_view feature) override { return states[std::string(feature)]; }
    void dispathRedPoint(int system) override { noteCall("dispathRedPoint", system); }
};

struct FakeGuild : GuildManager {
    std::optional<Member> self = Member();

    // Points into the optional itself, so what a caller changes in the member is seen by the test,
    // and the pointer holds only until self is emptied.
    Member* getSelfInfo() override { return self ? &*self : nullptr; }
};

struct FakeSacred : SacredManager {
    std::optional<std::int64_t> score;

    std::optional<std::int64_t> getScore() override { return score; }
};

struct FakeLevels : LevelManager {
    int star = 3;

    int getStar() override { return star; }
    void resetMapData() override { noteCall("resetMapData"); }
};

struct FakeBattle : BattleManager {
    std::optional<BattleKind> kind = BattleLevel;
    Value enemy = Record{{"face", "#pet10003_b.png"}, {"name", "Bea"}, {"power", 4800}};
    std::optional<BattleOutcome> outcome;

    std::optional<BattleKind> getBattleType() const override { return kind; }
    Value getEnemy() const override { return enemy; }
    void exitBattleScene() override { noteCall("exitBattleScene"); }
    std::optional<BattleOutcome> getBattleResult() const override { return outcome; }
};

}  // namespace earlier
