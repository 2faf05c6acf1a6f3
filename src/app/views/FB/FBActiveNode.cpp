/*
 * Draws the open activity chapters as spots on a scrolling map, each with its picture, name and,
 * if it has one, its end time. A tap first checks that the chapter can still be fought.
 * onActiveClick then asks the server for the stages that may be swept, and the list of stages
 * opens when the reply is in.
 */
#include "src/app/views/FB/FBActiveNode.h"

#include "engine/scene/ScrollView.h"
#include "src/app/views/FB/MapParts.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/FBText.h"

class FBActiveChooseNode;

namespace {

// Counted from 0. They stand in pairs, the right one a little higher.
Vec2 placeOf(int chapter) {
    // The whole-number division gives both chapters of a pair the same row. Chapters 2 and 3 get y
    // 540, and chapter 3 stands at {430, 600}.
    float y = 190 + 350 * static_cast<float>(chapter / 2);
    return chapter % 2 == 0 ? Vec2{125, y} : Vec2{430, y + 60};
}

}  // namespace

FBActiveNode::FBActiveNode() {
    constexpr float headroom = 220;
    // The last chapter is also the highest, so the map's height follows from its place: three
    // chapters give 540 + 220 = 760. With none, placeOf(-1) still yields y 250, and the map is 470
    // high.
    Array<Value> chapters = fbModeData.getActiveChapterList();
    ScrollView* map = addMap(this, "pve_bgNormal1", "pve_chapter1.png", text(Text::activityStages),
                             placeOf(chapters.length() - 1).y + headroom);
    int place = 0;
    for (const Value& chapter : chapters) addChapter(map, chapter, placeOf(place++));
}

void FBActiveNode::addChapter(Node* map, const Value& chapter, Vec2 place) {
    auto* spot = map->add<Node>();
    spot->setPosition(place);
    addSprite(spot, chapter["activeTerrain"].text() + ".png");
    addSprite(spot, chapter["activePicture"].text(), {0, 80});

    // A chapter with an end time gets a larger plate with room for a second line, and its name in
    // another colour.
    bool ends = chapter["endTime"].present();
    addSprite9(spot, "public_boardSkill.png", {ends ? 272.0f : 248.0f, ends ? 74.0f : 44.0f},
               {0, ends ? -93.0f : -80.0f});
    addBoxText(spot, rowName(chapter), 22, {-115, -97, 230, 34}, Align::Center,
               ends ? COLOR_JINSE : COLOR_CHUN_WHITE);
    if (ends) {
        std::string end = captionOf(Text::stageEnds) + chapter["endTime"].text();
        fitWidth(addText(spot, end, 16, {0, -107}, 0.5f, COLOR_FRACT), 240);
    }
    addTapArea(spot, {240, 260}, {0, 20}, [this, id = chapter["id"].integer()] {
        // Asked at the tap, because a chapter can end while the map stays open.
        if (!fbModeData.canFightActivity(id)) return display.showTip(text(Text::activityEnded));
        onActiveClick(id);
    });
}

void FBActiveNode::onActiveClick(std::int64_t chapter) {
    // For the campaign's screen: a new day's chapters may take this map's place before the reply.
    request(parent(), "getFullStarStageId", {{"chapterId", chapter}}, [chapter](const Value& reply) {
        // The stages are stored before the list opens, since its rows ask at once which of them
        // may be swept. The callback holds the chapter's id and not this node, which may be gone
        // by then.
        fbModeData.takeSweepableStages(chapter, reply);
        fbModeData.historyActiveId = chapter;
        display.pushView<FBActiveChooseNode>(chapter);
    });
}
