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
        .block("roleEquip", &EquipModeData::reflishAllEquip)
        .snapshot("bD", &EquipModeData::reflishEquipAry)
        .snapshot("rE", [](EquipModeData& model, const Value& block) {
            model.equipList.keepListed(block);
            model.reflishAllEquip(block);
        });
}

void EquipModeData::dispatchEventSync(const char* name) const {
    dataEvent.dispatchEventSync({name, Record()});
}

void EquipModeData::parstServer(const Value& reply) {
    std::string act = reply["mod"].text();
    Value changed = reply["updataEquip"];
    auto grown = equipList.get(changed["id"].integer());
    std::vector<const char*> events;
    if (act == "equipByBattleAry" || act == "equipBattleAryXie") {
        reflishEquipAry(reply["battleAryDB"]);
        reflishAllEquip(reply["roleEquipDB"]);
        events = {equipZhuangbeiEvent};
    } else if (act == "oneKeyEquip") {
        reflishEquipAry(reply["battleAry"]);
        reflishAllEquip(reply["roleEquip"]);
        events = {equipZhuangbeiEvent};
    } else if (act == "equipAllLvUp") {
        reflishAllEquip(reply["roleEquip"]);
        events = {equipZhuangbeiEvent, equipLvup};
    } else if (act == "equipLvUp") {
        if (grown) grown->equipLv = toInt(changed["lv"], grown->equipLv);
        events = {equipLvup};
    } else if (act == "equipEvo") {
        if (grown) grown->equipJinjie = toInt(changed["equipJinjie"], grown->equipJinjie);
        equipList.erase(reply["delEquip"].integer());
        events = {equipEvoUp, reflishEquipRedEvent};
    } else if (act == "equipWake") {
        if (grown) grown->wakeLv = toInt(changed["equipweak"], grown->wakeLv);
        for (const Value& uid : reply["delEquip"]) equipList.erase(uid.integer());
        events = {equipWakeUp, reflishEquipRedEvent};
    } else {
        return;
    }
    enhanceModeData.updateAllEnhance();
    for (const char* event : events) dispatchEventSync(event);
}

AwardList EquipModeData::reflishAllEquip(const Value& block) {
    AwardList gains;
    equipList.mergeRecords(block, &DOEquipObject::updateEquipData, [&](const DOEquipObject& piece) {
        if (piece.getConfig().isAbsent()) {
            hooks.showTip(std::to_string(piece.equip_Id) + "无此装备");
            return false;
        }
        gains.push({ClintEnum::equip, piece.equip_Id, 1});
        return true;
    });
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
        if (uid != mode && (toInt(row["eType"]) != type || (isWorn && mode != allPieces))) continue;
        std::int64_t wholly = row["wholly"].integer();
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

int EquipModeData::getCardNumByConfigData(std::int64_t equipId, int evolution, bool all) const {
    return static_cast<int>(std::count_if(equipList.begin(), equipList.end(), [&](const auto& owned) {
        const DOEquipObject& piece = *owned.second;
        bool counts = all || (piece.inCard == 0 && piece.wakeLv == 0);
        return counts && piece.equip_Id == equipId && piece.equipJinjie == evolution;
    }));
}

bool EquipModeData::getEquipUidByConfigId(std::int64_t equipId) const {
    return std::any_of(equipList.begin(), equipList.end(),
                       [equipId](const auto& owned) { return owned.second->equip_Id == equipId; });
}

bool EquipModeData::canGrowAt(int position) const {
    for (int slot = 1; slot <= Team::equipSlots; ++slot) {
        if (auto piece = wornAt(position, slot); piece && piece->showsRedDot()) return true;
    }
    return false;
}

bool EquipModeData::getEquipRed() const {
    for (int position = 1; position <= Team::positions; ++position) {
        if (canGrowAt(position)) return true;
    }
    return false;
}
