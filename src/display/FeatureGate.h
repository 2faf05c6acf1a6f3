#pragma once

#include <string_view>

// Whether the player's level opens the feature, one of `Unlock`. When it does not, a tip
// says which level will.
bool isOpenOrTell(std::string_view feature);
