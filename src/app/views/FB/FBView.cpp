/*
 * Switches the campaign screen between its three kinds of page and builds the page anew at each
 * change. A tap on a tab runs through chooseTab, which checks the lock and picks the chapter; the
 * arrows go through turnPage, and both ways end in rebuildPage. The activities first need their
 * opening times from the server, so their page may come only with the reply. The chapter and the
 * kept place lie in fbModeData, which is why they outlive this view.
 */
#include "src/app/views/FB/FBView.h"

#include "engine/scene/TouchPanel.h"
#include "src/app/views/FB/ChapterPage.h"
#include "src/app/views/FB/FBActiveNode.h"
#include "src/app/views/FB/MapParts.h"
#include "src/app/widgets/PageArrows.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/modes/FBModeData.h"
#include "src/display/FeatureGate.h"
#include "src/display/Follow.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/Unlock.h"
#include "src/enum/text/FBText.h"
#include "src/managers/SvrManager.h"

namespace {

std::int64_t newestChapter(bool elite) {
    return (elite ? fbModeData.getNextHardStageId() : fbModeData.getNextNormalStageId()).chapter;
}

}  // namespace

// The tab strip makes its first choice while it is being added, and that builds a page. The arrows
// and the lock tip are used there, so they have to exist before the tabs.
FBView::FBView(const ViewData& data) : ctorTab_(toInt(data["tab"], NoTab)) {
    arrows_ = addPageArrows(this, {Display::cx, chapterBarY}, 286, [this](int way) { turnPage(way); });
    addLockTip();
    tabs_ = addTabs(this, {210, 155}, {text(Text::normal), text(Text::elite), text(Text::activityStages)},
                    [this](int tab) { return chooseTab(tab); });
    if (ctorTab_ == Elite || ctorTab_ == Activity) tabs_->changeId(ctorTab_);

    GuideRegister::registerBtn(tabs_->tabAry()[Elite].panel, "chooseJYBtn");
    GuideRegister::registerAction(this, "changeJYFBType", [this] { changeJYFBType(); });
    // Neither changes the map of the activities, on which a list would open again.
    listen(this, {FBModeData::updateBox, RoleInfoModeData::levelEvent}, [this] {
        if (curTabIndex_ == Activity) return showLockTip();
        // The kept place still serves the next change, and the way back from a battle.
        const auto place = fbModeData.fbPos;
        rebuildPage();
        fbModeData.fbPos = place;
    });
    // A new day may open and close activity chapters.
    onChange(this, [this] {
        SvrManager& server = SvrManager::getInstance();
        // asks_ stays set until the handler runs, so changes in between send no second request.
        if (curTabIndex_ != Activity || fbModeData.isUpdate || server.isBusy() || asks_) return;
        asks_ = true;
        server.renew("getStartEndTime", makeA3Handler(this, [this] {
                         asks_ = false;
                         // Otherwise rebuildPage could take this refresh for a return from battle
                         // and open the old list again.
                         ctorTab_ = NoTab;
                         // The player may have gone to another tab while the request was under
                         // way.
                         if (curTabIndex_ == Activity && fbModeData.isUpdate) showActivities();
                     }));
    });
}

void FBView::changeJYFBType() {
    tabs_->changeId(Elite);
}

void FBView::addLockTip() {
    // Beside the tabs, where it lies on no stage.
    lockTip_ = addBoxText(this, {}, 18, {484, 132, 150, 54}, Align::Center, {255, 90, 80});
    lockTip_->run(repeatForever(sequence(fadeOut(1), fadeIn(1))));
}

bool FBView::chooseTab(int tab) {
    if (tab == Activity) return isOpenOrTell(Unlock::activityStages) && chooseActivities();
    if (tab == Elite && !isOpenOrTell(Unlock::eliteStages)) return false;
    chooseChapters(static_cast<Tab>(tab));
    return true;
}

void FBView::chooseChapters(Tab tab) {
    FBModeData& model = fbModeData;
    // The exchange sets the new tab and compares the old one. Choosing the same tab again keeps
    // the chapter that the player has turned to; a new tab starts at the chapter of its last
    // stage, or at the newest if there is none.
    if (std::exchange(curTabIndex_, tab) != tab) {
        std::int64_t last = tab == Elite ? model.curHardStageId : model.curNormalStageId;
        model.curPageChapterId = last == 0 ? newestChapter(tab == Elite) : model._getChpterByStage(last);
    }
    rebuildPage();
    // Counted after the page is built, so rebuildPage sees only the earlier choices.
    ++count_;
}

// The tab changes only when its page can be shown.
bool FBView::chooseActivities() {
    // On the way back from a battle the times may still be current, and the page can then be shown
    // without asking.
    if (ctorTab_ == Activity && fbModeData.isUpdate) {
        showActivities();
        return true;
    }
    request(this, "getStartEndTime", {}, [this] {
        tabs_->setId(Activity);
        showActivities();
    });
    // False keeps the strip on its old tab; the reply above moves it. If the request fails, the
    // player stays where he was.
    return false;
}

void FBView::showActivities() {
    curTabIndex_ = Activity;
    rebuildPage();
}

void FBView::turnPage(int way) {
    Value chapter = fbModeData._getChapterData(fbModeData.curPageChapterId)[way < 0 ? "front" : "next"];
    // Zero stands for no neighbour on that side, and the page stays as it is.
    if (chapter.isZero()) return;
    fbModeData.curPageChapterId = chapter.integer();
    // The kept place belongs to the chapter that is being left.
    fbModeData.fbPos.reset();
    rebuildPage();
}

void FBView::rebuildPage() {
    if (page_) page_->remove();
    // The strip's own choice and the change to the asked tab leave the count at 1 or less here, so
    // ctorTab_ lives through both. Later choices clear it, and the list is not opened again.
    if (count_ > 1) ctorTab_ = NoTab;
    showLockTip();
    if (curTabIndex_ == Normal) {
        page_ = addAt<FBCommonNode>(-1);
    } else if (curTabIndex_ == Elite) {
        page_ = addAt<FBJYNode>(-1);
    } else {
        auto* activities = addAt<FBActiveNode>(-1);
        page_ = activities;
        // Back from a battle, the player finds the list that it was started from, if it is still open.
        if (ctorTab_ == Activity && fbModeData.canFightActivity(fbModeData.historyActiveId))
            activities->onActiveClick(fbModeData.historyActiveId);
    }
    showArrows();
}

void FBView::showLockTip() {
    int level = fbModeData.lockLevel();
    // A level of 0 hides the tip on every tab. With a level, the normal tab shows it and the elite
    // tab hides it.
    if (level == 0 || curTabIndex_ != Activity) lockTip_->setVisible(level != 0 && curTabIndex_ == Normal);
    lockTip_->show(text(Text::nextChapterOpensAt, level));
}

void FBView::showArrows() {
    FBModeData& model = fbModeData;
    if (curTabIndex_ == Activity) return arrows_->show(false, false);
    std::int64_t lowest = curTabIndex_ == Elite ? model.minHardChapterId : model.minNormalChapterId;
    // turnPage stops only where the chapter data has no neighbour. These bounds are what keeps the
    // player from turning past the newest chapter he has reached.
    arrows_->show(model.curPageChapterId > lowest,
                  model.curPageChapterId < newestChapter(curTabIndex_ == Elite));
}
