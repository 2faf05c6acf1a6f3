/*
 * Puts together the frame that the campaign's map pages share, from back to front. The order of
 * the calls is the order of the layers: landscape, beam, map, the boards over the map's ends, and
 * the chapter's bar on top. The caller fills the returned map.
 */
#include "src/app/views/FB/MapParts.h"

#include "engine/scene/ScrollView.h"
#include "src/display/Kit.h"
#include "src/display/ScreenCover.h"
#include "src/display/Sprites.h"

namespace {

constexpr Size window{620, 850};

void addScan(Node* page) {
    Sprite* beam = addSprite(page, "res/common/uiPve/pve_effectLine1.png", {Display::cx, Display::cy});
    beam->setRotation(100);
    beam->setScale(2);
    // Each round turns the beam half a circle on from where the last one ended, so two rounds
    // close the circle.
    beam->run(repeatForever(sequence(show(), rotateBy(2, -180), hide())));
}

// The map slides under a board at either end of its window, and no tap reaches it there.
void addEdges(Node* page) {
    constexpr float halfBoard = 140;
    // The lower board has its centre at 218 + 46 - 140 = 124.
    for (float y : {titleBarBottom - 6 + halfBoard, chapterBarY + 46 - halfBoard}) {
        Sprite* board = addSprite(page, "res/common/uiPve/pve_mapEdge.png", {Display::cx, y});
        // The blank covers the whole board and is what holds back the taps.
        board->add<UIBlank>(board->size(), Vec2{});
    }
}

void addChapterBar(Node* page, std::string_view picture, std::string_view name) {
    addSprite(page, "res/common/uiPve/pve_chapterUnder.png", {Display::cx, chapterBarY});
    addSprite(page, picture, {126, chapterBarY})->setScale(0.55f);
    addBoxText(page, name, 28, {175, chapterBarY - 22, 330, 44}, Align::Center, COLOR_GRAYBROWN);
}

}  // namespace

ScrollView* addMap(Node* page, std::string_view landscape, std::string_view picture, std::string_view name,
                   float height) {
    addStillBackground(page, "res/common/uiPve/" + std::string(landscape) + ".png");
    addScan(page);
    auto* map = page->add<ScrollView>(window);
    map->setPosition(10, titleBarBottom - window.height);
    map->setBounce(true);
    map->setContentHeight(height);
    // Needs the content height from the line above to know where the bottom is.
    map->scrollToBottom();
    addEdges(page);
    addChapterBar(page, picture, name);
    return map;
}
