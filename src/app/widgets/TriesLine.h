#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class Label;
class PriceLine;
class UIButton;

// How many tries a mode has left, the plus sign that buys more, and their price in diamonds. The
// plus sign answers with a tip when no more may be bought or the diamonds are too few; else it sends
// the command. The call shows what the models say, and runs whenever that may have changed. The line
// begins at its place.
//
//     tries_ = add<TriesLine>(caption, "buyFightTimes", [this] { showFights(); });
//     tries_->show("3/5", price, bought < most);
class TriesLine : public Node {
public:
    // The caption without its colon.
    TriesLine(std::string caption, std::string command, const Handler<>& redraw);

    void show(std::string_view tries, std::int64_t price, bool mayBuy = true);

    // The tip for too few diamonds, for a mode that has one of its own.
    std::string lackText;

private:
    void buy();

    std::string caption_;
    std::string command_;
    Label* tries_;
    UIButton* plus_;
    PriceLine* priceLine_;
    std::int64_t price_ = 0;
    bool mayBuy_ = false;
};
