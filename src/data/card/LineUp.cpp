/*
 * Ranks heroes, checks who may join and assembles the lists that the commands carry, reading the
 * team, the assists and the equipment from their models without changing them. Both candidate
 * lists pass through bestFirst, and the equipment rules share fits, so a piece that is hinted at
 * is judged like one that is put on. Positions count from 1, but cardBattleAry counts from 0,
 * hence the subtraction where it is indexed directly.
 */
#include "src/data/card/LineUp.h"

#include <algorithm>
#include <unordered_map>
#include <utility>
#include <vector>

#include "src/common/Lookup.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/enum/Team.h"
#include "src/enum/text/FormationText.h"

namespace LineUp {

namespace {

// Copies of a card at one level are worth the same and stay in their order, so that only these groups
// are compared. HighestFirst takes longer for things that fall into hundreds of groups.
Heroes bestFirst(const Array<const DOCardObject*>& heroes) {
    struct Alike {
        std::int64_t worth;
        std::int64_t card;  // of equal worth, the lower one comes first
        std::size_t count = 0;
        std::size_t next = 0;  // the place of the next one in the result
    };
    std::vector<Alike> groups;
    std::unordered_map<std::int64_t, std::size_t> groupOf;  // by card and level
    std::vector<std::size_t> members;                       // the group of each hero
    members.reserve(heroes.size());
    for (const DOCardObject* hero : heroes) {
        // Card and level share one key, the level in the lower 16 bits, so levels have to stay
        // below 65536 for the groups to remain distinct.
        auto [group, isNew] = groupOf.try_emplace(hero->cardId << 16 | hero->lv, groups.size());
        // A level weighs as much as 50 points of aptitude: level 40 with aptitude 12 gives 2012
        // and ranks below level 41 with aptitude 1, which gives 2051.
        if (isNew) groups.push_back({50LL * hero->lv + toInt(hero->getCSV()["aptitude"]), hero->cardId});
        ++groups[group->second].count;
        members.push_back(group->second);
    }

    std::vector<Alike*> ranked;
    // The pointers hold because groups no longer grows from here on.
    for (Alike& group : groups) ranked.push_back(&group);
    std::ranges::sort(ranked, {}, [](const Alike* group) { return std::pair(-group->worth, group->card); });
    std::size_t place = 0;
    // Each group gets the place where its block begins: sizes of 3, 2 and 4 in ranked order start
    // at 0, 3 and 5.
    for (Alike* group : ranked) group->next = std::exchange(place, place + group->count);

    Heroes all;
    all.resize(heroes.size());
    // Going through the heroes in their given order and advancing the group's place keeps equal
    // copies in that order.
    for (std::size_t i = 0; i < members.size(); ++i) all[groups[members[i]].next++] = heroes[i]->roleCardId;
    return all;
}

bool fits(const DOEquipObject& piece, const DOCardObject* hero) {
    // A position without a hero can take only pieces that are made for no particular card.
    return piece.madeFor() == 0 || (hero && hero->cardId == piece.madeFor());
}

std::int64_t bestPiece(int slot, const DOCardObject* hero) {
    for (std::int64_t uid : equipModeData.getEquipListByType(slot, EquipModeData::unwornPieces, hero)) {
        // The first piece that fits wins, so the order of the list decides which is best.
        if (fits(*equipModeData.equipList.get(uid), hero)) return uid;
    }
    return 0;
}

}  // namespace

Heroes candidates(std::int64_t current) {
    Heroes heroes = bestFirst(cardModeData.getCardListNotOnAry());
    if (cardModeData.roleCardList.contains(current)) heroes.insert(heroes.begin(), current);
    return heroes;
}

Heroes assistCandidates(int slot) {
    auto heroes = cardModeData.getCardListNotOnAry();
    auto own = roleFateModeData.fataAssiset.find(slot);
    if (own != roleFateModeData.fataAssiset.end()) {
        // Put in front before the ranking, the slot's own hero comes first among equal copies of
        // its card.
        if (auto hero = cardModeData.roleCardList.get(own->second)) heroes.unshift(hero.get());
    }
    return bestFirst(heroes);
}

Heroes placedFirst() {
    Array<std::int64_t> assisting;
    for (const auto& [slot, uid] : roleFateModeData.fataAssiset) assisting.push(uid);
    Heroes team, assists, others;
    for (std::int64_t uid : cardModeData.cardSortAry) {
        // Each of the three groups keeps the order of the bag, so the team does not appear by
        // position. A hero found in the team is not looked for among the assists.
        const bool isInTeam = cardModeData.cardBattleAry.indexOf(uid) >= 0;
        (isInTeam ? team : assisting.indexOf(uid) >= 0 ? assists : others).push_back(uid);
    }
    team.insert(team.end(), assists.begin(), assists.end());
    team.insert(team.end(), others.begin(), others.end());
    return team;
}

std::optional<std::string> clash(const DOCardObject& candidate, std::int64_t replaced) {
    auto leaving = cardModeData.roleCardList.get(replaced);
    // Has to come before the other tests: when a copy of the same card leaves, its place in the
    // team or the assists is no obstacle.
    if (leaving && leaving->cardId == candidate.cardId) return std::nullopt;
    if (candidate.isInAssist()) return text(Text::heroAssistsAlready);
    if (candidate.isInBattle()) return text(Text::heroInTeamAlready);
    return std::nullopt;
}

Value teamWith(std::int64_t hero, std::int64_t current, int index) {
    std::vector<Value> team;
    for (std::int64_t uid : cardModeData.cardBattleAry) {
        // The size of the list so far is the index of the position at hand. The default of -1
        // never matches it, and a current of 0 is ruled out because it would match every empty
        // position. Replacing 7 by 5 in the team 7, 0, 9 gives 5, 0, "9".
        if ((current != 0 && uid == current) || std::ssize(team) == index)
            team.push_back(hero);
        else
            team.push_back(uid == 0 ? Value(0) : Value(std::to_string(uid)));
    }
    return Value::list(team);
}

Vacancy vacancy(int position) {
    if (cardModeData.cardBattleAry.at(position - 1) != 0) return Vacancy::Taken;
    // The limit is on the number of heroes, so an empty position is locked as soon as the team is
    // full for the present level.
    if (cardModeData.battleAryNum() >= cardModeData.battleAryMax()) return Vacancy::Locked;
    return cardModeData.isArrInHero() ? Vacancy::Open : Vacancy::NobodyFree;
}

bool canGrow(int position) {
    auto hero = cardModeData.heroAt(position);
    return hero && (hero->reflisRed() || equipModeData.canGrowAt(position));
}

bool hasPieceFor(int position, int slot) {
    auto hero = cardModeData.heroAt(position);
    return std::ranges::any_of(equipModeData.equipList, [&](const auto& owned) {
        const DOEquipObject& piece = *owned.second;
        return piece.inCard == 0 && piece.getConfig()["eType"].integer() == slot && fits(piece, hero.get());
    });
}

Value bestPieces(int position) {
    std::vector<Value> pieces;
    for (int slot = 1; slot <= Team::equipSlots; ++slot) {
        if (equipModeData.equipBattleAry.at(position).pos[slot] != 0) continue;
        std::int64_t uid = bestPiece(slot, cardModeData.heroAt(position).get());
        if (uid == 0) continue;
        // Fills the skipped slots with null so that the place in the list tells the slot. Pieces
        // for slots 2 and 4 give null, id, null, id; slots after the last find are left out.
        pieces.resize(slot - 1, Value::parse("null"));
        pieces.push_back(std::to_string(uid));
    }
    // The server takes an empty list only in the form of a map.
    return pieces.empty() ? Value(Record()) : Value::list(pieces);
}

std::vector<Value> piecesToLevel(int position) {
    std::vector<Value> pieces;
    bool anyCanRise = false;
    for (int slot = 1; slot <= Team::levelledSlots; ++slot) {
        auto piece = equipModeData.wornAt(position, slot);
        if (!piece) continue;
        pieces.push_back(piece->roleEquipId);
        // One piece off the player's level is enough to send all that are worn. At player level
        // 40, pieces at 40, 40 and 35 all go, but three at 40 give an empty list.
        anyCanRise |= piece->equipLv != roleInfoModeData.level;
    }
    if (!anyCanRise) pieces.clear();
    return pieces;
}

}  // namespace LineUp
