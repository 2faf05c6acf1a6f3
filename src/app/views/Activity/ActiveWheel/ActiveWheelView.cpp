/*
 * Builds the wheel screen and runs its draws. A press goes through onDraw(), which settles the
 * payment and sends the request, to onDrawBack(), which redraws the counters and then turns the
 * wheel to the first result. redraw() covers the counters, the winners and the chests. The numbers
 * left of the limited awards are outside it: they are set when the screen is built and change only
 * in showLimitedAwardWon().
 */
#include "src/app/views/Activity/ActiveWheel/ActiveWheelView.h"

#include "src/app/views/Activity/ActiveWheel/WheelRoundNode.h"
#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/views/Activity/ChestInfo.h"
#include "src/app/views/Activity/ChestRow.h"
#include "src/app/views/Activity/WinnersLog.h"
#include "src/app/widgets/Chest.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RewardRow.h"
#include "src/app/widgets/RoundButton.h"
#include "src/data/ItemModeData.h"
#include "src/display/Kit.h"
#include "src/display/ScreenCover.h"
#include "src/enum/text/ActiveWheelText.h"
#include "src/enum/text/ActivityText.h"

class ChallengeShopNode;
class HelpView;

namespace {

constexpr Vec2 hub{Display::cx, 752};
constexpr float luckY = 462;
constexpr float chestY = 392;
constexpr float limitedPitch = 120;

// Several draws turn the wheel faster and for one lap more than a single draw, though it stops
// only once for all of them.
struct Pace {
    double speed;
    int laps;
};
constexpr Pace forOneDraw{2, 1};
constexpr Pace forSeveralDraws{8, 2};

// Cells whose award has id 0 are dropped, from a copy, so the list in wheelModeData keeps them.
Array<WheelModeData::Cell> limitedAwards() {
    Array<WheelModeData::Cell> awards = wheelModeData.getLimitAwardList();
    std::erase_if(awards, [](const WheelModeData::Cell& cell) { return cell.award.id == 0; });
    return awards;
}

void showLeft(Label* label, const std::string& count) {
    label->setText(captionOf(Text::remaining) + count);
    // The width can be fitted only after the text is set. The 5 taken off keeps neighbouring
    // labels apart.
    fitWidth(label, limitedPitch - 5);
}

}  // namespace

// The caption is the number of spins the chest needs; a press opens WheelBoxInfo with the row that
// the handler keeps for itself.
class WheelBoxNode : public Chest {
public:
    explicit WheelBoxNode(const ActivityChest& chest)
        : Chest([row = chest.row] { display.pushView<WheelBoxInfo>(row); }) {
        setCaption(std::to_string(chest.need) + " " + text(Text::times));
        showState(static_cast<int>(chest.state));
    }
};

ActiveWheelView::ActiveWheelView() {
    isShowTitle = false;
    addStillBackground(this, "uiactiveWheel/wheel_bg.png");
    addHeader();
    addRing();
    addLuck();
    addLimitedAward();
    addPane(this, {320, 136, 310, 140});
    counters_ = add<Node>();
    boxList_ = add<Node>();
    boxList_->setPosition(Display::cx, chestY);
    log_ = add<WinnersLog>(Rect{330, 161, 290, 90});
    // The luck bar, both nodes and the log must have been created by now, because redraw() fills
    // them without checking.
    redraw();
    listen(this, WheelModeData::boxEvent, [this] { upDateBox(); });
}

void ActiveWheelView::addHeader() {
    constexpr float y = 1086;
    const ActivityInfo& activity = wheelModeData.activeConfig;
    addButton(this, roundButton("btn_commonShop.png"), {}, {55, y},
              [] { display.pushView<ChallengeShopNode>(ClintEnum::moudleActiveWheel); });
    addServersButton(this, activity, {150, y});
    addButton(this, roundButton("btn_commonHelp.png"), {}, {245, y},
              [] { display.pushView<HelpView>(HelpRow::wheel); });
    addPane(this, {305, y - 36, 325, 72});
    addBoxText(this, timeLine(Text::activityStarts, activity.startTime), 19, {318, y, 305, 29});
    addBoxText(this, timeLine(Text::activityEnds, activity.endTime), 19, {318, y - 29, 305, 29});
    addBoxText(this, text(Text::limitedPrizeEvery, systemNumber(SystemRow::wheelGuaranteeSpins)), 20,
               {20, 1012, 600, 28}, Align::Center, COLOR_JINSE);
}

