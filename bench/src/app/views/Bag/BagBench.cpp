#include <benchmark/benchmark.h>

#include "src/app/views/Bag/BagView.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/common/JsonManager.h"
#include "src/data/ItemModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/TabCtrl.h"
#include "tests/game/GameHarness.h"

namespace {

constexpr int equipmentTab = 2;

struct FullBag : GameHarness {
    // Most pieces of a full bag are untouched copies of each other.
    explicit FullBag(std::int64_t pieces) {
        registerView<BagView>();
        equipModeData = {};
        const Table& kinds = JsonManager::getJson("equip");
        for (std::int64_t uid = 1; uid <= pieces; ++uid) {
            auto piece = std::make_shared<DOEquipObject>();
            piece->updateEquipData(
                Record{{"uniqid", uid}, {"equip_Id", kinds.at(uid % 20)["id"]}, {"equipLv", 1}});
            equipModeData.equipList[uid] = piece;
        }
    }

    void openEquipment() {
        display.pushView<BagView>();
        find<TabCtrl>()->changeId(equipmentTab);
        step();
    }
};

// Each up to the end of the first frame that shows the list.
void opensOnEquipment(benchmark::State& state) {
    FullBag game(state.range(0));
    for (auto _ : state) {
        game.openEquipment();
        display.closeAll();
    }
}
BENCHMARK(opensOnEquipment)->Arg(20)->Arg(5000)->Unit(benchmark::kMillisecond);

void refreshesEquipment(benchmark::State& state) {
    FullBag game(state.range(0));
    game.openEquipment();
    for (auto _ : state) {
        announce(ItemModeData::itemEvent);
        game.step();
    }
    state.counters["rows"] = static_cast<double>(game.findAll<EquipIcon>().size());
}
BENCHMARK(refreshesEquipment)->Arg(20)->Arg(5000)->Unit(benchmark::kMillisecond);

}  // namespace
