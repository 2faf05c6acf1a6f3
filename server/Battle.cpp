#include "server/Battle.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "server/World.h"

namespace server {

namespace {

constexpr int mostRounds = 20;

// The kinds of hit that the client labels.
enum Hit { Plain = 0, Dodged = 1, Critical = 2 };

struct Stand {
    Fighter fighter;
    double hp = 0;
    double dealt = 0;
    int mp = 0;
    Value attack;    // rows of the table "skill"
    Value ultimate;  // absent for those who have none that strikes the enemy

    bool alive() const { return hp > 0; }
};

using Field = std::array<Stand, 6>;

class Battle {
public:
    Battle(World& world, const Side& mine, const Side& enemies)
        : world_(world), fields_{lineUp(mine), lineUp(enemies)} {}

    Record fight();

private:
    Field lineUp(const Side& side);
    bool standing(int side) const { return std::ranges::any_of(fields_[side], &Stand::alive); }
    // One fighter's turn, as a row of the report.
    Value act(int round, int side, std::size_t place);
    // One hit on its way to the target, as a row of the report.
    Value hit(Stand& actor, const Value& skill, Stand& target, std::int64_t position);

    World& world_;
    std::array<Field, 2> fields_;
};

Field Battle::lineUp(const Side& side) {
    Field field;
    for (std::size_t place = 0; place < side.size(); ++place) {
        Stand& stand = field[place];
        stand.fighter = side[place];
        stand.hp = side[place].card > 0 ? side[place].hp : 0;
        const Value skin = world_.tables["skin"].find(side[place].skin);
        stand.attack = world_.tables["skill"].find(skin["atkTypeId"]);
        for (const char* column : {"skill1", "skill2", "skill3"}) {
            const Value skill = world_.tables["skill"].find(skin[column]);
            if (skill["atkSkill"].integer() == 2 && skill["targetType"].view() != "team")
                stand.ultimate = skill;
        }
    }
    return field;
}

Value fighterRows(const Field& field, int side) {
    Record rows;
    for (std::size_t place = 0; place < field.size(); ++place) {
        const Fighter& fighter = field[place].fighter;
        const std::int64_t position = static_cast<std::int64_t>(place) + 1;
        const double hp = std::floor(field[place].hp);
        rows.set(std::to_string(position),
                 fighter.card > 0
                     ? Value::list({fighter.card, hp, hp, position, side, fighter.skin, 0, 0, Value::list({}),
                                    std::min<std::int64_t>(fighter.evolution, 30), 0, 0, 0, 0})
                     : Value::list({0, 0, 0, position, side}));
    }
    return rows;
}

// The places that a skill reaches, by its target type; the first is the one aimed at.
std::vector<std::size_t> targets(const Field& field, std::size_t actor, std::string_view type) {
    std::vector<std::size_t> order = {0, 1, 2, 3, 4, 5};
    std::erase_if(order, [&](std::size_t place) { return !field[place].alive(); });
    // The front row shields the back row; within a row the nearest column comes first.
    std::ranges::stable_sort(order, {}, [&](std::size_t place) {
        const bool behind = (place >= 3) != (type == "backrow");
        const int distance = std::abs(static_cast<int>(place % 3) - static_cast<int>(actor % 3));
        return std::pair(type == "weakest" ? field[place].hp : 0.0, behind * 3 + distance);
    });
    if (order.empty() || type == "all") return order;
    const std::size_t first = order.front();
    std::erase_if(order, [&](std::size_t place) {
        const bool sameRow = place / 3 == first / 3;
        const bool sameColumn = place % 3 == first % 3;
        if (type == "line") return !sameColumn;
        if (type == "cross") return !sameRow && !sameColumn;
        if (type == "horizontal" || type == "row" || type == "frontrow" || type == "backrow") return !sameRow;
        return place != first;
    });
    return order;
}

Value Battle::hit(Stand& actor, const Value& skill, Stand& target, std::int64_t position) {
    const bool ultimate = skill["atkSkill"].integer() == 2;
    const std::size_t luck = world_.pick(20);
    const Hit kind = ultimate ? Plain : luck == 0 ? Dodged : luck < 3 ? Critical : Plain;
    const double strength =
        skill["damagePer"].number(100) / 100 * (0.9 + 0.01 * static_cast<double>(world_.pick(21)));
    const double factor = kind == Dodged ? 0 : kind == Critical ? 1.5 : 1;
    const double damage = std::floor(actor.fighter.attack * strength * factor);
    target.hp = std::max(0.0, target.hp - damage);
    actor.dealt += damage;

    const std::int64_t buff = kind == Dodged ? 0 : skill["buff"].integer();
    const Value gained = buff > 0 ? Value::list({buff}) : Value::list({});
    return Value::list({position, target.hp, Record{{"adf", gained}, {"rmf", Value::list({})}}, damage,
                        static_cast<int>(kind)});
}

Value Battle::act(int round, int side, std::size_t place) {
    Stand& actor = fields_[side][place];
    const bool ultimate = actor.mp >= 100 && !actor.ultimate.isAbsent();
    const Value& skill = ultimate ? actor.ultimate : actor.attack;
    actor.mp = ultimate ? 0 : std::min(actor.mp + 50, 100);

    Field& others = fields_[1 - side];
    const double before = actor.dealt;
    std::vector<Value> hits;
    for (std::size_t target : targets(others, place, skill["targetType"].view())) {
        hits.push_back(hit(actor, skill, others[target], static_cast<std::int64_t>(target) + 1));
    }
    const double total = ultimate ? actor.dealt - before : 0;
    const Value none = Value::list({});
    return Value::list({place + 1, skill["id"].integer(), Value::list(hits), none, actor.mp, total, 0, 0,
                        none, none, Record{}, 0, std::floor(actor.hp), round, side});
}

Record Battle::fight() {
    Record report{{"mH", fighterRows(fields_[0], 0)}, {"eH", fighterRows(fields_[1], 1)}};
    std::vector<Value> actions;
    for (int round = 1; round <= mostRounds; ++round) {
        for (std::size_t turn = 0; turn < 12; ++turn) {
            const int side = static_cast<int>(turn % 2);
            if (!standing(0) || !standing(1)) break;
            if (fields_[side][turn / 2].alive()) actions.push_back(act(round, side, turn / 2));
        }
    }
    const auto damage = [](const Field& field) {
        Record map;
        for (std::size_t place = 0; place < field.size(); ++place)
            map.set(std::to_string(place + 1), field[place].dealt);
        return map;
    };
    report.set("runList", Value::list(actions))
        .set("mde", damage(fields_[0]))
        .set("ede", damage(fields_[1]))
        .set("isWin", !standing(1));
    return report;
}

}  // namespace

Record fightBattle(World& world, const Side& mine, const Side& enemies) {
    return Battle(world, mine, enemies).fight();
}

}  // namespace server
