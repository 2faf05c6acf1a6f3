#pragma once

#include <cstdint>
#include <string_view>

#include "engine/data/Value.h"

// One piece of equipment: the server's record of it, the values that the screens show, and
// whether it can grow. Values are read afresh from the tables on every call. Ordinary pieces
// grow with their level; exclusive ones belong to one hero and do not.
class DOEquipObject {
public:
    static constexpr int milestoneDistance = 5;

    void updateEquipData(const Value& record);

    // The row of the table "equip".
    Value getConfig() const;
    bool isExclusive() const { return getConfig()["wholly"].integer() == 2; }
    // The only card whose heroes may wear it; 0 when all may.
    std::int64_t madeFor() const;
    // An exclusive piece has hidden bonuses, which change with every fifth evolution. This is the last
    // such evolution that it has reached: 0 before the first, and for ordinary pieces.
    int milestone() const;

    // What the piece gives. With a shift, what it would give so many levels, evolutions or
    // awakenings later.
    double getHp(int level = 0, int evolution = 0, int awakening = 0) const {
        return getValue("hp", level, evolution, awakening);
    }
    double getAtk1(int level = 0, int evolution = 0, int awakening = 0) const {
        return getValue("atk1", level, evolution, awakening);
    }
    double getAtk2(int level = 0, int evolution = 0, int awakening = 0) const {
        return getValue("atk2", level, evolution, awakening);
    }
    double getValue(std::string_view attribute, int level = 0, int evolution = 0, int awakening = 0) const;

    bool isQianghua() const;  // can be levelled now
    bool isJuexing() const;   // can be awakened now
    bool isJinjie() const;    // can evolve now
    bool showsRedDot() const { return isJuexing() || isJinjie(); }
    // A copy that an awakening may consume: as it was found, and worn by nobody.
    bool isSpare() const { return equipJinjie <= 0 && wakeLv <= 0 && equipLv <= 1 && inCard <= 0; }
    int isOnEquip() const;  // the team position that wears it, or 0

    std::int64_t roleEquipId = 0;  // the unique id
    std::int64_t equip_Id = 0;     // row of the table "equip"
    int equipLv = 0;
    int equipJinjie = 0;  // evolution
    int wakeLv = 0;
    std::int64_t inCard = 0;  // above 0 while it is worn
};
