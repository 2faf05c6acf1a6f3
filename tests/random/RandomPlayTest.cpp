// The random player, in each role against each kind of server. For a long run:
//
//     SIXFOLD_MINUTES=60 SIXFOLD_SEED=7 ./test asan -R tests/random -V

#include <cstdlib>

#include "RandomPlayer.h"

namespace {

using Role = RandomPlayer::Role;
using Server = RandomPlayer::Server;

int asked(const char* variable, int usual) {
    const char* value = std::getenv(variable);
    return value ? std::atoi(value) : usual;
}

void playAs(Role role, Server kind) {
    // Each of the six takes a way of its own.
    const int seed = asked("SIXFOLD_SEED", 1) * 6 + static_cast<int>(role) * 3 + static_cast<int>(kind);
    RandomPlayer player(role, kind, static_cast<unsigned>(seed));
    player.play(asked("SIXFOLD_MINUTES", 5));
    player.report();

    // One that stands in a corner would find no fault either.
    EXPECT_GE(player.viewsSeen().size(), role == Role::Veteran ? 20u : 6u);
    EXPECT_GE(player.commandsSent().size(), role == Role::Veteran ? 10u : 3u);
}

}  // namespace

TEST(RandomPlay, veteranWithASoundServer) {
    playAs(Role::Veteran, Server::Sound);
}

TEST(RandomPlay, veteranWithABentServer) {
    playAs(Role::Veteran, Server::Bent);
}

TEST(RandomPlay, veteranWithAFailingServer) {
    playAs(Role::Veteran, Server::Failing);
}

TEST(RandomPlay, newcomerWithASoundServer) {
    playAs(Role::Newcomer, Server::Sound);
}

TEST(RandomPlay, newcomerWithABentServer) {
    playAs(Role::Newcomer, Server::Bent);
}

TEST(RandomPlay, newcomerWithAFailingServer) {
    playAs(Role::Newcomer, Server::Failing);
}
