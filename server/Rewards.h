#pragma once

#include <cstdint>
#include <set>
#include <string_view>

#include "engine/data/Table.h"

namespace server {

class Player;

// Rewards travel as lists of [kind, id, count], which is also how battle reports show them.

// What a row gives, whichever way its table spells the columns: award1 and num1; awardType1,
// awardId1 and awardNum1; toIdType_1, toId_1 and num_1; AwardType_1, Award_1 and num_1; or a
// single reward in toIdType, toId and onceNum, or in AwardType, AwardId and num.
Value rewardsOf(const Value& row);
// From a list of [item, count], or its JSON text: drops, chests.
Value itemRewards(const Value& pairs);
// Gives them to the player and returns them, for a reply that lists them.
Value grant(Player& player, const Value& rewards);

// The tiers of one ladder of rewards that a player has claimed. It is a member of a state:
//
//     struct Fund { Tiers claimed; };
//
//     const Value tier = call.row("activeFund", call.id("fundId"));
//     Tiers& claimed = call.player.state<Fund>().claimed;
//     claimed.claim(call.player, tier, call.player.level >= tier["needLv"].integer());
//     call.reply.set("fundAwardList", claimed.list());
class Tiers {
public:
    bool has(std::int64_t id) const { return ids_.contains(id); }

    // Gives the row's rewards. Refuses a tier that is not reached, or claimed already.
    void claim(Player& player, const Value& row, bool reached);
    // Claims every open tier whose threshold in `column` the progress reaches; maybe none.
    void claimAll(Player& player, const Table& rows, std::string_view column, std::int64_t progress);
    // Without the rewards, for progress that is made up.
    void mark(std::int64_t id) { ids_.insert(id); }

    // The ids, as a list and as its JSON text.
    Value list() const;
    Value text() const { return list().toJson(); }

private:
    std::set<std::int64_t> ids_;
};

}  // namespace server
