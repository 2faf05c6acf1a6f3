/*
 * Places units on the field and draws their chances; the lookup hook stays empty until it is set.
 */
#include "src/earlier/start/BattleField.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Random.h"
#include "src/common/LuaUtil.h"
#include "src/earlier/start/LauncherConfig.h"

std::function<Value(std::string_view, const Value&)> earlier::getBaseVoById;

// Position 7 of side -1 becomes 2: x is 89, mirrored from the right edge, and y is 548.
Vec2 earlier::getDestPos(int position, int side) {
    if (side == -1 && position > 5) position -= 5;
    float x = position % 2 == 0 ? BATTLE_FIELD_DUALGRIDSIZE + 25 : BATTLE_FIELD_DUALGRIDSIZE * 2 + 15;
    if (side == 1 && position == 3) x += 15;
    x += ADPAT_OFFSET_X;
    float y = BATTLE_FIELD_SY + static_cast<float>(5 - position) * BATTLE_FIELD_DUALGRIDSIZE * 3 / 2 + 100;
    return {side > 0 ? x : LuaUtil::DESIGN_WIDTH - x, y};
}

bool earlier::isChanceHitRand(double percent) {
    // 12.9 becomes 12 and hits on draws 1 to 1200; 0 never hits.
    double whole = std::min(std::fabs(std::floor(percent)), 100.0);
    return static_cast<double>(chance.integer(1, 10000)) <= whole * 100;
}
