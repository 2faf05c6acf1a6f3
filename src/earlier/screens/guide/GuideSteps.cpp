// What the steps of the tutorial do on the screen.
#include "engine/data/Log.h"
#include "engine/scene/Action.h"
#include "src/earlier/outside/TownManagers.h"
#include "src/earlier/platform/ListView.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/screens/guide/GuideFinger.h"
#include "src/earlier/screens/guide/GuideManager.h"
#include "src/earlier/screens/guide/GuideTalk.h"
#include "src/earlier/services/lazy.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/start/Text.h"
#include "src/earlier/tables/ViewInfo.h"

namespace earlier {

namespace {

constexpr int guideOrder = 100;
constexpr Color dimming{0, 0, 0, 63};

void scrollBy(ListView& list, float way) {
    list.setContentOffset(list.getContentOffset() + Vec2{0, way});
}

// Brings a named part of the first item to the middle of the screen.
void scrollToContent(ListView& list, std::int64_t number) {
    // The step's number picks a name by its place here, counted from 1, so 3 is holyList. Another
    // order would send existing steps to other parts.
    constexpr std::string_view parts[] = {"petList",  "equipList", "holyList", "constellation", "recycle",
                                          "lianmeng", "friend",    "rank",     "handBook"};
    if (number < 1 || number > std::ssize(parts)) return;
    if (const Node* part = descendantNamed(list.getItem(1), parts[number - 1]))
        scrollBy(list, screenCentre.y - part->worldPosition().y);
}

// Lifts an item clear of the bottom bar.
void scrollToItem(ListView& list, std::int64_t tag) {
    const auto item = std::ranges::find(list.items(), tag, &ListItem::tag);
    const Node* content = item == list.items().end() ? nullptr : (*item)->getContent();
    if (!content) return;
    // The content's lower edge, half its height below its world position, must reach 140. With a
    // height of 100 and a y of 150, 140 + 50 - 150 leaves 40 to go up.
    const float lacking = 140 + content->size().height / 2 - content->worldPosition().y;
    if (lacking > 0) scrollBy(list, lacking);
}

// Keys and values pair up by position, with at counting from 0. An unknown targetID opens nothing,
// and processStep still moves on.
void changeView(const Value& row) {
    const std::vector<std::string> keys = cutText(row["paramkey"].text(), ';');
    Record data;
    for (std::size_t i = 0; i < keys.size(); ++i) data.set(keys[i], row["paramValue"].at(i));
    if (const auto found = g_viewInfo->getViewInfoByID(toInt(row["targetID"])))
        g_sceneManager->NewChangeView({std::string(found->folder), std::string(found->view)}, data);
}

int linesOf(const Value& row) {
    return static_cast<int>(row["station"].size());
}

}  // namespace

// Steps that act on the spot call nextStep themselves. The finger and the dialogues only start a
// delay here, and the fight steps and Wait return with the step still current, so the move to the
// next one comes from elsewhere.
void GuideManager::processStep() {
    const Value row = pending();
    if (!row.present()) return;
    state_.currentStep = state_.nextStep;
    // The cast gives null for a missing target as well as for one that is no list. The scrolling
    // steps then do nothing but still move on.
    auto* list = dynamic_cast<ListView*>(targetOf(row));
    switch (kindOf(row)) {
        case Finger:
            g_chatManager->setChatButtonVisible(false);
            return afterDelay(&GuideManager::showFinger);
        case Dialogue:
            return afterDelay(&GuideManager::showDialog);
        case RewardDialogue:
            return afterDelay(&GuideManager::showDialogWithReward);
        case FightRun:
        case OtherFightRun:
            return setFightGuideOfRun();
        case FightStep:
            state_.fightGuideID = row["ID"].integer();
            return;
        case ContentScroll:
            if (list) scrollToContent(*list, row["targetID"].integer());
            return nextStep();
        case ItemScroll:
            if (list) scrollToItem(*list, row["targetID"].integer());
            return nextStep();
        case ScrollLock:
            if (list) list->disableScroll();
            return nextStep();
        case ClickLock:
            if (auto* button = dynamic_cast<PushButton*>(targetOf(row))) button->disableClick();
            return nextStep();
        case ViewChange:
            changeView(row);
            return nextStep();
        case Wait:
            return;
    }
}

// Notes the ID of the first step from nextStep on whose keyStep is 1: if steps 4, 5 and 6 have 0,
// 0 and 1, a start at 4 gives that of 6. nextStep itself stays as it is.
void GuideManager::setFightGuideOfRun() {
    int step = state_.nextStep;
    while (step < std::ssize(state_.dataArray) && getStepData(step)["keyStep"].integer() != 1) ++step;
    state_.fightGuideID = getStepData(step)["ID"].integer();
}

// hideScreenMask goes first because it kills a delay still running and releases its lock; called
// after the lock, it would undo the new one. The lock is let go just before show runs.
void GuideManager::afterDelay(void (GuideManager::*show)()) {
    hideScreenMask();
    delayLock_.lock();
    delay_ = lazy::delayCall(pending()["delay"].number(), [this, show] {
        delayLock_.release();
        (this->*show)();
    });
}

void GuideManager::showFinger() {
    hideScreenMask();
    const Value row = pending();
    Node* target = targetOf(row);
    if (!target) return logLine("The tutorial's target " + row["name"].text() + " has gone.");
    if (Node* tips = g_sceneManager->getTipsLayer()) {
        finger_ = tips->addAt<GuideFinger>(guideOrder, target,
                                           static_cast<GuideFinger::Shape>(toInt(row["Special_effects"])),
                                           row["instruction"].text());
    }
}

// When a delay has run out, showFinger comes here with the lock already released, so release must
// put up with a lock that nobody holds.
void GuideManager::hideScreenMask() {
    delay_.kill();
    delayLock_.release();
    discard(finger_);
}

Node* GuideManager::openDialogue() {
    discard(dialogueLayer_);
    Node* tips = g_sceneManager->getTipsLayer();
    if (!tips) return nullptr;
    dialogueLayer_ = addColorLayer(tips, dimming, guideOrder);
    talk_ = dialogueLayer_->add<GuideTalk>();
    talk_->setPosition(ADPAT_OFFSET_X, 0);
    showLine(pending(), 1);
    return dialogueLayer_;
}

void GuideManager::showLine(const Value& row, int line, bool withReward) {
    index_ = line;
    const std::vector<std::string> texts = cutText(row["dialogContent"].text(), ';');
    GuideTalk::Reward reward;
    if (withReward) {
        reward = GuideTalk::SingleReward{row["targetID"].integer(), "获得紫色精灵礼包×1",
                                         "新手福利! 使用后可随机获得一组激活缘分的紫色精灵组合。"};
    }
    talk_->showDialog(numberIn(row["petID"].entry(line)), line <= std::ssize(texts) ? texts[line - 1] : "",
                      toInt(row["station"].entry(line)), reward);
}

// The layer goes first, because the next step may open a dialogue of its own in the same field.
void GuideManager::closeDialogue() {
    discard(dialogueLayer_);
    nextStep(followingStep());
}

void GuideManager::showDialog() {
    Node* layer = openDialogue();
    if (!layer) return;
    listenToTouches(layer, [this, row = pending()](const TouchEvent& touch) {
        if (touch.phase != TouchEvent::Began) return;
        index_ >= linesOf(row) ? closeDialogue() : showLine(row, index_ + 1);
    });
}

void GuideManager::showDialogWithReward() {
    Node* layer = openDialogue();
    if (!layer) return;
    listenToTouches(layer, [this, layer, row = pending()](const TouchEvent& touch) {
        if (touch.phase != TouchEvent::Began) return;
        if (index_ >= linesOf(row)) {
            // The reward comes with a change to the last line, so a dialogue of one line has none
            // to hide. hideReward would then not call back and the dialogue would stay.
            if (!talk_->showsReward()) return closeDialogue();
            // Without this, a touch during the flight would call hideReward again and could end
            // the step twice.
            swallowTouches(layer);
            return talk_->hideReward([this] { closeDialogue(); });
        }
        // Worked out before showLine, which raises index_: of three lines, index_ 2 means that the
        // third comes now.
        const bool last = index_ + 1 == linesOf(row);
        showLine(row, index_ + 1, last);
        // Time for the player to see the reward. Within the dialogue, so that it cannot outlast it.
        if (last) addSwallowLayer(layer, guideOrder + 1)->run(sequence(wait(2), removeSelf()));
    });
}

void GuideManager::showTouchSwallowLayer() {
    hideTouchSwallowLayer();
    if (Node* tips = g_sceneManager->getTipsLayer()) touchSwallowLayer_ = addSwallowLayer(tips, 99999);
}

void GuideManager::hideTouchSwallowLayer() {
    discard(touchSwallowLayer_);
}

void GuideManager::mark(Vec2 position) {
    if (Node* tips = g_sceneManager->getTipsLayer())
        addImage(tips, "ui/public/public_546.png", position, 10000);
}

}  // namespace earlier
