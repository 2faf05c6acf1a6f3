#include "src/app/InitViews.h"

#include "src/app/scenes/LoginScene.h"
#include "src/app/scenes/MainTownScene.h"
#include "src/display/SceneManager.h"

// Each feature's folder has one such function, in its file FEATUREViews.cpp.
void registerBattleViews();
void registerBookViews();
void registerChallengeViews();
void registerActivityViews();
void registerCardViews();
void registerCloneViews();
void registerFormationViews();
void registerChallengeTowerViews();
void registerFBViews();
void registerChatViews();
void registerFamilyViews();
void registerFriendViews();
void registerBagViews();
void registerBloodViews();
void registerEquipViews();
void registerHelpViews();
void registerInfoViews();
void registerLoginViews();
void registerMailViews();
void registerMainTownViews();
void registerMoreViews();
void registerNoticeViews();
void registerResolveViews();
void registerRoleViews();
void registerSearchViews();
void registerStrongestKorvanViews();
void registerWarFareViews();
void registerWorldBossViews();

void initViews() {
    SceneManager::registerScene<LoginScene>("LoginScene");
    SceneManager::registerScene<MainTownScene>("MainTownScene");

    registerBattleViews();
    registerBookViews();
    registerChallengeViews();
    registerActivityViews();
    registerCardViews();
    registerCloneViews();
    registerFormationViews();
    registerChallengeTowerViews();
    registerFBViews();
    registerChatViews();
    registerFamilyViews();
    registerFriendViews();
    registerBagViews();
    registerBloodViews();
    registerEquipViews();
    registerHelpViews();
    registerInfoViews();
    registerLoginViews();
    registerMailViews();
    registerMainTownViews();
    registerMoreViews();
    registerNoticeViews();
    registerResolveViews();
    registerRoleViews();
    registerSearchViews();
    registerStrongestKorvanViews();
    registerWarFareViews();
    registerWorldBossViews();
}
