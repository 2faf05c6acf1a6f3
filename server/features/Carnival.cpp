/*
 * Runs a week of tasks, gifts, discounted goods and chests that starts with the role, and leaves
 * three more days to collect. Everything hangs on startOf: dayOf counts from it, lists open by
 * that day, and deeds count from that moment. A task is found through its list, judged by
 * isAchieved and recorded by claimTask, which adds its points to the liveness that opens the
 * chests. carnivalBlock puts the whole state together for the client.
 */
#include <algorithm>

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Rewards.h"
#include "server/features/SevenDays.h"
#include "server/features/Tasks.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

constexpr std::int64_t dayCount = 7;
// Counted from the start like dayCount, so days 8 to 10 serve for collecting what was earned.
constexpr std::int64_t daysToClaim = 10;
constexpr std::int64_t giftsTab = 1, shopTab = 4;

// A role's carnival begins with the role, unless another start is set.
struct Carnival {
    std::optional<std::int64_t> start;
    Tiers tasks;  // with the gifts for logging in
    Tiers recharges;
    Tiers goods;
    // A running total that chests are measured against but do not use up.
    std::int64_t liveness = 0;
    // The numbers of the opened chests, in order from 1, so the size also tells which comes next.
    std::vector<Value> chests;
};

std::int64_t startOf(Player& player) {
    return dayStart(player.state<Carnival>().start.value_or(player.created));
}

std::int64_t dayOf(Player& player) {
    // The first day is 1, not 0: a start two days ago makes today day 3.
    return daysBetween(startOf(player), player.world().now()) + 1;
}

bool isRecharge(const Value& task) {
    return task["taskType"].view() == Deed::payment;
}

Tiers& claimsOf(Player& player, const Value& task) {
    // Recharge tasks are kept apart because the client gets their claims in a field of their own.
    // Reading and claiming both come through here, so they agree on the place.
    return isRecharge(task) ? player.state<Carnival>().recharges : player.state<Carnival>().tasks;
}

template <class Things, class Test>
std::int64_t howMany(const Things& things, Test test) {
    return std::ranges::count_if(things, [&](const auto& thing) { return test(thing.second); });
}

// How far a task that counts has come; nothing for those that are simply done or not.
std::optional<std::int64_t> countOf(Player& player, std::string_view kind) {
    // Skill levels are stored from 0, so the fifth level is 4. Exclusive pieces are told by their
    // id, from 67000 on.
    constexpr std::int64_t green = 1, fifthLevel = 4, firstExclusive = 67000;
    // These have no number to show; isAchieved asks hasReached about them instead.
    if (kind == "pve" || kind == "arenaRank" || kind == "warfare" || kind == "power") return std::nullopt;
    // Counts the days since the start, whether or not the player came on each of them.
    if (kind == "login") return dayOf(player);
    if (kind == "xCardEvo")
        return howMany(player.heroes, [](const Hero& hero) { return hero.evolution >= green; });
    if (kind == "xEquipAwaken")
        return howMany(player.equips, [](const Equip& piece) { return piece.awakening > 0; });
    if (kind == "xExclusiveEquipLv")
        return howMany(player.equips,
                       [](const Equip& piece) { return piece.id >= firstExclusive && piece.evolution > 0; });
    std::int64_t count = 0;
    if (kind == "xSkillLv") {
        for (const auto& [uid, hero] : player.heroes)
            count +=
                std::ranges::count_if(hero.skills, [](std::int64_t level) { return level >= fifthLevel; });
    } else if (kind == "ultimateSkillLv") {
        // Takes the best skill and adds 1 because levels start at 0. Without any skill the count
        // stays 0.
        for (const auto& [skill, level] : player.uniqueSkills) count = std::max(count, level + 1);
    } else {
        // Other kinds double as the name of the deed to look up, except for one that is counted
        // under plunder. Deeds from before the start do not count.
        count = deedsSince(player, kind == "galacticRobbing" ? Deed::plunder : kind, startOf(player));
    }
    return count;
}

