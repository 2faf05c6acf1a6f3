/*
 * Puts the town scene together from a foot bar, a title bar and the town view, and starts the city
 * music on entering.
 */
#include "src/app/scenes/MainTownScene.h"

#include "src/display/AudioManager.h"
#include "src/display/Display.h"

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
    // The town is handed over once its size and position are set.
    display.addSceneRoot(town);
}

void MainTownScene::onEnter() {
    AudioManager::playBackgroundMusic(AudioManager::MusicConfig::CityScene);
}
