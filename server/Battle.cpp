/*
 * Fights a whole battle at once and writes its report row by row. fightBattle() builds a Battle,
 * which copies both sides into its two fields; fight() gives the places their turns, and
 * takeTurn() picks a skill and goes on to strike() or help(). A strike sends each target through
 * hit(), which takes HP, may revive and lays the buff. All of these change the stands in place, so
 * the order of the steps decides what a row shows. The sides passed in stay as they were.
 */
#include "server/Battle.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "server/Buffs.h"
#include "server/World.h"

namespace server {

namespace {

// The kinds of hit that the client labels.
enum Hit { Plain = 0, Dodged = 1, Critical = 2, Absorbed = 4, Immune = 5 };

// The buffs whose type alone does not tell what they do.
enum BuffId { AttackUp = 10006, DefenceUp, CritUp, AttackDown, DefenceDown, Slow, Cleanse = 10021 };

constexpr int full = 100;  // of rage and of energy
constexpr double comboChance = 30;
constexpr std::int64_t comboEvolution = 6;
// Of the answers that a hero with a unique skill gives.
constexpr double counterChance = 20;
constexpr double copyChance = 20;
constexpr double revivalChance = 25;

struct Stand : Fighter {
    std::string key() const { return std::to_string(position); }
    // Asked for a counter and for a copy, but not for a revival, which concerns a hero who has
    // just fallen.
    bool mayAnswer() { return alive() && !unique.isAbsent() && !buffs.find("daze"); }

    int position = 0;
    int rage = 0;
    int energy = -1;  // stays below 0 without a unique skill
    double dealt = 0;
    bool revived = false;
    Buffs buffs;
    // Rows of "skill"; all but the first may be absent.
    Value normal, ultimate, third, unique;
};

using Field = std::array<Stand, 6>;

// The row of one target, while it is being written.
struct Blow {
    Stand* target;
    std::vector<Value> columns;
    Record extras;
};

// One row of the report, while it is being written.
struct Action {
    Stand& actor;
    int side;
    Value skill;
    std::vector<Blow> hits;
    Value combo;
    std::vector<Blow> comboHits;
    Record extras;
    double woundDamage = 0;
    double total = 0;  // for the banner; 0 shows none
};

bool helps(const Value& skill) {
    return skill["targetType"].view() == "team" || skill["targetType"].view() == "weakestFriend";
}

bool standing(const Field& field) {
    return std::ranges::any_of(field, &Stand::alive);
}

// Whom a skill reaches, by its target type; the first is the one aimed at.
std::vector<Stand*> targets(Field& field, const Stand& actor, const Value& skill) {
    const std::string_view type = skill["targetType"].view();
    // Positions 1 to 3 are the front row, 0, and 4 to 6 the back row, 1; position 5 gives row 1,
    // column 1.
    const auto row = [](const Stand* stand) { return (stand->position - 1) / 3; };
    const auto column = [](const Stand* stand) { return (stand->position - 1) % 3; };
    std::vector<Stand*> order;
    for (Stand& stand : field) {
        if (stand.alive()) order.push_back(&stand);
    }
    // The front row shields the back row; within a row the nearest column comes first.
    std::ranges::stable_sort(order, {}, [&](const Stand* stand) {
        // Columns are at most 2 apart, so the 3 for the shielded row outweighs them: seen from
        // position 1, position 3 gets 0 * 3 + 2 = 2 and goes before position 4 with 1 * 3 + 0 = 3.
        // For "backrow" the front row counts as behind. The "weakest" types go by the share of HP
        // left, and this only breaks ties.
        const bool behind = (row(stand) == 1) != (type == "backrow");
        return std::pair(type.starts_with("weakest") ? stand->hpLeft() / stand->hp : 0.0,
                         behind * 3 + std::abs(column(stand) - column(&actor)));
    });
    if (order.empty() || type == "all" || type == "team") return order;
    // The pointer is copied out, as erase_if() shifts what stands in order. With the first at
    // position 2, "line" keeps 2 and 5, "cross" 1, 2, 3 and 5, and "horizontal" 1, 2 and 3, as far
    // as they are alive. If nobody stands in the back row, "backrow" falls on the front row.
    const Stand* first = order.front();
    std::erase_if(order, [&](const Stand* stand) {
        const bool sameRow = row(stand) == row(first);
        const bool sameColumn = column(stand) == column(first);
        if (type == "line") return !sameColumn;
        if (type == "cross") return !sameRow && !sameColumn;
        if (type == "horizontal" || type.ends_with("row")) return !sameRow;
        return stand != first;
    });
    return order;
}

// The fallen of earlier battles are left out.
Value fighterRows(const Field& field, int side) {
    Record rows;
    for (const Stand& stand : field) {
        rows.set(stand.key(),
                 stand.alive()
                     ? Value::list({stand.card, stand.hpLeft(), stand.hp, stand.position, side, stand.skin,
                                    stand.rage, stand.energy, Value::list({}),
                                    std::min<std::int64_t>(stand.evolution, 30), stand.transfiguration,
                                    stand.shown[0], stand.shown[1], stand.uniqueSkill})
                     : Value::list({0, 0, 0, stand.position, side}));
    }
    return rows;
}

Value targetRows(const std::vector<Blow>& blows) {
    std::vector<Value> rows;
    for (Blow blow : blows) {
        if (!blow.extras.empty()) blow.columns.push_back(blow.extras);
        rows.push_back(Value::list(blow.columns));
    }
    return Value::list(rows);
}

// `actor` is as the action has left him.
Value actionRow(const Action& action, const Stand& actor, int round) {
    return Value::list({actor.position, action.skill["id"].integer(), targetRows(action.hits),
                        Value::list({}), actor.rage, action.total, actor.energy, action.combo["id"].integer(),
                        targetRows(action.comboHits), actor.buffs.ids(), mapBlock(action.extras),
                        action.woundDamage, actor.hpLeft(), round, action.side});
}

Value damageRows(const Field& field) {
    Record rows;
    for (const Stand& stand : field) rows.set(stand.key(), stand.dealt);
    return rows;
}

// A turn begins with the damage of burns and wounds.
void suffer(Action& action) {
    Stand& actor = action.actor;
    const double damage = actor.buffs.woundDamage() * (1 + actor.buffs.share("addBloodDamage"));
    action.woundDamage = std::ceil(damage);
    // Wounds stop at the full HP, while the row tells the whole damage. Nobody is credited with it
    // in dealt.
    actor.wounds = std::min(actor.hp, actor.wounds + action.woundDamage);
}

class Battle {
public:
    Battle(World& world, const Side& mine, const Side& enemies)
        : world_(world), fields_{lineUp(mine), lineUp(enemies)} {}

