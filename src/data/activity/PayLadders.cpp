#include "src/data/activity/PayLadders.h"

#include <map>
#include <set>

#include "src/data/activity/CalendarDay.h"

namespace {

// The amounts by day of the activity, from 1. The server leaves days without a recharge out, so
// only the dates tell which day is which; without a start date their order has to do.
std::map<int, double> amountsByDay(const Value& dayPay, std::string_view startTime) {
    std::map<int, double> byDate, byDay;
    for (const auto& [date, amount] : dayPay.members()) {
        if (auto day = CalendarDay::read(date)) byDate[day->number] += amount.number();
    }
    const std::optional<CalendarDay> start = CalendarDay::read(startTime);
    int position = 0;
    for (const auto& [date, amount] : byDate) byDay[start ? date - start->number + 1 : ++position] = amount;
    return byDay;
}

}  // namespace

void PayLadders::takeTiers(const Value& rows, const Value& activePayData) {
    for (Tab tab : {Add, Once, Day}) activePayConfig[tab] = LadderTier::read(rows, typeOfTab[tab], "payNum");

    for (LadderTier& tier : activePayConfig[Add]) tier.progress = activePayData["addPay"].number();
    std::set<double> payments;
    for (const Value& payment : activePayData["oncePay"]) payments.insert(payment.number());
    for (LadderTier& tier : activePayConfig[Once]) {
        if (payments.contains(tier.target)) tier.progress = tier.target;
    }
    std::map<int, double> dayPay = amountsByDay(activePayData["dayPay"], activeConfig.startTime);
    for (LadderTier& tier : activePayConfig[Day]) tier.progress = dayPay[tier.payDate];
}

Array<LadderTier> PayLadders::getNodeData(int tab) const {
    return tab >= Add && tab <= Day ? activePayConfig[tab] : Array<LadderTier>();
}

void PayLadders::markClaimed(Tab tab, std::int64_t tierId) {
    for (LadderTier& tier : activePayConfig[tab]) {
        if (tier.id == tierId) tier.isOpen = false;
    }
}
