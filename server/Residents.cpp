/*
 * Peoples the world with roles that the server makes up, and with one veteran, and lets the
 * residents spend their days. moveIn makes a resident in a fixed order: recruit fills the team,
 * seasonTeam trains and equips it according to the player's level, and enrol puts him into a
 * guild. settleWorld does this for the whole world and settleServer for a single game server, each
 * with a seed of its own. The helpers count on the fact that what Player::gain has just made is
 * the last in its map.
 */
#include "server/Residents.h"

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

#include "engine/data/Digest.h"
#include "server/Command.h"
#include "server/NewPlayer.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"
#include "src/enum/Unlock.h"

namespace server {

namespace {

// The level decides nearly all the rest: size of the team, equipment, seals, stages, gold and the
// contribution to a guild.
struct Resident {
    const char* name;
    std::int64_t level;
    std::int64_t server;
    std::size_t guild;  // counted from 1 in `guilds`; 0 for none
};

// The order of the rows matters. The first of a guild to move in founds it unless it already
// stands, and all draw from the same dice, so a row put in between can change what the later ones
// get.
constexpr Resident residents[] = {
    {"Halcyon", 80, 1, 2},     {"北辰", 77, 2, 3},        {"Wickerwren", 74, 1, 1},  {"Old Tallow", 71, 1, 2},
    {"Sunniva", 68, 3, 0},     {"灯下客", 65, 1, 1},      {"Brightwater", 62, 1, 2}, {"Moth", 59, 1, 1},
    {"Ferryman", 56, 2, 3},    {"Quillon", 54, 1, 0},     {"Juniper", 51, 1, 1},     {"云上渔火", 48, 1, 2},
    {"Tamsin", 46, 1, 1},      {"Cinderfox", 43, 3, 0},   {"Barnaby", 41, 1, 2},     {"Nightjar", 38, 1, 0},
    {"Isolde", 36, 1, 1},      {"Kite Runner", 34, 2, 3}, {"小满", 31, 1, 2},        {"Gullwing", 29, 1, 1},
    {"Thistledown", 27, 1, 0}, {"Marrow", 24, 1, 2},      {"Pipit", 22, 1, 1},       {"Lodestar", 20, 1, 0},
    {"Saffron", 18, 1, 0},     {"Driftwood", 16, 3, 0},   {"阿萤", 14, 1, 0},        {"Tinder", 11, 1, 0},
    {"Wisp", 8, 1, 0},         {"Newt", 5, 1, 0}};

// Who plays on a game server that has just opened, whichever it is.
constexpr Resident pioneers[] = {{"Sandpiper", 26, 0, 4}, {"初晴", 23, 0, 4},        {"Corrie", 21, 0, 4},
                                 {"Bracken", 18, 0, 4},   {"Mudlark", 15, 0, 0},     {"半盏茶", 13, 0, 0},
                                 {"Oriel", 12, 0, 0},     {"Hobnail", 11, 0, 0},     {"Teasel", 10, 0, 0},
                                 {"小石头", 9, 0, 0},     {"Pennywhistle", 8, 0, 0}, {"Lark", 7, 0, 0},
                                 {"Dottle", 6, 0, 0},     {"阿橘", 5, 0, 0},         {"Brisk", 4, 0, 0},
                                 {"Snippet", 3, 0, 0},    {"Tumble", 3, 0, 0},       {"Dabble", 2, 0, 0}};

struct GuildPlan {
    const char* name;
    const char* notice;
    std::int64_t level;
    std::int64_t stage;
};

// Resident::guild refers to these by place, counted from 1, so a new plan belongs at the end.
constexpr GuildPlan guilds[] = {
    {"Lamplighters", "Check in every day, and leave no wish unanswered.", 5, 10000006},
    {"Night Ferry", "We sail at dusk. All hands to the boss!", 6, 10000009},
    {"远灯会", "灯不灭，人不散。", 3, 10000004},
    {"First Light", "New here? So are we. Come in!", 1, 10000001}};

constexpr std::int64_t veteranLevel = 60;

// The id of the row that suits a player's level, of rows that run from poor to fine.
std::int64_t suited(const std::vector<Value>& rows, std::int64_t level) {
    // Dividing by 101 keeps level 100 inside the list: of ten rows, level 1 gets index 0, level 50
    // index 4 and level 100 index 9. The rows must not be empty.
    return rows.at(static_cast<std::size_t>(level) * rows.size() / 101)["id"].integer();
}

template <class Test>
std::vector<Value> rowsWhere(const Table& table, Test test) {
    std::vector<Value> rows;
    for (const Value& row : table) {
        if (test(row)) rows.push_back(row);
    }
    return rows;
}

// Raises a hero to about the player's level, with the evolution that this takes.
void train(Player& player, Hero& hero) {
    World& world = player.world();
    const Value card = world.tables["card"].find(hero.card);
    const Value caps = card["heroEvoLevel"].decoded();
    hero.level = std::max<std::int64_t>(1, player.level - world.random.integer(0, 4));
    // Looks for the lowest evolution whose cap allows the level. With caps 20, 40 and 60, a hero
    // of level 35 gets evolution 1. Past the end of the list the level itself stands in for the
    // cap, which ends the loop.
    std::int64_t evolution = 0;
    while (caps.entry(evolution + 1).integer(hero.level) < hero.level) ++evolution;
    evolveTo(player, hero, evolution);
    player.evolutions += evolution;
    // A player of level 50 has skills at 12, 8 and 5.
    hero.skills = {player.level / 4, player.level / 6, player.level / 10};
    for (const std::int64_t skill : hero.skills) {
        // Books the cost of each step up to the skill's level, so that spent agrees with the
        // skills: a skill at 3 adds the costs of steps 1, 2 and 3.
        for (std::int64_t step = 1; step <= skill; ++step)
            add(hero.spent, needsOf(world.tables["skillLevel"].find(step)));
    }

    // The level is tested first, so players below it throw no dice here.
    if (player.level >= world.tables.unlockLevel(Unlock::transfiguration) && world.happens(50)) {
        hero.transfiguration = card["transfiguration"].integer();
        hero.spent[ItemId::potions[2]] = 2;
    }
    if (player.level < world.tables.unlockLevel(Unlock::uniqueSkill)) return;
    // If a hero has several skills of his own, the player gets a level in each, and the last one
    // is put on.
    for (const Value& skill : world.tables["skill"]) {
        if (skill["exclusiveCard"].integer() != hero.card) continue;
        hero.uniqueSkill = skill["id"].integer();
        player.uniqueSkills[hero.uniqueSkill] = player.level / 15;
    }
}

void wearEquipment(Player& player, const Hero& hero, std::int64_t position) {
    // Places open with the level: one below level 6, three at level 12, all eight from level 42.
    for (std::int64_t place = 1; place <= std::min<std::int64_t>(8, 1 + player.level / 6); ++place) {
        // Takes pieces for anybody or for this very hero, by the same rule that undressMisfits
        // applies later.
        const auto pieces = rowsWhere(player.tables()["equip"], [&](const Value& row) {
            return row["eType"].integer() == place &&
                   (row["exclusive"].isZero() || row["exclusive"].integer() == hero.card);
        });
        if (pieces.empty()) continue;
        player.gain(ClintEnum::equip, suited(pieces, player.level), 1);
        // gain has just made this piece, so it has the highest uid and stands last.
        Equip& piece = player.equips.rbegin()->second;
        piece.position = position;
        // At level 60 the first six places have level 16 and awakening 2, while places 7 and 8
        // stay at 1 and 0. Evolution is 5 for all eight.
        piece.level = place <= 6 ? 1 + player.level / 4 : 1;
        piece.evolution = player.level / 12;
        piece.awakening = place <= 6 ? player.level / 30 : 0;
    }
}

void wearSeals(Player& player, std::int64_t position) {
    World& world = player.world();
    if (player.level < world.tables.unlockLevel(Unlock::seals)) return;
    const Table& kinds = world.tables["blood"];
    // One seal for every 15 levels: three at level 45.
    for (std::int64_t slot = 1; slot <= player.level / 15; ++slot) {
        // Spreads the kinds without dice, so neighbouring positions and slots differ when there is
        // more than one kind. At level 50, position 2 and slot 1, eight kinds give 13 % 8 = 5. The
        // table must have rows.
        const auto kind = static_cast<std::size_t>(player.level / 5 + position + slot) % kinds.size();
        player.gain(ClintEnum::zhouyin, kinds.at(kind)["id"].integer(), 1);
        Seal& seal = player.seals.rbegin()->second;
        seal.position = position;
        seal.slot = slot;
        seal.level = player.level / 20;
    }
}

// Where a walk of so many stages from `first` ends; sooner at a chapter that is still closed.
std::int64_t stageReached(Player& player, std::int64_t first, std::int64_t stages) {
    // Stays 0 if the first stage is missing, its chapter is closed or there are no stages to walk.
    std::int64_t reached = 0;
    for (Value stage = player.tables()["pveStage"].find(first); !stage.isAbsent() && stages > 0; --stages) {
        if (player.tables()["pveChapter"].find(stage["parent"])["needLv"].integer() > player.level) break;
        reached = stage["id"].integer();
        stage = player.tables()["pveStage"].find(stage["next"]);
    }
    return reached;
}

// What playing up to his level has made of a player's team and campaign.
void seasonTeam(Player& player) {
    // Places that are still empty get neither equipment nor seals.
    for (std::int64_t position = 1; position <= 6; ++position) {
        const std::int64_t uid = player.team[static_cast<std::size_t>(position - 1)];
        if (uid == 0) continue;
        train(player, player.hero(uid));
        wearEquipment(player, player.hero(uid), position);
        wearSeals(player, position);
    }
    player.normalStage = stageReached(player, 10000101, player.level * 5 / 4);
    // At level 40 this walks up to 13 stages, and 50 on the normal path above. Below level 16 the
    // count is 0 or less, so there is no elite stage yet.
    player.eliteStage = stageReached(player, 20000101, (player.level - 14) / 2);
}

// As many heroes as the player's level has places for, and one to assist them.
void recruit(Player& player) {
    World& world = player.world();
    auto cards = rowsWhere(world.tables["card"], [&](const Value& card) {
        // Better heroes come with the level: the aptitude may be up to 16 below level 25 and up to
        // 18 at level 50.
        return !card["itemId"].isZero() && card["aptitude"].integer() <= 16 + player.level / 25;
    });
    // Team and assist are hired from one pool, so an empty pool stops the settling with an error
    // about the table.
    const auto hire = [&] {
        if (cards.empty()) throw std::runtime_error("the table \"card\" has too few heroes for a team");
        player.gain(ClintEnum::card, world.takeAny(cards)["id"].integer(), 1);
        // The hero just gained has the highest uid.
        return player.heroes.rbegin()->first;
    };
    for (std::size_t place = 0; place < player.team.size(); ++place) {
        // Unlock names count the places from 1, the array from 0.
        if (player.level >= world.tables.unlockLevel(Unlock::teamPlace + std::to_string(place + 1)))
            player.team[place] = hire();
    }
    if (player.level >= 30) player.assists[1] = hire();
}

// The first to come founds the guild, the second is the deputy.
void enrol(Player& player, const GuildPlan& plan) {
    for (auto& [id, guild] : player.world().guilds()) {
        // The server is compared too, so one plan can become a guild on each of several game
        // servers, as it does for the pioneers.
        if (guild.name != plan.name || guild.server != player.server) continue;
        const Guild::Title title = guild.members.size() == 1 ? Guild::Deputy : Guild::Ordinary;
        guild.members.push_back({player.key(), title, player.level * 40});
        return;
    }
    // Reached only if no such guild stands yet on this server.
    Guild& guild = foundGuild(player, plan.name);
    guild.notice = plan.notice;
    guild.level = plan.level;
    guild.exp = player.tables()["familyLv"].find(plan.level)["needExp"].integer() / 3;
    guild.stage = plan.stage;
    // The founder is the first member. At level 50 he has contributed 3000, where one who joins
    // has 2000.
    guild.members.front().contribution = player.level * 60;
}

void moveIn(World& world, const Resident& resident) {
    const std::string account = std::string("resident ") + resident.name;
    // Derived from the name, so it comes out the same whenever this resident is made.
    Account& own = world.addAccount(account, false, sha256(account).substr(0, 32));
    own.password = "none";  // no digest looks like this
    Player& player = world.addRole(own, resident.server, resident.name);
    player.resident = true;
    player.level = resident.level;
    player.created = dayStart(world.now(), -resident.level);
    // Grows with the square of the level: at level 20 a throw of 3 makes 1200.
    player.totalPay = resident.level * resident.level * world.random.integer(0, 4);
    player.gold = resident.level * 10000;
    player.diamond = resident.level * 50;
    // Has to come before seasonTeam, which finds its heroes in the team.
    recruit(player);
    seasonTeam(player);
    const Table& frames = world.tables["framePlayer"];
    player.frame = frames.at(world.pick(frames.size()))["id"].integer();
    // Read after the training, because evolveTo may have given the hero another skin. The first
    // place must be filled by now, or hero() refuses.
    player.avatar = player.hero(player.team[0]).skin;
    if (resident.guild > 0) enrol(player, guilds[resident.guild - 1]);
}

void moveInVeteran(World& world) {
    Player& veteran = world.addRole(world.addAccount("veteran", false), homeServer, "Veteran");
    equipVeteran(veteran);
    // Set before seasonTeam, which trains and equips by this level and replaces the level and
    // evolution that equipVeteran gave to the heroes in the team.
    veteran.level = veteranLevel;
    seasonTeam(veteran);
    enrol(veteran, guilds[0]);
}

void spendDay(World& world, std::int64_t server) {
    const std::vector<Player*> living = world.residents(server);
    // One feature handles all residents before the next feature begins, so a later one finds what
    // the earlier ones have done for everybody.
    for (const Feature* feature : allFeatures()) {
        if (!feature->spendDay) continue;
        for (Player* resident : living) feature->spendDay(*resident);
    }
}

}  // namespace

void settleWorld(World& world) {
    // Names the needed tables before the first role is made.
    world.tables.demand({"system", "level", "item", "card", "skin", "skill", "equip", "blood", "framePlayer",
                         "pveChapter", "pveStage"});
    // A fixed seed makes the same tables yield the same teams each time.
    world.random.seed(6);
    try {
        // The veteran comes first and so founds the first guild. The features settle once
        // everybody is there, and the first day follows on that.
        moveInVeteran(world);
        for (const Resident& resident : residents) moveIn(world, resident);
        tellFeatures(&Feature::settle, world);
        beginDay(world);
    } catch (const Refusal& refusal) {
        // A Refusal is meant for a client, but here there is none. It becomes an ordinary error
        // that keeps the code.
        throw std::runtime_error("the tables do not fit the residents: " + refusal.code);
    }
    // Ends the fixed sequence, so that later draws do not carry it on.
    world.random = Random();
}

void beginDay(World& world) {
    spendDay(world, allServers);
    // The residents have spent their day on all servers before the features have their morning.
    tellFeatures(&Feature::morning, world);
}

void settleServer(World& world, std::int64_t server) {
    // Does nothing in a world without residents or on a server that already has some, so it can be
    // called again.
    if (world.residents().empty() || !world.residents(server).empty()) return;
    // The server's number is the seed, so each server gets its own teams from the same pioneers.
    // The world's dice are kept and put back at the end, and go on as if nothing had been drawn.
    const Random dice = std::exchange(world.random, Random(static_cast<std::uint64_t>(server)));
    // Takes a copy of each row, since the table itself is constant and has no server filled in.
    for (Resident pioneer : pioneers) {
        pioneer.server = server;
        moveIn(world, pioneer);
    }
    // Only this server's residents spend a day; those elsewhere are left as they are.
    spendDay(world, server);
    world.random = dice;
}

}  // namespace server
