/*
 * Rewards players for amounts recharged or spent during an activity. A command builds an Amounts
 * for its call, which reads the player's deeds since the activity's start and finds his claims;
 * shown and payments describe them, and claim hands out a tier. No total is stored: sums are
 * worked out from the log each time, and only the claims are kept.
 */
#include <algorithm>

#include "server/Activity.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Rewards.h"

namespace server {

namespace {

// One of the three activities that reward an amount recharged or spent, as one player has it now.
class Amounts {
public:
    // activity must stay declared before log_ and claimed_, because members are set up in the
    // order of their declaration and both read it. log_ is a copy, so deeds counted later in the
    // call do not show in it; claimed_ is a reference to kept state, so a claim outlives this
    // object.
    Amounts(Call& call, const std::string& name, std::string_view deed)
        : activity(call.world, name),
          call_(call),
          log_(deedLog(call.player, deed, activity.start)),
          claimed_(activity.of<Claims>(call.player).byActivity[name]) {}

    std::int64_t total() const {
        return sumOf([](const DeedDone&) { return true; });
    }

    // The activity's row, and its tiers with their states.
    Record shown() const {
        // A claimed tier shows 2 although it is still reached; 1 is ready to claim, and 0 is not
        // reached yet.
        std::vector<Value> tiers;
        for (const Value& tier : activity.rows)
            tiers.push_back(Record(tier).set("isGet", claimed_.has(tier["id"].integer()) ? 2
                                                      : isReached(tier)                  ? 1
                                                                                         : 0));
        return {{"clintShowCsv", activity.row}, {"clintShowList", Value::list(tiers)}};
    }

    // Payments of 60 and 30 on one date give an addPay of 90, a oncePay of 60 and 30, and a dayPay
    // of 90 under that date.
    Record payments() const {
        std::vector<Value> single;
        Record byDate;
        for (const DeedDone& payment : log_) {
            const std::string date = dateText(payment.time).substr(0, 10);
            single.push_back(payment.amount);
            byDate.set(date, byDate[date].integer() + payment.amount);
        }
        return {{"addPay", std::to_string(total())},
                {"oncePay", Value::list(single)},
                {"dayPay", mapBlock(byDate)}};
    }

    void claim(std::string_view field) {
        // The tier is looked up and tested again here, so the state that the client was shown does
        // not count.
        const Value tier = activity.rows.find(call_.number(field));
        claimed_.claim(call_.player, tier, isReached(tier));
    }

    const Activity activity;

private:
    struct Claims {
        std::map<std::string, Tiers> byActivity;
    };

    template <class Test>
    std::int64_t sumOf(Test counts) const {
        std::int64_t sum = 0;
        for (const DeedDone& done : log_) sum += counts(done) ? done.amount : 0;
        return sum;
    }

    bool isReached(const Value& tier) const {
        // costNum stands in where a tier has no payNum. A "once" tier wants a single amount of
        // exactly the target: 100 does not reach a tier of 60.
        const std::int64_t target = tier["payNum"].integer(tier["costNum"].integer());
        if (tier["type"].view() == "once") return std::ranges::count(log_, target, &DeedDone::amount) > 0;
        if (tier["type"].view() != "day") return total() >= target;
        // Days count from 1, so a payDate of 3 takes only what was done two days after the start.
        return target <= sumOf([&](const DeedDone& done) {
                   return daysBetween(activity.start, done.time) + 1 == tier["payDate"].integer();
               });
    }

    Call& call_;
    std::vector<DeedDone> log_;
    Tiers& claimed_;
};

void getPay(Call& call) {
    require(call.number("activeId") == 0, badRequest);
    const Amounts pay(call, "activePay", Deed::payment);
    call.reply = pay.shown().set("activePayId", pay.activity.row["id"]).set("activePayInfo", pay.payments());
}

void claimPay(Call& call) {
    Amounts pay(call, "activePay", Deed::payment);
    pay.activity.requireNamed(call);
    pay.claim("activePayId");
}

void getOpeningPay(Call& call) {
    require(call.number("activeId") == 0, badRequest);
    const Amounts pay(call, "activePayOpenServer", Deed::payment);
    call.reply = pay.shown()
                     .set("startTime", pay.activity.row["startTime"])
                     .set("endTime", pay.activity.row["endTime"])
                     .set("activePayOpenServerInfo", pay.payments());
}

void openOpeningTab(Call& call) {
    const std::string type = call.text("type");
    require(call.text("activeName") == "activePayOpenServer" &&
                (type == "add" || type == "once" || type == "day"),
            badRequest);
}

void claimOpeningPay(Call& call) {
    Amounts(call, "activePayOpenServer", Deed::payment).claim("activePayOpenServerId");
}

// Serves both getCost and the snapshot, so the client gets the same block either way.
Record costBlock(Call& call) {
    const Amounts cost(call, "activeCost", Deed::spending);
    return cost.shown().set("activeCostInfo", Record{{"addCost", std::to_string(cost.total())}});
}

void getCost(Call& call) {
    require(call.number("activeId") == 0, badRequest);
    call.reply = costBlock(call);
}

void claimCost(Call& call) {
    Amounts cost(call, "activeCost", Deed::spending);
    cost.activity.requireNamed(call);
    cost.claim("activeCostId");
}

void snapshot(Call& call) {
    call.reply.set("activeCost", asOwnReply(call, costBlock));
}

void settle(World& world) {
    // The same deed is counted for the activeCostRank standings, so this can place the veteran
    // there as well.
    countDeed(world.veteran(), Deed::spending, 1200);
}

constexpr Command commands[] = {{"getActivePayInfos", getPay},
                                {"activePayAward", claimPay},
                                {"getactivePayOpenServerInfos", getOpeningPay},
                                {"getCsvActivePayOpenServer", openOpeningTab},
                                {"activePayOpenServerAward", claimOpeningPay},
                                {"getActiveCostInfos", getCost},
                                {"activeCostAward", claimCost}};

}  // namespace

extern const Feature amountRewardsFeature{.commands = commands, .snapshot = snapshot, .settle = settle};

}  // namespace server
