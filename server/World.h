#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Random.h"
#include "server/Calendar.h"
#include "server/GameTables.h"
#include "server/Guild.h"
#include "server/Player.h"

namespace server {

// In place of a game server's number: all of them together, for the cross-server modes.
constexpr std::int64_t allServers = 0;
// Where the veteran and most residents play, and where a new account is led.
constexpr std::int64_t homeServer = 1;

// One role as the server holds it: what it is, and what its client was last told of it.
struct Seat {
    Player player;
    Player told;
};

struct Account {
    std::string uuid;
    std::string name;
    bool ofChannel = false;              // signed in by a publishing channel, not by a password
    std::string password;                // as a salted digest; "" until somebody claims the account
    std::map<std::int64_t, Seat> roles;  // by game server
};

// What all players of a run share: tables, the clock, chance, each other, and the state of
// their game servers. It lives in memory and ends with the server. It begins empty;
// Residents.h peoples it.
class World {
public:
    explicit World(const std::string& dataFolder);
    World(const World&) = delete;

    // nullptr when there is none.
    Account* accountById(std::string_view uuid);
    // A channel's accounts have names of their own, which never meet the developers'.
    Account* accountByName(std::string_view name, bool ofChannel);
    // With an id that nobody can guess, unless one is given.
    Account& addAccount(std::string_view name, bool ofChannel, std::string uuid = {});
    // A role that owns nothing yet.
    Player& addRole(Account& account, std::int64_t server, const std::string& name);

    // The role behind a role key (Player::key), or nullptr. A command may change it as freely
    // as its own player; the other's client hears of gains with its next reply.
    Player* find(std::string_view roleKey);
    // The same, or a refusal.
    Player& player(std::string_view roleKey);
    Player& player(const std::string& account, std::int64_t server);
    Player* findByName(std::int64_t server, std::string_view roleName);
    Player* findById(std::int64_t roleId);
    // The roles of a game server, or of allServers, by their ids.
    std::vector<Player*> players(std::int64_t server);
    // The players whom the server made up, the strongest first.
    std::vector<Player*> residents(std::int64_t server = allServers);
    // The role of the developer account "veteran".
    Player& veteran();

    std::map<std::int64_t, Guild>& guilds() { return living_.guilds; }

    // A feature's state of one game server, or of allServers, and the same for one day:
    //     call.world.state<Planets>(call.server).owners[planet] = call.player.key();
    template <class State>
    State& state(std::int64_t server) {
        return living_.servers[server].lasting<State>();
    }
    template <class State>
    State& today(std::int64_t server) {
        return living_.servers[server].daily<State>();
    }

    // Runs a change of the world. When it throws, every player, guild and state is put back,
    // and references to them end.
    void attempt(const std::function<void()>& change);
    // A call that puts all of them back to what they are now, as often as it is made.
    std::function<void()> checkpoint();

    std::int64_t now() const;
    // When this world began.
    std::int64_t opened() const { return opened_; }
    // Moves the clock forward.
    void pass(std::int64_t seconds);
    // Ends the old day and begins the new one, if the clock has passed midnight.
    void keepDay();

    // A whole number from 0 to below `limit`.
    std::size_t pick(std::size_t limit) {
        return static_cast<std::size_t>(random.integer(0, static_cast<std::int64_t>(limit) - 1));
    }
    // Takes one of the things out of the list, which must hold some.
    template <class Thing>
    Thing takeAny(std::vector<Thing>& things) {
        const auto drawn = things.begin() + static_cast<std::ptrdiff_t>(pick(things.size()));
        Thing taken = *drawn;
        things.erase(drawn);
        return taken;
    }
    bool happens(double percent) { return random.real() * 100 < percent; }
    // One of the results in a list of [weight, result].
    std::int64_t draw(const Value& chances);

    GameTables tables;
    Random random;
    std::int64_t openServer = 1;
    std::int64_t isCheck = 0;
    std::string version;
    bool veterans = false;  // new roles begin with plenty of everything

private:
    // All that a command can change.
    struct Living {
        std::map<std::string, Account, std::less<>> accounts;
        std::map<std::int64_t, Guild> guilds;
        std::map<std::int64_t, States> servers;
        std::int64_t roles = 0;
    };

    Living living_;
    std::int64_t clockAhead_ = 0;
    std::int64_t opened_;
    std::int64_t day_;  // the start of the day that the daily states belong to
};

}  // namespace server
