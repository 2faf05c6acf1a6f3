#include "src/app/views/FB/MapParts.h"

#include "engine/scene/ScrollView.h"
#include "src/display/Kit.h"

namespace {

constexpr Size window{620, 850};

void addScan(Node* page) {
    Sprite* beam = addSprite(page, "res/common/uiPve/pve_effectLine1.png", {Display::cx, Display::cy});
    beam->setRotation(100);
    beam->setOpacity(80);
    beam->run(repeatForever(sequence(show(), rotateBy(2, -180), hide())));
}

void addChapterBar(Node* page, std::string_view picture, std::string_view name) {
    addSprite(page, "res/common/uiPve/pve_chapterUnder.png", {Display::cx, chapterBarY});
    addSprite(page, picture, {126, chapterBarY + 2})->setScale(0.62f);
    addBoxText(page, name, 28, {175, chapterBarY - 22, 330, 44}, Align::Center, COLOR_GRAYBROWN);
}

}  // namespace

ScrollView* addMap(Node* page, std::string_view landscape, std::string_view picture, std::string_view name,
                   float height) {
    addSprite(page, "res/common/uiPve/" + std::string(landscape) + ".png", {Display::cx, Display::cy});
    addScan(page);
    auto* map = page->add<ScrollView>(window);
    map->setPosition(10, titleBarBottom - window.height);
    map->setBounce(true);
    map->setContentHeight(height);
    map->scrollToBottom();
    addChapterBar(page, picture, name);
    return map;
}
