/*
 * Breaks heroes, pieces of equipment and unique skills down into what was spent on them. A Yield
 * is gathered from the tables and the state of the thing; block() describes it for a preview,
 * while grant() takes the fee and hands out the contents. For heroes and pieces the preview and
 * the real salvage build the Yield with the same yieldOf, so both follow the same rules. The thing
 * itself is erased by the command, after the grant.
 */
#include <vector>

#include "server/Command.h"
#include "server/NewPlayer.h"
#include "server/Training.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

constexpr std::int64_t whiteAptitude = 15;
// In diamonds, since grant() takes every fee in them.
constexpr std::int64_t feePerSkillLevel = 200;

// What a thing falls into, and what that costs.
struct Yield {
    Items items;
    std::vector<std::pair<std::int64_t, std::int64_t>> heroes;  // card and evolution
    // Ids of equipment, with one entry for each copy.
    std::vector<Value> pieces;
    std::int64_t fee = 0;

    // Entries count from 1: the pair [7, 3] adds 3 of item 7 to what is there already.
    void addPairs(const Value& list) {
        for (const Value& pair : list.decoded()) items[pair.entry(1).integer()] += pair.entry(2).integer();
    }

    // A step of evolution or awakening of the piece.
    void addStep(const Value& row, const Equip& piece) {
        add(items, needsOf(row));
        // The step used up a copy of the same piece, so one with the same id comes back.
        if (row["needEquip"].integer() > 0) pieces.emplace_back(piece.id);
    }

    // The fee is not part of the block. Evolutions are sent counted from 1, so a hero of evolution
    // 0 goes out as 1. The lists of cards and pieces are left out when empty, but the items are
    // always there.
    Value block() const {
        Record counts;
        for (const auto& [item, count] : items) counts.set(std::to_string(item), count);
        Record block{{"itemArr", mapBlock(counts)}};
        std::vector<Value> cards;
        for (const auto& [card, evolution] : heroes) cards.push_back(Value::list({card, evolution + 1}));
        if (!cards.empty()) block.set("cardArr", Value::list(cards));
        if (!pieces.empty()) block.set("equipArr", Value::list(pieces));
        return block;
    }

    // The fee is taken first, so nothing gained here can help to pay it.
    void grant(Player& player) const {
        player.spend(ClintEnum::diamond, fee);
        player.gain(items);
        for (const Value& piece : pieces) player.gain(ClintEnum::equip, piece.integer(), 1);
        for (const auto& [card, evolution] : heroes) {
            player.gain(ClintEnum::card, card, 1);
            // The hero just gained is taken to be the last in the map, so new heroes must get the
            // highest uid. This is also why they are gained one at a time.
            evolveTo(player, player.heroes.rbegin()->second, evolution);
        }
    }
};

std::int64_t feeAt(Call& call, std::int64_t evolution) {
    return call.world.tables["decomposeCost"].find(evolution)["cost"].integer();
}

bool isFree(const Player& player, const Hero& hero) {
    return !player.inTeam(hero.uid) && !player.inAssist(hero.uid);
}

// A hero gives summon coins by its aptitude, and all that was spent on it.
Yield yieldOf(Call& call, const Hero& hero) {
    require(isFree(call.player, hero), badRequest);
    const Value card = call.row("card", hero.card);
    Yield yield{.fee = feeAt(call, hero.evolution)};
    // Each pair holds an aptitude and its number of coins. An aptitude that is not listed gives
    // none.
    for (const Value& pair : call.world.tables.systemList(SystemRow::salvageYields)) {
        if (pair.entry(1).sameId(card["aptitude"]))
            yield.items[ClintEnum::SummonCoin] = pair.entry(2).integer();
    }
    add(yield.items, trainingOf(call.world.tables, hero));
    // A hero of evolution 2 returns the items and cards of steps 1 and 2; at evolution 0 the loop
    // does nothing. The cards come back at the evolution that the table names for them.
    for (std::int64_t step = 1; step <= hero.evolution; ++step) {
        yield.addPairs(card["needEvoItem" + std::to_string(step)]);
        for (const Value& copy : card["needCard" + std::to_string(step)].decoded())
            yield.heroes.emplace_back(copy.entry(1).integer(), copy.entry(2).integer());
    }
    return yield;
}

bool isExclusive(Call& call, const Equip& piece) {
    return call.row("equip", piece.id)["wholly"].integer() == 2;
}

// A piece gives all that was spent on it, and for itself the items of a first evolution.
Yield yieldOf(Call& call, const Equip& piece, bool exclusive) {
    require(piece.position == 0, "equipIsPos");
    // The two kinds climb by different tables, so a piece sent to the command of the other kind is
    // refused.
    require(isExclusive(call, piece) == exclusive, badRequest);
    GameTables& tables = call.world.tables;
    const Table& evolutions = tables[exclusive ? "equipExclusiveUpgrade" : "equipEvo"];

    Yield yield{.items = needsOf(evolutions.find(1)), .fee = feeAt(call, piece.evolution)};
    // The gold of the first evolution is not part of what a piece gives for itself. With it gone,
    // the next line can set the gold of the levels outright, and the steps below add their own. A
    // piece of evolution 1 thus gives the other items of row 1 twice and its gold once.
    yield.items.erase(ClintEnum::gold);
    if (piece.level > 1) yield.items[ClintEnum::gold] = goldOfLevels(tables, piece);
    for (std::int64_t step = 1; step <= piece.evolution; ++step) yield.addStep(evolutions.find(step), piece);
    for (std::int64_t step = 1; step <= piece.awakening; ++step)
        yield.addStep(tables["equipWake"].find(step), piece);
    return yield;
}