    Outcome fight(int rounds);

private:
    Field lineUp(const Side& side);
    Action takeTurn(Stand& actor, int side);
    // Takes the rage or energy that the skill costs, and gives what the turn gathers.
    Value chooseSkill(Stand& actor);
    void strike(Action& action);
    void help(Action& action);
    // Takes the HP of one hit off the target.
    std::pair<double, Hit> hurt(Stand& actor, const Value& skill, Stand& target);
    // Lays the skill's buff on the target; its id if it is new there, else 0.
    std::int64_t affect(Stand& actor, const Value& skill, Stand& target);
    Blow hit(Stand& actor, const Value& skill, Stand& target);
    // The three answers. A revival gives the extras of the blow that would have been the last.
    Record revive(Stand& fallen);
    void counter(Action& action);
    void copy(Action& action, int round);

    // Must stand before fields_: members are set up in this order, and lineUp() already uses the
    // world.
    World& world_;
    std::array<Field, 2> fields_;
};

Field Battle::lineUp(const Side& side) {
    const Table& skills = world_.tables["skill"];
    Field field;
    for (std::size_t place = 0; place < side.size(); ++place) {
        Stand& stand = field[place];
        static_cast<Fighter&>(stand) = side[place];
        stand.position = static_cast<int>(place) + 1;
        const Value skin = world_.tables["skin"].find(stand.skin);
        stand.normal = skills.find(skin["atkTypeId"]);
        stand.ultimate = skills.find(skin["skill1"]);
        if (stand.evolution >= comboEvolution) stand.third = skills.find(skin["skill3"]);
        stand.unique = skills.find(stand.uniqueSkill);
        // Unequal starts spread the great skills over the rounds.
        stand.rage = world_.happens(50) ? full / 2 : 0;
        // Gives 25, 50 or 75. From 75, the first turn without a daze fills it to 100, and the next
        // one can release the unique skill.
        if (!stand.unique.isAbsent()) stand.energy = 25 * static_cast<int>(world_.random.integer(1, 3));
    }
    return field;
}

// The unique skill goes before the ultimate, and a turn that uses it gathers neither energy nor
// rage. A sealed hero goes on gathering up to 100 and keeps both until he may use them. From rage
// 50, a normal turn leads to 100, and the ultimate can follow in the turn after it.
Value Battle::chooseSkill(Stand& actor) {
    const bool silenced = actor.buffs.find("seal");
    if (!silenced && actor.energy >= full) {
        actor.energy = 0;
        return actor.unique;
    }
    if (actor.energy >= 0) actor.energy = std::min(actor.energy + 25, full);
    if (!silenced && actor.rage >= full && !actor.ultimate.isAbsent()) {
        actor.rage = 0;
        return actor.ultimate;
    }
    if (actor.buffs.share(Slow) == 0) actor.rage = std::min(actor.rage + full / 2, full);
    // A third skill for one's own side cannot be a combo, which needs somebody to hit.
    return !silenced && helps(actor.third) && world_.happens(comboChance) ? actor.third : actor.normal;
}

std::pair<double, Hit> Battle::hurt(Stand& actor, const Value& skill, Stand& target) {
    const bool great = skill["atkSkill"].integer() == 2;
    // Great skills cannot be dodged. The dice come before the buffs, so a dodge uses up no
    // protection, and "invincible" is tried before "curtain", so that one great hit does not spend
    // both.
    if (!great && world_.happens(6)) return {0, Dodged};
    if (target.buffs.useUp("invincible") || (great && target.buffs.useUp("curtain"))) return {0, Immune};

    const bool critical = world_.happens(15 + 100 * actor.buffs.share(CritUp));
    const double attack = actor.attack * (1 + actor.buffs.share(AttackUp) - actor.buffs.share(AttackDown));
    const double exposure = 1 + target.buffs.share("deepen") + target.buffs.share("mark") +
                            target.buffs.share(DefenceDown) - target.buffs.share(DefenceUp) -
                            target.buffs.share(Cleanse);
    // Comes after exposure has been worked out, which still has to count the mark.
    target.buffs.useUp("mark");
    // Attack 1000 at 150 percent against an exposure of 1.25 gives 1875 with a roll of 0.5, since
    // 0.9 + 0.2 * 0.5 is 1; a critical hit makes it 2812.5, rounded up to 2813. A skill without
    // "damagePer" counts as 100 percent.
    double damage = std::ceil(attack * skill["damagePer"].number(100) / 100 * exposure *
                              (critical ? 1.5 : 1) * (0.9 + 0.2 * world_.random.real()));
    if (Buffs::Buff* shield = target.buffs.find("shield")) {
        // A shield of 300 takes 300 of a hit of 500, lets 200 through and has its turns ended.
        // Against a hit of 200 it keeps 100, and the target loses nothing.
        const double absorbed = std::min(damage, shield->amount);
        damage -= absorbed;
        shield->amount -= absorbed;
        if (shield->amount <= 0) shield->turns = 0;
        if (damage <= 0) return {0, Absorbed};
    }
    target.wounds = std::min(target.hp, target.wounds + damage);
    // The whole hit is credited, even beyond the HP that were left: 500 on a target with 100 left
    // counts as 500.
    actor.dealt += damage;
    return {damage, critical ? Critical : Plain};
}

std::int64_t Battle::affect(Stand& actor, const Value& skill, Stand& target) {
    const Value row = world_.tables["buff"].find(skill["buff"]);
    if (row.isAbsent() || !target.alive()) return 0;
    const std::string_view type = row["type"].view();
    if (type == "stealBuff") {
        if (Buffs::Buff* loot = target.buffs.firstThatHarms(false)) {
            // Handed over before its turns are set to 0, or the actor would receive a spent buff.
            actor.buffs.add(*loot);
            loot->turns = 0;
        }
        return 0;
    }
    // For these two the value is the chance in percent that they take hold; the other types are
    // laid on without a roll.
    const bool hinders = type == "daze" || type == "seal";
    if (hinders && !world_.happens(row["value"].number())) return 0;
    if (type == "speUp") target.rage = std::min(target.rage + full / 2, full);
    // Ends one harm and is then laid on like other buffs, which lowers the exposure in hurt().
    if (row["id"].integer() == Cleanse) {
        if (Buffs::Buff* harm = target.buffs.firstThatHarms(true)) harm->turns = 0;
    }
    const Buffs::Buff buff{row, hinders ? 1 : 2, std::ceil(actor.attack * row["value"].number() / 100)};
    return target.buffs.add(buff) ? buff.id() : 0;
}

Blow Battle::hit(Stand& actor, const Value& skill, Stand& target) {
    const auto [damage, kind] = hurt(actor, skill, target);
    // The revival comes before the buff, so a hero who rises can still receive it, while affect()
    // gives nothing to one who stays down. The HP in the row are read after both. An absorbed hit
    // still lays its buff.
    const Record extras = target.alive() ? Record() : revive(target);
    const std::int64_t buff = kind == Dodged || kind == Immune ? 0 : affect(actor, skill, target);
    std::vector<Value> gained;
    if (buff > 0) gained.push_back(buff);
    const Record buffs{{"adf", Value::list(gained)}, {"rmf", target.buffs.sweep()}};
    return {&target, {target.position, target.hpLeft(), buffs, damage, static_cast<int>(kind)}, extras};
}

Record Battle::revive(Stand& fallen) {
    if (fallen.unique.isAbsent() || fallen.revived || !world_.happens(revivalChance)) return {};
    fallen.revived = true;
    // Leaves 30 percent: of 1000 HP, 700 are wounds. With the flag set above, this happens once in
    // a battle at most.
    fallen.wounds = std::floor(fallen.hp * 0.7);
    return {{"life", true}, {"addHp", fallen.hpLeft()}};
}

void Battle::counter(Action& action) {
    // Needs at least one hit, which a normal strike has because fight() goes on only while both
    // sides stand.
    Stand& target = *action.hits.front().target;
    if (!target.mayAnswer() || !world_.happens(counterChance)) return;
    // Half the attack goes straight to the wounds, past shields and the rest of hurt(), and may
    // fell the actor.
    const double damage = std::ceil(target.attack / 2);
    action.actor.wounds = std::min(action.actor.hp, action.actor.wounds + damage);
    target.dealt += damage;
    action.extras.set("fanji", damage);
}

// The client expects one copy at most, so only the one who was aimed at may give it.
void Battle::copy(Action& action, int round) {
    if (action.skill != action.actor.ultimate || action.hits.empty()) return;
    Blow& blow = action.hits.front();
    if (!blow.target->mayAnswer() || !world_.happens(copyChance)) return;
    // The answer strikes at the actor's own side and costs no rage or energy. As copy() is called
    // from fight() alone, a copy is not copied in turn.
    Action answer{*blow.target, 1 - action.side, action.skill};
    answer.extras.set("isCopy", true);
    strike(answer);
    blow.extras.set("copySkill", actionRow(answer, answer.actor, round));
}

void Battle::strike(Action& action) {
    Stand& actor = action.actor;
    Field& others = fields_[1 - action.side];
    const bool normal = action.skill == actor.normal;
    const bool combo = normal && !actor.third.isAbsent() && !helps(actor.third) &&
                       !actor.buffs.find("seal") && world_.happens(comboChance);
    const double before = actor.dealt;
    for (Stand* target : targets(others, actor, action.skill))
        action.hits.push_back(hit(actor, action.skill, *target));
    // The targets are chosen anew, as the first hits may have felled some of them, or all.
    if (combo && standing(others)) {
        action.combo = actor.third;
        for (Stand* target : targets(others, actor, action.combo))
            action.comboHits.push_back(hit(actor, action.combo, *target));
    }
    if (normal) counter(action);
    // Counts what this action dealt: 900 before and 1500 after give 600. A normal attack without a
    // combo leaves 0.
    if (!normal || !action.combo.isAbsent()) action.total = actor.dealt - before;
}

// Target rows are for enemies only; what happens to one's own side stands in the extras.
void Battle::help(Action& action) {
    Stand& actor = action.actor;
    Record healed, gained, cleansed;
    for (Stand* ally : targets(fields_[action.side], actor, action.skill)) {
        const double heal = std::ceil(actor.attack * action.skill["damagePer"].number() / 100 *
                                      (1 + ally->buffs.share("addHeal") - ally->buffs.share("antiHeal")));
        ally->wounds = std::max(0.0, ally->wounds - heal);
        if (heal > 0) healed.set(ally->key(), Record{{"hp", ally->hpLeft()}, {"addHp", heal}});
        const std::int64_t buff = affect(actor, action.skill, *ally);
        if (ally == &actor) continue;  // its whole list is in the row
        // The whole list already holds a new buff, so nothing goes into gained where something was
        // cleared.
        if (!ally->buffs.sweep().empty()) {
            cleansed.set(ally->key(), ally->buffs.ids());
        } else if (buff > 0) {
            gained.set(ally->key(), buff);
        }
    }
    std::vector<Value> rages;
    for (const Stand& ally : fields_[action.side]) {
        if (ally.alive()) rages.push_back(Value::list({ally.position, ally.rage}));
    }
    action.extras.set("mplist", Value::list(rages));
    if (!healed.empty()) action.extras.set("heroAmhp", healed);
    if (!gained.empty()) action.extras.set("myHerosBuffs", gained);
    if (!cleansed.empty()) action.extras.set("clearLineMy", cleansed);
}

Action Battle::takeTurn(Stand& actor, int side) {
    // The normal skill fills the row of a turn that ends early, by wounds or by a daze.
    Action action{actor, side, actor.normal};
    suffer(action);
    if (!actor.alive()) return action;
    if (actor.buffs.find("daze")) {
        action.extras.set("daze", 1);
        actor.buffs.passTurn();
        return action;
    }
    action.skill = chooseSkill(actor);
    helps(action.skill) ? help(action) : strike(action);
    actor.buffs.passTurn();
    actor.buffs.sweep();
    return action;
}

Outcome Battle::fight(int rounds) {
    Outcome outcome{{{"mH", fighterRows(fields_[0], 0)}, {"eH", fighterRows(fields_[1], 1)}}};
    const auto began = std::ranges::count_if(fields_[0], &Stand::alive);
    std::vector<Value> actions;
    // A round has 12 steps, for two sides of six places. Step 14 belongs to side 14 % 2 = 0 and
    // place 14 % 12 / 2 = 1, which is position 2 of the first side in round 14 / 12 + 1 = 2. A
    // place without a living hero lets its step pass without a row.
    for (int turn = 0; turn < rounds * 12 && standing(fields_[0]) && standing(fields_[1]); ++turn) {
        Stand& actor = fields_[turn % 2][turn % 12 / 2];
        if (!actor.alive()) continue;
        const int round = turn / 12 + 1;
        Action action = takeTurn(actor, turn % 2);
        // copy() may wound the actor, yet his row must show him as his own action left him; the
        // copy has a row of its own within the extras.
        const Stand beforeTheCopy = actor;
        copy(action, round);
        actions.push_back(actionRow(action, beforeTheCopy, round));
    }

    // Running out of rounds while enemies still stand is no win.
    outcome.won = standing(fields_[0]) && !standing(fields_[1]);
    // Hands back the Fighter part alone, so wounds outlast the battle, while rage, energy and
    // buffs end with it.
    std::ranges::copy(fields_[0], outcome.mine.begin());
    std::ranges::copy(fields_[1], outcome.enemies.begin());
    outcome.fallen = static_cast<int>(began - std::ranges::count_if(fields_[0], &Stand::alive));
    for (const Stand& stand : fields_[0]) outcome.damage += static_cast<std::int64_t>(stand.dealt);
    outcome.report.set("runList", Value::list(actions))
        .set("mde", damageRows(fields_[0]))
        .set("ede", damageRows(fields_[1]))
        .set("isWin", outcome.won);
    return outcome;
}

}  // namespace

int Outcome::stars() const {
    // A win with nobody fallen gives 3 stars, with one fallen 2, with two or more 1.
    return won ? std::max(1, 3 - fallen) : 0;
}

Outcome fightBattle(World& world, const Side& mine, const Side& enemies, int rounds) {
    return Battle(world, mine, enemies).fight(rounds);
}

}  // namespace server