bool isAchieved(Player& player, const Value& task) {
    const std::optional<std::int64_t> count = countOf(player, task["taskType"].view());
    // Reaching the value exactly is enough: a count of 5 fulfils a value of 5.
    return count ? *count >= task["taskValue"].integer() : hasReached(player, task);
}

Value taskOf(World& world, const Value& list, const Value& id) {
    // The id alone does not tell the table, so a task has to be looked up together with its list.
    return world.tables[list["tab"].integer() == giftsTab ? "activeCarnivalLogin" : "activeCarnivalTask"]
        .find(id);
}

Value entriesOf(Player& player, const Value& list) {
    Record entries;
    for (const Value& id : list["taskId"].decoded()) {
        const Value task = taskOf(player.world(), list, id);
        // 2 is claimed, 1 can be claimed, 0 is open. The claim is tested first, so a claimed task
        // stays at 2 whatever its count is now.
        const int state = claimsOf(player, task).has(id.integer()) ? 2 : isAchieved(player, task) ? 1 : 0;
        const std::optional<std::int64_t> count = countOf(player, task["taskType"].view());
        // A task with a count travels as count and state, such as 3 and 0 while 5 are needed. One
        // without a count sends its state under the key 1.
        entries.set(id.text(), count ? Value::list({*count, state}) : Value(Record{{"1", state}}));
    }
    return mapBlock(entries);
}

Record carnivalBlock(Player& player) {
    Record lists;
    for (const Value& list : player.tables()["activeCarnivalList"]) {
        // The lists of the shop name goods instead of tasks, so taskOf would search the wrong
        // table for them.
        if (list["tab"].integer() != shopTab) lists.set(list["id"].text(), entriesOf(player, list));
    }
    const Carnival& carnival = player.state<Carnival>();
    const std::int64_t start = startOf(player);
    // The day shown stops at 7, even on day 9. The two end times are the last moments of day 7 and
    // day 10, and the second agrees with requireOpen.
    return {{"days", std::to_string(std::min(dayOf(player), dayCount))},
            {"totalPay", deedsSince(player, Deed::payment, start)},
            {"taskList", mapBlock(lists)},
            {"taskEndTime", dateText(dayStart(start, dayCount) - 1)},
            {"awardEndTime", dateText(dayStart(start, daysToClaim) - 1)},
            {"liveness", std::to_string(carnival.liveness)},
            {"tlpayAward", carnival.recharges.text()},
            {"discountId", carnival.goods.text()},
            {"livenessAward", Value::list(carnival.chests).toJson()}};
}

void getTaskInfoSeven(Call& call) {
    call.reply.set("sevenDayTask", carnivalBlock(call.player));
}

// Tasks, goods and chests can be had until the rewards end.
void requireOpen(Player& player) {
    require(dayOf(player) <= daysToClaim, "common_func_disable");
}

// Whether the list is of a day that the player has reached, and names the row.
bool offers(Player& player, const Value& list, std::int64_t id) {
    const Value ids = list["taskId"].decoded();
    // Lists of earlier days stay open, so missed tasks can be made up.
    return list["day"].integer() <= dayOf(player) &&
           std::any_of(ids.begin(), ids.end(), [id](const Value& named) { return named.integer() == id; });
}

// Two commands share this body: one takes only recharge tasks, the other everything else, and each
// refuses the other's.
template <bool forRecharge>
void claimTask(Call& call) {
    Player& player = call.player;
    requireOpen(player);
    const std::int64_t id = call.number("taskId");
    const Value list = call.row("activeCarnivalList", call.number("listId"));
    const Value task = taskOf(call.world, list, id);
    // The list comes from the request too, so it must really name the task; otherwise a list of an
    // early day could open a task of a later one.
    require(offers(player, list, id) && isRecharge(task) == forRecharge, badRequest);
    claimsOf(player, task).claim(player, task, isAchieved(player, task));
    Carnival& carnival = player.state<Carnival>();
    carnival.liveness += task["activityPoint"].integer();
    call.reply.set("sevenDayTask", Record{{"listId", list["id"]},
                                          {"taskId", id},
                                          {"liveness", carnival.liveness},
                                          {"tlpayAward", carnival.recharges.text()}});
}

