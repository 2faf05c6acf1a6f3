#pragma once

#include <optional>
#include <vector>

#include "engine/data/Value.h"
#include "src/data/battle/BattleReport.h"

// Reads the rows of a report that speak of fighters, once those are known. The server names
// fighters by their position alone, on a side that depends on the key; here each gets its
// place, and what names no fighter is dropped.
class ActionReader {
public:
    explicit ActionReader(const BattleReport& report) : report_(report) {}

    std::optional<BattleAction> action(const Value& row) const;
    // A map by position on one side.
    ByPlace<BattleBuffs> buffLists(const Value& map, int comp) const;

private:
    std::optional<BattlePlace> placeOf(const Value& position, int comp) const;
    ByPlace<Value> entries(const Value& map, int comp) const;
    std::optional<BattleAction> actionOf(const Value& row, int comp, bool mayCombine) const;
    std::vector<BattleHit> hits(const Value& rows, int comp) const;
    void readHitExtras(BattleHit& hit, const Value& extras) const;
    void readStartExtras(BattleAction& action, const Value& extras) const;
    void readAttackExtras(BattleAction& action, const Value& extras) const;
    LastStrength lastStrength(const Value& record) const;
    void readCopies(BattleAction& action, const Value& targetRows) const;

    const BattleReport& report_;
};
