/*
 * Tells the client the state of the main and daily tasks and pays out those that are done. Only
 * the claimed ids are stored here: progress is read when it is asked for, by isDoneToday from the
 * day's deeds and by hasReached from the player himself. A claim checks that the task is open,
 * lets the claimed tiers pay it, and answers with the whole block from taskBlock, which the
 * snapshot sends too.
 */
#include "server/features/Tasks.h"

#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Modes.h"
#include "server/features/Recharge.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

// Of a player for the main tasks, of a player's day for the daily ones.
struct TasksDone {
    Tiers claimed;
};

bool isDaily(const Value& task) {
    return task["isDayDuty"].integer() == 1;
}

// Main tasks follow each other in chains, which share all but the last two digits of their ids.
std::string chainOf(const Value& task) {
    // Tasks 10203 and 10217 both belong to chain 102.
    return std::to_string(task["id"].integer() / 100);
}

std::int64_t monthCardDays(Player& player, int card) {
    // A card that has run out gives 0 instead of a negative number.
    return std::max<std::int64_t>(daysBetween(player.world().now(), monthCardEnd(player, card)), 0);
}

bool isDoneToday(Player& player, const Value& task) {
    const std::string kind = task["taskType"].text();
    // These tasks have no count: they are done for as long as the card runs. Every kind with this
    // beginning but "monthCard" itself stands for card 2.
    if (kind.starts_with("monthCard"))
        return monthCardEnd(player, kind == "monthCard" ? 1 : 2) > player.world().now();
    return deedsToday(player, kind) >= task["taskValue"].integer();
}

// Each chain's first open task, or its last one times 1000 when all are claimed.
Record mainTasks(Player& player) {
    constexpr std::int64_t claimedFactor = 1000;
    Record chains;
    std::set<std::string> underWay;
    for (const Value& task : player.tables()["task"]) {
        // Once a chain has an open task its later rows are skipped, so the table must list each
        // chain in its order.
        if (isDaily(task) || underWay.contains(chainOf(task))) continue;
        const std::int64_t id = task["id"].integer();
        const bool claimed = player.state<TasksDone>().claimed.has(id);
        // A later row replaces the entry of an earlier one. With 10101 claimed and 10102 open,
        // 10101000 gives way to 10102; with both claimed and no more to come, 10102000 remains.
        chains.set(chainOf(task), claimed ? id * claimedFactor : id);
        if (!claimed) underWay.insert(chainOf(task));
    }
    return chains;
}

Record dailyTasks(Player& player) {
    Record tasks;
    for (const Value& task : player.tables()["task"]) {
        if (!isDaily(task)) continue;
        const std::int64_t count = deedsToday(player, task["taskType"].view());
        // A list holds the count and then the mark of a claim. A month card's task can be claimed
        // with a count of 0, and then an object carries the mark alone, under the same index 1.
        // Tasks neither begun nor claimed are left out.
        if (player.today<TasksDone>().claimed.has(task["id"].integer()))
            tasks.set(task["id"].text(), count > 0 ? Value::list({count, 1}) : Value(Record{{"1", 1}}));
        else if (count > 0)
            tasks.set(task["id"].text(), Value::list({count}));
    }
    return tasks;
}

void getTaskInfos(Call& call) {
    call.reply = Record(taskBlock(call.player));
}

void dailyTaskAward(Call& call) {
    const Value task = call.row("task", call.number("taskId"));
    require(isDaily(task) && call.player.level > task["needLv"].integer(), badRequest);
    call.player.today<TasksDone>().claimed.claim(call.player, task, isDoneToday(call.player, task));
    getTaskInfos(call);
}

void mainTaskAward(Call& call) {
    const Value task = call.row("task", call.number("taskId"));
    // Only the first open task of a chain passes. Later ones differ from the entry, and a finished
    // chain holds an id times 1000, which matches none of its tasks.
    require(mainTasks(call.player)[chainOf(task)].sameId(task["id"]), badRequest);
    call.player.state<TasksDone>().claimed.claim(call.player, task, hasReached(call.player, task));
    getTaskInfos(call);
}

void snapshot(Call& call) {
    call.reply.set("task", taskBlock(call.player));
}

// Of what the veteran has reached in a chain, only the last is still to be claimed.
void settle(World& world) {
    Player& veteran = world.veteran();
    Value before;
    for (const Value& task : world.tables["task"]) {
        // Reaching a task marks the one before it: with three reached, the second marks the first,
        // the third marks the second, and the third stays open. This compares neighbouring rows,
        // so a chain must stand together in the table.
        if (!isDaily(task) && chainOf(before) == chainOf(task) && hasReached(veteran, task))
            veteran.state<TasksDone>().claimed.mark(before["id"].integer());
        before = task;
    }
}

constexpr Command commands[] = {
    {"getTaskInfos", getTaskInfos}, {"dailyTaskAward", dailyTaskAward}, {"mainTaskAward", mainTaskAward}};

}  // namespace

extern const Feature tasksFeature{.commands = commands, .snapshot = snapshot, .settle = settle};

Value taskBlock(Player& player) {
    Record block{{"dtHasCard", player.heroes.size()},
                 {"dtTupo", player.evolutions},
                 {"dailyTaskList", mapBlock(dailyTasks(player))},
                 {"mainTaskList", mapBlock(mainTasks(player))}};
    // The days left are told of a card that was bought once.
    for (int card : {1, 2}) {
        // A card never bought has no end and is left out, while one that has run out is told with
        // 0 days.
        if (monthCardEnd(player, card) > 0)
            block.set("month" + std::to_string(card), monthCardDays(player, card));
    }
    return block;
}

bool hasReached(Player& player, const Value& task) {
    const std::string_view kind = task["taskType"].view();
    const std::int64_t target = task["taskValue"].integer();
    if (kind == "arenaRank") {
        const std::int64_t rank = Ladder::of(player, ClintEnum::jingjichang).rankOf(player);
        // A better rank is a smaller number, so the comparison is turned round, and 0 must be kept
        // from passing as the best rank.
        return rank > 0 && rank <= target;
    }
    // The first digit of the target picks the stage to compare with: a target that begins with 2
    // is an elite stage.
    if (kind == "pve")
        return (task["taskValue"].text().starts_with('2') ? player.eliteStage : player.normalStage) >= target;
    if (kind == "level") return player.level >= target;
    if (kind == "power") return player.power() >= target;
    if (kind == "hasCard") return std::ssize(player.heroes) >= target;
    if (kind == "cardEvo") return player.evolutions >= target;
    if (kind == "climbTower") return modeBest(player, ClintEnum::challengTown).stage >= target;
    if (kind == "warfare") return modeBest(player, ClintEnum::zhanyi).stage >= target;
    // The arena fights are those of today alone. A kind that is not known here is never reached.
    return kind == "arenaChance" && deedsToday(player, Deed::arena) >= target;
}

}  // namespace server
