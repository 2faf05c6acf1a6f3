/*
 * Runs a prize wheel with one limited prize whose stock is shared by all servers in a round. The
 * draw command settles how a batch is paid for and then calls spinOnce for each spin, which counts
 * it, picks a cell, grants the reward and notes a limited win. The list of winners is also the
 * stock count, so adding a winner is what uses up a prize. The total of spins opens chests, and a
 * shop beside the wheel counts purchases from the wheel's start.
 */
#include "server/Activity.h"
#include "server/Command.h"
#include "server/Goods.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

constexpr char name[] = "activeWheel";
constexpr char shopName[] = "activeWheelShop";

struct Spins {
    std::int64_t made = 0;
    std::int64_t luck = 0;  // spins since the last limited prize
    Tiers chests;
};

struct FreeSpins {
    // The starting value is the daily allowance, since this state begins anew each day.
    std::int64_t left = 3;
};

struct Winners {
    std::map<std::int64_t, std::vector<Value>> ofRound;
};

std::vector<Value>& winnersOf(World& world, const Activity& wheel) {
    // A round without winners gets an empty list on first use, so a new round begins with its full
    // stock.
    return world.state<Winners>(allServers).ofRound[wheel.round];
}

Value limitedCell(const Activity& wheel) {
    for (const Value& cell : wheel.rows) {
        if (cell["pool"].integer() == 2) return cell;
    }
    return {};
}

std::int64_t limitedLeft(World& world, const Activity& wheel) {
    // With a LimitNum of 10 and three winners, 7 are left.
    return limitedCell(wheel)["LimitNum"].integer() - std::ssize(winnersOf(world, wheel));
}

void tellCounters(Call& call, const Activity& wheel) {
    const Spins& spins = wheel.of<Spins>(call.player);
    call.reply.set("today_num", call.player.today<FreeSpins>().left)
        .set("sum_num", std::to_string(spins.made))
        .set("luckDrawNum", spins.luck)
        .set("luckDrawRoleList", Value::list(winnersOf(call.world, wheel)));
}

void tellExchanges(Call& call, const Activity& wheel) {
    Record counts;
    for (const Value& goods : call.world.tables[shopName]) {
        // Goods not bought since the wheel began are left out instead of being sent as zero.
        if (const std::int64_t bought = boughtSince(call.player, shopName, goods, wheel.start))
            counts.set(goods["id"].text(), bought);
    }
    call.reply.set("roleWheelShopData", mapBlock(counts));
}

void getTurnTableInfo(Call& call) {
    const Activity wheel(call.world, name);
    call.reply = wheel.shown()
                     .set("clintShopList", listOf(call.world.tables[shopName]))
                     .set("sum_award", wheel.of<Spins>(call.player).chests.list())
                     .set("luckDraw_num", limitedLeft(call.world, wheel));
    tellCounters(call, wheel);
    tellExchanges(call, wheel);
}

Value spinOnce(Call& call, const Activity& wheel) {
    Spins& spins = wheel.of<Spins>(call.player);
    ++spins.made;
    // Absent once the stock is used up. That takes the cell out of the chances below and also
    // switches off the guarantee.
    const Value limited = limitedLeft(call.world, wheel) > 0 ? limitedCell(wheel) : Value();
    std::vector<Value> chances;
    for (const Value& cell : wheel.rows) {
        if (cell["pool"].integer() != 2 || limited.present())
            chances.push_back(Value::list({cell["weight"], cell["id"]}));
    }
    // The present spin counts, so with a guarantee of 50 the fiftieth spin without a limited prize
    // is sure to win it. If none is left the spin is drawn as usual and luck goes on rising.
    const bool due = ++spins.luck >= call.world.tables.systemNumber(SystemRow::wheelGuaranteeSpins);
    const Value cell =
        due && limited.present() ? limited : wheel.rows.find(call.world.draw(Value::list(chances)));
    call.player.gainAll(rewardsOf(cell));

    Record result{{"id", cell["id"]}};
    if (cell != limited) return result;
    // A limited prize won by chance restarts the count just as a guaranteed one does.
    spins.luck = 0;
    // Must come before the stock is read again, so that the number sent already leaves out this
    // prize.
    winnersOf(call.world, wheel).push_back(winnerRow(call.player));
    return result.set("num", limitedLeft(call.world, wheel));
}

void draw(Call& call) {
    enum Payment { FreeOnly = 0, TicketsOnly = 1, Both = 3 };
    const Activity wheel(call.world, name);
    const std::int64_t draws = call.number("summonNum");
    std::int64_t& freeLeft = call.player.today<FreeSpins>().left;
    const std::int64_t payment = call.number("summonType");
    require((draws == 1 || draws == 10) && call.id("activeBatch") == wheel.round, badRequest);
    require(payment == FreeOnly || payment == TicketsOnly || payment == Both, badRequest);
    // The client may know only yesterday's free spins.
    const std::int64_t free = payment == FreeOnly      ? draws
                              : payment == TicketsOnly ? 0
                                                       : std::min(freeLeft, draws);
    // FreeOnly wants the whole batch free and fails here if fewer are left. Both takes what there
    // is and pays tickets for the rest: 2 left and 10 draws make 2 free spins and 8 tickets.
    require(free <= freeLeft, "activeTurnTable_NumNotEnough");
    freeLeft -= free;
    if (draws > free) call.player.spend(ClintEnum::wheelTicket, draws - free);

    std::vector<Value> results;
    while (std::ssize(results) < draws) results.push_back(spinOnce(call, wheel));
    call.reply.set("luckDrawData", Value::list(results));
    tellCounters(call, wheel);
}

void openChest(Call& call) {
    Spins& spins = Activity(call.world, name).of<Spins>(call.player);
    const Value chest = call.row("activeWheelBox", call.number("skipID"));
    // The client may show the round before.
    require(spins.made >= chest["times"].integer(), "activeTurnTable_NumNotEnough");
    spins.chests.claim(call.player, chest, true);
    call.reply.set("times_award", spins.chests.list());
}

void exchange(Call& call) {
    const Activity wheel(call.world, name);
    require(call.text("jsonName") == "JSONActiveWheelShop", badRequest);
    // The same start goes to tellExchanges, so the limit and the counts shown cover the same
    // purchases.
    buyGoods(call.player, shopName, call.row(shopName, call.id("goodsId")), call.number("goodsNum"),
             wheel.start);
    tellExchanges(call, wheel);
}

void settle(World& world) {
    const Activity wheel(world, name);
    Spins& spins = wheel.of<Spins>(world.veteran());
    // Equal numbers mean that none of the 32 spins has won the limited prize.
    spins.made = spins.luck = 32;
    spins.chests.mark(1);
    const std::vector<Player*> residents = world.residents();
    // Needs at least five residents, as at() throws beyond the end. The two winners also take two
    // prizes from the round's stock.
    winnersOf(world, wheel) = {winnerRow(*residents.at(1)), winnerRow(*residents.at(4))};
}

constexpr Command commands[] = {{"getTurnTableInfo", getTurnTableInfo},
                                {"getActiveTurnTableLuckDraw", draw},
                                {"getActiveTurnTableBox", openChest},
                                {"ActiveWheelShopExchange", exchange}};

}  // namespace

extern const Feature luckyWheelFeature{.commands = commands, .settle = settle};

}  // namespace server
