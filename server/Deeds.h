#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace server {

class Player;

// What a player does is noted here by the feature where it happens, and read by tasks, the
// carnival and the activities, so that neither side knows the other:
//
//     countDeed(call.player, Deed::stage, sweeps);
//     const bool done = deedsToday(player, task["taskType"].view()) >= task["taskValue"].integer();
//
// The names are the "taskType" of the tables "task", "activeCarnivalTask" and "activeCarnivalLogin".
// Spending and ice cream stand in none.
namespace Deed {

// Fights, sweeps included.
constexpr std::string_view stage = "pveNum";
constexpr std::string_view eliteStage = "elitePve";
constexpr std::string_view activityStage = "activityPve";
constexpr std::string_view tower = "tower";
constexpr std::string_view warfare = "warfare";
constexpr std::string_view worldBoss = "worldBoss";
constexpr std::string_view arena = "arena";
constexpr std::string_view plunder = "starWar";  // the carnival's "galacticRobbing"

constexpr std::string_view towerBox = "climbTowerOpenBox";
constexpr std::string_view heroLevel = "cardLvUp";
constexpr std::string_view equipLevel = "equipLvUp";
constexpr std::string_view transfiguration = "transfigurationSuccess";
constexpr std::string_view summon = "summon";
constexpr std::string_view sealSummon = "getBloodVessel";
constexpr std::string_view guildSignIn = "family";
constexpr std::string_view friendGift = "friend";

// Counted in diamonds. Player::spend notes the spending by itself.
constexpr std::string_view payment = "recharge";
constexpr std::string_view spending = "diamondsSpent";
// Noted by Player::spend as well.
constexpr std::string_view iceCream = "iceCreamEaten";

}  // namespace Deed

struct DeedDone {
    std::int64_t time;
    std::int64_t amount;
};

void countDeed(Player& player, std::string_view deed, std::int64_t amount = 1);

// Each time that it was done since then, the oldest first.
std::vector<DeedDone> deedLog(Player& player, std::string_view deed, std::int64_t since = 0);
// The sum of their amounts.
std::int64_t deedsSince(Player& player, std::string_view deed, std::int64_t since = 0);
std::int64_t deedsToday(Player& player, std::string_view deed);

}  // namespace server
