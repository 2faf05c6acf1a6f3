/*
 * Loads the large player into the game's models, puts the town's badges under a node and times the
 * synchronous sending of the changed event. The median of these times is given as a share of a
 * frame.
 */
#include <benchmark/benchmark.h>

#include "bench/src/data/LargePlayer.h"
#include "bench/support/Compare.h"
#include "src/app/views/MainTown/TownBadges.h"
#include "src/common/EventA3.h"
#include "src/data/GameModeData.h"
#include "tests/game/GameHarness.h"

namespace {

// Braces evaluate from left to right, so the badges keep the order of the template arguments and
// the front one is FormationRed.
template <class... Badges>
std::vector<RedDotNode*> addAll(Node* parent) {
    return {parent->add<Badges>()...};
}

// Every badge of the town looks again, as after each reply. The team has nothing to gain, so no
// question ends early.
void townBadges(benchmark::State& state) {
    GameHarness game;
    startModels();
    gameModeData.parstServer(Value::parse(largePlayer()));
    gameModeData.parstServer(Value::parse(R"({"roleInfo": {"gold": 0}})"));
    std::vector<RedDotNode*> badges =
        addAll<FormationRed, MainTownChallengeRed, MainTownShopRed, MainPkgRed, TaskMainRed, MysShopMainRed,
               FriendMainRed, FamilyRed, MainTownSignRed, MainTownMailRed, SevenDayMainRed, ActivePayMainRed,
               ActiveCostMainRed, DailyLoginMainRed>(game.show());
    std::vector<double> taken;
    for (auto _ : state) {
        taken.push_back(secondsFor([] { dataEvent.dispatchEventSync({GameModeData::changedEvent}); }));
    }
    // Seconds times 60 are frames: 0.5 ms is 0.03 of a frame, and the goal of 0.1 is about 1.7 ms.
    state.SetLabel(besideGoal(median(taken) * 60, "frames", 0.1));
    state.counters["teamBadge"] = badges.front()->visible();
}
BENCHMARK(townBadges)->Unit(benchmark::kMicrosecond);

}  // namespace
