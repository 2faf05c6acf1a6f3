/*
 * Runs a climb that starts anew each day through floors with a fight, a box or a choice of buffs.
 * The day's state is in Climb, and passFloor alone moves it upwards, taking the lasting records
 * along: the best climb and the limit for sweeps. Fights, boxes and buffs each pass their floor
 * through it, and a sweep does so floor by floor without a battle. Boxes met in a sweep are set
 * aside and have commands of their own for opening and closing them.
 */
#include <algorithm>
#include <cmath>

#include "server/Battle.h"
#include "server/Command.h"
#include "server/Deeds.h"
#include "server/Modes.h"
#include "server/Rewards.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"
#include "src/enum/SystemRow.h"
#include "src/enum/Unlock.h"

namespace server {

namespace {

constexpr int mode = ClintEnum::challengTown;

// The values are those of the column "type" in the table "towerFloor".
enum FloorType { FightFloor = 1, BoxFloor = 2, BuffFloor = 3 };

// The floors below this one may be swept: up to it, the hardest fight of each was won.
struct SweepLimit {
    std::int64_t floor = 1;
};

// Today's climb.
struct Climb {
    std::int64_t floor = 1;
    // This only grows and goes into the record, while the stars held below are spent on buffs.
    std::int64_t starsEarned = 0;
    std::int64_t starsHeld = 0;
    // Set by a lost fight; until the revival neither a fight nor a sweep is possible.
    bool dead = false;
    std::int64_t revivals = 0;
    std::vector<Value> buffs;
    std::vector<std::int64_t> offer;  // of the buff floor just passed, less what was bought
    std::int64_t reopens = 0;         // paid, on all box floors together
    std::set<std::int64_t> sweptBoxes;
    std::map<std::int64_t, std::int64_t> sweptReopens;  // by floor, from the free open on
};

std::int64_t typeOf(Player& player, std::int64_t floor) {
    return player.tables()["towerFloor"].find(floor)["type"].integer();
}

// The climb, for a request that names the floor where it stands.
Climb& climbAt(Call& call) {
    Climb& climb = call.player.today<Climb>();
    // Passing a floor moves the climb on, so a request sent twice no longer names the right floor
    // and is refused.
    require(call.number("floorId") == climb.floor, badRequest);
    return climb;
}

// Floors without a fight never stand in the way of a sweep.
void passFloor(Player& player, std::int64_t stars) {
    Climb& climb = player.today<Climb>();
    std::int64_t& limit = player.state<SweepLimit>().floor;
    // The limit moves one floor at a time, and only when the climb stands on it. A fight won there
    // with 2 stars holds it back, even if the floors above are then won with 3.
    if (limit == climb.floor && (stars == 3 || typeOf(player, climb.floor) != FightFloor)) ++limit;
    // Only fights bring stars, so box and buff floors do not count as deeds.
    if (stars > 0) countDeed(player, Deed::tower);
    climb.starsEarned += stars;
    climb.starsHeld += stars;
    // Buffs that were not bought by now are lost with the next floor.
    climb.offer.clear();

    ModeBest& best = modeBest(player, mode);
    // The time is compared first, because the next line raises the stage. It thus tells when the
    // best floor was first reached.
    if (climb.floor > best.stage) best.time = player.world().now();
    // The floor just passed goes into the record before the increment: on floor 7 the stage
    // becomes 7 and the climb stands on 8.
    best.stage = std::max(best.stage, climb.floor++);
    best.stars = std::max(best.stars, climb.starsEarned);
}

Value buffsText(const Climb& climb) {
    return climb.buffs.empty() ? "" : Value::list(climb.buffs).toJson();
}

void tellSweptBoxes(Record& reply, const Climb& climb) {
    Record reopens;
    for (const auto& [floor, made] : climb.sweptReopens) reopens.set(std::to_string(floor), made);
    reply.set("boxLayers", Value::list({climb.sweptBoxes.begin(), climb.sweptBoxes.end()}))
        .set("openboxArr", mapBlock(reopens));
}

Record infoBlock(Player& player) {
    const ModeBest& best = modeBest(player, mode);
    const ModeDay& day = modeToday(player, mode);
    const Climb& climb = player.today<Climb>();
    Record info{{"towerInfo", asStored(Record{{"star_max", best.stars}, {"layer_max", best.stage}})},
                {"starMaxLayer", player.state<SweepLimit>().floor},
                {"towerDaily", Record{{"times_award", day.claimed.list()},
                                      {"layer", climb.floor},
                                      {"star", climb.starsHeld},
                                      {"death", climb.dead ? 1 : 0},
                                      {"revive_num", climb.revivals},
                                      {"getbox_num", day.count},
                                      {"buff", buffsText(climb)}}},
                {"towerDailyBox", Record{{"openbox", climb.reopens}}}};
    tellSweptBoxes(info, climb);
    return info;
}

void getTowerInfos(Call& call) {
    require(call.player.level >= call.world.tables.unlockLevel(Unlock::tower), "role_common_level");
    call.reply = infoBlock(call.player);
}

// Every buff but that of health makes the team hit harder, by half its percent.
Side buffedSide(Player& player) {
    // Percents add up instead of multiplying: two buffs with 10 and 20 in "atk1" bring attack to
    // 100 + 5 + 10 = 115.
    double health = 100, attack = 100;
    for (const Value& id : player.today<Climb>().buffs) {
        const Value buff = player.tables()["towerBuff"].find(id);
        health += buff["hp"].number();
        for (const char* key :
             {"atk1", "atk2", "crit", "critDamage", "cirtRes", "dodge", "hit", "defend", "penetration"})
            attack += buff[key].number() / 2;
    }
    Side side = sideOf(player);
    for (Fighter& fighter : side) {
        // Health is cut to a whole number, while attack may keep a fraction.
        fighter.hp = std::floor(fighter.hp * health / 100);
        fighter.attack *= attack / 100;
    }
    return side;
}

Record fightFloor(Call& call) {
    Player& player = call.player;
    Climb& climb = player.today<Climb>();
    const Value floor = call.row("towerFloor", climb.floor);
    const Value stage = call.row("towerStage", call.number("fbid"));
    // The stage must be the one that this floor lists for its number of stars, so a request cannot
    // name an easy stage of another floor.
    require(!climb.dead && floor["towerStage" + stage["star"].text()].sameId(stage["id"]), badRequest);

    const Side enemies = stageSide(call.world, Record(stage).set("avatarSkin", floor["avatarSkin"]));
    Outcome outcome = fightBattle(call.world, buffedSide(player), enemies);
    // This has to be asked before passFloor, which moves both the climb and the record.
    outcome.report.set("isFirst", outcome.won && climb.floor > modeBest(player, mode).stage);
    climb.dead = !outcome.won;
    if (!outcome.won) return outcome.report;
    passFloor(player, stage["star"].integer());
    return outcome.report.set("nAward", grant(player, itemRewards(stage["normalDrop"])));
}

void towerRevive(Call& call) {
    Climb& climb = climbAt(call);
    // The count is not reset during a climb, so there is one revival a day.
    require(climb.dead && climb.revivals == 0, badRequest);
    call.player.spend(ClintEnum::diamond, call.world.tables.systemNumber(SystemRow::towerRevivePrice));
    climb.dead = false;
    call.reply.set("death", 0).set("revive_num", ++climb.revivals);
}

// Coins, and by chance gold or badges: the more, the higher the floor.
void openBox(Call& call, std::int64_t floor) {
    const bool lucky = call.world.happens(40);
    // On floor 20 this gives 60 coins and the random part, then either 2 badges or 8000 gold.
    const std::pair<std::int64_t, std::int64_t> gains[] = {
        {ClintEnum::towerCoin, 20 + floor * 2 + call.world.random.integer(0, 10)},
        {lucky ? ItemId::towerBadge : ClintEnum::gold, lucky ? 1 + floor / 20 : 2000 + floor * 300}};
    std::vector<Value> awards;
    for (const auto& [item, count] : gains) {
        call.player.gain(ClintEnum::item, item, count);
        awards.push_back(Record{{std::to_string(item), count}});
    }
    countDeed(call.player, Deed::towerBox);
    call.reply.set("awardList", Value::list(awards)).set("getbox_num", ++modeToday(call.player, mode).count);
}

void payForReopen(Call& call, std::int64_t& made) {
    const Value vip = call.row("vip", call.player.vip());
    // The number allowed depends on the VIP level and is checked before the price is looked up.
    require(made < vip["buyTowerBox"].integer(), "mall_buy_object_max");
    // Prices are listed by the number of the reopening, from 1 on. The count is a reference, so
    // raising it here also updates the caller's climb.
    call.player.spend(ClintEnum::diamond, vip["buyTowerBoxCost"].decoded().entry(++made).integer());
}

// The free open passes the floor, so a paid one is about the floor below.
void getTowerBox(Call& call) {
    Climb& climb = climbAt(call);
    const bool free = call.flag("systemAward");
    // Fixed before passFloor moves the climb, so that the box is filled for its own floor.
    const std::int64_t floor = free ? climb.floor : climb.floor - 1;
    require(typeOf(call.player, floor) == BoxFloor, badRequest);
    if (free)
        passFloor(call.player, 0);
    else
        payForReopen(call, climb.reopens);
    openBox(call, floor);
    call.reply.set("nextLayer", climb.floor).set("awardSys", free);
}

// One buff of each strength. Their ids are the strength in hundreds and the attribute.
void getTowerBuff(Call& call) {
    constexpr std::int64_t attributes = 10;
    Climb& climb = climbAt(call);
    require(typeOf(call.player, climb.floor) == BuffFloor, badRequest);
    // Must come before the offer is filled, because passing a floor empties it.
    passFloor(call.player, 0);
    Record offer;
    const auto first = call.world.random.integer(0, attributes - 1);
    for (std::int64_t strength = 1; strength <= 3; ++strength) {
        // With a first of 4 the offer is 108, 201 and 304. The shifts of 3, 6 and 9 differ within
        // ten, so the three buffs never share an attribute.
        climb.offer.push_back(strength * 100 + 1 + (first + strength * 3) % attributes);
        offer.set(std::to_string(strength), climb.offer.back());
    }
    call.reply.set("buff_arr", offer).set("nextLayer", climb.floor);
}

void buyTowerBuff(Call& call) {
    Climb& climb = climbAt(call);
    const Value buff = call.row("towerBuff", call.number("buffId"));
    // Erasing proves that the buff was on offer and takes it off, so it can be bought only once.
    require(std::erase(climb.offer, buff["id"].integer()) == 1, badRequest);
    require(climb.starsHeld >= buff["needStar"].integer(), "kCopyScene_BoxStar");
    // The stars earned stay as they are, so buying buffs does not lower the record.
    climb.starsHeld -= buff["needStar"].integer();
    climb.buffs.push_back(buff["id"]);
    call.reply.set("nowBuff", buffsText(climb)).set("nowStar", climb.starsHeld);
}

// The plain sweep stops at a box or a buff. The other collects the boxes and leaves the buffs.
void sweep(Call& call, bool allTheWay) {
    Player& player = call.player;
    Climb& climb = player.today<Climb>();
    require(!climb.dead, badRequest);
    std::vector<Value> passed;
    // The limit itself is not swept: with a limit of 12, a climb on floor 5 passes 5 to 11 and
    // then stands on 12.
    while (climb.floor < player.state<SweepLimit>().floor) {
        const Value floor = call.row("towerFloor", climb.floor);
        const std::int64_t type = floor["type"].integer();
        if (type != FightFloor && !allTheWay) break;
        if (type == BoxFloor) climb.sweptBoxes.insert(climb.floor);
        if (type == FightFloor) {
            // A swept fight pays what the stage for three stars drops, since the limit vouches for
            // such a win.
            const Value drops =
                itemRewards(call.row("towerStage", floor["towerStage3"].integer())["normalDrop"]);
            passed.push_back(Record{{"floor", climb.floor}, {"nAwar", grant(player, drops)}});
        }
        passFloor(player, type == FightFloor ? 3 : 0);
    }
    call.reply = infoBlock(player);
    if (!passed.empty()) call.reply.set("reward", Value::list(passed));
}

void saodangTower(Call& call) {
    sweep(call, false);
}

void onekeySaodang(Call& call) {
    require(call.player.vip() >= call.world.tables.systemNumber(SystemRow::towerSweepAllVip),
            "mall_buy_vip_none");
    sweep(call, true);
}

// A screen left open overnight still offers yesterday's.
void requireSwept(const Climb& climb, std::int64_t floor) {
    require(climb.sweptBoxes.contains(floor), "kCopyScene_BoxDup");
}

// A box's first open is free, also when the client does not say so.
void openOnekeyBox(Call& call) {
    Climb& climb = call.player.today<Climb>();
    const std::int64_t floor = call.number("floorId");
    requireSwept(climb, floor);
    // The entry itself shows that the free open was used, and its number counts the paid ones. A
    // new entry starts at 0.
    const auto [reopens, isFirst] = climb.sweptReopens.try_emplace(floor);
    // A request for the free open is refused once that is used, so it never turns into a paid one.
    require(!call.flag("systemAward") || isFirst, badRequest);
    // Counted for each floor, unlike the reopens during the climb, so the VIP limit applies to
    // every swept box on its own.
    if (!isFirst) payForReopen(call, reopens->second);
    openBox(call, floor);
    tellSweptBoxes(call.reply, climb);
}

// Who closes a box that he has not opened still gets what is in it.
void closeOnekeyBox(Call& call) {
    Climb& climb = call.player.today<Climb>();
    const std::int64_t floor = call.number("floorId");
    requireSwept(climb, floor);
    // Taken out first, so the box can be neither opened nor closed again.
    climb.sweptBoxes.erase(floor);
    // Nothing to erase means that the box was never opened, so its free open happens now.
    if (climb.sweptReopens.erase(floor) == 0) openBox(call, floor);
    tellSweptBoxes(call.reply, climb);
}

void snapshot(Call& call) {
    call.reply.set("roleTower", infoBlock(call.player));
}

// A resident climbs as high as his level lets him on the first day, and no higher later.
void spendDay(Player& resident) {
    if (resident.level < resident.tables().unlockLevel(Unlock::tower) || modeBest(resident, mode).stage > 0)
        return;
    // At level 45 with a role id that ends in 7, this gives floor 30, 45 + 7 = 52 stars and a
    // sweep limit of 12.
    const std::int64_t floor = resident.level * 2 / 3;
    modeBest(resident, mode) = {floor, floor * 3 / 2 + resident.roleId % 10, resident.world().now()};
    resident.state<SweepLimit>().floor = floor * 2 / 5;
}

void settle(World& world) {
    spendDay(world.veteran());
}

constexpr Command commands[] = {
    {"getTowerInfos", getTowerInfos}, {"towerRevive", towerRevive},     {"getTowerBox", getTowerBox},
    {"getTowerBuff", getTowerBuff},   {"buyTowerBuff", buyTowerBuff},   {"saodangTower", saodangTower},
    {"onekeySaodang", onekeySaodang}, {"openOnekeyBox", openOnekeyBox}, {"closeOnekeyBox", closeOnekeyBox}};
constexpr FightType fights[] = {{mode, fightFloor}};

}  // namespace

extern const Feature towerFeature{
    .commands = commands, .snapshot = snapshot, .fights = fights, .settle = settle, .spendDay = spendDay};

}  // namespace server
