/*
 * Serves the pop-ups that the fight modes share, where rewards for the day's count are claimed and
 * goods are exchanged. The modes differ only in data: a TierTable names the mode, its reward table
 * and the column to reach, and the claim templates turn each into a command handler of its own.
 * What was claimed is kept in the mode's day and sent back after every claim. The shop commands
 * all end in buy, which looks up the row and checks the tower stars before the purchase.
 */
#include "server/Command.h"
#include "server/Goods.h"
#include "server/Modes.h"
#include "src/enum/ClintEnum.h"

// What all fight modes offer through the same pop-ups: rewards for the day's count, and a shop.

namespace server {

namespace {

struct TierTable {
    int mode;
    const char* name;
    // The column of the table that the day's count must reach. Most tables call it score, the two
    // boss tables times.
    const char* threshold = "score";
};

// These descriptions can be template arguments by reference because they are constants at
// namespace scope with static storage.
constexpr TierTable arenaTiers{ClintEnum::jingjichang, "arenaScore"};
constexpr TierTable crossArenaTiers{ClintEnum::arenaCross, "arenaScoreCross"};
constexpr TierTable warfareTiers{ClintEnum::zhanyi, "warfareScore"};
constexpr TierTable towerTiers{ClintEnum::challengTown, "towerScore"};
constexpr TierTable plunderTiers{ClintEnum::starWar, "starWarScore"};
constexpr TierTable bossTiers{ClintEnum::worldBoss, "worldScore", "times"};
constexpr TierTable crossBossTiers{ClintEnum::worldBossCross, "worldScoreCross", "times"};
constexpr TierTable korvanTiers{ClintEnum::korvan, "strongestKorvanScore"};
constexpr TierTable guildTiers{ClintEnum::familyStage, "familyScore"};

void tellClaimed(Call& call, int mode) {
    const Tiers& claimed = modeToday(call.player, mode).claimed;
    // The tower's client code reads another key and a list, where the other modes get the claims
    // as text.
    if (mode == ClintEnum::challengTown)
        call.reply.set("time_rewAry", claimed.list());
    else
        call.reply.set("times_award", claimed.text());
}

// Each table gets its own function without extra parameters, which is the form that the command
// table takes.
template <const TierTable& tiers>
void claim(Call& call) {
    const Value tier = call.row(tiers.name, call.number("scoreID"));
    ModeDay& day = modeToday(call.player, tiers.mode);
    // A tier is reached when the count equals its threshold: a count of 5 is enough for a tier of
    // 5.
    day.claimed.claim(call.player, tier, day.count >= tier[tiers.threshold].integer());
    tellClaimed(call, tiers.mode);
}

template <const TierTable& tiers>
void claimAll(Call& call) {
    ModeDay& day = modeToday(call.player, tiers.mode);
    day.claimed.claimAll(call.player, call.world.tables[tiers.name], tiers.threshold, day.count);
    tellClaimed(call, tiers.mode);
}

void buy(Call& call, const std::string& shop, std::int64_t goods) {
    const Value row = call.row(shop, goods);
    // The stars come from the player's best in the tower, whichever mode the shop belongs to.
    require(modeBest(call.player, ClintEnum::challengTown).stars >= row["needstar"].integer(),
            "kCopyScene_BoxStar");
    buyGoods(call.player, shop, row, call.number("goodsNum"));
}

void arenaExchange(Call& call) {
    buy(call, "arenaShop", call.digits("goodsId"));
}

void arenaCrossExchange(Call& call) {
    buy(call, "arenaShopCross", call.digits("goodsId"));
}

void towerExchange(Call& call) {
    buy(call, "towerShop", call.digits("goodsId"));
}

void exchange(Call& call) {
    // Pairs the names that the client sends with the tables they stand for. A client can only
    // reach the shops listed here, as its text is never used as a table name itself.
    constexpr std::pair<std::string_view, const char*> shops[] = {
        {"JSONWorldShop", "worldShop"},     {"JSONWorldCrossShop", "worldShopCross"},
        {"JSONWarfareShop", "warfareShop"}, {"JSONStarWarShop", "starWarShop"},
        {"JSONMatchShop", "matchcampShop"},
    };
    const std::string named = call.text("jsonName");
    // Kept apart from the list because its goodsId is read with id instead of digits.
    if (named == "JSONSummonShop") return buy(call, "summonShop", call.id("goodsId"));
    for (const auto& [jsonName, shop] : shops) {
        if (named == jsonName) return buy(call, shop, call.digits("goodsId"));
    }
    // Reached only if no shop matched, since each match returns.
    throw Refusal{badRequest};
}

constexpr Command commands[] = {
    {"getTimesAward", claim<arenaTiers>},
    {"onekeyTimesAward", claimAll<arenaTiers>},
    {"getTimesAwardCross", claim<crossArenaTiers>},
    {"oneKeyTimesAwardCross", claimAll<crossArenaTiers>},
    {"getWarfareTimesAward", claim<warfareTiers>},
    {"onekeyWarfareTimesAward", claimAll<warfareTiers>},
    {"getTowerBoxTimesAward", claim<towerTiers>},
    {"onekeyTowerBoxTimesAward", claimAll<towerTiers>},
    {"getPillageTimesAward", claim<plunderTiers>},
    {"oneKeyPillageTimesAward", claimAll<plunderTiers>},
    {"getWorldTimesAward", claim<bossTiers>},
    {"onekeyWorldTimesAward", claimAll<bossTiers>},
    {"getWorldCrossTimesAward", claim<crossBossTiers>},
    {"oneKeyWorldCrossTimesAward", claimAll<crossBossTiers>},
    {"getKorvanTimesAward", claim<korvanTiers>},
    {"getDuplicateTimesAward", claim<guildTiers>},
    {"onekeyDuplicateTimesAward", claimAll<guildTiers>},
    {"arenaExchange", arenaExchange},
    {"ArenaCrossExchange", arenaCrossExchange},
    {"towerExchange", towerExchange},
    {"exchange", exchange},
};

}  // namespace

// Only commands are registered. The extern is needed because a const object at namespace scope
// would otherwise be visible in its own source file only.
extern const Feature hubFeature{.commands = commands};

}  // namespace server
