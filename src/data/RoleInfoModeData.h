#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <string>

#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"

// The player: name, level, currencies, energy, avatar and progress in the campaign. The
// setters raise the event of their value when it has changed.
class RoleInfoModeData {
public:
    static constexpr char levelEvent[] = "levelEvent";
    static constexpr char goldEvent[] = "goldEvent";
    static constexpr char expEvent[] = "expEvent";
    static constexpr char playPowerEvent[] = "playPowerEvent";
    static constexpr char vipEvent[] = "vipEvent";  // the level that VipModeData holds
    // Nothing here listens to the rest.
    static constexpr char diamondEvent[] = "diamondEvent";
    static constexpr char energyEvent[] = "energyEvent";
    static constexpr char fbidEvent[] = "fbidEvent";
    static constexpr char jyidEvent[] = "jyidEvent";
    static constexpr char eventRoleInfo[] = "roleInfoEvent";

    std::string roleName;
    int level = 0;  // 0 until the server has told who the player is
    std::int64_t gold = 0;
    std::int64_t diamond = 0;
    std::int64_t exp = 0;  // within the level
    std::int64_t energy = 0;
    std::int64_t roleID = 0;
    std::int64_t honor = 0;   // the power that the town shows
    std::int64_t spirit = 0;  // the avatar, a row of the table "skin"
    std::int64_t medal = 0;   // the photo frame, a row of the table "framePlayer"
    std::string fbid = "0";   // the last cleared stage, normal and elite
    std::string jyid = "0";

    std::optional<std::int64_t> createRoleTime;
    std::optional<int> changeNameTimes;  // how many renames were made, which sets their price
    Value costRankCsv;                   // how the spend ranking is shown
    std::set<std::int64_t> endShopAry;   // the activities that have ended

    // Takes a "roleInfo" block over and returns the gains in gold, diamonds and energy.
    AwardList reflishRole(const Value& block);

    void setLevel(int value);
    void setGold(std::int64_t value);
    // A fall is told twice, the first time while the old value is still held.
    void setDiamond(std::int64_t value);
    void setExp(std::int64_t value);
    void setEnergy(std::int64_t value);
    void setFbid(const std::string& stage);
    void setJyid(const std::string& stage);

    // The fill of the experience bar, from 0.1 to 1: an empty bar still shows a tenth.
    double getExpBar() const;

    static void join();

private:
    // The snapshot comes again whenever the player is renewed.
    void reportOnce(const char* event);
    // The role's block of the snapshot.
    void takeWholeRole(const Value& block);

    std::set<std::string> reported_;
};

extern RoleInfoModeData roleInfoModeData;
