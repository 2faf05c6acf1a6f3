/*
 * Lets a player wear, level, draw and sell seals. A seal stores its own place: the position in the
 * team from 1 to 6 and the slot from 1 to 10, with position 0 for one that is not worn. Wearing
 * and taking off only change these two numbers, and a worn seal must come off before it can be
 * moved or sold. Draws add to the same collection, and selling turns seals into the coins that
 * levels cost.
 */
#include <algorithm>
#include <vector>

#include "server/Command.h"
#include "server/Deeds.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

Value rowOf(Call& call, const Seal& seal) {
    return call.world.tables["blood"].find(seal.id);
}

void tellWorn(Call& call) {
    call.reply.set("roleBloodDB", recordsOf(call.player.seals)).set("bloodBattle", call.player.sealBlock());
}

void bloodBattleAry(Call& call) {
    Player& player = call.player;
    Seal& seal = player.seal(call.id("uniqid"));
    const std::int64_t position = call.id("pos");
    const std::int64_t slot = call.id("battlePos");
    // The range has to be checked before the position is used as an index into the team.
    require(position >= 1 && position <= 6 && slot >= 1 && slot <= 10 && seal.position == 0, badRequest);
    // Positions count from 1 and the array from 0; a 0 in it is an empty place.
    const std::int64_t hero = player.team[static_cast<std::size_t>(position - 1)];
    require(hero != 0, badRequest);
    require(player.hero(hero).level >= call.world.tables["bloodPosition"].find(slot)["openLv"].integer(),
            "role_common_level");
    // Whatever sits in the slot is taken off first, so that no slot holds two seals.
    for (auto& [uid, other] : player.seals) {
        if (other.position == position && other.slot == slot) other.position = other.slot = 0;
    }
    seal.position = position;
    seal.slot = slot;
    tellWorn(call);
}

void bloodBattleAryXie(Call& call) {
    Seal& seal = call.player.seal(call.id("uniqid"));
    seal.position = seal.slot = 0;
    tellWorn(call);
}

void bloodLvUp(Call& call) {
    Seal& seal = call.player.seal(call.id("bloodUId"));
    // Entry n is the price of reaching level n, so a seal of level 0 pays entry 1. When the list
    // has no further entry, the seal is at its highest level.
    const Value cost = rowOf(call, seal)["evolutionCost"].decoded().entry(seal.level + 1);
    require(!cost.isAbsent(), "role_common_level");
    call.player.spend(ClintEnum::bloodCoin, cost.integer());
    ++seal.level;
    call.reply.set("bloodUId", seal.uid).set("bloodLv", seal.level);
}

struct Summons {
    bool free = true;  // the first one of a day costs nothing
};

// How often a row of "bloodDraw" comes up: one that gives no seal, then seals of aptitude 15 to 20. On
// average a draw sells for less than it costs.
constexpr std::int64_t weights[] = {20, 30, 20, 10, 4, 2, 1};
constexpr std::int64_t lowestAptitude = 15;

// Builds pairs of weight and row id for the draw. The weight belongs to a row and not to a grade,
// so a grade with more rows comes up more often as a whole.
Value chances(World& world) {
    std::vector<Value> rows;
    for (const Value& row : world.tables["bloodDraw"]) {
        std::int64_t grade = 0;
        if (row["toIdType"].integer() == ClintEnum::zhouyin) {
            const Value seal = world.tables["blood"].find(row["awardId"]);
            // Aptitude 15 becomes grade 1 and 20 becomes grade 6. The clamp keeps other aptitudes
            // within the seven weights.
            grade = std::clamp<std::int64_t>(seal["aptitude"].integer() - lowestAptitude + 1, 1, 6);
        }
        rows.push_back(Value::list({weights[grade], row["id"]}));
    }
    return Value::list(std::move(rows));
}

