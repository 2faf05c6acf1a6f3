/*
 * Keeps the player's pieces by unique id, and the team positions that refer to them by that id,
 * and answers lists, counts and red dot questions from the two. Server data enters through the
 * handlers registered in join, which update the pieces, the positions or both. The reply handlers
 * then end in tellChange, which updates enhanceModeData before it sends their events. wornAt
 * brings the two stores together, and the red dots are built on it.
 */
#include "src/data/equip/EquipModeData.h"

#include <algorithm>

#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/data/Columns.h"
#include "src/data/ModelRegistry.h"
#include "src/data/card/DOCardObject.h"
#include "src/data/card/EnhanceModeData.h"
#include "src/enum/ClintEnum.h"

EquipModeData equipModeData;

void EquipModeData::join() {
    models.add("EquipModeData", equipModeData)
        .reply("equipByBattleAry equipBattleAryXie",
               [](EquipModeData& model, const Value& reply) {
                   model.takeWorn(reply["battleAryDB"], reply["roleEquipDB"]);
               })
        .reply("oneKeyEquip",
               [](EquipModeData& model, const Value& reply) {
                   model.takeWorn(reply["battleAry"], reply["roleEquip"]);
               })
        .reply("equipAllLvUp", &EquipModeData::takeLevels)
        .reply("equipLvUp", &EquipModeData::takeLevel)
        .reply("equipEvo", &EquipModeData::takeEvolution)
        .reply("equipWake", &EquipModeData::takeAwakening)
        .block("roleEquip", &EquipModeData::reflishAllEquip)
        .snapshot("bD", &EquipModeData::reflishEquipAry)
        .snapshot("rE", [](EquipModeData& model, const Value& block) {
            // Only the snapshot goes through keepListed before the merge. A "roleEquip" block is
            // merged alone, because it may bring just a few pieces.
            model.equipList.keepListed(block);
            model.reflishAllEquip(block);
        });
}

void EquipModeData::dispatchEventSync(const char* name) const {
    dataEvent.dispatchEventSync({name, Record()});
}

void EquipModeData::takeWorn(const Value& formation, const Value& pieces) {
    // The formation goes first because reflishAllEquip already sends events. A listener that then
    // asks getEquipRed finds the new positions.
    reflishEquipAry(formation);
    reflishAllEquip(pieces);
    tellChange({equipZhuangbeiEvent});
}

void EquipModeData::takeLevels(const Value& reply) {
    reflishAllEquip(reply["roleEquip"]);
    tellChange({equipZhuangbeiEvent, equipLvup});
}

void EquipModeData::takeLevel(const Value& reply) {
    const Value changed = reply["updataEquip"];
    // The present level is the fallback when the reply brings none. For an id that is not in the
    // list nothing is written, but the event still goes out.
    if (auto piece = equipList.get(changed["id"].integer()))
        piece->equipLv = toInt(changed["lv"], piece->equipLv);
    tellChange({equipLvup});
}

void EquipModeData::takeEvolution(const Value& reply) {
    const Value changed = reply["updataEquip"];
    if (auto piece = equipList.get(changed["id"].integer()))
        piece->equipJinjie = toInt(changed["equipJinjie"], piece->equipJinjie);
    // Here "delEquip" is read as a single id, while takeAwakening reads a list of ids under the
    // same key. The copy is gone before the events, so listeners that count copies no longer find
    // it.
    equipList.erase(reply["delEquip"].integer());
    tellChange({equipEvoUp, reflishEquipRedEvent});
}

void EquipModeData::takeAwakening(const Value& reply) {
    const Value changed = reply["updataEquip"];
    // The awakening level arrives under "equipweak", unlike the level and the evolution, whose
    // keys resemble their fields.
    if (auto piece = equipList.get(changed["id"].integer()))
        piece->wakeLv = toInt(changed["equipweak"], piece->wakeLv);
    for (const Value& uid : reply["delEquip"]) equipList.erase(uid.integer());
    tellChange({equipWakeUp, reflishEquipRedEvent});
}

void EquipModeData::tellChange(std::initializer_list<const char*> events) const {
    enhanceModeData.updateAllEnhance();
    for (const char* event : events) dispatchEventSync(event);
}

AwardList EquipModeData::reflishAllEquip(const Value& block) {
    AwardList gains;
    equipList.mergeRecords(block, &DOEquipObject::updateEquipData, [&](const DOEquipObject& piece) {
        // A piece whose id has no row in the table is reported with a tip, refused with false and
        // left out of the gains. Any other piece that reaches this callback is pushed with a count
        // of 1.
        if (piece.getConfig().isAbsent()) {
            hooks.showTip(std::to_string(piece.equip_Id) + "无此装备");
            return false;
        }
        gains.push({ClintEnum::equip, piece.equip_Id, 1});
        return true;
    });
    // Both events go out even when the block brought nothing new, since a merge can also change
    // pieces that the player already had.
    dispatchEventSync(reflishAllEquipEvent);
    dispatchEventSync(reflishEquipRedEvent);
    return gains;
}

