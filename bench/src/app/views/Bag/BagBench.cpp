// What it takes to open and to refresh a bag of 5,000 pieces beside one of 20, each up to the end of the
// first frame that shows the list, without drawing.

#include <benchmark/benchmark.h>

#include "bench/support/Compare.h"
#include "src/app/views/Bag/BagView.h"
#include "src/common/JsonManager.h"
#include "src/data/ItemModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/TabCtrl.h"
#include "tests/game/GameHarness.h"

namespace {

constexpr int equipmentTab = 2;

// Most pieces of a full bag are untouched copies of each other.
Owned<DOEquipObject> pieces(std::int64_t count) {
    Owned<DOEquipObject> all;
    const Table& kinds = JsonManager::getJson("equip");
    for (std::int64_t uid = 1; uid <= count; ++uid) {
        all[uid] = std::make_shared<DOEquipObject>();
        all[uid]->updateEquipData(
            Record{{"uniqid", uid}, {"equip_Id", kinds.at(uid % 20)["id"]}, {"equipLv", 1}});
    }
    return all;
}

struct Bag : GameHarness {
    Bag() {
        registerView<BagView>();
        equipModeData = {};
    }

    void openEquipment() {
        display.pushView<BagView>();
        find<TabCtrl>()->changeId(equipmentTab);
        step();
    }
};

template <class Work>
void compareBags(benchmark::State& state, Work work) {
    Owned<DOEquipObject> few = pieces(20), many = pieces(5000);
    const auto with = [&work](Owned<DOEquipObject>& bag) {
        return [&] {
            equipModeData.equipList.swap(bag);
            work();
            equipModeData.equipList.swap(bag);
        };
    };
    compare(state, with(few), with(many), "times 20 pieces, for 5,000", longListGoal);
}

void opensOnEquipment(benchmark::State& state) {
    Bag game;
    compareBags(state, [&] {
        game.openEquipment();
        display.closeAll();
    });
}
BENCHMARK(opensOnEquipment)->UseManualTime()->Unit(benchmark::kMicrosecond);

void refreshesEquipment(benchmark::State& state) {
    Bag game;
    game.openEquipment();
    compareBags(state, [&] {
        announce(ItemModeData::itemEvent);
        game.step();
    });
}
BENCHMARK(refreshesEquipment)->UseManualTime()->Unit(benchmark::kMicrosecond);

}  // namespace
