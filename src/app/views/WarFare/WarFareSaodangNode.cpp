#include "src/app/views/WarFare/WarFareSaodangNode.h"

#include "src/app/views/WarFare/WarfareSweeps.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/SweepList.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/display/Kit.h"

WarFareSaodangNode::WarFareSaodangNode(const ViewData& record)
    : stageCsv_(tableRow("warfareStage", record["saodangValue"]["fbid"])) {
    Rect board = addBoard(this, {590, 840}, text(Text::sweepResults));
    list_ = add<SweepList>(Rect{45, board.y + 145, 550, board.height - 195});
    costOfOne_ = addSweepButton("btn_normalYello.png", Text::sweepOnce, 1, {190, board.y + 98});
    costOfTen_ = addSweepButton("btn_normalRed.png", Text::sweepTenTimes, 10, {450, board.y + 98});
    redraw(record);
}

PriceLine* WarFareSaodangNode::addSweepButton(std::string_view picture, int title, int times, Vec2 place) {
    addButton(this, picture, text(title), place, [this, times] { sweep(times); });
    auto* cost = add<PriceLine>(PriceStyle{.anchorX = 0.5f, .width = 240});
    cost->setPosition(place.x, place.y - 56);
    return cost;
}

void WarFareSaodangNode::redraw(const Value& record) {
    showWarfareCost(costOfOne_, 1);
    showWarfareCost(costOfTen_, 10);
    list_->show(record);
}

void WarFareSaodangNode::sweep(int times) {
    if (roleInfoModeData.energy < times * stageCsv_["cost"].integer())
        return display.showTip(text(Text::tooLittleEnergy));
    if (warfareModeData.costOf(times).lacks()) return display.showTip(text(Text::tooFewDiamonds));
    sweepWarfare(this, stageCsv_["id"].integer(), times, [this](const Value& record) { redraw(record); });
}
