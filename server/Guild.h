#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/States.h"

namespace server {

class Player;

// As much of a guild as profiles and rankings show. What only the guild's own features need
// (applications, wishes, the day's sign-ins) is a state of theirs:
//
//     if (Guild* guild = guildOf(call.player)) guild->today<SignIns>().names.push_back(name);
struct Guild {
    enum Title { Ordinary = 0, Deputy = 9, Leader = 99 };

    struct Member {
        std::string roleKey;
        Title title = Ordinary;
        std::int64_t contribution = 0;
    };

    template <class State>
    State& state() {
        return states.lasting<State>();
    }
    template <class State>
    State& today() {
        return states.daily<State>();
    }

    std::int64_t id = 0;
    std::int64_t server = 0;
    std::string name;
    std::string notice;
    std::int64_t level = 1;
    std::int64_t exp = 0;
    std::vector<Member> members;
    std::int64_t stage = 10000001;  // the row of "familyStage" that it fights
    bool stageCleared = false;
    States states;
};

// nullptr for a player who is in none.
Guild* guildOf(const Player& player);
// The same, or a refusal.
Guild& ownGuild(const Player& player);

// A new guild on the leader's game server. World::guilds() has them all.
Guild& foundGuild(const Player& leader, const std::string& name);

}  // namespace server