void ActiveWheelView::addRing() {
    addSprite(this, "uiactiveWheel/wheel_board.png", hub);
    treasureRoundNode_ = add<WheelRoundNode>(wheelModeData.activeWheelConfig);
    treasureRoundNode_->setPosition(hub);
    auto addDraw = [this](int draws, std::string_view picture, float y) {
        UIButton* button = addButton(this, picture, {}, hub + Vec2{0, y}, [this, draws] { onDraw(draws); });
        button->setTitle(text(Text::drawTimes, draws), COLOR_CHUN_WHITE, 24);
        // Free spins are taken off the price shown: with today_num at 3, one draw costs 0 and ten
        // cost 7. With more free spins than draws it stays at 0.
        button->price = [draws] { return std::max(0, draws - wheelModeData.today_num); };
    };
    addHeld(this, ClintEnum::wheelTicket, hub + Vec2{0, 64},
            {.caption = captionOf(ItemModeData::getItemNameById(ClintEnum::wheelTicket)),
             .anchorX = 0.5f,
             .width = 255});
    addDraw(1, "uiactiveWheel/wheel_bottonblue.png", -2);
    addDraw(10, "uiactiveWheel/wheel_bottonblueyellow.png", -80);
}

void ActiveWheelView::addLuck() {
    const float width = LuaUtil::language == "en" ? 230 : 160;
    addPane(this, {10, 282, 620, 206});
    // The bar starts empty, and updateData() gives it its length.
    luckBar_ = addBar(this, {28, luckY}, 0);
    luckBar_->setScale(0.8f, 1);
    addBoxText(this, text(Text::luckExplained), 16, {622 - width, luckY - 24, width, 48}, Align::Left,
               COLOR_GRAY);
}

void ActiveWheelView::redraw() {
    updateData();
    updateLimitAwardRoleList();
    upDateBox();
}

void ActiveWheelView::updateData() {
    // These labels are made anew each time, while the luck bar is kept and only gets a new length.
    counters_->removeAllChildren();
    addText(counters_, captionOf(Text::freeSpins) + std::to_string(wheelModeData.today_num), 22,
            hub + Vec2{0, 105}, 0.5f);
    // The filled length starts at 20 even without any luck and grows by 2.75 a point: 40 points
    // give 130.
    luckBar_->setFilled(20 + 2.75 * wheelModeData.luckDrawNum);
    fitWidth(addText(counters_, text(Text::luck) + " " + std::to_string(wheelModeData.luckDrawNum), 18,
                     {312, luckY}, 0, COLOR_JINSE),
             LuaUtil::language == "en" ? 76 : 140);
    addText(counters_,
            captionOf(Text::spinsMade) + std::to_string(wheelModeData.sum_num) + " " + text(Text::times), 20,
            {Display::cx, 304}, 0.5f, COLOR_GRAYBROWN);
}

