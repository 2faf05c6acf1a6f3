/*
 * Times sorting, badges, attributes, a list and the reading of a whole snapshot, with the large
 * player signed in. The benchmarks share the global models, which signIn fills once, so each calls
 * it first and finds what earlier ones left there. Some only count their allocations through
 * measure; others are set beside simpler work, such as sorting plain numbers or parsing the same
 * text.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <random>
#include <vector>

#include "LargePlayer.h"
#include "bench/support/Compare.h"
#include "src/data/GameModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"

namespace {

// Measures a call, and gives how often it allocates.
template <class Call>
double measure(benchmark::State& state, Call call) {
    // One call ahead of the count, so that what is only made at first use does not appear in the
    // mean.
    call();
    std::size_t before = allocations;
    for (auto _ : state) call();
    const double each = static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
    state.counters["allocations"] = each;
    return each;
}

// The library may call a benchmark's function several times to settle its iterations. The static
// keeps the models from being started and filled again each time.
void signIn() {
    static const bool done = [] {
        startModels();
        gameModeData.parstServer(Value::parse(largePlayer()));
        return true;
    }();
    (void)done;
}

// Many orders of one list, so that the processor cannot learn a single one by heart.
template <class T>
std::vector<Array<T>> ordersOf(const Array<T>& list, bool shuffled) {
    // Unshuffled, a single copy in the given order is enough. The fixed seed gives the same orders
    // in each run.
    std::vector<Array<T>> orders(shuffled ? 256 : 1, list);
    std::mt19937 random(1);
    for (Array<T>& order : orders) {
        if (shuffled) std::shuffle(order.begin(), order.end(), random);
    }
    return orders;
}

void sortAllCard(benchmark::State& state) {
    signIn();
    // Sorted beforehand, so that the unshuffled case starts from heroes already in order, like the
    // numbers 0 to 1999.
    cardModeData.sortAllCard();
    Array<double> sorted;
    for (int i = 0; i < 2000; ++i) sorted.push(i);
    const auto numberOrders = ordersOf(sorted, state.range(0));
    const auto heroOrders = ordersOf(cardModeData.cardSortAry, state.range(0));
    std::size_t next = 0;
    // Only this side moves next on; the heroes take their order from wherever it stands. Both
    // sides copy a list within the measured work, since sorting in place would leave nothing to do
    // the next time.
    auto sortNumbers = [&] {
        Array<double> numbers = numberOrders[++next % numberOrders.size()];
        numbers.sort();
        benchmark::DoNotOptimize(numbers.data());
    };
    auto sortHeroes = [&] {
        cardModeData.cardSortAry = heroOrders[next % heroOrders.size()];
        cardModeData.sortAllCard();
    };
    compare(state, sortNumbers, sortHeroes, "times as many numbers", 3);
}
BENCHMARK(sortAllCard)->UseManualTime()->ArgName("shuffled")->Arg(1)->Arg(0);

// The badges after a reply.
void heroBadge(benchmark::State& state) {
    signIn();
    const double made = measure(state, [] { benchmark::DoNotOptimize(cardModeData.cardRed()); });
    // Whole division drops what is not repeated for each hero: with 2,000 heroes, 1,999
    // allocations count as 0 and 4,000 as 2.
    const std::size_t forEachHero = static_cast<std::size_t>(made) / cardModeData.roleCardList.size();
    state.SetLabel(besideGoal(static_cast<double>(forEachHero), "allocations for each hero", 0));
}
BENCHMARK(heroBadge);

void equipBadge(benchmark::State& state) {
    signIn();
    measure(state, [] { benchmark::DoNotOptimize(equipModeData.getEquipRed()); });
}
BENCHMARK(equipBadge);

// All attributes of a hero, as its window shows them.
void attributes(benchmark::State& state) {
    signIn();
    const DOCardObject& hero = *cardModeData.roleCardList.get(1);
    measure(state, [&] {
        benchmark::DoNotOptimize(hero.getPowerPoint() + hero.getCrit() + hero.getDodge() + hero.getHit() +
                                 hero.getDefend() + hero.getPenetration() + hero.getCritDamage() +
                                 hero.getCirtRes());
    });
}
BENCHMARK(attributes);

void equipList(benchmark::State& state) {
    signIn();
    measure(state, [] { benchmark::DoNotOptimize(equipModeData.getEquipListByType(1).data()); });
}
BENCHMARK(equipList);

void snapshot(benchmark::State& state) {
    signIn();
    std::string text = largePlayer();
    // The second side parses too, so a goal of 5 leaves the models four times the parse.
    compare(
        state, [&] { Value::parse(text); }, [&] { gameModeData.parstServer(Value::parse(text)); },
        "times its parsing", 5);
}
BENCHMARK(snapshot)->UseManualTime();

}  // namespace
