#pragma once

#include <cstdint>

#include "src/earlier/start/GlobalDefine.h"

// A type id names a kind of thing: its class (T_PET, T_EQUIP ...) times 10000, plus a serial
// number. A pet shares its serial with its stone, a piece of equipment with its fragment.
namespace earlier {

using TypeId = std::int64_t;

constexpr int getClientTypeByTypeID(TypeId id) {
    return static_cast<int>(id / 10000);
}

// The same serial in another class, whichever class the id had.
constexpr TypeId inClass(int type, TypeId id) {
    return TypeId{type} * 10000 + id % 10000;
}

constexpr TypeId convertStoneIDToPetID(TypeId id) {
    return inClass(T_PET, id);
}
constexpr TypeId convertPetIDToStoneID(TypeId id) {
    return inClass(T_SPIRITE, id);
}
constexpr TypeId convertFragmentIDToEquipID(TypeId id) {
    return inClass(T_EQUIP, id);
}
constexpr TypeId convertEquipIDToFragmentID(TypeId id) {
    return inClass(T_EQUIP_FRAGMENT, id);
}

}  // namespace earlier
