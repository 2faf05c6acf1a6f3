/*
 * Builds one row of a carnival list from a table row and the shared sevenDayModeData. The
 * constructor works out the list id and whether the day has come, then picks a builder by the
 * list's type. Gifts and tasks go through a RewardCell and end in addLivenessAndClaim, while goods
 * lay out their own plate with two prices and a buy button. A row does not refresh itself: changed
 * data shows when SevenDaysView builds its list anew.
 */
#include "src/app/views/Activity/SevenDays/SevenDayListNode.h"

#include "src/app/views/Activity/RewardCell.h"
#include "src/app/widgets/PriceLine.h"
#include "src/common/RewardSlot.h"
#include "src/display/Kit.h"
#include "src/enum/text/ActivityText.h"
#include "src/enum/text/SevenDaysText.h"

namespace {

RewardCellStyle styleWith(RewardCount count) {
    return {.icons = {.pitch = 85, .scale = 0.75f, .count = count},
            .captionWidth = 430,
            .row = SevenDayListNode::rowSize};
}

}  // namespace

// With nowDay at 3, rows of days 1 to 3 are open and those of day 4 are for looking only. Both
// task lists fall through to the last branch, as they share one table.
SevenDayListNode::SevenDayListNode(int day, SevenDayModeData::List type, std::int64_t id)
    : listId_(SevenDayModeData::listId(day, type)), isOpen_(day <= sevenDayModeData.nowDay) {
    if (type == SevenDayModeData::Gifts)
        addGift(tableRow("activeCarnivalLogin", id));
    else if (type == SevenDayModeData::Shop)
        addGoods(tableRow("activeCarnivalShop", id));
    else
        addTask(tableRow("activeCarnivalTask", id));
}

void SevenDayListNode::addGift(const Value& gift) {
    auto* row = add<RewardCell>(rowInfo(gift), RewardSlot::inPlace(gift, 3, RewardSlot::awardId),
                                styleWith(RewardCount::OnItemsAndEquipment));
    // A recharge gift is measured by the total paid and has its own claim command. Other gifts are
    // measured by the day reached, so a taskValue of 3 is met on day 3.
    const bool forRecharge = gift["taskType"].view() == "recharge";
    row->addProgress(
        progressText(forRecharge ? sevenDayModeData.totalPay : sevenDayModeData.nowDay, gift["taskValue"]));
    addLivenessAndClaim(row, gift, sevenDayModeData.giftState(listId_, gift),
                        forRecharge ? "sevenDaysLoginAward" : "sevenDaysTaskAward");
}

void SevenDayListNode::addTask(const Value& task) {
    auto* row = add<RewardCell>(rowInfo(task), RewardSlot::inPlace(task, 2, RewardSlot::awardId),
                                styleWith(RewardCount::OnItems));
    // The count is looked up by list id and task id together. A task that is not counted shows no
    // progress at all.
    if (SevenDayModeData::isCounted(task))
        row->addProgress(
            progressText(sevenDayModeData.getTupoNum(listId_, task["id"].integer()), task["taskValue"]));
    addLivenessAndClaim(row, task, sevenDayModeData.taskState(listId_, task), "sevenDaysTaskAward");
}

void SevenDayListNode::addLivenessAndClaim(RewardCell* row, const Value& task, RewardState state,
                                           const char* command) {
    if (task["activityPoint"].present())
        addText(row, text(Text::liveness) + "+" + task["activityPoint"].text(), 20, {295, -24}, 0,
                COLOR_GREEN);
    // Before its day a row still shows its rewards and liveness, but it gets no control, so
    // nothing can be claimed early.
    if (!isOpen_) return;
    // The id is copied into the handler because the task is a reference that need not outlive the
    // constructor's call.
    ClaimControl* control = row->addControl(state, [this, command, id = task["id"]] {
        request(this, command, {{"taskId", id}, {"listId", listId_}});
    });
    // The carnival's tasks name no place to go to.
    control->notYetGo(nullptr);
}

void SevenDayListNode::addGoods(const Value& goods) {
    constexpr float left = 125;
    const Vec2 control{rowSize.width - 85, 0};
    addRowPlate(this, rowSize);
    addRewards(this, {RewardSlot::slot(goods, 1, RewardSlot::awardId)}, {65, 0}, {.scale = 0.75f});
    addText(this, text(Text::discount), 22, {left, 38}, 0, COLOR_GRAYBROWN);
    addPrice(this, {ClintEnum::diamond, goods["primeCost"].integer()}, {left, 2},
             {.caption = captionOf(Text::fullPrice), .scale = 0.35f});
    addPrice(this, {ClintEnum::diamond, goods["cost"].integer()}, {left, -34},
             {.caption = captionOf(Text::priceNow), .scale = 0.35f, .color = COLOR_GREEN});
    // Bought goods show the mark whether or not the day is open. Goods not yet bought get a button
    // only once the day has come, and nothing before that.
    if (sevenDayModeData.isBuyById(goods["id"].integer()))
        addText(this, text(Text::bought), 21, control, 0.5f);
    else if (isOpen_)
        addButton(this, "btn_slightYello.png", text(Text::buy), control, [this, goods] { buy(goods); });
}

void SevenDayListNode::buy(const Value& goods) {
    const Price price{ClintEnum::diamond, goods["cost"].integer()};
    // Checked before the question, so a player who lacks the diamonds gets the tip and is never
    // asked.
    if (!price.isHeld()) return display.showTip(price.lackText());
    // The list may be renewed behind the question.
    ask(nullptr, text(Text::askBuy), [id = goods["id"]] {
        request(nullptr, "buyDiscountGoods", {{"shopId", id}});
    });
}
