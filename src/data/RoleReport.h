#pragma once

#include <string_view>

#include "engine/data/Value.h"

// What the channel SDKs are told about the player's progress. Builds without such an SDK
// tell nothing.
namespace RoleReport {

// An analytics event of the builds "qnsdk" and "qnsdkIOS".
void track(std::string_view event);
// The player has reached a level; the role still holds the old one.
void levelChanged(int level);
// The player's stage progress moves on.
void stageCleared(std::string_view stage);

// The arguments of the native call "setUserInfo": what happened ("enter", "create" or "lv")
// and who the player is. What is not known yet is sent as "nil".
Value userInfo(std::string_view what, int level);

}  // namespace RoleReport
