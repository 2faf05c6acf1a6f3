#include "src/app/views/WarFare/WarfareSweeps.h"

#include "src/app/widgets/PriceLine.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/display/Kit.h"

void showWarfareCost(PriceLine* line, int times) {
    WarfareModeData::Cost cost = warfareModeData.costOf(times);
    std::string held = std::to_string(cost.held) + "/";
    if (cost.item != 0) return line->showText(cost.item, held + std::to_string(cost.needed));
    line->showText(0, captionOf(Text::warfareFreeTries) + held +
                          std::to_string(systemNumber(SystemRow::warfareFreeTries)));
}

void sweepWarfare(Node* sender, std::int64_t stage, int times, ReplyHandler done) {
    request(nullptr, "WarfareSaodang", {{"warfare_id", stage}, {"times", times}},
            [sender = NodeRef<Node>(sender), stage, times, done](const Value& reply) {
                warfareModeData.takeSweep(reply);
                if (sender) done(WarfareModeData::sweepRecord(stage, times));
            });
}
