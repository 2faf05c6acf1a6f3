/*
 * Reads what a position wears, with the piece already stored as the fallback for each place.
 */
#include "src/data/equip/DOEquipButtleAryObj.h"

void DOEquipButtleAryObj::updataPos(const Value& worn) {
    Value places = worn.decoded();
    for (std::size_t place = 1; place < pos.size(); ++place) {
        pos[place] = places.entry(static_cast<std::int64_t>(place)).integer(pos[place]);
    }
}
