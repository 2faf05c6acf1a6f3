// Plays a battle of six against six at the highest speed step, and prints what its frames cost
// beside those of the town.
//
//     bench-battle          this thread's processor time, with the rasteriser on it: a busy machine
//                           does not count, so this is the one for the ratio
//     bench-battle clock    real time, with the rasteriser on all cores that it may use, as a player
//                           without a graphics card has it: for the longest frame, on a quiet machine

#include <cstdio>
#include <cstdlib>
#include <numeric>

#include "SourceRoot.h"
#include "bench/support/Measure.h"
#include "server/Sparring.h"
#include "src/data/battle/BattleReport.h"
#include "src/display/SceneManager.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"
#include "tests/client/ClientHarness.h"

namespace {

bool byTheClock = false;

double frameCost(ClientHarness& game) {
    const auto frame = [&] {
        game.step();
        game.app().drawInFull();
    };
    return byTheClock ? 1000 * secondsFor(frame) : threadMillisecondsFor(frame);
}

double usualFrame(ClientHarness& game) {
    std::vector<double> frames;
    for (int i = 0; i < 120; ++i) frames.push_back(frameCost(game));
    return median(frames);
}

Value sixAgainstSix() {
    server::Sparring sparring(SIXFOLD_ROOT "/res");
    for (;;) {
        const Value report = sparring.report(ClintEnum::jingjichang);
        if (BattleReport::read(report)->fighters.size() == 12) return report;
    }
}

void open(ClientHarness& game, const Value& report) {
    g_sceneManager.changeScene("BattleScene", Record{{"data", report}});
    game.waitForScene("BattleScene");
}

void measure() {
    ClientHarness game;
    game.show<Scene>("empty");
    const double empty = usualFrame(game);
    game.enterAsVeteran();
    game.pass(2);
    const double town = usualFrame(game);

    // The speed step is chosen in a battle before.
    const Value report = sixAgainstSix();
    open(game, report);
    game.press("battle_x1");
    game.press("battle_x2");
    game.skipBattle();

    open(game, report);
    while (game.shows(pictureWith("loading/loading"))) frameCost(game);
    std::vector<double> frames;
    while (!game.shows(Text::tapToGoOn)) frames.push_back(frameCost(game));
    const double mean =
        std::accumulate(frames.begin(), frames.end(), 0.0) / static_cast<double>(frames.size());
    const auto late = std::ranges::count_if(frames, [](double cost) { return cost > 1000.0 / 60; });
    const double longest = std::ranges::max(frames);
    std::printf("%s, an empty frame takes %.1f ms and the town's %.1f ms.\n",
                byTheClock ? "By the clock, on all cores" : "By processor time, on one core", empty, town);
    std::printf(
        "The battle's %zu frames take %.1f ms on average and %.1f ms at most; %td take over 16.7 ms.\n",
        frames.size(), mean, longest, late);
    // The ratio leaves out what every frame costs.
    const std::string verdict = byTheClock ? besideGoal(longest, "ms for the longest frame", 16.7)
                                           : besideGoal((mean - empty) / (town - empty),
                                                        "times the town's frame, both less an empty one", 4);
    std::puts(verdict.c_str());
}

}  // namespace

int main(int count, char** arguments) {
    byTheClock = count > 1 && std::string_view(arguments[1]) == "clock";
    if (!byTheClock) setenv("LP_NUM_THREADS", "0", 1);
    runWithoutScreen(measure);
}
