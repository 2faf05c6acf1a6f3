// What it takes to open each list from which a hero is chosen, up to its first rows and without drawing, for
// a player with 20 heroes and one with 2,000. Times are this thread's processor time.

#include <cstdio>

#include "bench/support/Measure.h"
#include "server/Player.h"
#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"

namespace {

// Heroes of the cards that the player has, at many levels, until there are so many.
void ownHeroes(server::Player& player, std::size_t count) {
    std::vector<std::int64_t> cards;
    for (const auto& [uid, hero] : player.heroes) cards.push_back(hero.card);
    std::erase_if(player.heroes, [&](const auto& hero) {
        return !player.inTeam(hero.first) && !player.inAssist(hero.first);
    });
    while (player.heroes.size() < count) {
        player.gain(ClintEnum::card, cards[player.heroes.size() % cards.size()], 1);
        if (player.heroes.size() % 4 == 0) player.heroes.rbegin()->second.level += player.heroes.size() % 9;
    }
}

template <class V>
void measure(ClientHarness& game, const char* name, const ViewData& data) {
    std::vector<double> times;
    for (int round = 0; round < 15; ++round) {
        times.push_back(threadMillisecondsFor([&] {
            display.pushView<V>(data);
            game.step();
        }));
        game.waitFor(textWith("Lv:"));
        display.closeAll();
        game.step();
    }
    std::printf("  %s %5.2f ms", name, median(times));
}

void measureAll() {
    ClientHarness game;
    game.enterAsVeteran();
    for (std::size_t count : {20, 2000}) {
        game.onPlayer([count](server::Player& player) { ownHeroes(player, count); });
        game.signInAgain();
        std::printf("%4zu heroes:", count);
        measure<CardExchangeNode>(game, "team", Value::list({false, 0}));
        measure<CardAssistChooseNode>(game, "assist", 1);
        measure<CloneChooseCardNode>(game, "clone", {});
        std::puts("");
    }
}

}  // namespace

int main() {
    runWithoutScreen(measureAll);
}
