/*
 * Reads the fields of a call strictly and finds the handler for an act or a fight type. The
 * readers of single fields test the kind first and pass the result to checked, which returns the
 * field or ends the call by throwing a Refusal. The two finders search the features in order, so
 * the first match wins, and give nullptr when there is none.
 */
#include "server/Command.h"

#include "server/ServerLog.h"

namespace server {

namespace {

Value checked(const Value& fields, std::string_view name, bool fits, const char* kind) {
    // `fits` was worked out by the caller; the name and kind serve only the log.
    if (fits) return fields[name];
    serverLog("the field \"" + std::string(name) + "\" must be " + kind);
    throw Refusal{badRequest};
}

bool whole(const Value& value) {
    // Comparing with the integer written out again rejects "1.5", "12a" and "007", while "-5"
    // passes.
    return value.text() == std::to_string(value.integer());
}

}  // namespace

std::int64_t Call::number(std::string_view name) const {
    return checked(fields, name, fields[name].isNumber() && whole(fields[name]), "a whole number").integer();
}

std::string Call::text(std::string_view name) const {
    return checked(fields, name, fields[name].isText(), "a text").text();
}

bool Call::flag(std::string_view name) const {
    return checked(fields, name, fields[name].kind() == Value::Kind::Boolean, "true or false").boolean();
}

Value Call::list(std::string_view name) const {
    return checked(fields, name, fields[name].isList(), "a list");
}

std::int64_t Call::digits(std::string_view name) const {
    return checked(fields, name, fields[name].isText() && whole(fields[name]), "digits in a text").integer();
}

std::int64_t Call::id(std::string_view name) const {
    // Ids may come as 12 or "12". A missing field goes to number, which refuses it.
    return fields[name].isText() ? digits(name) : number(name);
}

Value Call::row(const std::string& table, std::int64_t rowId) const {
    const Value found = world.tables[table].find(rowId);
    // Callers can use the row without testing it, since an unknown id is refused here.
    require(!found.isAbsent(), badRequest);
    return found;
}

const Command* findCommand(std::string_view act) {
    for (const Feature* feature : allFeatures()) {
        for (const Command& command : feature->commands) {
            if (command.act == act) return &command;
        }
    }
    return nullptr;
}

const FightType* findFightType(std::int64_t type) {
    for (const Feature* feature : allFeatures()) {
        for (const FightType& fight : feature->fights) {
            if (fight.type == type) return &fight;
        }
    }
    return nullptr;
}

}  // namespace server
