/*
 * Works out which round of a repeating activity runs at a given time and lists the rows that
 * belong to it. The constructor refuses with "activeNotOpen" unless the plan has a positive number
 * of days.
 */
#include "server/Activity.h"

#include "server/Command.h"

namespace server {

Activity::Activity(World& world, const std::string& name) : Activity(world, name, world.now()) {}

Activity::Activity(World& world, const std::string& name, std::int64_t time) : rows(world.tables[name]) {
    Value plan;
    for (const Value& activity : world.tables["activities"]) {
        if (activity["name"].view() == name) plan = activity;
    }
    const std::int64_t days = plan["days"].integer();
    require(days > 0, "activeNotOpen");

    const std::int64_t passed = daysBetween(world.opened(), time);
    // With 7 days to a round and 9 passed, round is 2 and day is 3, so the start is the beginning
    // of the day two days earlier.
    round = passed / days + 1;
    day = passed % days + 1;
    start = dayStart(time, 1 - day);
    end = dayStart(start, days) - 1;
    row = Record(plan)
              .set("startTime", dateText(start))
              .set("endTime", dateText(end))
              .set("activeBatch", round);
}

Value Activity::list() const {
    return listOf(rows);
}

void Activity::requireNamed(const Call& call) const {
    require(call.id("activeId") == row["id"].integer(), badRequest);
}

Record asOwnReply(Call& call, Record (*block)(Call&)) {
    // A refusal becomes the code of this block, so that one closed activity does not fail the
    // whole login. Other exceptions pass through.
    try {
        return block(call).set("code", "success");
    } catch (const Refusal& refusal) {
        return {{"code", refusal.code}};
    }
}

Value winnerRow(const Player& player) {
    return Record{{"channel", player.server}, {"name", player.name}};
}

Value listOf(const Table& rows) {
    std::vector<Value> all;
    for (const Value& entry : rows) all.push_back(entry);
    return Value::list(all);
}

}  // namespace server
