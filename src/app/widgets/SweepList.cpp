/*
 * Turns a sweep record into a scrolling list with a plated row for each run that has an entry: its
 * number, experience, gold and drops. The entries are gathered first, each with its number, and
 * fillRow then draws one per cell. Showing another record removes the old list before the new one
 * is built.
 */
#include "src/app/widgets/SweepList.h"

#include <algorithm>

#include "engine/scene/ScrollView.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/display/Kit.h"

namespace {

constexpr float rowHeight = 148;
constexpr float glideSeconds = 4;

struct Sweep {
    std::int64_t number;
    Value gains;
};

void fillRow(Node* cell, const Sweep& sweep, float width) {
    addRowPlate(cell, {width, rowHeight});
    addText(cell, text(Text::sweepRun, sweep.number), 22, {28, 42}, 0, COLOR_GRAYBROWN);
    for (auto [item, field, x] : {std::tuple(ClintEnum::exp, "exp", 220), {ClintEnum::gold, "gold", 370}}) {
        auto* line = cell->add<PriceLine>(PriceStyle{.scale = 0.42f});
        line->setPosition(static_cast<float>(x), 42);
        line->showText(item, sweep.gains[field].text());
    }
    AwardList drops;
    for (const auto& [item, count] : sweep.gains["reward"].members())
        drops.push({ClintEnum::item, Value(item).integer(), count.integer()});
    addRewards(cell, drops, {64, -19}, {.scale = 0.75f, .width = width - 40});
}

}  // namespace

void SweepList::show(const Value& record) {
    Value entries = record["saodangList"];
    // The smaller of the two bounds wins: with a max of 10 and 3 entries the loop looks at 1 to 3.
    auto last = std::min(record["saodangValue"]["max"].integer(), static_cast<std::int64_t>(entries.size()));
    std::vector<Sweep> sweeps;
    for (std::int64_t number = 1; number <= last; ++number) {
        // An absent entry gives no row. The number is stored with the gains, so later rows keep
        // their own.
        if (Value gains = entries.entry(number); gains.present()) sweeps.push_back({number, gains});
    }
    removeAllChildren();
    auto fill = [width = place_.width](Node* cell, const Sweep& sweep) { fillRow(cell, sweep, width); };
    addList(this, place_, rowHeight, sweeps, fill)->scrollView()->scrollToBottom(glideSeconds);
}
