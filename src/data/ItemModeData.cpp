/*
 * Keeps how many of each item the player holds and answers questions about items. Counts arrive in
 * "roleItem" blocks as new totals, not as differences, and reflishItem compares them with the old
 * ones to list the gains. Gold and diamonds are read from roleInfoModeData instead of the map.
 */
#include "src/data/ItemModeData.h"

#include <algorithm>

#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/common/Lookup.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/enum/ClintEnum.h"

ItemModeData itemModeData;

namespace {

// Fragments of heroes whom the player has are saved for their evolutions.
bool bringsNewHero(const std::pair<const std::int64_t, std::int64_t>& held) {
    const auto& [id, count] = held;
    Value row = JsonManager::getJsonById("item", id);
    std::int64_t needed = row["useCount"].integer();
    // A useCount of 0 or less is ruled out first, as any count would reach it. With a useCount of
    // 30, 29 fragments are too few and 30 are enough.
    if (row["isDebris"].integer() != 1 || needed <= 0 || count < needed) return false;
    return std::ranges::none_of(cardModeData.roleCardList, [&row](const auto& owned) {
        return owned.second->cardId == row["awardsCard"].integer();
    });
}

}  // namespace

void ItemModeData::join() {
    // The snapshot's handler empties the bag so that items no longer named disappear. It has to
    // run before the block's handler, or the new counts would be lost.
    models.add("ItemModeData", itemModeData)
        .reply("useItem", &ItemModeData::parstServer)
        .block("roleItem", &ItemModeData::reflishItem)
        .snapshot("roleItem", [](ItemModeData& bag) { bag.item.clear(); });
}

void ItemModeData::parstServer(const Value& reply) {
    // The three gifts are independent of each other, and one reply may bring several; 0 means
    // none.
    if (std::int64_t skill = reply["crisSkill"].integer()) cardModeData.gainUniqueSkill(skill);
    if (std::int64_t frame = reply["newPhoto"].integer()) heroFrameModeData.allFrameList.insert(frame);
    if (std::int64_t skin = reply["newSkin"].integer()) heroFrameModeData.addSkinId(skin);
}

AwardList ItemModeData::reflishItem(const Value& block) {
    AwardList gains;
    // The block is a list of objects from id to total: {"12": 5} sets item 12 to 5, and {"30": 0}
    // removes item 30.
    for (const Value& counts : block) {
        for (const auto& [key, value] : counts.members()) {
            std::int64_t id = Value(key).integer();
            std::int64_t count = value.integer();
            if (id == 0) continue;
            // Used-up items leave the map, so that it holds only counts above 0 from these blocks
            // and the bag lists no empty rows.
            if (count <= 0) {
                item.erase(id);
                continue;
            }
            // A new item starts at 0 here. addGain needs the old count beside the new one, say 3
            // and 5, so held is overwritten only afterwards.
            std::int64_t& held = item[id];
            addGain(gains, id, held, count);
            held = count;
        }
    }
    // Sent once after the whole block, so listeners never see it half applied.
    dataEvent.dispatchEventSync({itemEvent});
    return gains;
}

bool ItemModeData::toCardRed() const {
    return std::ranges::any_of(item, bringsNewHero);
}

std::int64_t ItemModeData::getItemNumberById(std::int64_t id) const {
    if (id == ClintEnum::gold) return roleInfoModeData.gold;
    if (id == ClintEnum::diamond) return roleInfoModeData.diamond;
    // A lookup with find adds no entry for an item that the player lacks.
    auto place = item.find(id);
    return place == item.end() ? 0 : place->second;
}

std::string ItemModeData::getItemNameById(std::int64_t id) {
    return rowName(JsonManager::getJsonById("item", id));
}

Array<Value> ItemModeData::getItemSoure(std::int64_t id) {
    Array<Value> sources;
    Value row = JsonManager::getJsonById("item", id);
    // Sources from barrierSource come before those from otherSource, each in the order of its
    // cell.
    for (const char* column : {"barrierSource", "otherSource"}) {
        for (const Value& source : JsonManager::cell(row, column)) sources.push(source);
    }
    return sources;
}
