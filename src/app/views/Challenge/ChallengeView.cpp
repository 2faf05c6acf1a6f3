#include "src/app/views/Challenge/ChallengeView.h"

#include "src/app/views/Challenge/ChallengeListNode.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/display/SceneManager.h"

namespace {

constexpr int firstEntry = 10001;
constexpr Size window{620, 850};
constexpr float pitch = 260;
constexpr float top = 1050;

// The list slides under a board at either end of its window, as the campaign's map does.
void addEdges(Node* hub) {
    constexpr float halfBoard = 140;
    for (float y : {top - 2 + halfBoard, top - window.height + 2 - halfBoard})
        addSprite(hub, "res/common/uiPve/pve_mapEdge.png", {Display::cx, y});
}

}  // namespace

ChallengeView::ChallengeView() {
    addBackground(this, "res/common/uiPve/pve_bgNormal1");

    // Rows after a gap in the ids are not listed.
    std::vector<int> ids;
    for (int id = firstEntry; !tableRow("challenge", id).isAbsent(); ++id) ids.push_back(id);
    auto* list = addList(
        this, {10, top - window.height, window.width, window.height}, pitch, ids,
        [](Node* cell, int id) { cell->add<ChallengeListNode>(id)->setPosition(window.width / 2, 6); });
    list->scrollView()->setBounce(true);
    addEdges(this);
    // The tutorial asks for the arena's and the tower's entries as soon as it has opened the hub.
    for (int row = 0; row < std::min(2, static_cast<int>(ids.size())); ++row) list->cell(row);
}

void ChallengeView::onEnter() {
    AudioManager::playBackgroundMusic(AudioManager::MusicConfig::CityScene2);
}

void ChallengeView::onExit() {
    // When the hub goes with the whole town, the next scene has its own music.
    if (g_sceneManager.to() == "MainTownScene")
        AudioManager::playBackgroundMusic(AudioManager::MusicConfig::CityScene);
}
