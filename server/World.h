#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "engine/data/Random.h"
#include "server/GameTables.h"
#include "server/Player.h"

namespace server {

// One role as the server holds it: what it is, and what its client was last told of it.
struct Seat {
    Player player;
    Player told;
};

struct Account {
    std::string uuid;
    std::string name;
    bool ofChannel = false;              // signed in by a publishing channel, not by a password
    std::string password;                // as a salted digest
    std::map<std::int64_t, Seat> roles;  // by game server
};

// What all players of a run share. It lives in memory and ends with the server.
class World {
public:
    explicit World(const std::string& dataFolder) : tables(dataFolder) {}

    // nullptr when there is none.
    Account* accountById(std::string_view uuid);
    // A channel's accounts have names of their own, which never meet the developers'.
    Account* accountByName(std::string_view name, bool ofChannel);
    Account& addAccount(std::string_view name, bool ofChannel);

    // The role behind a role key, an account id with "&" and a server number.
    Seat* seat(std::string_view roleKey);
    Seat* seatOfRole(std::int64_t roleId);
    bool nameTaken(std::int64_t server, std::string_view roleName) const;

    std::int64_t now() const;
    // "2024-05-01 12:30:00", by the clock on this machine's wall.
    std::string date(std::int64_t seconds) const;
    // A whole number from 0 to below `limit`.
    std::size_t pick(std::size_t limit) {
        return static_cast<std::size_t>(random_.integer(0, static_cast<std::int64_t>(limit) - 1));
    }
    // One of the results in a list of [weight, result].
    std::int64_t draw(const Value& chances);

    GameTables tables;
    std::int64_t openServer = 1;
    std::int64_t isCheck = 0;
    std::string version;
    bool veterans = false;  // new roles begin with plenty of everything
    std::int64_t nextRole = 1;

private:
    Random random_;
    std::map<std::string, Account, std::less<>> accounts_;
};

}  // namespace server
