/*
 * Keeps the possessions of one role, applies gains and costs to them, and describes them in the
 * blocks of replies. gain and spend send currencies to fields of their own and other items to a
 * map, while heroes, equipment and seals live in maps by uid. A team position from 1 to 6 ties
 * these together: team holds the hero's uid at position - 1, and equipment and seals store the
 * position itself. The blocks are worked out anew from this state at each call, and changesSince
 * compares them with those of an earlier copy of the player.
 */
#include "server/Player.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "server/Deeds.h"
#include "server/Refusal.h"
#include "server/World.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ItemId.h"

namespace server {

namespace {

// What each new level gives. It carries a newcomer to the last of the tutorial's lessons.
constexpr std::int64_t energyOfLevel = 12;

std::string numbered(const char* name, std::int64_t number) {
    return name + std::to_string(number);
}

// The object under a uid, or a refusal.
template <class Things>
auto& ownedThing(Things& things, std::int64_t uid) {
    const auto thing = things.find(uid);
    require(thing != things.end(), badRequest);
    // The reference points into a std::map, so it stays valid while other things are added, until
    // this one is erased.
    return thing->second;
}

}  // namespace

Value mapBlock(const Record& map) {
    return map.empty() ? Value::list({}) : Value(map);
}

Value asStored(const Value& value) {
    // Works at every depth: {"a": [1, 2]} becomes {"a": ["1", "2"]}.
    if (value.isNumber()) return value.text();
    if (value.isList()) {
        std::vector<Value> entries;
        for (const Value& entry : value) entries.push_back(asStored(entry));
        return Value::list(entries);
    }
    if (!value.isMap()) return value;
    Record map;
    for (const auto& [name, member] : value.members()) map.set(name, asStored(member));
    return map;
}

void add(Items& to, const Items& more) {
    for (const auto& [item, count] : more) to[item] += count;
}

Items needsOf(const Value& row, int slots) {
    Items needs;
    if (const std::int64_t gold = row["goldCost"].integer(); gold > 0) needs[ClintEnum::gold] = gold;
    for (int n = 1; n <= slots; ++n) {
        const std::int64_t item = row[numbered("need", n)].integer();
        // An item named in two columns adds up: 2 in num1 and 5 in num3 for the same item make 7.
        // Empty columns in between are skipped and do not end the search.
        if (item > 0) needs[item] += row[numbered("num", n)].integer();
    }
    return needs;
}

// Leaves out transfiguration and potential; profileOf lists the transfiguration separately.
Value Hero::record() const {
    return Record{{"uniqid", uid},         {"card_Id", card},       {"cardLv", level},
                  {"cardTupo", evolution}, {"cardExp", exp},        {"skin", skin},
                  {"skillLv1", skills[0]}, {"skillLv2", skills[1]}, {"skillLv3", skills[2]},
                  {"cris", uniqueSkill}};
}

Value Equip::record() const {
    return Record{{"uniqid", uid},      {"equip_Id", id},     {"equipLv", level}, {"equipJinjie", evolution},
                  {"inCard", position}, {"wakeLv", awakening}};
}

Value Seal::record() const {
    return Record{
        {"uniqid", uid}, {"blood_Id", id}, {"inCard", position}, {"inCardPos", slot}, {"blv", level}};
}

GameTables& Player::tables() const {
    return world_->tables;
}

// Reads the four currencies from the same fields that gain writes. A currency that moves to
// another place has to move in both.
std::int64_t Player::owned(std::int64_t item) const {
    switch (item) {
        case ClintEnum::exp:
            return exp;
        case ClintEnum::diamond:
            return diamond;
        case ClintEnum::gold:
            return gold;
        case ClintEnum::energy:
            return energy;
        default:
            const auto entry = items.find(item);
            return entry == items.end() ? 0 : entry->second;
    }
}

// Items are added in one sum, and spend passes a negative count to take them away. The other kinds
// are made one by one, so a count of 0 or less makes nothing.
void Player::gain(std::int64_t kind, std::int64_t id, std::int64_t count) {
    if (kind == ClintEnum::item) {
        switch (id) {
            case ClintEnum::diamond:
                diamond += count;
                return;
            case ClintEnum::gold:
                gold += count;
                return;
            case ClintEnum::energy:
                energy += count;
                return;
            case ClintEnum::exp:
                exp += count;
                // One gain may bring several levels, and exp keeps only what is left over. If
                // level 1 needs 100 and level 2 needs 150, then 270 exp lead to level 3 with 20
                // left and 24 energy more.
                while (true) {
                    const std::int64_t needed = tables()["level"].find(level)["userExp"].integer();
                    const bool top = tables()["level"].find(level + 1).isAbsent();
                    // A need of 0 would let the loop go on without using up any exp. At the last
                    // level of the table exp just piles up.
                    if (needed <= 0 || exp < needed || top) return;
                    exp -= needed;
                    ++level;
                    energy += energyOfLevel;
                }
            default:
                items[id] += count;
                return;
        }
    }
    for (; count > 0; --count) {
        if (kind == ClintEnum::card) {
            const std::int64_t skin = tables()["card"].find(id)["skinDefault"].integer();
            // Counting up before use makes the first uid 1, which leaves 0 to mean an empty team
            // place. The counter never goes down, so the newest hero is the last in the map, and
            // callers find it there.
            ++lastHero_;
            heroes[lastHero_] = {.uid = lastHero_, .card = id, .skin = skin};
            skins.insert(skin);
        } else if (kind == ClintEnum::equip) {
            ++lastEquip_;
            equips[lastEquip_] = {.uid = lastEquip_, .id = id};
        } else {
            // Whatever is neither item, card nor equipment ends up as a seal. gainAll therefore
            // checks the kinds that come from tables before it calls gain.
            ++lastSeal_;
            seals[lastSeal_] = {.uid = lastSeal_, .id = id};
        }
    }
}

void Player::spend(std::int64_t item, std::int64_t count) {
    // A negative count would become a gain further down.
    require(count >= 0, badRequest);
    const char* tooFew = item == ClintEnum::gold      ? "mall_buy_discount_gold"
                         : item == ClintEnum::diamond ? "mall_buy_discount_diamond"
                         : item == ClintEnum::energy  ? "tilibuzu"
                                                      : "itemNotEnough";
    require(owned(item) >= count, tooFew);
    // Paying nothing counts as no deed, and it works for an item that the player has never had.
    if (count == 0) return;
    gain(ClintEnum::item, item, -count);
    if (item == ClintEnum::diamond) countDeed(*this, Deed::spending, count);
    if (item == ItemId::iceCream) countDeed(*this, Deed::iceCream, count);
    // An item that is used up leaves the map, and changesSince reports it as 0 because it is
    // missing there.
    if (const auto entry = items.find(item); entry != items.end() && entry->second == 0) items.erase(entry);
}

void Player::gainAll(const Value& rewards, std::int64_t times) {
    for (const Value& reward : rewards.decoded()) {
        const std::int64_t kind = reward.entry(1).integer();
        require(kind >= 0 && kind <= 3, "common_game_config");
        // A reward without a count means one. With times at 3, a count of 5 gives 15 and a missing
        // one gives 3.
        gain(kind, reward.entry(2).integer(), reward.entry(3).integer(1) * times);
    }
}

void Player::gain(const Items& gained) {
    for (const auto& [item, count] : gained) gain(ClintEnum::item, item, count);
}

// Each item is checked when its turn comes, not all of them beforehand. If a later one is short,
// the earlier ones are already paid when the Refusal leaves here.
void Player::spend(const Items& costs) {
    for (const auto& [item, count] : costs) spend(item, count);
}

Hero& Player::hero(std::int64_t uid) {
    return ownedThing(heroes, uid);
}
Equip& Player::equip(std::int64_t uid) {
    return ownedThing(equips, uid);
}
Seal& Player::seal(std::int64_t uid) {
    return ownedThing(seals, uid);
}

// Empty places hold 0, so ask only with the uid of a real hero; 0 would be found in a team with a
// gap.
bool Player::inTeam(std::int64_t heroUid) const {
    return std::ranges::find(team, heroUid) != team.end();
}

bool Player::inAssist(std::int64_t heroUid) const {
    return std::ranges::any_of(assists, [&](const auto& slot) { return slot.second == heroUid; });
}

std::int64_t Player::spareCopy(const Equip& of) const {
    const Equip* found = nullptr;
    for (const auto& [uid, piece] : equips) {
        // Of several pieces at the same lowest level the one with the smallest uid is taken, as
        // the map runs by uid and only a lower level replaces the find.
        if (uid != of.uid && piece.id == of.id && piece.position == 0 && piece.evolution == 0 &&
            piece.awakening == 0 && (!found || piece.level < found->level))
            found = &piece;
    }
    return found ? found->uid : 0;
}

void Player::undressMisfits() {
    for (auto& [uid, piece] : equips) {
        if (piece.position == 0) continue;
        const std::int64_t madeFor = tables()["equip"].find(piece.id)["exclusive"].integer();
        const std::int64_t wearer = team[static_cast<std::size_t>(piece.position - 1)];
        // The test for an empty place comes first because hero() refuses uid 0. A piece made for
        // nobody in particular stays on with any wearer.
        if (wearer == 0 || (madeFor > 0 && hero(wearer).card != madeFor)) piece.position = 0;
    }
    for (auto& [uid, seal] : seals) {
        // Seals fit every hero, so only an empty position takes them off, and the slot is cleared
        // along with it.
        if (seal.position != 0 && team[static_cast<std::size_t>(seal.position - 1)] == 0)
            seal.position = seal.slot = 0;
    }
}

Value Player::teamBlock() const {
    Record block;
    // Six positions with eight places each; 0 stays where nothing is worn.
    std::array<std::array<std::int64_t, 8>, 6> worn{};
    for (const auto& [uid, piece] : equips) {
        const std::int64_t place = tables()["equip"].find(piece.id)["eType"].integer();
        // Pieces that are not worn, or whose type is none of the eight places, are left out. The
        // checks also keep the indices from going below 0.
        if (piece.position >= 1 && place >= 1 && place <= 8) worn[piece.position - 1][place - 1] = uid;
    }
    for (int position = 1; position <= 6; ++position) {
        Record places;
        for (int place = 1; place <= 8; ++place)
            places.set(std::to_string(place), worn[position - 1][place - 1]);
        block.set(numbered("position", position), team[position - 1]);
        // The places go out as JSON text inside the block, while the hero's uid above is a plain
        // number.
        block.set(numbered("equip", position), Value(places).toJson());
    }
    return block;
}

Value Player::sealBlock() const {
    std::array<Record, 6> slots;
    for (const auto& [uid, seal] : seals) {
        if (seal.position >= 1) slots[seal.position - 1].set(std::to_string(seal.slot), std::to_string(uid));
    }
    Record block;
    for (int position = 1; position <= 6; ++position) {
        // A position without seals yields the text of an empty list, not of an empty map.
        block.set(numbered("blood", position), mapBlock(slots[position - 1]).toJson());
    }
    return block;
}

Value Player::fateBlock() const {
    // Cards are compared, not uids, so either copy of a hero serves a fate.
    std::set<std::int64_t> teamCards;
    std::set<std::int64_t> partners;
    for (const auto& [uid, hero] : heroes) {
        if (inTeam(uid)) teamCards.insert(hero.card);
        if (inTeam(uid) || inAssist(uid)) partners.insert(hero.card);
    }
    std::vector<Value> active;
    for (const Value& fate : tables()["fate"]) {
        const Value cards = fate["fateCard"].decoded();
        // The first card of a fate must be in the team, the others may also assist. For a fate of
        // cards 5 and 9, having 5 in the team and 9 as an assist is enough, but not the other way
        // round.
        if (teamCards.contains(cards.entry(1).integer()) &&
            std::all_of(cards.begin(), cards.end(),
                        [&](const Value& card) { return partners.contains(card.integer()); }))
            active.push_back(fate["id"]);
    }
    Record slots;
    for (const auto& [slot, uid] : assists) slots.set(std::to_string(slot), uid);
    return Record{{"fate_list", Value::list(active).toJson()},
                  {"fate_assist_list", mapBlock(slots).toJson()}};
}

// The client reckons the same growth in DOCardObject::scaled.
Strength strengthOf(const Value& card, std::int64_t level, std::int64_t evolution) {
    // A stage without an entry counts as factor 1. An hp of 100 with a factor of 1.5 at level 20
    // gives 3000.
    const double factor = card["evoChange"].decoded().entry(evolution).number(1) * static_cast<double>(level);
    return {card["hp"].number() * factor, (card["atk1"].number() + card["atk2"].number()) * factor};
}

Strength Player::strengthAt(std::int64_t position) const {
    const auto found = heroes.find(team[static_cast<std::size_t>(position - 1)]);
    // An empty position has no strength, even if equipment is still assigned to it.
    if (found == heroes.end()) return {};
    const Hero& hero = found->second;
    Strength sum = strengthOf(tables()["card"].find(hero.card), hero.level, hero.evolution);
    for (const auto& [uid, piece] : equips) {
        if (piece.position != position) continue;
        const Value row = tables()["equip"].find(piece.id);
        const bool exclusive = row["wholly"].integer() == 2;
        // Equipment at stage 0 uses the first entry of its lists, hence the + 1, which heroes do
        // without. With factors 1.2 and 1.5 at level 10, an hp of 50 adds 900; an exclusive piece
        // ignores its level and adds 90.
        const double factor = row["evoChange"].decoded().entry(piece.evolution + 1).number(1) *
                              row["wakeChange"].decoded().entry(piece.awakening + 1).number(1) *
                              (exclusive ? 1.0 : static_cast<double>(piece.level));
        sum.hp += row["hp"].number() * factor;
        sum.attack += (row["atk1"].number() + row["atk2"].number()) * factor;
    }
    return sum;
}

std::int64_t Player::power() const {
    std::int64_t sum = 0;
    // Adds the points after each was rounded down, so the total agrees with the numbers shown per
    // position: 10.6 and 20.7 make 30, not 31.
    for (const Value& points : pointsBlock()) sum += points.integer();
    return sum;
}

Value Player::pointsBlock() const {
    Record block;
    for (int position = 1; position <= 6; ++position) {
        const Strength strength = strengthAt(position);
        block.set(numbered("pos", position), std::floor(strength.hp + strength.attack));
    }
    return block;
}

Value Player::roleBlock() const {
    return Record{{"roleName", name},
                  {"roleID", roleId},
                  {"level", level},
                  {"gold", gold},
                  {"diamond", diamond},
                  {"titan", energy},
                  {"exp", exp},
                  {"spirit", avatar},
                  {"medal", frame},
                  {"honor", power()},
                  {"fbid", std::to_string(normalStage)},
                  {"jyid", std::to_string(eliteStage)}};
}

std::int64_t Player::vip() const {
    std::int64_t reached = 0;
    for (const Value& row : tables()["vip"]) {
        // The highest id among the reached rows counts, so the table needs no order. With rows 1
        // at 100 and 2 at 500, a total of 300 gives 1; below every row it is 0.
        if (totalPay >= row["totleRecharge"].integer()) reached = std::max(reached, row["id"].integer());
    }
    return reached;
}

Record Player::changesSince(const Player& told) const {
    Record blocks;

    Record role;
    const Value before = told.roleBlock();
    // Comparing the finished fields also catches derived ones: honor changes when a piece of
    // equipment does, though no field of the role was touched.
    for (const auto& [field, value] : roleBlock().members()) {
        if (!(value == before[field])) role.set(field, value);
    }
    if (!role.empty()) blocks.set("roleInfo", role);

    Record counts;
    for (const auto& [item, count] : items) {
        // told answers 0 for an item it did not have, so new items show up here as well.
        if (told.owned(item) != count) counts.set(std::to_string(item), count);
    }
    // The loop above cannot see items that were used up, since spend has erased them; they are
    // sent as 0.
    for (const auto& [item, count] : told.items) {
        if (!items.contains(item)) counts.set(std::to_string(item), 0);
    }
    if (!counts.empty()) blocks.set("roleItem", Record{{"item", counts}});

    // Finds new things by uid only. One that was merely levelled, moved or removed does not appear
    // in these blocks.
    const auto addNew = [&blocks](const char* block, const auto& things, const auto& known) {
        auto gained = things;
        std::erase_if(gained, [&known](const auto& thing) { return known.contains(thing.first); });
        if (!gained.empty()) blocks.set(block, recordsOf(gained));
    };
    addNew("roleCard", heroes, told.heroes);
    addNew("roleEquip", equips, told.equips);
    addNew("roleBlood", seals, told.seals);

    // Any difference sends the whole set of skins, not just the new ones.
    if (skins != told.skins) blocks.set("skin", Value::list({skins.begin(), skins.end()}));
    if (const Value points = pointsBlock(); !(points == told.pointsBlock())) blocks.set("points", points);
    // vip follows from totalPay alone, so the two are sent together.
    if (totalPay != told.totalPay) blocks.set("totalPay", totalPay).set("vip", std::to_string(vip()));
    if (firstPayState != told.firstPayState) blocks.set("firstPayState", firstPayState);
    return blocks;
}

}  // namespace server
