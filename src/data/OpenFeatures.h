#pragma once

#include <string_view>

// True when the player's level opens the feature: "skill", "equipWake" ... Screens that say so when it
// does not ask isOpenOrTell (src/display/FeatureGate.h).
bool isFeatureOpen(std::string_view feature);
