/*
 * Orders the bag's lists and reads from an item's row what can be done with it. Each list gives
 * every entry one number as its key and leaves the order to HighestFirst. useOf and recipeOf look
 * at a single row, and useOf also at how many the player holds.
 */
#include "src/data/BagRules.h"

#include <set>
#include <unordered_map>

#include "src/common/Lookup.h"
#include "src/data/HighestFirst.h"
#include "src/data/ItemModeData.h"
#include "src/data/equip/EquipModeData.h"

namespace {

// Equal ones stay in the order of their ids, so that rows do not change places at a refresh.
Array<std::int64_t> shownItems(bool fragments) {
    HighestFirst ranked;
    for (const auto& [id, count] : itemModeData.item) {
        Value row = tableRow("item", id);
        if (row["show"].integer() != 1 || (row["isDebris"].integer() == 1) != fragments) continue;
        // Fragments rank by their count alone. Of the others, a usable item of rarity 3 gets 10003
        // and one that cannot be used, of rarity 5, gets 6.
        ranked.add(fragments ? count : (row["isuse"].integer() == 1 ? 10000 : 1) + toInt(row["rare"]), id);
    }
    return ranked.ids();
}

}  // namespace

Array<std::int64_t> bagFragments() {
    return shownItems(true);
}

Array<std::int64_t> bagItems() {
    return shownItems(false);
}

Array<std::int64_t> bagEquipment() {
    std::set<std::int64_t> worn;
    for (const DOEquipButtleAryObj& position : equipModeData.equipBattleAry)
        worn.insert(position.pos.begin(), position.pos.end());

    // What a piece's row adds to its key is read once for all its copies.
    std::unordered_map<std::int64_t, std::int64_t> rowKeys;
    HighestFirst ranked;
    for (const auto& [uid, piece] : equipModeData.equipList) {
        // The row is fetched only when this equip_Id is met for the first time; later copies find
        // its sum in the map.
        auto [rowKey, isNew] = rowKeys.try_emplace(piece->equip_Id);
        if (isNew) {
            Value row = piece->getConfig();
            rowKey->second = 10000LL * toInt(row["wholly"]) + toInt(row["aptitude"]);
        }
        // Ten levels weigh as much as one equipJinjie: 2 of it and level 15 give 350. Worn pieces
        // lead only while the other parts of the sum stay far below 1000000.
        std::int64_t growth = 100LL * piece->equipJinjie + 10LL * piece->equipLv;
        ranked.add((worn.contains(uid) ? 1000000 : 1) + rowKey->second + growth, uid);
    }
    return ranked.ids();
}

ItemUse useOf(const Value& item) {
    std::string type = item["itemType"].text();
    if (type == "selectbox") return ItemUse::AskHowMany;
    // Decided before the count is looked at, so several clone items still lead to the choice of a
    // target.
    if (type == "clone" || type == "seniorClone")
        return item["equipCloneToEquip"].integer() > 1 ? ItemUse::CloneEquipment : ItemUse::CloneHero;

    // An item with one of these three is used singly, even if several are held.
    bool unlocks = item["skinId"].integer() != 0 || item["toSkill"].integer() != 0 ||
                   item["photoFrameId"].integer() != 0;
    bool several = itemModeData.getItemNumberById(item["id"].integer()) > 1;
    return several && !unlocks ? ItemUse::AskHowMany : ItemUse::AtOnce;
}

std::optional<Recipe> recipeOf(const Value& item) {
    Value cell = JsonManager::cell(item, "combineItem");
    // Entry 1 is the result's id and entry 2 the price: 20 and 5 in the row of item 7 turn five of
    // item 7 into one of item 20.
    Recipe recipe{{item["id"].integer(), cell.entry(2).integer()}, cell.entry(1).integer()};
    // The amount must be above 0 because Recipe::maxNumber divides by it.
    if (recipe.newItemId <= 0 || recipe.pieces.amount <= 0) return {};
    return recipe;
}
