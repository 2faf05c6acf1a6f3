#include "server/Battle.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "server/World.h"

namespace {

constexpr int mostRounds = 20;

// The kinds of hit that the client labels.
enum Hit { Plain = 0, Dodged = 1, Critical = 2 };

struct Stand {
    Fighter fighter;
    double hp = 0;
    int mp = 0;
    std::int64_t attackSkill = 0;
    std::int64_t ultimateSkill = 0;

    bool alive() const { return hp > 0; }
};

using Field = std::array<Stand, 6>;

Field lineUp(World& world, const Side& side) {
    Field field;
    for (std::size_t place = 0; place < side.size(); ++place) {
        Stand& stand = field[place];
        stand.fighter = side[place];
        stand.hp = side[place].card > 0 ? side[place].hp : 0;
        const Value skin = world.tables["skin"].find(side[place].skin);
        stand.attackSkill = skin["atkTypeId"].integer(skin["skill1"].integer());
        for (const char* column : {"skill1", "skill2", "skill3"}) {
            const Value skill = world.tables["skill"].find(skin[column].integer());
            if (skill["atkSkill"].integer() == 2) stand.ultimateSkill = skill["id"].integer();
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
std::vector<std::size_t> targets(const Field& field, std::size_t actor, const std::string& type) {
    std::vector<std::size_t> order = {0, 1, 2, 3, 4, 5};
    const bool back = type == "backrow";
    // The front row shields the back row; within a row the nearest column comes first.
    std::ranges::stable_sort(order, {}, [&](std::size_t place) {
        const bool behind = (place >= 3) != back;
        return std::pair(behind, std::abs(static_cast<int>(place % 3) - static_cast<int>(actor % 3)));
    });
    std::erase_if(order, [&](std::size_t place) { return !field[place].alive(); });
    if (order.empty()) return order;
    const std::size_t first = order.front();
    std::erase_if(order, [&](std::size_t place) {
        const bool sameRow = place / 3 == first / 3;
        const bool sameColumn = place % 3 == first % 3;
        if (type == "line") return !sameColumn;
        if (type == "cross") return !sameRow && !sameColumn;
        if (type == "horizontal" || type == "frontrow" || type == "backrow") return !sameRow;
        return place != first;
    });
    return order;
}

}  // namespace

Record fightBattle(World& world, const Side& mine, const Side& enemies) {
    std::array<Field, 2> fields = {lineUp(world, mine), lineUp(world, enemies)};
    std::array<std::array<double, 6>, 2> dealt{};
    const auto standing = [&](int side) { return std::ranges::any_of(fields[side], &Stand::alive); };

    Record report{{"mH", fighterRows(fields[0], 0)}, {"eH", fighterRows(fields[1], 1)}};
    std::vector<Value> actions;
    for (int round = 1; round <= mostRounds; ++round) {
        for (std::size_t turn = 0; turn < 12; ++turn) {
            const int side = static_cast<int>(turn % 2);
            const std::size_t place = turn / 2;
            Stand& actor = fields[side][place];
            if (!actor.alive() || !standing(1 - side)) continue;

            const bool ultimate = actor.mp >= 100 && actor.ultimateSkill > 0;
            const std::int64_t skill = ultimate ? actor.ultimateSkill : actor.attackSkill;
            actor.mp = ultimate ? 0 : std::min(actor.mp + 50, 100);

            std::vector<Value> hits;
            double total = 0;
            Field& others = fields[1 - side];
            for (std::size_t hit :
                 targets(others, place, world.tables["skill"].find(skill)["targetType"].text())) {
                const std::size_t luck = world.pick(20);
                const Hit kind = ultimate ? Plain : luck == 0 ? Dodged : luck < 3 ? Critical : Plain;
                const double factor = kind == Dodged ? 0 : kind == Critical ? 1.5 : ultimate ? 1.8 : 1;
                const double damage = std::floor(actor.fighter.attack * factor *
                                                 (0.9 + 0.01 * static_cast<double>(world.pick(21))));
                others[hit].hp = std::max(0.0, others[hit].hp - damage);
                total += damage;
                hits.push_back(Value::list({hit + 1, others[hit].hp,
                                            Record{{"adf", Value::list({})}, {"rmf", Value::list({})}},
                                            damage, static_cast<int>(kind)}));
            }
            dealt[side][place] += total;
            actions.push_back(Value::list({place + 1, skill, Value::list(hits), Value::list({}), actor.mp,
                                           ultimate ? total : 0.0, 0, 0, Value::list({}), Value::list({}),
                                           Record{}, 0, std::floor(actor.hp), round, side}));
        }
        if (!standing(0) || !standing(1)) break;
    }

    const auto damageMap = [](const std::array<double, 6>& damage) {
        Record map;
        for (std::size_t place = 0; place < damage.size(); ++place)
            map.set(std::to_string(place + 1), damage[place]);
        return map;
    };
    report.set("runList", Value::list(actions))
        .set("mde", damageMap(dealt[0]))
        .set("ede", damageMap(dealt[1]))
        .set("isWin", !standing(1));
    return report;
}
