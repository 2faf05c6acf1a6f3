/*
 * Keeps a log of timed amounts for each player and deed name. Sums are worked out from that log at
 * every question, so a count since any moment needs no counter of its own and nothing to reset.
 */
#include "server/Deeds.h"

#include <map>
#include <string>

#include "server/World.h"

namespace server {

namespace {

struct Diary {
    std::map<std::string, std::vector<DeedDone>> deeds;
};

}  // namespace

void countDeed(Player& player, std::string_view deed, std::int64_t amount) {
    if (amount > 0) player.state<Diary>().deeds[std::string(deed)].push_back({player.world().now(), amount});
}

std::vector<DeedDone> deedLog(Player& player, std::string_view deed, std::int64_t since) {
    // A copy, so the filter below leaves the kept entries alone. A deed never noted yields an
    // empty list.
    std::vector<DeedDone> log = player.state<Diary>().deeds[std::string(deed)];
    std::erase_if(log, [since](const DeedDone& done) { return done.time < since; });
    return log;
}

std::int64_t deedsSince(Player& player, std::string_view deed, std::int64_t since) {
    std::int64_t sum = 0;
    for (const DeedDone& done : deedLog(player, deed, since)) sum += done.amount;
    return sum;
}

std::int64_t deedsToday(Player& player, std::string_view deed) {
    return deedsSince(player, deed, dayStart(player.world().now()));
}

}  // namespace server
