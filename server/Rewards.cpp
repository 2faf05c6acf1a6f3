/*
 * Turns table rows into reward lists and hands them to a player. rewardsOf and itemRewards build
 * the same form of list, which grant and Tiers pass on to Player::gainAll. Tiers also remembers
 * the ids of the rows claimed, and claimAll goes through claim for each row it gives.
 */
#include "server/Rewards.h"

#include <string>
#include <vector>

#include "server/Player.h"
#include "server/Refusal.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

struct Columns {
    const char* kind;
    const char* id;
    const char* count;
};

constexpr Columns spellings[] = {{"awardType", "award", "num"},   {"awardType", "awardId", "awardNum"},
                                 {"toIdType_", "toId_", "num_"},  {"AwardType_", "Award_", "num_"},
                                 {"toIdType", "toId", "onceNum"}, {"AwardType", "AwardId", "num"}};

}  // namespace

Value rewardsOf(const Value& row) {
    std::vector<Value> rewards;
    for (const std::string slot : {"", "1", "2", "3", "4", "5", "6"}) {
        for (const Columns& columns : spellings) {
            // Each slot is tried with each spelling: slot "2" reads award2 as well as awardId2. An
            // id that is not above 0 marks a slot as unused.
            const std::int64_t id = row[columns.id + slot].integer();
            if (id <= 0) continue;
            rewards.push_back(Value::list({row[columns.kind + slot].integer(ClintEnum::item), id,
                                           row[columns.count + slot].integer(1)}));
        }
    }
    return Value::list(rewards);
}

Value itemRewards(const Value& pairs) {
    std::vector<Value> rewards;
    for (const Value& pair : pairs.decoded())
        rewards.push_back(Value::list({ClintEnum::item, pair.entry(1), pair.entry(2)}));
    return Value::list(rewards);
}

Value grant(Player& player, const Value& rewards) {
    player.gainAll(rewards);
    return rewards;
}

// Not "notMeetAwardRequire": that code sends the player to the recharge list.
void Tiers::claim(Player& player, const Value& row, bool reached) {
    require(reached && !row.isAbsent(), badRequest);
    // The insert is itself the test for a second claim. It comes before gainAll, so a repeated
    // claim is refused with nothing gained.
    require(ids_.insert(row["id"].integer()).second, "kCopyScene_BoxDup");
    player.gainAll(rewardsOf(row));
}

void Tiers::claimAll(Player& player, const Table& rows, std::string_view column, std::int64_t progress) {
    for (const Value& row : rows) {
        // Claimed rows are left out here, because claim would refuse them and end the loop.
        if (progress >= row[column].integer() && !has(row["id"].integer())) claim(player, row, true);
    }
}

Value Tiers::list() const {
    return Value::list({ids_.begin(), ids_.end()});
}

}  // namespace server
