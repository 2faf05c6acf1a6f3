#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Color.h"
#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/data/modes/ClaimedTiers.h"
#include "src/data/modes/DefenceReportRow.h"
#include "src/data/modes/PlanetOccupation.h"

struct RoleProfileData;

// The planet plunder war. Its universes are pages of the same seven planets; a player occupies one
// for its yield, and others may take it away. The model holds the page last received and the
// player's own occupation, which may lie on another. "Now" is the server's clock, which goes
// on between the replies.
struct StarWarModeData {
    static constexpr char updateStarEvent[] = "updateStarEvent";
    // Nothing here listens to these.
    static constexpr char reportEvent[] = "starWarReportEvent";
    static constexpr char oneKeyStarReward[] = "oneKeyStarReward";

    // Where a planet stands on the page, and on its picture the occupier's head and the label.
    struct PlanetConfig {
        struct Point {
            float x, y;
        };
        int num;
        std::int64_t id;
        Point pos;
        float iconScale;
        Point iconPos;
        Point noDataInfoPos;  // while it is free
        Point infoPos;
    };
    static const std::array<PlanetConfig, 7> starConfig;

    struct PageEntry {
        Value cellConfig;  // row of the table "starWarPillage"
        PlanetConfig planetConfig;
        std::optional<PlanetOccupation> cellData;
    };
    struct RankRow : ListedPlayer {
        std::string color;
        int times = 0;  // of what the ranking counts
    };
    struct Ranking {
        Array<RankRow> list;
        std::optional<int> myRanking;
    };

    int curPageId = 1;                       // the universe that its screen shows
    Array<PlanetOccupation> serverStarData;  // the planets of the page that are held
    std::optional<PlanetOccupation> myStarData;
    int leftDayCount = 0;  // tries, to occupy or to attack
    int fightTimes = 0;
    ClaimedTiers awardList;
    std::map<int, Ranking> rankData;  // 1 occupied, 2 plundered, 3 struck back, 4 defended
    Array<DefenceReportRow> reportList;

    static void join();
    // Takes the reply to "getTimesRanking", which does not name its type.
    void takeRanking(int type, const Value& reply);

    // The fields of one of the mode's commands, picked from the arguments. `starId` goes in as the
    // planet's position and comes out as its id.
    static Record getRequest(std::string_view command, const Record& arguments = {});
    // The planet at a position from 0 to 6; an empty entry where there is none.
    PageEntry getCellDataByPos(int num) const;
    // Seconds until then, below 0 once it has passed; 0 for the time 0.
    static std::int64_t getLeftTime(std::int64_t time);
    static bool isInSafe(std::int64_t safeTime);
    // Whole minutes since then.
    static std::int64_t startToNow(std::int64_t time);
    // How long an occupation lasts, and for how much of that this one has yielded.
    static std::int64_t occupationMinutes();
    static std::int64_t minutesHeld(const PlanetOccupation& occupation);
    // The text that tells why the player cannot, if there is a reason.
    std::optional<int> whyNotAttack(const PageEntry& planet) const;
    std::optional<int> whyNotOccupy(const PageEntry& planet) const;
    // The one row of the table "starWar".
    static Value settings();
    static Color getNameColor(std::string_view word);
    // An occupier, from the `data` of a reply to "getRoleDataById".
    static RoleProfileData getRoldeData(const Value& profile);

    TierRewards rewards() const { return {"starWarScore", fightTimes, awardList}; }
    // Nothing here uses it.
    bool isLingquRew(std::int64_t tier) const { return !awardList.has(tier); }

private:
    void takeInfos(const Value& reply);
    void takeOccupied(const Value& reply);
    void takeLeft(const Value& reply);
    void takePage(const Value& reply);
    void takeRewards(const Value& reply);
};

extern StarWarModeData starWarModeData;
