/*
 * Hands the whole reply to the battle scene as its data.
 */
#include "src/display/PlayBattle.h"

#include "src/display/SceneManager.h"

void playBattle(const Value& reply) {
    g_sceneManager.changeScene("BattleScene", reply);
}
