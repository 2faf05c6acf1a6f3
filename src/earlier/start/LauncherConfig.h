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

// How much taller a window is than the design area of the same width, in design points.
constexpr float extraHeight(Size window) {
    float extra = LuaUtil::DESIGN_WIDTH / window.width * window.height - LuaUtil::DESIGN_HEIGHT;
    return extra > 0 ? extra : 0;
}

constexpr float ADPAT_SUB_HEIGHT = extraHeight({LuaUtil::DESIGN_WIDTH, LuaUtil::DESIGN_HEIGHT});

// Requests to the older game's servers are signed while this is not 0.
constexpr int VERIFY_SING = 1;

// The names of the layer's settings: the key that signs requests and replies, the key of the
// local store, and where receipts go when the channel names no address.
constexpr char GAME_KEY[] = "earlier.gameKey";
constexpr char STORE_KEY[] = "earlier.storeKey";
constexpr char PAY_URL[] = "earlier.pay_url";

constexpr float BATTLE_FIELD_SY = 160;
constexpr float BATTLE_FIELD_DUALGRIDSIZE = 64;

constexpr char gameFont[] = "common/font/FZCYF.ttf";

// The ending of armature files.
constexpr char ANIMATION_TYPE[] = ".csb";

}  // namespace earlier