void getResolubleList(Call& call) {
    Record uids;
    for (const auto& [uid, hero] : call.player.heroes) {
        if (isFree(call.player, hero)) uids.set(std::to_string(uid), hero.card);
    }
    call.reply.set("resolubleList", mapBlock(uids));
}

void getResolveMaterials(Call& call) {
    call.reply.set("materialsArr", yieldOf(call, call.player.hero(call.number("cardUid"))).block());
}

void cardResolve(Call& call) {
    const std::int64_t uid = call.number("cardUid");
    // The hero is still in the map while its yield is worked out, because yieldOf reads it by
    // reference. A refusal there leaves the hero in place.
    yieldOf(call, call.player.hero(uid)).grant(call.player);
    call.player.heroes.erase(uid);
}

// The white heroes that stand nowhere and on which nothing was spent.
std::vector<std::int64_t> whiteHeroes(Call& call) {
    // The uids are collected first because the caller erases heroes as it goes, which would break
    // a walk over the map itself.
    std::vector<std::int64_t> uids;
    for (const auto& [uid, hero] : call.player.heroes) {
        const bool isWhite = call.row("card", hero.card)["aptitude"].integer() == whiteAptitude;
        // Heroes in use are left out here, since yieldOf would refuse them and stop the whole
        // command.
        if (isWhite && hero.evolution == 0 && trainingOf(call.world.tables, hero).empty() &&
            isFree(call.player, hero))
            uids.push_back(uid);
    }
    return uids;
}

void getOneKeyNum2(Call& call) {
    call.reply.set("whiteCardNum", whiteHeroes(call).size());
}

// These go without a fee.
void onekeyResolveWhiteCard(Call& call) {
    Player& player = call.player;
    require(player.vip() >= call.world.tables.systemNumber(SystemRow::salvageAllVip), "mall_buy_vip_none");
    Record gone;
    for (const std::int64_t uid : whiteHeroes(call)) {
        Yield yield = yieldOf(call, player.hero(uid));
        yield.fee = 0;
        yield.grant(player);
        // The card is read before the hero is erased.
        gone.set(std::to_string(uid), player.hero(uid).card);
        player.heroes.erase(uid);
    }
    call.reply.set("resolveList", mapBlock(gone));
}

// The kind is a template argument, so each version is a plain function of a Call and fits into the
// table of commands.
template <bool exclusive>
void listPieces(Call& call) {
    Record uids;
    for (const auto& [uid, piece] : call.player.equips) {
        if (piece.position == 0 && isExclusive(call, piece) == exclusive)
            uids.set(std::to_string(uid), piece.id);
    }
    call.reply.set("equipResolubleList", mapBlock(uids));
}

template <bool exclusive>
void previewPiece(Call& call) {
    call.reply.set("equipMaterialsArr",
                   yieldOf(call, call.player.equip(call.number("equipUid")), exclusive).block());
}

template <bool exclusive>
void resolvePiece(Call& call) {
    const std::int64_t uid = call.number("equipUid");
    yieldOf(call, call.player.equip(uid), exclusive).grant(call.player);
    call.player.equips.erase(uid);
}

// A unique skill gives what each of its manuals is worth, and the items of its levels.
void resolveSkill(Call& call) {
    Player& player = call.player;
    const std::int64_t skill = call.digits("criSkill");
    // Must come before the lookup by brackets, which would add a missing skill at level 0.
    require(player.uniqueSkills.contains(skill), badRequest);
    const std::int64_t level = player.uniqueSkills[skill];
    const Value manual = call.row("item", call.row("skill", skill)["toItem"].integer())["skillBookSell"];

    // A skill of level 3 costs 600 diamonds.
    Yield yield{.fee = feePerSkillLevel * level};
    // Once for the manual that taught the skill. The loop adds the same again for each level that
    // took a book: at level 3, with books needed for two of the steps, the manual counts three
    // times.
    yield.addPairs(manual);
    for (std::int64_t step = 1; step <= level; ++step) {
        const Value row = call.row("skillUniqueLevel", step);
        add(yield.items, needsOf(row, 3));
        if (row["needSkillBook"].integer() > 0) yield.addPairs(manual);
    }
    yield.grant(player);

    player.uniqueSkills.erase(skill);
    // Heroes that used the skill lose it too, or they would point to one that the player no longer
    // has.
    for (auto& [uid, hero] : player.heroes) {
        if (hero.uniqueSkill == skill) hero.uniqueSkill = 0;
    }
    call.reply.set("delSkill", std::to_string(skill));
}

constexpr Command commands[] = {
    {"getResolubleList", getResolubleList},
    {"getResolveMaterials", getResolveMaterials},
    {"cardResolve", cardResolve},
    {"getOneKeyNum2", getOneKeyNum2},
    {"onekeyResolveWhiteCard", onekeyResolveWhiteCard},
    {"getEquipResolubleList", listPieces<false>},
    {"getEquipResolveMaterials", previewPiece<false>},
    {"equipResolve", resolvePiece<false>},
    {"getEquipExclusiveResolubleList", listPieces<true>},
    {"getEquipExclusiveResolveMaterials", previewPiece<true>},
    {"equipExclusiveResolve", resolvePiece<true>},
    {"resolveSkill", resolveSkill},
};

}  // namespace

extern const Feature salvageFeature{.commands = commands};

}  // namespace server
