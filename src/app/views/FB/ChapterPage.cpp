/*
 * Builds the map page of one campaign chapter, normal or elite. The constructor settles the
 * chapter first and writes it to fbModeData.curPageChapterId, which the later steps read. It then
 * lays down the map, the road picture, the stages and the star boxes, and last of all the scroll
 * position. Taps on a stage or a box save that position with keepPlace before they open their
 * window, so that the next page built for the chapter can return to it.
 */
#include "src/app/views/FB/ChapterPage.h"

#include "engine/scene/ScrollView.h"
#include "src/app/views/FB/ChapterLayout.h"
#include "src/app/views/FB/FBStageNode.h"
#include "src/app/views/FB/MapParts.h"
#include "src/app/widgets/Chest.h"
#include "src/data/Columns.h"
#include "src/data/TownModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"

class FBBoxRew;
class FBChooseNode;

namespace {

// For the page that follows a battle or a claim.
void keepPlace(const ScrollView* map) {
    fbModeData.fbPos = FBModeData::MapPlace{fbModeData.curPageChapterId, map->offset().y};
}

}  // namespace

ChapterPage::ChapterPage(Kind kind) : kind_(kind) {
    // Must come first, since the table row, addStages, addBoxes and keepPlace all go by this id.
    fbModeData.curPageChapterId = chapterToShow();
    Value chapter = tableRow("pveChapter", fbModeData.curPageChapterId);
    std::string line = chapter["line"].text();
    ChapterLayout layout = ChapterLayout::of(line);

    ScrollView* map =
        addMap(this, chapter["bg"].text(), chapter["className"].text(), rowName(chapter), layout.height);
    addSprite(map, "res/common/uiPve/" + line + ".png", layout.middle() + FBStageNode::ground);
    addStages(map, layout);
    addBoxes(chapter, map);
    // Comes after addStages, because the saved position has to win over the one centred on the
    // next stage. The exchange empties fbPos, so it serves for one page. A place saved for another
    // chapter is left alone.
    if (fbModeData.fbPos && fbModeData.fbPos->chapter == fbModeData.curPageChapterId)
        map->setOffset({0, std::exchange(fbModeData.fbPos, std::nullopt)->offset});
}

std::int64_t ChapterPage::chapterToShow() const {
    bool elite = kind_ == Kind::Elite;
    // While the guide is open the normal page goes back to the first chapter, whatever was chosen
    // before. Without a chosen chapter either kind starts at its own first one.
    bool guided = !elite && townModeData.isGuideOpen;
    if (guided || fbModeData.curPageChapterId <= 0)
        return elite ? FBModeData::minHardChapterId : FBModeData::minNormalChapterId;
    return fbModeData.curPageChapterId;
}

void ChapterPage::addStages(ScrollView* map, const ChapterLayout& layout) {
    const bool elite = kind_ == Kind::Elite;
    std::int64_t next = (elite ? fbModeData.getNextHardStageId() : fbModeData.getNextNormalStageId()).stage;
    auto place = layout.places.begin();
    for (const FBModeData::Stage& stage : fbModeData._getStageListByChapter(fbModeData.curPageChapterId)) {
        // Stages beyond the road's places are not drawn, and on an unknown road none are.
        if (place == layout.places.end()) break;
        std::int64_t id = stage.temp["id"].integer();
        // The next stage lies above its neighbours, so that none of them covers its arrow.
        auto* button = map->addAt<FBStageNode>(id == next ? 1 : 0, stage, id == next, [map, id] {
            keepPlace(map);
            display.pushView<FBChooseNode>({{"fbid", id}});
        });
        button->setPosition(*place++);
        // The rest concerns the next stage alone: it is the button the guide points at and the one
        // the map scrolls to. If the next stage is in another chapter, neither happens.
        if (id != next) continue;
        GuideRegister::registerBtn(button->touchArea(), "guideBtn");
        // Brings the button to the middle of the visible part. In a view 900 high, a stage at y
        // 600 gives the offset 450 - 600 = -150.
        map->setOffset({0, map->size().height / 2 - button->position().y});
    }
}

void ChapterPage::addBoxes(const Value& chapter, const ScrollView* map) {
    constexpr Vec2 middle{502, 1016};
    constexpr float pitch = 85;
    std::int64_t id = fbModeData.curPageChapterId;
    const FBModeData::Chapter record = fbModeData.chapterOf(id);
    Sprite* plate = addSprite(this, "res/common/uiPve/pve_boxUnder.png", middle);
    // No tap reaches a stage that is scrolled under the plate.
    plate->add<UIBlank>(plate->size(), Vec2{});
    for (int box = 0; box < 3; ++box) {
        auto* chest = add<Chest>([map, id, box] {
            keepPlace(map);
            // The chapter goes as text because FBBoxRew sends it to the server in that form, and
            // also reads it as a number.
            display.pushView<FBBoxRew>({{"chapterId", std::to_string(id)}, {"boxId", box}});
        });
        // The boxes stand at x 417, 502 and 587.
        chest->setPosition(middle + Vec2{pitch * static_cast<float>(box - 1), 7});
        int state = record.boxState(box);
        chest->showState(state);
        addSprite9(chest, "public_coinUnder", {80, 24}, {0, -34});
        Sprite* star = addSprite(chest, state == 0 ? "pve_starUnder.png" : "pve_star.png", {}, 1);
        star->setScale(0.8f);
        // Boxes count from 0 but the entries of the list from 1, so box 0 takes entry 1.
        std::string needed = JsonManager::cell(chapter, "starNeed").entry(box + 1).text();
        lineUp({star, addText(chest, "x" + needed, 18, {})}, {0, -34}, 0.5f, 1);
        if (kind_ == Kind::Normal) GuideRegister::registerBtn(chest->button(), column("fbBox", box + 1));
    }
}
