/*
 * Fills the shared hooks with small functions that pass a call on to the display, the views
 * manager, the audio or the server manager. Code that calls through the hooks thus needs none of
 * these headers. The functions capture nothing and find their target when they are called.
 */
#include "src/display/DisplayHooks.h"

#include "src/common/ClientHooks.h"
#include "src/display/AudioManager.h"
#include "src/display/Display.h"
#include "src/display/ViewsManager.h"
#include "src/managers/SvrManager.h"
#include "src/managers/WebsocketManager.h"

void connectDisplay() {
    hooks.showTip = [](const std::string& text) { display.showTip(text); };
    hooks.showMiniLoading = [](bool on) { display.showMiniLoading(on); };
    hooks.showAward = [](const AwardList& gained) { display.showAward(gained); };
    hooks.showLvUp = [] { display.showLvUp(); };
    hooks.startModule = [](std::string_view feature) { ViewsManager::startModule(feature); };
    // The hook carries no file name, so the track is chosen here, and it loops by default.
    hooks.playTownMusic = [] { AudioManager::playBackgroundMusic(AudioManager::MusicConfig::CityScene); };
    hooks.stopMusic = [] { AudioManager::stopMusic(); };
    hooks.stopEffect = [] { AudioManager::stopEffect(); };
    hooks.s_httpRequest = [](std::string_view command) { SvrManager::getInstance().s_httpRequest(command); };
    WebsocketManager::serveChat();
}
