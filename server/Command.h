#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

#include "server/Player.h"
#include "server/Refusal.h"
#include "server/World.h"

namespace server {

// One request while it is being answered.
struct Call {
    // A field of the request. One that is missing or of another kind refuses the command, so
    // that a slip of the client shows in a test.
    std::int64_t number(std::string_view name) const;
    std::string text(std::string_view name) const;
    bool flag(std::string_view name) const;
    Value list(std::string_view name) const;
    // A number that has to come as text, and one that may come either way.
    std::int64_t digits(std::string_view name) const;
    std::int64_t id(std::string_view name) const;
    // The row of a table that a request names, or a refusal.
    Value row(const std::string& table, std::int64_t rowId) const;

    World& world;
    Account* account;     // nullptr before the login
    std::int64_t server;  // the chosen game server
    Player& player;       // the role there; one that does not exist() yet otherwise
    Value fields;         // what the client sent
    Record reply;         // the command's own blocks
    // Leaves the shared blocks out: the reply tells everything itself.
    bool wholeState = false;
};

// One thing that a client can ask for. It changes the world, fills call.reply with what the
// client's model reads for this act, and throws a Refusal when the rules forbid it, which
// undoes all that it did. Currencies, items, new heroes and the like need no word: the gateway
// compares the player before and after, and adds the blocks that every reply may carry.
struct Command {
    enum Needs { Nothing, Login, Role };

    std::string_view act;
    void (*run)(Call& call);
    Needs needs = Role;
};

// What the act "fight" does for one of the fight types of ClintEnum. It returns the report,
// which goes out as "data" with the request's type and stage. Battle.h has an example.
struct FightType {
    int type;
    Record (*fight)(Call& call);
    Command::Needs needs = Command::Role;
};

// One part of the game. It is one file under features/, and the build finds it by its name:
// Fishing.cpp defines `fishingFeature`. Features are called in the order of the alphabet.
//
//     namespace {
//
//     struct Angler { std::int64_t heaviest = 0; };            // of a player
//     struct Casts { std::int64_t made = 0; };                 // of a player's day
//     struct Pond { std::string champion; };                   // of a game server
//
//     void cast(Call& call) {
//         const Value bait = call.row("bait", call.number("baitId"));
//         require(++call.player.today<Casts>().made <= 3, "activeTurnTable_NumNotEnough");
//         call.player.spend(ClintEnum::gold, bait["cost"].integer());
//         call.world.state<Pond>(call.server).champion = call.player.key();
//         call.reply.set("heaviest", call.player.state<Angler>().heaviest);
//     }
//
//     void settle(World& world) {
//         world.veteran().state<Angler>().heaviest = 40;
//         for (Player* resident : world.residents()) resident->state<Angler>().heaviest = resident->level;
//     }
//
//     constexpr Command commands[] = {{"cast", cast}};
//
//     }  // namespace
//
//     extern const Feature fishingFeature{.commands = commands, .settle = settle};
//
// The text of a refusal stands in src/managers/ErrorCodeManage.cpp; without one the press seems to do
// nothing.
//
// What several features need is written once: Battle.h and Sides.h (fights), Modes.h (tries,
// scores and ladders of the fight modes), Rewards.h (rewards and tiers), Goods.h (shops),
// Deeds.h (what tasks count), Training.h (what went into heroes and equipment), Mailbox.h, Profile.h
// (players in rows), Guild.h, and Activity.h (rows that come only in replies).
struct Feature {
    std::span<const Command> commands;
    // Adds the feature's blocks to the reply of "roleInfo", which carries the whole player.
    // Like `welcome`, it also runs in tests whose tables are nearly all empty.
    void (*snapshot)(Call& call) = nullptr;
    std::span<const FightType> fights;
    // Once, at the start: gives the veteran and the residents their lasting progress.
    void (*settle)(World& world) = nullptr;
    // After that, at the start of every further day, and when a resident moves in: what he has done today.
    void (*spendDay)(Player& resident) = nullptr;
    // Behind it at the start of every day, the first one included: what is no resident's own.
    void (*morning)(World& world) = nullptr;
    // While the states of the day that ends are still there: the time for ranking rewards.
    // Once only, when the clock leaps over several days; `day` is the start of the one that ends.
    void (*midnight)(World& world, std::int64_t day) = nullptr;
    // Ahead of the player's every question but "roleInfo": what has ended by itself. Of "roleInfo", fights
    // and draws the client would not show these gains.
    void (*meanwhile)(Player& player) = nullptr;
    // A client has created a role.
    void (*welcome)(Player& player) = nullptr;
};

std::span<const Feature* const> allFeatures();

// Calls one of the functions above in every feature that has it.
template <class... Arguments>
void tellFeatures(void (*Feature::*hook)(Arguments...), std::type_identity_t<Arguments>... arguments) {
    for (const Feature* feature : allFeatures()) {
        if (feature->*hook) (feature->*hook)(arguments...);
    }
}

// nullptr when no feature serves it.
const Command* findCommand(std::string_view act);
const FightType* findFightType(std::int64_t type);

}  // namespace server