void buyDiscountGoods(Call& call) {
    requireOpen(call.player);
    const Value goods = call.row("activeCarnivalShop", call.number("shopId"));
    const Table& lists = call.world.tables["activeCarnivalList"];
    // Goods carry no day themselves. They are on sale when a shop list of a day already reached
    // names them.
    const bool onSale = std::any_of(lists.begin(), lists.end(), [&](const Value& list) {
        return list["tab"].integer() == shopTab && offers(call.player, list, goods["id"].integer());
    });
    call.player.spend(ClintEnum::diamond, goods["cost"].integer());
    call.player.state<Carnival>().goods.claim(call.player, goods, onSale);
    call.reply.set("shopId", goods["id"]);
}

void sevenDaysLiveAward(Call& call) {
    requireOpen(call.player);
    Carnival& carnival = call.player.state<Carnival>();
    const std::size_t next = carnival.chests.size();
    // Chests open strictly in order: after two, only number 3 is accepted, and its target and
    // reward are at index 2. The second test ends the row after the last chest.
    require(call.number("boxId") == std::ssize(carnival.chests) + 1 &&
                next < std::size(SystemRow::livenessChestTargets),
            badRequest);
    require(carnival.liveness >= call.world.tables.systemNumber(SystemRow::livenessChestTargets[next]),
            badRequest);
    call.player.gainAll(itemRewards(call.world.tables.systemList(SystemRow::livenessChestRewards[next])));
    carnival.chests.push_back(next + 1);
    call.reply.set("sevenDayTask", Record{{"livenessAward", Value::list(carnival.chests).toJson()}});
}

// Three of the town's activities are for young roles only. Where the opening rewards for recharging have
// ended, the usual ones take their place.
Value endedActivities(Player& player) {
    constexpr std::int64_t carnivalEntry = 1001, sevenDaysEntry = 1012, openingRechargeEntry = 1015,
                           grownUpLevel = 40;
    std::vector<Value> ended;
    // True from day 11 on, just when requireOpen begins to refuse claims.
    if (dayOf(player) > daysToClaim) ended.push_back(carnivalEntry);
    if (sevenDaysAreOver(player)) ended.push_back(sevenDaysEntry);
    if (player.level >= grownUpLevel) ended.push_back(openingRechargeEntry);
    return Value::list(ended);
}

void snapshot(Call& call) {
    call.reply
        .set("sevenDay", Record{{"mod", "getTaskInfoSeven"}, {"sevenDayTask", carnivalBlock(call.player)}})
        .set("shopEndList", Record{{"endAry", endedActivities(call.player)}});
}

void settle(World& world) {
    Carnival& carnival = world.veteran().state<Carnival>();
    // Puts the veteran on day 3, so the lists of three days are open to him.
    carnival.start = dayStart(world.now(), -2);
    for (std::int64_t task : {101, 1101, 1102}) carnival.tasks.mark(task);
    // Set by hand, because marking the tasks goes past claimTask, where their points would have
    // been added.
    carnival.liveness = 25;
}

constexpr Command commands[] = {{"getTaskInfoSeven", getTaskInfoSeven},
                                {"sevenDaysTaskAward", claimTask<false>},
                                {"sevenDaysLoginAward", claimTask<true>},
                                {"buyDiscountGoods", buyDiscountGoods},
                                {"sevenDaysLiveAward", sevenDaysLiveAward}};

}  // namespace

extern const Feature carnivalFeature{.commands = commands, .snapshot = snapshot, .settle = settle};

}  // namespace server
