#pragma once

#include <any>
#include <map>
#include <typeindex>

namespace server {

// What features remember about a player, a guild or a game server: one object of each type,
// made with its start values when it is first asked for. A feature declares a struct in its
// own file, and nobody else has to know of it. The struct is copied with its holder, so it
// names players by their role keys, never by pointers.
class States {
public:
    template <class State>
    State& lasting() {
        return held<State>(lasting_);
    }
    // Starts afresh at midnight.
    template <class State>
    State& daily() {
        return held<State>(daily_);
    }

    void endDay() { daily_.clear(); }

private:
    using Shelf = std::map<std::type_index, std::any>;

    template <class State>
    static State& held(Shelf& shelf) {
        std::any& state = shelf[std::type_index(typeid(State))];
        if (!state.has_value()) state = State{};
        return *std::any_cast<State>(&state);
    }

    Shelf lasting_;
    Shelf daily_;
};

}  // namespace server
