#pragma once

#include <string_view>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class UIButton;
class View;

// The row of round buttons along the top of a fight mode's screen, from left to right in the order
// in which they are added. Each call gives its button, for a badge.
//
//     ModeBar* bar = addModeBar(this, ClintEnum::moudleArena, HelpRow::arena);
//     bar->addShop();
//     bar->addRanking("getArenaRankings");
//     bar->addRewards()->add<ArenaRed>();
//     bar->addReports("getReport");
class ModeBar : public Node {
public:
    // The feature key or kind of fight by which the pop-ups know the mode.
    explicit ModeBar(Value mode) : mode_(std::move(mode)) {}

    UIButton* addShop();
    UIButton* addRewards();
    // Sends the command and opens ArenaRankNode with the reply, whose `moudle` is the mode.
    UIButton* addRanking(std::string_view command);
    // Sends the command and opens the defence reports with the reply.
    UIButton* addReports(std::string_view command);
    // The servers that share the mode, as the JSON text of their ranges.
    UIButton* addServers(const Value& groups);
    // Any other, by its picture. The second form sends a command first, as "btn_commonRank.png" does
    // in a mode with a ranking of its own.
    UIButton* addButton(std::string_view picture, Handler<> action);
    UIButton* addRequest(std::string_view picture, std::string_view command, Handler<const Value&> done);

private:
    Value mode_;
    float nextX_ = 0;
};

// The bar under the town's title bar, with the back button at its right end and, given a row, the
// help button under that. It has room for five buttons.
ModeBar* addModeBar(View* view, const Value& mode, int helpRow = 0);