void ActiveWheelView::addLimitedAward() {
    constexpr float middle = 175;
    const int left = wheelModeData.limitAwardNum;
    addPane(this, {10, 136, 305, 140});
    addSprite(this, "uiactiveWheel/wheel_angle.png", {46, 240})->setScale(0.8f);
    limitBadge_ = addText(this, std::to_string(left), 20, {34, 252}, 0.5f);
    limitBadge_->setRotation(-45);
    addSprite(this, "uiactiveWheel/" + LuaUtil::language + "/wheel_limited.png", {middle, 256})
        ->setScale(0.8f);

    // Centres the row on middle: one award stands at 175, two stand at 115 and 235.
    float x = middle - limitedPitch * static_cast<float>(limitedAwards().length() - 1) / 2;
    for (const WheelModeData::Cell& cell : limitedAwards()) {
        addRewards(this, {cell.award}, {x, 202}, {.scale = 0.7f, .count = RewardCount::OnItemsAndEquipment});
        // The label is kept under the id of its cell, by which showLimitedAwardWon() finds it
        // again.
        limitAwardData_[cell.id] = addText(this, "", 18, {x, 154}, 0.5f);
        showLeft(limitAwardData_[cell.id], progressText(left, cell.LimitNum));
        x += limitedPitch;
    }
}

void ActiveWheelView::showLimitedAwardWon(std::int64_t cell, int left) {
    // The badge changes for any limited award, but a label only if the cell is among those shown.
    limitBadge_->setText(std::to_string(left));
    if (limitAwardData_.contains(cell))
        showLeft(limitAwardData_[cell], left > 0 ? std::to_string(left) : text(Text::noneLeft));
}

void ActiveWheelView::updateLimitAwardRoleList() {
    const Array<WheelModeData::Cell> awards = limitedAwards();
    // The winners' log is headed with the last of the limited awards; back() must not be called on
    // an empty list, hence the test.
    log_->show(wheelModeData.limitAwardRoleList, awards.empty() ? "" : rewardName(awards.back().award));
}

void ActiveWheelView::upDateBox() {
    showChestRow<WheelBoxNode>(boxList_, wheelModeData.getBoxList());
}

void ActiveWheelView::onDraw(int draws) {
    // Presses are ignored while the wheel turns, so no second draw is sent before it has stopped.
    if (treasureRoundNode_->isStartPlay()) return;
    const std::optional<WheelModeData::Payment> payment = wheelModeData.paymentFor(draws);
    if (!payment) {
        // Without a way to pay, the tip depends on the free spins: if some are left but do not
        // suffice, it speaks of tries, otherwise of the missing tickets.
        return display.showTip(wheelModeData.today_num > 0 ? text(Text::noTriesLeft)
                                                           : Price{ClintEnum::wheelTicket, draws}.lackText());
    }
    request(
        this, "getActiveTurnTableLuckDraw",
        {{"summonNum", draws},
         {"summonType", static_cast<int>(*payment)},
         {"activeBatch", wheelModeData.activeConfig.activeBatch}},
        [this](const Value& reply) { onDrawBack(reply["luckDrawData"]); },
        [this](Outcome, const Value& reply) {
            // Nothing else tells how many free spins are left, and the server refuses one too many.
            const Value code = reply["code"];
            // Without a code the result is unknown, and with this one the number of free spins
            // shown here is out of date. Both are settled by asking for the state; any other code
            // leaves the screen alone.
            if (!code.present() || code.view() == "activeTurnTable_NumNotEnough")
                request(this, "getTurnTableInfo", {}, [this] { redraw(); });
        });
}

// The counters are redrawn before the wheel starts, so they already show the state after the draw
// while it is still turning.
void ActiveWheelView::onDrawBack(const Value& results) {
    redraw();
    const Array<WheelModeData::Result> targets = WheelModeData::getDrawList(results);
    // Only a result of a limited award carries a num, the number left. The first such result is
    // the one shown.
    auto limited = std::ranges::find_if(targets, [](const auto& target) { return target.num.has_value(); });
    if (limited != targets.end()) showLimitedAwardWon(limited->id, *limited->num);
    // This comes after the limited award, which has its own test, and before front(), which needs
    // at least one target.
    if (targets.empty()) return;
    const Pace pace = results.size() > 1 ? forSeveralDraws : forOneDraw;
    // Speed, awards and laps are handed over before the start. Even after several draws the wheel
    // runs to the first target only.
    treasureRoundNode_->setPlaySpeed(pace.speed, wheelModeData.getServerAwardList(results), pace.laps);
    treasureRoundNode_->playToId(targets.front().id);
}
