/*
 * Fights duels and keeps them in one history for all servers, the newest at the front. fightDuel
 * writes to it, and requestedDuel searches it by id. Ids are counted apart from the list, so they
 * keep rising while old duels drop out.
 */
#include "server/Duels.h"

#include <algorithm>

#include "server/Command.h"
#include "server/Profile.h"

namespace server {

namespace {

constexpr std::size_t mostKept = 100;

struct History {
    std::deque<Duel> duels;
    std::int64_t lastId = 0;
};

Duel::Party partyOf(const Player& player) {
    const Record profile = profileOf(player);
    const Record role = summaryOf(player).set("roleName", player.name).set("aUUID", player.key());
    return {player.key(), player.name, player.power(),
            Record{{"vip", profile["vip"]},
                   {"fname", profile["familyName"]},
                   {"rD", asStored(role)},
                   {"bD", profile["battleAry"]},
                   {"rC", profile["roleCard"]}}};
}

}  // namespace

Outcome fightDuel(const Player& attacker, const Player& defender, int mode, std::int64_t ago) {
    World& world = attacker.world();
    Outcome outcome = fightBattle(world, sideOf(attacker), sideOf(defender));
    History& history = world.state<History>(allServers);
    history.duels.push_front({++history.lastId, mode, attacker.server, world.now() - ago, partyOf(attacker),
                              partyOf(defender), outcome.won, outcome.report});
    // Each call adds one duel, so dropping one keeps the limit. References to the others stay
    // valid, since a deque moves no elements when its ends change.
    if (history.duels.size() > mostKept) history.duels.pop_back();
    return outcome;
}

const std::deque<Duel>& duels(World& world) {
    return world.state<History>(allServers).duels;
}

const Duel& requestedDuel(const Call& call) {
    const std::deque<Duel>& all = duels(call.world);
    const auto duel = std::ranges::find(all, call.id("report_id"), &Duel::id);
    // A duel that has dropped out is refused like an id that never was.
    require(duel != all.end(), badRequest);
    return *duel;
}

Player& requestedOpponent(const Call& call) {
    Player& opponent = call.world.player(call.text("battleUID"), call.digits("battleServer"));
    // Nobody may name himself as the opponent.
    require(&opponent != &call.player, badRequest);
    return opponent;
}

}  // namespace server
