#pragma once

#include <string>
#include <string_view>

#include "src/common/LuaUtil.h"

// The file of one of the round buttons that have their word painted on, in the player's language.
//
//     addButton(this, roundButton("btn_commonRank.png"), {}, {572, 950}, [this] { openRanking(); });
inline std::string roundButton(std::string_view picture) {
    return "res/common/uiBottonPicture/" + LuaUtil::language + "/" + std::string(picture);
}