// One draw for an item, or one or ten for diamonds.
void summonBloodAward(Call& call) {
    const std::int64_t count = call.id("ct");
    const bool diamonds = call.flag("isDiamond");
    require(count == 1 || (count == 10 && diamonds), badRequest);
    // A reference, so the reply at the end reports the value after this draw.
    bool& free = call.player.today<Summons>().free;
    // Only a single draw for diamonds uses up the free one; a draw by item or ten at once leaves
    // it for later.
    if (count == 1 && diamonds && free) {
        free = false;
    } else {
        const int once = diamonds ? SystemRow::sealSummonOnce : SystemRow::sealSummonByItem;
        const Value price = call.world.tables.systemList(count == 10 ? SystemRow::sealSummonTenTimes : once);
        // The price is a pair of item and amount. For diamonds only the amount is read.
        call.player.spend(diamonds ? ClintEnum::diamond : price.entry(1).integer(), price.entry(2).integer());
    }

    const Value draws = chances(call.world);
    std::vector<Value> drawn;
    for (std::int64_t n = 0; n < count; ++n) {
        const Value row = call.row("bloodDraw", call.world.draw(draws));
        const std::int64_t kind = row["toIdType"].integer();
        // Only items come in numbers; a seal or anything else is gained singly.
        call.player.gain(kind, row["awardId"].integer(), kind == ClintEnum::item ? row["num"].integer(1) : 1);
        drawn.push_back(row["id"]);
    }
    // Counts draws and not requests, so ten at once add 10.
    countDeed(call.player, Deed::sealSummon, count);
    call.reply.set("awardList", Value::list(drawn)).set("freeBlood", free);
}

// A seal returns its price and half of the coins that its levels took.
void sellBloodByAry(Call& call) {
    std::vector<Value> sold;
    std::int64_t coins = 0;
    for (const Value& uid : call.list("sellList")) {
        const Seal& seal = call.player.seal(uid.integer());
        require(seal.position == 0, badRequest);
        const Value row = rowOf(call, seal);
        std::int64_t spent = 0;
        // Levels that cost 10, 20 and 31 make 61, of which 30 come back, as the division drops the
        // odd coin. With a selling price of 5 the seal brings 35.
        for (std::int64_t n = 1; n <= seal.level; ++n)
            spent += row["evolutionCost"].decoded().entry(n).integer();
        coins += row["sellingPrice"].integer() + spent / 2;
        // The uid is read before the erase, after which the reference to the seal is no longer
        // valid.
        sold.push_back(std::to_string(seal.uid));
        call.player.seals.erase(uid.integer());
    }
    require(!sold.empty(), badRequest);
    call.player.gain(ClintEnum::item, ClintEnum::bloodCoin, coins);
    call.reply.set("delList", Value::list(sold));
}

void snapshot(Call& call) {
    call.reply.set("roleBlood", recordsOf(call.player.seals))
        .set("bloodBattle", call.player.sealBlock())
        .set("freeBlood", call.player.today<Summons>().free);
}

// The veteran wears just enough of the two finest grades to level seals, and has one slot free.
void settle(World& world) {
    Player& veteran = world.veteran();
    std::vector<std::int64_t> kinds[2];
    for (const Value& row : world.tables["blood"]) {
        // Aptitude 19 goes to list 0 and 20 to list 1; the rest are skipped.
        const std::int64_t grade = row["aptitude"].integer() - 19;
        if (grade == 0 || grade == 1) kinds[grade].push_back(row["id"].integer());
    }
    // Seals that the veteran holds already are taken off, so the slots filled below are empty.
    for (auto& [uid, seal] : veteran.seals) seal.position = seal.slot = 0;
    for (std::int64_t position = 1; position <= 6; ++position) {
        for (std::int64_t slot = 1; slot <= 9; ++slot) {
            // Odd slots take aptitude 20 and even ones 19. Both lists need at least one row,
            // because their size is the divisor below.
            const auto& grade = kinds[slot % 2];
            veteran.gain(ClintEnum::zhouyin,
                         grade.at(static_cast<std::size_t>(position + slot / 2) % grade.size()), 1);
            // Relies on the newest seal having the highest uid.
            Seal& seal = veteran.seals.rbegin()->second;
            seal.position = position;
            seal.slot = slot;
            // Slots 1, 2 and 3 get levels 3, 2 and 1, and the others stay at 0.
            seal.level = slot <= 3 ? 4 - slot : 0;
        }
    }
}

constexpr Command commands[] = {
    {"bloodBattleAry", bloodBattleAry}, {"bloodBattleAryXie", bloodBattleAryXie},
    {"bloodLvUp", bloodLvUp},           {"summonBloodAward", summonBloodAward},
    {"sellBloodByAry", sellBloodByAry},
};

}  // namespace

extern const Feature sealsFeature{.commands = commands, .snapshot = snapshot, .settle = settle};

}  // namespace server
