// What it takes to open each list from which a hero is chosen, up to its first rows and without drawing, for
// a player with 20 heroes and one with 2,000. Times are this thread's processor time.

#include <cstdio>
#include <map>

#include "bench/support/Measure.h"
#include "server/Player.h"
#include "src/display/Display.h"
#include "tests/client/ClientHarness.h"

class CardAssistChooseNode;
class CardExchangeNode;
class CloneChooseCardNode;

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
double opening(ClientHarness& game, const ViewData& data) {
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
    return median(times);
}

// By the list's name.
std::map<std::string, double> openings(ClientHarness& game, std::size_t heroes) {
    game.onPlayer([heroes](server::Player& player) { ownHeroes(player, heroes); });
    game.signInAgain();
    return {{"team", opening<CardExchangeNode>(game, Value::list({false, 0}))},
            {"assist", opening<CardAssistChooseNode>(game, 1)},
            {"clone", opening<CloneChooseCardNode>(game, {})}};
}

void measureAll() {
    ClientHarness game;
    game.enterAsVeteran();
    const auto few = openings(game, 20);
    for (const auto& [list, many] : openings(game, 2000)) {
        std::printf("%-6s %.2f ms with 20 heroes, %.2f ms with 2,000: %s\n", list.c_str(), few.at(list), many,
                    besideGoal(many / few.at(list), "times", longListGoal).c_str());
    }
}

}  // namespace

int main() {
    runWithoutScreen(measureAll);
}
