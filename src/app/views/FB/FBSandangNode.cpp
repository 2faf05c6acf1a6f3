/*
 * Lists what a sweep gave and lets the player sweep the same stage again. A tap goes through
 * sweep, which checks the day's tries and the energy before it sends; the reply comes back to
 * redraw, which takes the stage anew and fills the list. The buttons and the checks share the
 * stage row, so it is set before they are built.
 */
#include "src/app/views/FB/FBSandangNode.h"

#include <algorithm>

#include "src/app/views/FB/StageActions.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/SweepList.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/VipModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/FBText.h"

FBSandangNode::FBSandangNode(const ViewData& record)
    : needItemShowId_(record["needItemShowId"].integer()),
      needItemNumber_(record["needItemNumber"].integer()) {
    // addButtons already asks for the tries left by the stage's id, so the stage is needed here,
    // although redraw takes it again.
    takeStage(record);
    Rect board = addBoard(this, {590, 840}, text(Text::sweepResults));
    // A wanted item needs room above the buttons. On a board 840 high the list keeps 840 - 215 -
    // 50 = 575 with an item and 680 without.
    float foot = needItemShowId_ > 0 ? 215 : 110;
    list_ = add<SweepList>(Rect{45, board.y + foot, 550, board.height - foot - 50});
    if (needItemShowId_ > 0) addWanted(board.y + 170);
    addButtons(board.y + 60);
    redraw(record);
}

void FBSandangNode::addButtons(float y) {
    auto button = [this](std::string_view picture, int title, int times) {
        UIButton* made = addButton(this, picture, text(title), {}, [this, times] { sweep(times); });
        made->price = [times] { return times; };
        return made;
    };
    UIButton* tenTimes = button("btn_normalRed.png", Text::sweepTenTimes, 10);
    follow(
        this, [this] { return fbModeData.leftDayNum(stageCsv_["id"].integer()); },
        [tenTimes](std::optional<int> left) {
            // A stage with a daily limit shows its tries left in place of the ten, and never less
            // than 0. The tap still asks for 10.
            if (left) tenTimes->setTitle(text(Text::sweepTimes, std::max(*left, 0)));
        });
    std::vector<Node*> buttons{button("btn_normalYello.png", Text::sweepOnce, 1), tenTimes};
    // An empty leftDayNum means that the stage has no daily limit; fifty sweeps are offered only
    // there.
    bool isNormal = !fbModeData.leftDayNum(stageCsv_["id"].integer());
    if (isNormal && vipModeData.vipLv >= systemNumber(SystemRow::fiftySweepsVip))
        buttons.push_back(button("btn_normalBlue.png", Text::sweepFiftyTimes, 50));
    lineUp(buttons, {Display::cx, y}, 0.5f, buttons.size() == 3 ? 22 : 80);
}

void FBSandangNode::addWanted(float y) {
    addText(this, text(Text::wanted), 22, {Display::cx - 15, y}, 1);
    addPlaced(this, std::make_unique<ItemIcon>(needItemShowId_), {Display::cx + 40, y}, 0.65f);
    Label* count = addText(this, {}, 20, {Display::cx + 40, y - 48}, 0.5f);
    follow(
        this, [this] { return itemModeData.getItemNumberById(needItemShowId_); },
        [this, count](std::int64_t held) {
            // With 3 held and 10 needed this reads "3/10"; without a needed number, just "3".
            std::string target = needItemNumber_ > 0 ? "/" + std::to_string(needItemNumber_) : "";
            count->setText(std::to_string(held) + target);
        });
}

// Of several stages that were swept at once, the last one is swept further.
void FBSandangNode::takeStage(const Value& record) {
    Value swept = record["saodangValue"]["fbid"];
    Value stage = tableRow("pveStage", swept.isList() ? swept.at(swept.size() - 1) : swept);
    // A record whose stage has no row in the table leaves the earlier stage in place.
    if (stage.present()) stageCsv_ = stage;
}

void FBSandangNode::redraw(const Value& record) {
    takeStage(record);
    list_->show(record);
}

// The server grants as many of the sweeps as energy and day allow, and judges a count below 0.
void FBSandangNode::sweep(int times) {
    // Without a daily limit the optional is empty, which does not equal 0, so such a stage passes.
    if (fbModeData.leftDayNum(stageCsv_["id"].integer()) == 0)
        return display.showTip(text(Text::noTriesLeftToday));
    if (roleInfoModeData.energy < stageCsv_["cost"].integer())
        return display.showTip(text(Text::tooLittleEnergy));
    sweepStage(this, stageCsv_, times, [this](const Value& reply) { redraw(reply); });
}
