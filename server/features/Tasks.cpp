#include "server/features/Tasks.h"

#include "server/Command.h"

namespace server {

// Of each kind of main task the first is under way. Daily progress is not counted.
Value taskBlock(Player& player) {
    Record underWay;
    for (const Value& task : player.tables()["task"]) {
        const std::string kind = task["taskType"].text();
        if (task["isDayDuty"].integer() != 1 && underWay[kind].isAbsent()) underWay.set(kind, task["id"]);
    }
    return Record{{"dtHasCard", player.heroes.size()},
                  {"dtTupo", player.evolutions},
                  {"dailyTaskList", Value::list({})},
                  {"mainTaskList", mapBlock(underWay)}};
}

namespace {

void snapshot(Call& call) {
    call.reply.set("task", taskBlock(call.player));
}

}  // namespace

extern const Feature tasksFeature{{}, snapshot};

}  // namespace server
