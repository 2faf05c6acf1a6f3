#pragma once

#include <functional>
#include <string>

#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"

// One thing that the player does on the way to a stop of the tour. Whatever makes a Target is
// pressed, and so is a place; a function does with the harness what it likes.
struct Step {
    using Act = std::function<void(ClientHarness&)>;
    enum class Kind {
        Opens,  // the benchmark measures a stop's last step of this kind
        Waits,
        // These say something about the stop, and do nothing.
        Onward,
        NotInReview,
    };

    template <class Name>
    requires std::constructible_from<Target, Name> Step(Name name)
        : act([target = Target(name)](ClientHarness& game) { game.press(target); }) {}
    Step(Vec2 place) : act([place](ClientHarness& game) { game.press(place); }) {}
    template <std::invocable<ClientHarness&> Call>
    Step(Call call) : act(std::move(call)) {}
    Step(Kind what, Act how = {}) : kind(what), act(std::move(how)) {}

    Kind kind = Kind::Opens;
    Act act;
};

// Opens a feature through the router, or a view directly.
Step feature(const Value& request);
template <class V>
Step view(const ViewData& data = {}) {
    return [data](ClientHarness&) { display.pushView<V>(data); };
}

Step scrolledTo(const Target& target);
Step typed(const std::string& words);
// Game time beyond the moment that passes after every step.
Step after(double seconds);
Step shown(const Target& target);
// An instruction to the server (server/GameServer.h).
Step told(const std::string& instruction);
// Changes the veteran on the server, and signs in again.
Step given(std::function<void(server::Player&)> change);
// Comes back a day later.
Step nextDay();
Step asNewcomer();
// In the build for a publishing channel, such as "wzKYSDK".
Step inChannel(const std::string& sdk);
Step popUpsClosed();
Step battleResult();

// As the first step: the way begins with that of the stop before.
inline const Step onward{Step::Kind::Onward};
inline const Step notInReview{Step::Kind::NotInReview};
