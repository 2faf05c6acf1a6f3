#pragma once

#include <array>
#include <cstdint>
#include <initializer_list>

#include "engine/data/Value.h"
#include "src/common/Array.h"
#include "src/common/AwardEntry.h"
#include "src/data/Owned.h"
#include "src/data/equip/DOEquipButtleAryObj.h"
#include "src/data/equip/DOEquipObject.h"

class DOCardObject;

// The player's equipment, and what is worn at each position of the team.
struct EquipModeData {
    static constexpr char equipZhuangbeiEvent[] = "equipZhuangbeiEvent";  // something else is worn
    static constexpr char equipLvup[] = "equipLvup";
    static constexpr char equipEvoUp[] = "equipEvoUp";
    static constexpr char equipWakeUp[] = "equipWakeUp";
    static constexpr char reflishAllEquipEvent[] = "reflishAllEquipEvent";
    static constexpr char reflishEquipRedEvent[] = "reflishEquipRedEvent";

    // The modes of getEquipListByType beside the unique id of a worn piece.
    static constexpr std::int64_t allPieces = -1;
    static constexpr std::int64_t unwornPieces = -2;

    Owned<DOEquipObject> equipList;
    // By team position 1 to 6; entry 0 stays empty.
    std::array<DOEquipButtleAryObj, Team::positions + 1> equipBattleAry;

    static void join();
    // Takes over the records of a block and returns the pieces that are new.
    AwardList reflishAllEquip(const Value& block);
    void reflishEquipAry(const Value& formation);

    // The piece in a slot of a team position, both from 1; null for none.
    std::shared_ptr<DOEquipObject> wornAt(int position, int slot) const;

    // The unique ids of the pieces of a type, best first: all of them, those that nobody
    // wears, or a worn piece and those that nobody wears. With a hero, pieces that are
    // special for it come first.
    Array<std::int64_t> getEquipListByType(int type, std::int64_t mode = allPieces,
                                           const DOCardObject* hero = nullptr) const;
    // The copies of a piece that are as they were found. Nothing here uses it.
    Array<std::int64_t> getNoListByID(std::int64_t equipId) const;
    // How many copies of a piece stand at exactly that evolution. Worn and awakened ones
    // count only with `all`.
    int getCardNumByConfigData(std::int64_t equipId, int evolution, bool all = false) const;
    bool getEquipUidByConfigId(std::int64_t equipId) const;
    // True when a piece that is worn there, or anywhere, can be awakened or evolved.
    bool canGrowAt(int position) const;
    bool getEquipRed() const;

    void dispatchEventSync(const char* name) const;

private:
    void takeWorn(const Value& formation, const Value& pieces);
    void takeLevels(const Value& reply);
    void takeLevel(const Value& reply);
    void takeEvolution(const Value& reply);
    void takeAwakening(const Value& reply);
    // Recomputes what follows from the equipment before anybody hears of the change.
    void tellChange(std::initializer_list<const char*> events) const;
};

extern EquipModeData equipModeData;
