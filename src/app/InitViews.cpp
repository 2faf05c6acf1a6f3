#include "src/app/InitViews.h"

#include "src/app/scenes/LoginScene.h"
#include "src/app/scenes/MainTownScene.h"
#include "src/display/SceneManager.h"

// Each feature's folder has one such function, in its file FEATUREViews.cpp.
void registerActivityViews();
void registerArenaViews();
void registerBattleViews();
void registerBookViews();
void registerCardViews();
void registerChallengeViews();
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
void registerGuideViews();
void registerHelpViews();
void registerInfoViews();
void registerLoginViews();
void registerMailViews();
void registerMainTownViews();
void registerMatchBattleViews();
void registerMoreViews();
void registerNoticeViews();
void registerResolveViews();
void registerRankViews();
void registerReportViews();
void registerRoleViews();
void registerSearchViews();
void registerStrongestKorvanViews();
void registerWarFareViews();
void registerWorldBossViews();
void registerStarWarViews();
void registerShopViews();
void registerVipViews();

void initViews() {
    SceneManager::registerScene<LoginScene>("LoginScene");
    SceneManager::registerScene<MainTownScene>("MainTownScene");

    registerActivityViews();
    registerArenaViews();
    registerBattleViews();
    registerBookViews();
    registerCardViews();
    registerChallengeViews();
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
    registerGuideViews();
    registerHelpViews();
    registerInfoViews();
    registerLoginViews();
    registerMailViews();
    registerMainTownViews();
    registerMatchBattleViews();
    registerMoreViews();
    registerNoticeViews();
    registerResolveViews();
    registerRankViews();
    registerReportViews();
    registerRoleViews();
    registerSearchViews();
    registerStrongestKorvanViews();
    registerWarFareViews();
    registerWorldBossViews();
    registerStarWarViews();
    registerShopViews();
    registerVipViews();
}
