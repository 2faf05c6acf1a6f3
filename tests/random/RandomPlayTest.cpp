// The random player, in each role against each kind of server. For a long run:
//
//     SIXFOLD_MINUTES=60 SIXFOLD_SEED=7 ./test asan -R tests/random -V
//
// A sightseer has been to all stops after some three hours.

#include <cstdlib>

#include "RandomPlayer.h"

namespace {

using Role = RandomPlayer::Role;
using Server = RandomPlayer::Server;

int asked(const char* variable, int usual) {
    const char* value = std::getenv(variable);
    return value ? std::atoi(value) : usual;
}

// One that stands in a corner would find no fault either.
struct Least {
    int minutes;
    std::size_t views;
    std::size_t commands;
    int compared;  // with fresh eyes, on a sound server
};

struct RandomPlay : testing::TestWithParam<Server> {
    void playAs(Role role, Least least) {
        // Each test takes a way of its own.
        const int seed =
            asked("SIXFOLD_SEED", 1) * 12 + static_cast<int>(role) * 3 + static_cast<int>(GetParam());
        RandomPlayer player(role, GetParam(), static_cast<unsigned>(seed));
        player.play(asked("SIXFOLD_MINUTES", least.minutes));
        player.report();

        EXPECT_GE(player.viewsSeen().size(), least.views);
        EXPECT_GE(player.commandsSent().size(), least.commands);
        if (GetParam() == Server::Sound) {
            EXPECT_GE(player.screensCompared(), least.compared);
        }
    }
};

std::string nameOf(const testing::TestParamInfo<Server>& info) {
    constexpr const char* names[] = {"sound", "bent", "failing"};
    return names[info.index];
}

}  // namespace

TEST_P(RandomPlay, veteran) {
    playAs(Role::Veteran, {.minutes = 5, .views = 20, .commands = 10, .compared = 5});
}

TEST_P(RandomPlay, newcomer) {
    playAs(Role::Newcomer, {.minutes = 8, .views = 6, .commands = 3, .compared = 5});
}

TEST_P(RandomPlay, sightseer) {
    playAs(Role::Sightseer, {.minutes = 2, .views = 6, .commands = 1, .compared = 3});
}

TEST_P(RandomPlay, reviewer) {
    playAs(Role::Reviewer, {.minutes = 2, .views = 6, .commands = 1, .compared = 3});
}

INSTANTIATE_TEST_SUITE_P(Servers, RandomPlay, testing::Values(Server::Sound, Server::Bent, Server::Failing),
                         nameOf);