void EquipModeData::reflishEquipAry(const Value& formation) {
    for (int position = 1; position <= Team::positions; ++position) {
        equipBattleAry[position].updataPos(formation[column("equip", position)]);
    }
}

std::shared_ptr<DOEquipObject> EquipModeData::wornAt(int position, int slot) const {
    // A slot outside the range gives null. The position is checked differently: at() throws beyond
    // the last entry, and position 0 reads the entry that stays empty.
    if (slot < 1 || slot > Team::equipSlots) return nullptr;
    return equipList.get(equipBattleAry.at(position).pos[slot]);
}

Array<std::int64_t> EquipModeData::getEquipListByType(int type, std::int64_t mode,
                                                      const DOCardObject* hero) const {
    // What a piece is judged by, read once per piece.
    struct Piece {
        std::int64_t uid;
        bool isWorn;
        bool hasSpecial;  // an ordinary piece that is special for some heroes
        bool isForHero;   // this one among them
        std::array<std::int64_t, 4> rank;
    };
    Array<Piece> pieces;
    for (const auto& [uid, piece] : equipList) {
        Value row = piece->getConfig();
        bool isWorn = piece->inCard > 0;
        // The mode can itself be a unique id, and that piece passes whatever its type and wearer.
        // With mode 57, piece 57 stays, other worn pieces drop out, and unworn ones stay if their
        // type fits. With allPieces only the type counts.
        if (uid != mode && (toInt(row["eType"]) != type || (isWorn && mode != allPieces))) continue;
        std::int64_t wholly = row["wholly"].integer();
        // The cell is read only when a hero is given and the row's "wholly" is 1. Otherwise it
        // stays empty, and both flags of the piece stay false.
        Value special = hero && wholly == 1 ? JsonManager::cell(row, "specialEquip") : Value();
        bool isForHero = false;
        for (int n = 1; n <= 3 && hero; ++n) isForHero |= special.entry(n).integer() == hero->cardId;
        pieces.push({uid,
                     isWorn,
                     !special.empty(),
                     isForHero,
                     {wholly, piece->equipJinjie, piece->equipLv, row["aptitude"].integer()}});
    }
    pieces.sort([](const Piece& a, const Piece& b) {
        if (a.isWorn != b.isWorn) return a.isWorn;
        if (a.hasSpecial && b.hasSpecial && a.isForHero != b.isForHero) return a.isForHero;
        // The rank is compared from left to right, the greater first: {1, 3, 20, 5} beats {1, 2,
        // 90, 9}, because the evolution counts before the level.
        return a.rank > b.rank;
    });
    Array<std::int64_t> uids;
    for (const Piece& piece : pieces) uids.push(piece.uid);
    return uids;
}

Array<std::int64_t> EquipModeData::getNoListByID(std::int64_t equipId) const {
    Array<std::int64_t> spare;
    for (const auto& [uid, piece] : equipList) {
        if (piece->equip_Id == equipId && piece->isSpare()) spare.push(uid);
    }
    return spare;
}

// The evolution must match exactly; a higher one does not count. With copies at 0, 0 and 2, asking
// for 0 gives 2. If one of those at 0 is worn, the answer is 1, or still 2 with `all`.
int EquipModeData::getCardNumByConfigData(std::int64_t equipId, int evolution, bool all) const {
    return static_cast<int>(std::count_if(equipList.begin(), equipList.end(), [&](const auto& owned) {
        const DOEquipObject& piece = *owned.second;
        bool counts = all || (piece.inCard == 0 && piece.wakeLv == 0);
        return counts && piece.equip_Id == equipId && piece.equipJinjie == evolution;
    }));
}

// Tells only whether a copy is owned, in any state; it gives no unique id.
bool EquipModeData::getEquipUidByConfigId(std::int64_t equipId) const {
    return std::any_of(equipList.begin(), equipList.end(),
                       [equipId](const auto& owned) { return owned.second->equip_Id == equipId; });
}

bool EquipModeData::canGrowAt(int position) const {
    for (int slot = 1; slot <= Team::equipSlots; ++slot) {
        // An empty slot gives null and is passed over. The first piece with a dot ends the search.
        if (auto piece = wornAt(position, slot); piece && piece->showsRedDot()) return true;
    }
    return false;
}

// Asks the positions in turn and stops at the first hit, so the full round over all slots is made
// only when there is nothing to show.
bool EquipModeData::getEquipRed() const {
    for (int position = 1; position <= Team::positions; ++position) {
        if (canGrowAt(position)) return true;
    }
    return false;
}
