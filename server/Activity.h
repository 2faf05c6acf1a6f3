#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Table.h"

namespace server {

class World;

// A timed activity whose rows the client learns only from replies. They lie in the server's own
// tables, res/server: a row of "activities", and a table of the same name as that row. An
// activity runs for its "days" and then begins again, so that it is open whatever the clock
// says. The first round begins with the day on which the server starts.
//
//     const Activity spend(call.world, "activeCost");
//     const std::int64_t spent = deedsSince(call.player, Deed::spending, spend.start);
//     call.reply.set("clintShowCsv", spend.row).set("clintShowList", spend.list());
//     Tiers& claimed = call.player.state<SpendRewards>().ofRound[spend.round];
struct Activity {
    Activity(World& world, const std::string& name);

    // All of `rows`.
    Value list() const;

    const Table& rows;
    // With "startTime", "endTime" and "activeBatch" of the present round.
    Value row;
    std::int64_t round;  // from 1, like the day
    std::int64_t day;    // of the round
    std::int64_t start;
    std::int64_t end;  // the round's last second
};

}  // namespace server
