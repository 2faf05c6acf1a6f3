/*
 * Holds the live cost line and the sweep request. Both rest on WarfareModeData, which works out
 * the cost and takes in the reply.
 */
#include "src/app/views/WarFare/WarfareSweeps.h"

#include "src/app/widgets/PriceLine.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/WarFareText.h"

PriceLine* addWarfareCost(Node* parent, int times, Vec2 place, float width) {
    PriceLine* line = addPrices(parent, {}, place, {.anchorX = 0.5f, .width = width});
    line->showLive([times] {
        WarfareModeData::Cost cost = warfareModeData.costOf(times);
        std::string held = std::to_string(cost.held) + "/";
        // With 3 held and 10 needed of an item this gives "3/10". Item 0 stands for free tries,
        // where the second number is the total from the table "system".
        std::string amount = cost.item != 0 ? held + std::to_string(cost.needed)
                                            : captionOf(Text::warfareFreeTries) + held +
                                                  std::to_string(systemNumber(SystemRow::warfareFreeTries));
        return std::vector{PriceLine::Amount{cost.item, amount}};
    });
    return line;
}

void sweepWarfare(Node* sender, std::int64_t stage, int times, ReplyHandler done) {
    // The request gets no sender, so it does not hang on the node. The NodeRef tests false once
    // the node is gone, and then only `done` is skipped.
    request(nullptr, "WarfareSaodang", {{"warfare_id", stage}, {"times", times}},
            [sender = NodeRef<Node>(sender), stage, times, done](const Value& reply) {
                warfareModeData.takeSweep(reply);
                if (sender) done(WarfareModeData::sweepRecord(stage, times));
            });
}
