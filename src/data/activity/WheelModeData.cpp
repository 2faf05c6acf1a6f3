/*
 * Keeps the lucky wheel's ring, shop, chests and counters, and answers what a draw costs and what
 * it won. "getTurnTableInfo" fills everything; a draw's reply renews the counters and the stock of
 * the limited award, and the replies for chests and exchanges replace just their own field. Chest
 * states are computed from sum_num and boxData when asked for, so they follow the latest reply.
 */
#include "src/data/activity/WheelModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/Lookup.h"
#include "src/common/RewardSlot.h"
#include "src/data/ItemModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/activity/Winners.h"
#include "src/enum/ClintEnum.h"

WheelModeData wheelModeData;

void WheelModeData::join() {
    models.add("WheelModeData", wheelModeData)
        .reply("getTurnTableInfo",
               [](WheelModeData& wheel, const Value& reply) {
                   wheel.takeWheel(reply);
                   wheel.takeCounters(reply);
                   wheel.takeExchanges(reply);
               })
        .reply("getActiveTurnTableLuckDraw", &WheelModeData::takeDraw)
        .reply("getActiveTurnTableBox",
               [](WheelModeData& wheel, const Value& reply) {
                   // The reply carries the claimed ids as a whole, and they replace the old set.
                   // This comes before the event, so that its listeners see the new chest states.
                   wheel.boxData = readIds(reply["times_award"]);
                   dataEvent.dispatchEventSync({boxEvent, true});
               })
        .reply("ActiveWheelShopExchange", &WheelModeData::takeExchanges)
        .reply("getActiveTurnTableCsv");
}

void WheelModeData::takeDraw(const Value& reply) {
    takeCounters(reply);
    Array<Result> won = getDrawList(reply["luckDrawData"]);
    auto limited = std::ranges::find_if(won, [](const Result& result) { return result.num.has_value(); });
    // Draws that won no limited award carry no count, and the known stock then stays as it is.
    if (limited != won.end()) limitAwardNum = *limited->num;
}

void WheelModeData::takeWheel(const Value& reply) {
    constexpr int limitedPool = 2;
    activeConfig = ActivityInfo(reply["clintShowCsv"]);
    activeWheelConfig.clear();
    for (const Value& row : reply["clintShowList"]) {
        AwardEntry award = RewardSlot::single(row, RewardSlot::wheelCell);
        // The limited award is recognised by its pool, not by its "LimitNum", which is read for
        // all cells.
        activeWheelConfig.push(
            {row["id"].integer(), award, row["pool"].integer() == limitedPool, toInt(row["LimitNum"])});
    }
    activeWheelShopConfig.clear();
    for (const Value& row : reply["clintShopList"]) activeWheelShopConfig.push(row);
    boxData = readIds(reply["sum_award"]);
    limitAwardNum = toInt(reply["luckDraw_num"]);
}

void WheelModeData::takeCounters(const Value& reply) {
    today_num = toInt(reply["today_num"]);
    sum_num = toInt(reply["sum_num"]);
    limitAwardRoleList = readWinners(reply["luckDrawRoleList"]);
    luckDrawNum = toInt(reply["luckDrawNum"], 1);
}

void WheelModeData::takeExchanges(const Value& reply) {
    roleWheelShopData = readCounts(reply["roleWheelShopData"]);
}

// The pointer leads into activeWheelConfig. It must not be kept across a "getTurnTableInfo" reply,
// because takeWheel clears and refills that array.
const WheelModeData::Cell* WheelModeData::getAwardConfigById(std::int64_t id) const {
    auto cell = std::ranges::find(activeWheelConfig, id, &Cell::id);
    return cell == activeWheelConfig.end() ? nullptr : &*cell;
}

Array<WheelModeData::Cell> WheelModeData::getLimitAwardList() const {
    Array<Cell> limited = activeWheelConfig;
    std::erase_if(limited, [](const Cell& cell) { return !cell.isLimited; });
    return limited;
}

Array<ActivityChest> WheelModeData::getBoxList() const {
    Array<ActivityChest> chests;
    for (const Value& row : JsonManager::getJson("activeWheelBox")) {
        std::int64_t id = row["id"].integer();
        // Rows without "times" are no chests and are left out.
        if (row["times"].present()) chests.push({id, toInt(row["times"]), boxInfoById(id), row});
    }
    chests.sortByKey([](const ActivityChest& chest) { return chest.need; });
    return chests;
}

RewardState WheelModeData::boxInfoById(std::int64_t id) const {
    Value times = tableRow("activeWheelBox", id)["times"];
    // present() is asked first, so an id without a row or without "times" does not count as
    // reached.
    return rewardState(times.present() && times.integer() <= sum_num, boxData.contains(id));
}

std::optional<WheelModeData::Payment> WheelModeData::paymentFor(int draws) const {
    const int free = std::max(today_num, 0);
    if (free >= draws) return FreeDraws;
    // Free draws are used up first and tickets cover the rest. For 10 draws with 3 free ones, 7
    // tickets give FreeDrawsAndTickets and 6 give nothing; with no free draws, 10 tickets give
    // Tickets. A negative today_num counts as 0.
    if (itemModeData.getItemNumberById(ClintEnum::wheelTicket) < draws - free) return std::nullopt;
    return free > 0 ? FreeDrawsAndTickets : Tickets;
}

AwardList WheelModeData::getServerAwardList(const Value& results) const {
    AwardList awards;
    for (const Value& result : results) {
        // A result whose id is not on the ring is skipped, so the list can be shorter than the
        // results. Repeated wins stay repeated.
        if (const Cell* cell = getAwardConfigById(result["id"].integer())) awards.push(cell->award);
    }
    return awards;
}

Array<WheelModeData::Result> WheelModeData::getDrawList(const Value& results) {
    // Of a cell won twice the later result stays: it knows how many are left in the end.
    std::map<std::int64_t, std::optional<int>, std::greater<>> byCell;
    // The map sorts by falling id. Results 5 with 3 left, 9, and 5 with 2 left become 9, then 5
    // with 2 left.
    for (const Value& result : results) byCell[result["id"].integer()] = readNumber(result["num"]);
    Array<Result> list;
    for (const auto& [id, left] : byCell) list.push({id, left});
    return list;
}
