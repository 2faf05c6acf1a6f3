#include "server/Activity.h"

#include "server/Refusal.h"
#include "server/World.h"

namespace server {

Activity::Activity(World& world, const std::string& name) : rows(world.tables[name]) {
    Value plan;
    for (const Value& activity : world.tables["activities"]) {
        if (activity["name"].view() == name) plan = activity;
    }
    const std::int64_t days = plan["days"].integer();
    require(days > 0, "activeNotOpen");

    const std::int64_t passed = daysBetween(world.opened(), world.now());
    round = passed / days + 1;
    day = passed % days + 1;
    start = dayStart(world.now(), 1 - day);
    end = dayStart(start, days) - 1;
    row = Record(plan)
              .set("startTime", dateText(start))
              .set("endTime", dateText(end))
              .set("activeBatch", round);
}

Value Activity::list() const {
    std::vector<Value> all;
    for (const Value& entry : rows) all.push_back(entry);
    return Value::list(all);
}

}  // namespace server
