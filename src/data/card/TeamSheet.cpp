/*
 * Copies a team into a sheet, either from the player's own models or from a profile, and answers
 * questions about it. Heroes are copied by value, so later changes to the source do not reach the
 * sheet. Both makers number positions and slots from 1 and leave empty ones out of the maps, which
 * is what the lookups rely on to return null. The fate methods compare the ids in the card table
 * with the sheet's own list of active fates.
 */
#include "src/data/card/TeamSheet.h"

#include <algorithm>

#include "src/common/Lookup.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/RoleFateModeData.h"
#include "src/data/card/RoleProfileData.h"

namespace {

const DOCardObject* heroIn(const std::map<int, DOCardObject>& heroes, int place) {
    auto found = heroes.find(place);
    return found == heroes.end() ? nullptr : &found->second;
}

Value fateIds(std::int64_t card) {
    return JsonManager::cell(tableRow("card", card), "fate");
}

}  // namespace

TeamSheet TeamSheet::own() {
    TeamSheet team;
    team.level = roleInfoModeData.level;
    team.fates = roleFateModeData.fataList;
    team.mastery = enhanceModeData;
    for (int position = 1; position <= Team::positions; ++position) {
        if (auto hero = cardModeData.heroAt(position)) team.heroes[position] = *hero;
    }
    for (auto [slot, uid] : roleFateModeData.fataAssiset) {
        if (auto hero = cardModeData.roleCardList.get(uid)) team.assists[slot] = *hero;
    }
    return team;
}

TeamSheet TeamSheet::of(const RoleProfileData& profile) {
    TeamSheet team;
    team.level = profile.level;
    team.fates = profile.fate_list;
    std::vector<int> levels;
    for (const RoleProfileData::Position& position : profile.teamData) {
        const DOCardObject* hero = profile.card(position.cardId);
        // An empty position counts as level 0 and is recorded before the loop skips it. The
        // minimum below is therefore 0 unless the whole team is filled, and it always has a level
        // for each position to choose from.
        levels.push_back(hero ? hero->lv : 0);
        if (!hero) continue;
        team.heroes[position.index + 1] = *hero;
        // The profile's heroes get blank mastery entries, under the hero's unique id.
        team.mastery.equipEnhanceData[hero->roleCardId] = {};
        team.mastery.skillEnhanceData[hero->roleCardId] = {};
    }
    team.mastery.cardEnhanceData = EnhanceModeData::CardMinima{std::ranges::min(levels), 0};
    for (auto [slot, uid] : profile.fate_assist_list) {
        const DOCardObject* hero = profile.card(uid);
        // Drops slots outside the valid range as well as heroes that the profile does not carry.
        if (hero && slot >= 1 && slot <= Team::assistSlots) team.assists[slot] = *hero;
    }
    return team;
}

int TeamSheet::assistOpensAt(int slot) {
    // The list of rows counts from 0, so slot 1 reads its first entry. The slot must be at least
    // 1.
    return systemNumber(SystemRow::assistSlotLevels[slot - 1]);
}

const DOCardObject* TeamSheet::hero(int position) const {
    return heroIn(heroes, position);
}

const DOCardObject* TeamSheet::assist(int slot) const {
    return heroIn(assists, slot);
}

int TeamSheet::neighbour(int position, int way) const {
    for (int step = 0; step < Team::positions; ++step) {
        // Adding the number of positions keeps the remainder from going negative. With six
        // positions, a step back from 1 gives (0 - 1 + 6) % 6 + 1 = 6. After as many steps as
        // there are positions the walk is back at its start, which is then the answer.
        position = (position - 1 + way + Team::positions) % Team::positions + 1;
        if (hero(position)) break;
    }
    return position;
}

bool TeamSheet::isFateById(std::int64_t fate) const {
    return std::ranges::find(fates, fate) != fates.end();
}

int TeamSheet::getFateNum(std::int64_t card) const {
    int active = 0;
    for (const Value& fate : fateIds(card)) active += isFateById(fate.integer());
    return active;
}

Array<Value> TeamSheet::fatesOf(std::int64_t card) const {
    Array<Value> rows;
    for (const Value& fate : fateIds(card)) {
        // Ids without a row in "fate" are left out.
        if (Value row = tableRow("fate", fate); row.present()) rows.push(row);
    }
    // The key is 1 for an active fate and 0 for the others, so the descending order puts the
    // active ones in front.
    rows.sortByKey([this](const Value& row) { return int{isFateById(row["id"].integer())}; },
                   std::greater<>());
    return rows;
}

std::vector<Value> TeamSheet::fatesCompletedBy(std::int64_t card) const {
    std::vector<Value> rows;
    // The rows come in the order of the positions. Assist heroes are not asked for their fates.
    for (const auto& [position, member] : heroes) {
        for (const Value& fate : fateIds(member.cardId)) {
            Value row = tableRow("fate", fate);
            if (isFateById(fate.integer()) && JsonManager::cell(row, "fateCard").entry(2).integer() == card)
                rows.push_back(row);
        }
    }
    return rows;
}

Attributes bonusesOf(const Value& row) {
    return attributesInSlots(row, 4);
}
