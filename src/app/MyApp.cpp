/*
 * Joins the parts in the constructor and opens the first scene in run(). The order matters:
 * changeScene asks for "LoginScene" by name, and initViews() is what registers that name.
 */
#include "src/app/MyApp.h"

#include "engine/render/Pictures.h"
#include "src/app/InitViews.h"
#include "src/channel/SdkManager.h"
#include "src/common/LuaUtil.h"
#include "src/data/InitData.h"
#include "src/display/DisplayHooks.h"
#include "src/display/SceneManager.h"
#include "src/earlier/start/LoadRes.h"

// In src/app/views/Guide.
void connectGuide();

MyApp::MyApp() {
    g_sceneManager.setLoader(earlier::LoadRes::loadResFromPath);
    initData();
    connectDisplay();
    SdkManager::connect();
    initViews();
    connectGuide();
}

void MyApp::run() {
    LuaUtil::init();
    dropUnusedPictures();
    g_sceneManager.changeScene("LoginScene");
}
