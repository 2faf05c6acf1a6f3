#pragma once

#include "engine/render/Geometry.h"
#include "src/common/LuaUtil.h"

// What the earlier layer knows of the screen, its battle field and its files.
namespace earlier {

// How far the sides of a window reach beyond the design area of the same height. Half of a wide
// margin stays free.
constexpr float sideMargin(Size window) {
    constexpr float width = LuaUtil::DESIGN_WIDTH;
    constexpr float height = LuaUtil::DESIGN_HEIGHT;
    if (window.height / window.width > height / width) return 0;
    float margin = (window.width - window.height * width / height) / 2;
    return margin > 50 ? margin / 2 : margin;
}

// The engine always shows the design area and no more, so there is none.
constexpr float ADPAT_OFFSET_X = sideMargin({LuaUtil::DESIGN_WIDTH, LuaUtil::DESIGN_HEIGHT});

constexpr float BATTLE_FIELD_SY = 160;
constexpr float BATTLE_FIELD_DUALGRIDSIZE = 64;

// The ending of armature files.
constexpr char ANIMATION_TYPE[] = ".csb";

}  // namespace earlier
