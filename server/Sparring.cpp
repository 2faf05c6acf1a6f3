/*
 * Makes up battle reports for a fight type. groundOf chooses the table of stages and the coin,
 * anyStage a row, and opponents the enemies that suit it. fightBattle then sets them against a
 * resident's team, and addRewards fills in the rest of the report. The world is settled once and
 * serves all reports, so each depends on the calls before it.
 */
#include "server/Sparring.h"

#include <map>
#include <vector>

#include "server/Battle.h"
#include "server/Residents.h"
#include "server/World.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

struct Ground {
    const char* stages = nullptr;  // nullptr for fights between players
    int coin = ClintEnum::arenaCoin;
};

Ground groundOf(int fightType) {
    static const std::map<int, Ground> grounds = {
        {ClintEnum::fightNormal, {"pveStage", ClintEnum::commonDrawTicket}},
        {ClintEnum::fightHard, {"pveStage", ClintEnum::commonDrawTicket}},
        {ClintEnum::fightActivity, {"pveStage", ClintEnum::commonDrawTicket}},
        {ClintEnum::challengTown, {"towerStage", ClintEnum::towerCoin}},
        {ClintEnum::zhanyi, {"warfareStage", ClintEnum::warFareCoin}},
        {ClintEnum::worldBoss, {"worldBoss", ClintEnum::worldBossCoin}},
        {ClintEnum::worldBossCross, {"worldBossCross", ClintEnum::worldCrossBossCoin}},
        {ClintEnum::korvan, {"strongestKorvanStage"}},
        {ClintEnum::familyStage, {"familyStage", ClintEnum::familyCoin}},
        {ClintEnum::newBee, {"newbeeBattle"}}};
    const auto ground = grounds.find(fightType);
    // A type that is not in the map counts as a fight between players, without a table and with
    // arenaCoin.
    return ground == grounds.end() ? Ground() : ground->second;
}

Value anyStage(World& world, const char* table, int fightType) {
    std::vector<Value> rows;
    for (const Value& row : world.tables[table]) {
        // A row without a type falls back to the one asked for, so tables without that column
        // offer all their rows.
        if (row["type"].integer(fightType) == fightType) rows.push_back(row);
    }
    return rows.at(world.pick(rows.size()));
}

Side anyTeam(World& world) {
    const std::vector<Player*> residents = world.residents();
    return sideOf(*residents[world.pick(residents.size())]);
}

Side opponents(World& world, const Value& stage) {
    const Table& robots = world.tables["arenaRobot"];
    // The numbers matter only as a proportion of HP to attack, because report scales the side
    // afterwards.
    if (stage.has("bossId")) return bossSide(world, stage["bossId"].integer(), 30000, 1000);
    if (stage.has("armys_1")) return armyOf(world, stage);
    // With 0, stageSide takes the power from the row itself. A row without "exp" gets 50000,
    // enough for six enemies.
    if (!stage.isAbsent()) return stageSide(world, stage, stage.has("exp") ? 0 : 50000);
    return world.happens(25) ? armyOf(world, robots.at(world.pick(robots.size()))) : anyTeam(world);
}

void addRewards(Outcome& outcome, const Value& stage, int coin, bool first) {
    const Value drops = Value::list(
        {Value::list({ClintEnum::item, coin, 40}), Value::list({ClintEnum::item, ClintEnum::diamond, 5})});
    outcome.report.set("respHit", outcome.damage);
    // A boss pays even when the fight is lost; the fields after the return below are for wins.
    if (outcome.won || stage.has("bossId")) outcome.report.set("nAward", drops);
    if (stage.isAbsent()) outcome.report.set("aBadge", 20).set("oldRank", 31).set("newRank", 31);
    if (!outcome.won) return;
    outcome.report.set("isFirst", first).set("star", outcome.stars());
    outcome.report.set("gainExp", stage["exp"]).set("gainGold", stage["silver"]);
    // A win between players replaces the newRank of 31 set above, so the report shows a rise from
    // 31 to 24.
    if (stage.isAbsent()) outcome.report.set("newRank", 24).set("gainDia", 14);
}

}  // namespace

Sparring::Sparring(const std::string& dataFolder, std::uint64_t seed)
    : world_(std::make_unique<World>(dataFolder)) {
    settleWorld(*world_);
    // Seeding comes after settling, so that draws made while settling do not shift the reports.
    world_->random.seed(seed);
}

// Defined here because the unique_ptr needs the complete World to delete it, and the header only
// declares that class.
Sparring::~Sparring() = default;

Value Sparring::report(int fightType) {
    World& world = *world_;
    const Ground ground = groundOf(fightType);
    const Value stage = ground.stages ? anyStage(world, ground.stages, fightType) : Value();
    const Side mine = anyTeam(world);
    const Side enemies = opponents(world, stage);
    // Near enough in power for either side to win.
    const double evenOut = powerOf(mine) / powerOf(enemies) * (0.7 + 0.6 * world.random.real());
    Outcome outcome = fightBattle(world, mine, scaled(enemies, evenOut));
    addRewards(outcome, stage, ground.coin, world.happens(50));
    return outcome.report.set("fightType", fightType).set("fbid", stage["id"].integer());
}

}  // namespace server
