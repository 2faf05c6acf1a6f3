/*
 * Keeps the accounts with their roles, the guilds and the server states in living_, and finds
 * players there by role key, name or id. attempt and checkpoint copy living_ as a whole to bring
 * an earlier state back. Time is the wall clock plus clockAhead_, and keepDay compares it with
 * day_ to close one day and open the next.
 */
#include "server/World.h"

#include <algorithm>
#include <random>
#include <utility>

#include "engine/data/Clock.h"
#include "server/Command.h"
#include "server/Residents.h"

namespace server {

World::World(const std::string& dataFolder) : tables(dataFolder), opened_(now()), day_(dayStart(opened_)) {}

Account* World::accountById(std::string_view uuid) {
    const auto account = living_.accounts.find(uuid);
    return account == living_.accounts.end() ? nullptr : &account->second;
}

// The same name may exist once with a channel and once without, so both must match.
Account* World::accountByName(std::string_view name, bool ofChannel) {
    for (auto& [uuid, account] : living_.accounts) {
        if (account.name == name && account.ofChannel == ofChannel) return &account;
    }
    return nullptr;
}

Account& World::addAccount(std::string_view name, bool ofChannel, std::string uuid) {
    // The id is all that a client shows to be let in, so it must not be guessable.
    std::random_device source;
    while (uuid.size() < 32) uuid += "0123456789abcdef"[source() % 16];
    Account& account = living_.accounts[uuid];
    account.uuid = uuid;
    account.name = name;
    account.ofChannel = ofChannel;
    return account;
}

Player& World::addRole(Account& account, std::int64_t server, const std::string& name) {
    Player player(*this);
    player.account = account.uuid;
    player.server = server;
    player.name = name;
    // The seventh role of the world, on server 2, gets 2100007. The counter runs across all
    // servers.
    player.roleId = server * 1000000 + 100000 + ++living_.roles;
    player.created = player.lastLogin = now();
    // Returns the player stored in the account, not the local one. A role that the account already
    // had on this server is replaced.
    return account.roles.insert_or_assign(server, Seat{player, player}).first->second.player;
}

Player* World::find(std::string_view roleKey) {
    // A role key is the account's uuid, "&" and the server's number. One without "&" finds nobody.
    const std::size_t mark = roleKey.find('&');
    Account* account = accountById(roleKey.substr(0, mark));
    if (!account || mark == roleKey.npos) return nullptr;
    const auto role = account->roles.find(Value(roleKey.substr(mark + 1)).integer());
    return role == account->roles.end() ? nullptr : &role->second.player;
}

Player& World::player(std::string_view roleKey) {
    Player* found = find(roleKey);
    require(found, badRequest);
    return *found;
}

Player& World::player(const std::string& account, std::int64_t server) {
    return player(account + "&" + std::to_string(server));
}

Player* World::findByName(std::int64_t server, std::string_view roleName) {
    for (Player* player : players(server)) {
        if (player->name == roleName) return player;
    }
    return nullptr;
}

Player* World::findById(std::int64_t roleId) {
    for (Player* player : players(allServers)) {
        if (player->roleId == roleId) return player;
    }
    return nullptr;
}

std::vector<Player*> World::players(std::int64_t server) {
    std::vector<Player*> found;
    for (auto& [uuid, account] : living_.accounts) {
        for (auto& [number, seat] : account.roles) {
            if (server == allServers || number == server) found.push_back(&seat.player);
        }
    }
    // The accounts are ordered by uuid, which is random; sorting by roleId gives an order that
    // does not depend on it.
    std::ranges::sort(found, {}, &Player::roleId);
    return found;
}

std::vector<Player*> World::residents(std::int64_t server) {
    std::vector<Player*> found = players(server);
    std::erase_if(found, [](const Player* player) { return !player->resident; });
    // Being stable, the sort leaves players of equal level in the order of their roleId.
    std::ranges::stable_sort(found, std::greater(), &Player::level);
    return found;
}

Player& World::veteran() {
    const Account* account = accountByName("veteran", false);
    require(account, "common_game_config");
    return player(account->uuid, homeServer);
}

void World::attempt(const std::function<void()>& change) {
    // If the change throws, this copy replaces everything in living_. Pointers and references to
    // players taken before then must not be used afterwards. The clock and the day stay as they
    // are.
    Living before = living_;
    try {
        change();
    } catch (...) {
        living_ = std::move(before);
        throw;
    }
}

std::function<void()> World::checkpoint() {
    return [this, living = living_, ahead = clockAhead_, day = day_] {
        // Copies once more instead of moving, so that the same checkpoint can be restored
        // repeatedly. It holds `this`, so the world must outlive it.
        living_ = Living(living);
        clockAhead_ = ahead;
        day_ = day;
    };
}

std::int64_t World::now() const {
    return static_cast<std::int64_t>(wallSeconds()) + clockAhead_;
}

void World::pass(std::int64_t seconds) {
    clockAhead_ += seconds;
    keepDay();
}

void World::keepDay() {
    if (dayStart(now()) <= day_) return;
    // day_ moves on before the features are told, so a nested call returns at once. If several
    // days have passed, they count as one change, with the first of them as the one that ended.
    const std::int64_t ended = std::exchange(day_, dayStart(now()));
    // A world without residents has nobody whom the features could give a day.
    const bool settled = !residents().empty();
    // The order matters: features still see the daily states at midnight, then these are cleared,
    // and only then does beginDay fill the new day. Clearing later would wipe what it wrote.
    if (settled) tellFeatures(&Feature::midnight, *this, ended);
    for (Player* player : players(allServers)) player->states.endDay();
    for (auto& [id, guild] : living_.guilds) guild.states.endDay();
    for (auto& [server, states] : living_.servers) states.endDay();
    if (settled) beginDay(*this);
}

std::int64_t World::draw(const Value& chances) {
    std::int64_t sum = 0;
    for (const Value& row : chances) sum += std::max<std::int64_t>(0, row.entry(1).integer());
    // Rows are [weight, result], and negative weights count as 0. With [30, 5] and [70, 8], a pick
    // of 29 falls below 0 at the first row and gives 5, while 30 gives 8.
    std::int64_t left = sum > 0 ? static_cast<std::int64_t>(pick(static_cast<std::size_t>(sum))) : 0;
    for (const Value& row : chances) {
        left -= std::max<std::int64_t>(0, row.entry(1).integer());
        if (left < 0) return row.entry(2).integer();
    }
    // Reached when no weight is above 0 or the list is empty.
    return 0;
}

}  // namespace server
