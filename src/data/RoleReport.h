#pragma once

#include <string>
#include <string_view>

// What the channel SDKs are told about the player's progress. Builds without such an SDK
// tell nothing.
namespace RoleReport {

// An analytics event of the builds "qnsdk" and "qnsdkIOS".
void track(std::string_view event);
// The player has made a role of that name, of which the models know nothing yet.
void created(const std::string& name);
// The player has entered the game.
void entered();
// The player has reached a level; the role still holds the old one.
void levelChanged(int level);
// The player's stage progress moves on.
void stageCleared(std::string_view stage);

}  // namespace RoleReport
