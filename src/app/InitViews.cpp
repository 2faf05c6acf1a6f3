#include "src/app/InitViews.h"

#include "src/app/scenes/LoginScene.h"
#include "src/app/scenes/MainTownScene.h"
#include "src/display/SceneManager.h"

// Each feature's folder has one such function, in its file FEATUREViews.cpp.
void registerBattleViews();
void registerChallengeViews();
void registerActivityViews();
void registerHelpViews();
void registerLoginViews();
void registerMainTownViews();
void registerRoleViews();

void initViews() {
    SceneManager::registerScene<LoginScene>("LoginScene");
    SceneManager::registerScene<MainTownScene>("MainTownScene");

    registerBattleViews();
    registerChallengeViews();
    registerActivityViews();
    registerHelpViews();
    registerLoginViews();
    registerMainTownViews();
    registerRoleViews();
}
