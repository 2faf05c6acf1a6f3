#pragma once

#include "engine/data/Value.h"

// Opens the game's larger features by key: checks the level that unlocks them, fetches what
// their first screen shows, and opens it.
//
//     ViewsManager::startModule(ClintEnum::moudleArena);
//     ViewsManager::startModule(
//         Record{{"moudle", ClintEnum::moudleFight}, {"moudleData", Record{{"tab", 1}}}});
//
// A feature that is closed, or not reached yet, answers with a tip. Smaller screens are opened
// with display.pushView.
namespace ViewsManager {

// The wish is the feature's key, or a record with the key as `moudle`, data for its first
// screen as `moudleData` and, when the tutorial opens it, `isGuide`.
void startModule(const Value& wish);

}  // namespace ViewsManager
