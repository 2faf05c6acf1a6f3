/*
 * Builds battle reports by hand, so that a test states just its actions and the fields it cares
 * about. Rows pass between the helpers as JSON text: `hit` writes one target, `hits` joins
 * several, and a `Turn` parses them back when it becomes an action's row.
 */
#include "Reports.h"

#include <gtest/gtest.h>

namespace {

Value parsed(const std::string& json) {
    // A failure here names the bad text, and the test still runs on with the absent value.
    const Value value = Value::parse(json);
    EXPECT_FALSE(value.isAbsent()) << json;
    return value;
}

Value side(int comp) {
    Record rows;
    for (int place = 1; place <= 5; ++place) {
        // Side 0 gets cards 118001 to 118005 and side 1 gets 117001 to 117005, so a card tells its
        // side.
        const int card = (comp == 0 ? 118000 : 117000) + place;
        rows.set(std::to_string(place),
                 Value::list({card, 1000, 1000, place, comp, card * 100 + 1, 0, 0, Value::list({}), place * 5,
                              0, place == 2 ? 60012 : 0, 0, 0}));
    }
    return rows.set("6", Value::list({0, 0, 0, 6, comp}));
}

}  // namespace

Value Reports::report(const std::vector<Value>& actions, const Record& fields) {
    Record all{
        {"fightType", 5}, {"fbid", 0}, {"mH", side(0)}, {"eH", side(1)}, {"runList", Value::list(actions)},
        {"isWin", true}};
    for (const auto& [name, value] : fields.fields()) all.set(name, value);
    return all;
}

Reports::Turn::operator Value() const {
    return Value::list({position, skill, parsed(targets), Value::list({}), mp, allDamage, energy, combo,
                        parsed(comboTargets), parsed(buffs), parsed(extras), dotHp, hp, round, side});
}

std::string Reports::hit(int position, double hp, double damage, const std::string& extras,
                         const std::string& buffs, int kind) {
    return Value::list({position, hp, parsed(buffs), damage, kind, parsed(extras)}).toJson();
}

std::string Reports::hits(const std::vector<std::string>& rows) {
    std::vector<Value> all;
    for (const std::string& row : rows) all.push_back(parsed(row));
    return Value::list(all).toJson();
}
