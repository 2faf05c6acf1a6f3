/*
 * Registers the two scenes by name and then calls one registration function for each feature
 * folder. The functions are declared here by hand instead of through headers, so this list is the
 * one place that ties the features together.
 */
#include "src/app/InitViews.h"

#include "src/app/scenes/LoginScene.h"
#include "src/app/scenes/MainTownScene.h"
#include "src/display/SceneManager.h"

// Each feature's folder has one such function, in its file FEATUREViews.cpp.
void registerActivityViews();
// A declaration whose function is missing or spelled differently shows up only when the program is
// linked, once it is called below.
void registerArenaViews();
void registerBagViews();
void registerBattleViews();
void registerBloodViews();
void registerBookViews();
void registerCardViews();
void registerChallengeViews();
void registerChallengeTowerViews();
void registerChatViews();
void registerCloneViews();
void registerEquipViews();
void registerFamilyViews();
void registerFBViews();
void registerFormationViews();
void registerFriendViews();
void registerGuideViews();
void registerHelpViews();
void registerInfoViews();
void registerLoginViews();
void registerMailViews();
void registerMainTownViews();
void registerMatchBattleViews();
void registerMoreViews();
void registerNoticeViews();
void registerRankViews();
void registerReportViews();
void registerResolveViews();
void registerRoleViews();
void registerSearchViews();
void registerShopViews();
void registerStarWarViews();
void registerStrongestKorvanViews();
void registerVipViews();
void registerWarFareViews();
void registerWorldBossViews();

// A new feature needs both a declaration above and a call here. With the call left out everything
// still builds, but the feature's screens stay unregistered. Calling by name also makes the linker
// keep each feature's file, which it may drop from a static library when nothing refers to it.
void initViews() {
    // The text is the key by which a scene is opened later, so it must match the name given to
    // changeScene.
    SceneManager::registerScene<LoginScene>("LoginScene");
    SceneManager::registerScene<MainTownScene>("MainTownScene");

    registerActivityViews();
    registerArenaViews();
    registerBagViews();
    registerBattleViews();
    registerBloodViews();
    registerBookViews();
    registerCardViews();
    registerChallengeViews();
    registerChallengeTowerViews();
    registerChatViews();
    registerCloneViews();
    registerEquipViews();
    registerFamilyViews();
    registerFBViews();
    registerFormationViews();
    registerFriendViews();
    registerGuideViews();
    registerHelpViews();
    registerInfoViews();
    registerLoginViews();
    registerMailViews();
    registerMainTownViews();
    registerMatchBattleViews();
    registerMoreViews();
    registerNoticeViews();
    registerRankViews();
    registerReportViews();
    registerResolveViews();
    registerRoleViews();
    registerSearchViews();
    registerShopViews();
    registerStarWarViews();
    registerStrongestKorvanViews();
    registerVipViews();
    registerWarFareViews();
    registerWorldBossViews();
}
