#pragma once

#include <algorithm>
#include <initializer_list>

#include "src/earlier/outside/BattleManager.h"

namespace earlier {

// The kind of the battle that has just ended; one that names none was a stage of the map.
inline BattleKind battleKind() {
    return g_battleManager->getBattleType().value_or(BattleLevel);
}

inline bool battleIs(std::initializer_list<BattleKind> kinds) {
    return std::ranges::find(kinds, battleKind()) != kinds.end();
}

}  // namespace earlier
