#pragma once

#include <cstdint>
#include <string>

#include "engine/data/Table.h"
#include "server/Player.h"

namespace server {

struct Call;

// A timed activity whose rows the client learns only from replies. They lie in the server's own
// tables, res/server: a row of "activities", and a table of the same name as that row. An
// activity runs for its "days" and then begins again, so that it is open whatever the clock
// says. The first round begins with the day on which the server starts.
//
//     const Activity spend(call.world, "activeCost");
//     const std::int64_t spent = deedsSince(call.player, Deed::spending, spend.start);
//     call.reply = spend.shown();
//     Tiers& claimed = spend.of<SpendRewards>(call.player).claimed;
struct Activity {
    Activity(World& world, const std::string& name);
    // The round that runs at that time.
    Activity(World& world, const std::string& name, std::int64_t time);

    // All of `rows`.
    Value list() const;
    // What most replies begin with: the row and the list.
    Record shown() const { return {{"clintShowCsv", row}, {"clintShowList", list()}}; }
    // Refuses a request whose "activeId" is not this activity's.
    void requireNamed(const Call& call) const;

    // A state of the player that starts afresh with each round.
    template <class State>
    State& of(Player& player) const {
        return player.state<std::map<std::int64_t, State>>()[round];
    }

    const Table& rows;
    // With "startTime", "endTime" and "activeBatch" of the round.
    Value row;
    std::int64_t round;  // from 1, like the day
    std::int64_t day;    // of the round
    std::int64_t start;
    std::int64_t end;  // the round's last second
};

Value listOf(const Table& rows);
// A block of the login that is a reply of its own, with a code that tells whether the activity runs.
Record asOwnReply(Call& call, Record (*block)(Call&));
// How the lists of winners name a player.
Value winnerRow(const Player& player);

}  // namespace server
