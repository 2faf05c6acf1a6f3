/*
 * Makes the battle scene known by name and registers the talk node.
 */
#include "src/app/views/Battle/BattleScene.h"
#include "src/app/views/Battle/BattleTalkNode.h"
#include "src/display/SceneManager.h"

void registerBattleViews() {
    SceneManager::registerScene<BattleScene>("BattleScene");
    registerViews<BattleTalkNode>();
}
