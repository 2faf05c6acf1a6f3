#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "server/Player.h"
#include "server/Refusal.h"
#include "server/World.h"

namespace server {

// One request while it is being answered.
struct Call {
    World& world;
    Account* account;     // nullptr before the login
    std::int64_t server;  // the chosen game server
    Player& player;       // the role there; one that does not exist() yet otherwise
    Value fields;         // what the client sent
    Record reply;         // the command's own blocks
    // Leaves the shared blocks out: the reply tells everything itself.
    bool wholeState = false;
};

// One thing that a client can ask for. It changes call.player, fills call.reply with what
// the client's model reads for this act, and throws a Refusal when the rules forbid it.
// Currencies, items, new heroes and the like need no word: the gateway compares the player
// before and after, and adds the blocks that every reply may carry.
struct Command {
    enum Needs { Nothing, Login, Role };

    std::string_view act;
    void (*run)(Call& call);
    Needs needs = Role;
};

// The commands of one part of the game, in one file under features/. The list in
// Features.cpp names them all.
//
//     void levelUp(Call& call) { ... }
//     constexpr Command commands[] = {{"cardLvUp", levelUp}};
//     const Feature heroFeature{commands, heroSnapshot};
struct Feature {
    std::span<const Command> commands;
    // Adds the feature's blocks to the reply of "roleInfo", which carries the whole player.
    void (*snapshot)(Call& call) = nullptr;
};

std::span<const Feature* const> allFeatures();

// The command for an act, or nullptr.
const Command* findCommand(std::string_view act);

}  // namespace server
