#include "src/app/views/Activity/SevenDays/SevenDaysScrollNode.h"

#include "src/app/views/Activity/RewardCell.h"
#include "src/app/widgets/PriceLine.h"
#include "src/common/RewardSlot.h"
#include "src/display/Kit.h"

namespace {

constexpr Size rowSize{620, 140};

RewardCellStyle styleWith(RewardCount count) {
    return {.icons = {.pitch = 85, .scale = 0.75f, .count = count}, .captionWidth = 430, .row = rowSize};
}

}  // namespace

SevenDaysScrollNode::SevenDaysScrollNode(int day, SevenDayModeData::List showType, Handler<> changed)
    : listId_(SevenDayModeData::listId(day, showType)), changed_(std::move(changed)) {
    addList(this, {10, 146, rowSize.width, 525}, rowSize.height, sevenDayModeData.rowsOf(day, showType),
            [this, showType](Node* cell, std::int64_t id) {
                if (showType == SevenDayModeData::Gifts)
                    addGift(cell, tableRow("activeCarnivalLogin", id));
                else if (showType == SevenDayModeData::Shop)
                    addGoods(cell, tableRow("activeCarnivalShop", id));
                else
                    addTask(cell, tableRow("activeCarnivalTask", id));
            });
}

void SevenDaysScrollNode::addGift(Node* cell, const Value& gift) {
    auto* row = cell->add<RewardCell>(rowInfo(gift), RewardSlot::inPlace(gift, 3, RewardSlot::awardId),
                                      styleWith(RewardCount::OnItemsAndEquipment));
    const bool forRecharge = gift["taskType"].view() == "recharge";
    row->addProgress(
        progressText(forRecharge ? sevenDayModeData.totalPay : sevenDayModeData.nowDay, gift["taskValue"]));
    addLivenessAndClaim(row, gift, sevenDayModeData.giftState(listId_, gift),
                        forRecharge ? "sevenDaysLoginAward" : "sevenDaysTaskAward");
}

void SevenDaysScrollNode::addTask(Node* cell, const Value& task) {
    auto* row = cell->add<RewardCell>(rowInfo(task), RewardSlot::inPlace(task, 2, RewardSlot::awardId),
                                      styleWith(RewardCount::OnItems));
    if (SevenDayModeData::isCounted(task))
        row->addProgress(
            progressText(sevenDayModeData.getTupoNum(listId_, task["id"].integer()), task["taskValue"]));
    addLivenessAndClaim(row, task, sevenDayModeData.taskState(listId_, task), "sevenDaysTaskAward");
}

void SevenDaysScrollNode::addLivenessAndClaim(RewardCell* row, const Value& task, RewardState state,
                                              const char* command) {
    if (task["activityPoint"].present())
        addText(row, text(Text::liveness) + "+" + task["activityPoint"].text(), 20, {295, -24}, 0,
                COLOR_GREEN);
    ClaimControl* control = row->addControl(state, [this, command, id = task["id"]] {
        request(nullptr, command, {{"taskId", id}, {"listId", listId_}}, [changed = changed_] { changed(); });
    });
    // The carnival's tasks name no place to go to.
    control->notYetGo({});
}

void SevenDaysScrollNode::addGoods(Node* cell, const Value& goods) {
    constexpr float left = 125;
    const Vec2 control{rowSize.width - 85, 0};
    addRowPlate(cell, rowSize);
    addRewards(cell, {RewardSlot::slot(goods, 1, RewardSlot::awardId)}, {65, 0}, {.scale = 0.75f});
    addText(cell, text(Text::discount), 22, {left, 38}, 0, COLOR_GRAYBROWN);
    addPrice(cell, {ClintEnum::diamond, goods["primeCost"].integer()}, {left, 2},
             {.caption = captionOf(Text::fullPrice), .scale = 0.35f});
    addPrice(cell, {ClintEnum::diamond, goods["cost"].integer()}, {left, -34},
             {.caption = captionOf(Text::priceNow), .scale = 0.35f, .color = COLOR_GREEN});
    if (sevenDayModeData.isBuyById(goods["id"].integer()))
        addText(cell, text(Text::bought), 21, control, 0.5f);
    else
        addButton(cell, "btn_slightYello.png", text(Text::buy), control, [this, goods] { buy(goods); });
}

void SevenDaysScrollNode::buy(const Value& goods) {
    const Price price{ClintEnum::diamond, goods["cost"].integer()};
    if (!price.isHeld()) return display.showTip(price.lackText());
    ask(this, text(Text::askBuy), [changed = changed_, id = goods["id"]] {
        request(nullptr, "buyDiscountGoods", {{"shopId", id}}, [changed] { changed(); });
    });
}
