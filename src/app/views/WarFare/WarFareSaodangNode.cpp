/*
 * Shows what a sweep gave and sweeps the same stage again, once or ten times. The opening record
 * supplies both the stage's row and the first content of the list; later records come through
 * sweepWarfare() and go into the same list.
 */
#include "src/app/views/WarFare/WarFareSaodangNode.h"

#include "src/app/views/WarFare/WarfareSweeps.h"
#include "src/app/widgets/SweepList.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/WarfareModeData.h"
#include "src/display/Kit.h"

WarFareSaodangNode::WarFareSaodangNode(const ViewData& record)
    : stageCsv_(tableRow("warfareStage", record["saodangValue"]["fbid"])) {
    Rect board = addBoard(this, {590, 840}, text(Text::sweepResults));
    // Leaves 145 points below for the buttons and their costs, and 50 above for the title.
    list_ = add<SweepList>(Rect{45, board.y + 145, 550, board.height - 195});
    addSweepButton("btn_normalYello.png", Text::sweepOnce, 1, {190, board.y + 98});
    addSweepButton("btn_normalRed.png", Text::sweepTenTimes, 10, {450, board.y + 98});
    list_->show(record);
}

void WarFareSaodangNode::addSweepButton(std::string_view picture, int title, int times, Vec2 place) {
    // The price is asked for anew each time, and is 0 while free tries pay.
    addButton(this, picture, text(title), place, [this, times] { sweep(times); })->price = [times] {
        const WarfareModeData::Cost cost = warfareModeData.costOf(times);
        return cost.item == 0 ? 0 : cost.needed;
    };
    addWarfareCost(this, times, place - Vec2{0, 56}, 240);
}

void WarFareSaodangNode::sweep(int times) {
    // Energy counts per sweep: at a stage cost of 6, ten sweeps need 60.
    if (roleInfoModeData.energy < times * stageCsv_["cost"].integer())
        return display.showTip(text(Text::tooLittleEnergy));
    if (warfareModeData.costOf(times).lacks()) return display.showTip(text(Text::tooFewDiamonds));
    sweepWarfare(this, stageCsv_["id"].integer(), times,
                 [this](const Value& record) { list_->show(record); });
}
