#include "src/app/scenes/MainTownScene.h"

#include "src/display/AudioManager.h"
#include "src/display/Display.h"
#include "src/display/NodeCalls.h"
#include "src/display/Renewal.h"
#include "src/managers/SvrManager.h"

class MainFootNode;
class MainTitleNode;
class MainTownNode;

MainTownScene::MainTownScene() : Scene("MainTownScene") {
    constexpr int barOrder = 1;
    addChild(display.makeView<MainFootNode>(), barOrder);
    addChild(display.makeView<MainTitleNode>(), barOrder);

    Node* town = addChild(display.makeView<MainTownNode>());
    town->setSize(designSize);
    town->setPosition(Display::cx, Display::cy);
    display.addSceneRoot(town);
}

void MainTownScene::onEnter() {
    every(this, 1, [] { Renewal::look(); });
    listen(this, SvrManager::replyLost, [] { Renewal::look(); });
    AudioManager::playBackgroundMusic(AudioManager::MusicConfig::CityScene);
}
