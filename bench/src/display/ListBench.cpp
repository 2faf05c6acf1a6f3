// Opening a screen with a long list costs what one with a short list costs, and a frame in
// which it scrolls allocates only for rows that come into view.

#include <benchmark/benchmark.h>

#include "bench/support/Compare.h"
#include "engine/scene/ScrollView.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"
#include "src/display/ScrollCellTable.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "tests/game/GameHarness.h"

namespace {

// Has to be set before each pushView<LongView>(), which passes no arguments: the constructor of
// the view reads its number of rows from here.
int rowCount;

class LongView : public View {
public:
    LongView() {
        addSprite9(this, "public_twoFrame.png", {600, 800}, {320, 568});
        list = add<ScrollCellTable>(
            Rect{50, 190, 540, 760}, 110, std::vector<int>(rowCount), [](Node* cell, int, int row) {
                addSprite9(cell, "public_boardSkill.png", {530, 104}, {270, 0});
                // Icons repeat after 8 rows and texts after 59: row 60 shows icon 1010005 and text
                // 40002. So 1,000 rows need no more different pictures or texts than a few dozen
                // do.
                cell->add<ItemIcon>(1010001 + row % 8, row + 1)->setPosition(65, 0);
                auto* name = cell->add<UILabel>(JsonManager::getText(40001 + row % 59), 22.0f);
                name->setPosition(250, 0);
                cell->add<UIButton>("btn_slightYello.png", JsonManager::getText(10040))->setPosition(460, 0);
            });
    }
    ScrollCellTable* list;
};

// Both benchmarks share one harness, made at the first call. LongView is registered in that same
// call, so it is known before either of them pushes it.
GameHarness& game() {
    static GameHarness one;
    static const bool known = [] {
        registerView<LongView>();
        return true;
    }();
    (void)known;
    return one;
}

void open(benchmark::State& state) {
    GameHarness& game = ::game();
    auto withRows = [&game](int rows) {
        // Holds the number by value, since the parameter is gone by the time compare() makes the
        // call.
        return [&game, rows] {
            rowCount = rows;
            display.pushView<LongView>();
            game.step();
            display.closeAll();
            game.step();
        };
    };
    compare(state, withRows(20), withRows(1000), "times 20 rows, for 1,000", longListGoal);
}
// The time is the one that compare() sets for the long list; the clock around the loop would count
// the yardstick too.
BENCHMARK(open)->UseManualTime()->Unit(benchmark::kMicrosecond);

void scroll(benchmark::State& state) {
    GameHarness& game = ::game();
    rowCount = 1000;
    display.pushView<LongView>();
    ScrollView* list = display.openView<LongView>()->list->scrollView();
    game.step();
    // Up and down within the rows that are there.
    float top = list->offset().y, way = 0;
    auto frame = [&] {
        // Goes 5, 10 and so on to 500, then jumps back to 0, which makes a round of 101 frames.
        way = way < 500 ? way + 5 : 0;
        list->setOffset({0, top + way});
        game.step();
    };
    // Nearly three rounds go by before the count starts, so that what only the first rounds
    // allocate stays out of it.
    for (int i = 0; i < 300; ++i) frame();
    std::size_t before = allocations;
    for (auto _ : state) frame();
    const std::size_t made = allocations - before;
    state.SetLabel(besideGoal(static_cast<double>(made), "allocations", 0));
    display.closeAll();
    game.step();
}
BENCHMARK(scroll)->Unit(benchmark::kMicrosecond);

}  // namespace
