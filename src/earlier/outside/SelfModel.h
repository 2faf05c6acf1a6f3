#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Value.h"
#include "src/earlier/tables/TypeIds.h"

namespace earlier {

// The player's own values.
struct RoleVo {
    int level = 1;
    std::int64_t exp = 0;
    std::string roleName;
    Value roleID;
    int logo = 1;        // a row of the table "face"
    int newbieCamp = 1;  // 1 to 3
    std::int64_t hp = 0;
    std::int64_t mp = 0;
    std::int64_t gold = 0;
    std::int64_t diamond = 0;
    std::int64_t starCoin = 0;
    std::int64_t honor = 0;
    std::int64_t titan = 0;
    std::int64_t prestige = 0;
    std::int64_t spirit = 0;
    std::int64_t medal = 0;
    std::int64_t battlepet_coin = 0;
};

// The older game's model of the player: role, account, summons and VIP gifts.
class SelfModel {
public:
    virtual ~SelfModel() = default;

    // Null before a role is known.
    virtual const RoleVo* getRoleVo() const = 0;
    // For what is shown whether or not one is known.
    RoleVo roleOrDefault() const { return getRoleVo() ? *getRoleVo() : RoleVo(); }
    virtual int getLevel() const = 0;
    virtual int getMaxRoleLevel() const = 0;
    virtual std::optional<int> getMyVipLevel() const = 0;
    virtual std::int64_t getDiamond() const = 0;

    // Each takes a gain or a loss.
    virtual void addGold(std::int64_t change) = 0;
    virtual void addDiamond(std::int64_t change) = 0;
    virtual void addStarCoin(std::int64_t change) = 0;
    virtual void addHonor(std::int64_t change) = 0;
    virtual void addTitan(std::int64_t change) = 0;
    virtual void addPrestige(std::int64_t change) = 0;
    virtual void addSpirit(std::int64_t change) = 0;
    virtual void addMedal(std::int64_t change) = 0;
    virtual void addBattlePetCoin(std::int64_t change) = 0;

    virtual bool isHaveBuyVipGift(TypeId item) const = 0;
    // Rows with `needVip`.
    virtual std::vector<Value> getGiftList(bool sorted) const = 0;

    // `juniorFreeCount`, `juniorFreeTime`, `mediumFreeTime`, `serverTime` and `seniorCount`; or
    // empty.
    virtual Value getDrawDB() const = 0;
    virtual int getDrawBestSpritesNeedTimes() const = 0;
    // The reply to the login; the account's user id is data.accountDB.aUUID.
    virtual Value getLoginVo() const = 0;
};

inline SelfModel* g_selfModel = nullptr;

}  // namespace earlier
