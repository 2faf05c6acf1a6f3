/*
 * Keeps the tutorial's steps in one list with two cursors, which are equal while a step is in
 * progress. setUp() has to come first: it sorts the guide table by condition and fills the list.
 * After that registerTarget() and nextStep() move the cursors as views appear and taps are made,
 * while drops and level-ups add rows through insert(). Rows go in only behind steps already
 * started or passed over, so the step numbers in finishList stay valid.
 */
#include "src/earlier/screens/guide/GuideManager.h"

#include "engine/data/Log.h"
#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/BagManagers.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/services/Http.h"
#include "src/earlier/start/Format.h"

namespace earlier {

namespace {

constexpr int holyLevel = 15;
// The steps that lead to the third fragment, which a player who has it is spared.
constexpr int thirdFragmentSteps[] = {2006, 2007, 2008, 2010, 2030, 2050};

// Holds a level step back: one with condParam 5 does not start for a player at level 4. Rows of
// other conditions are not held.
bool isAboveLevel(const Value& row) {
    return row["condType"].integer() == GuideManager::ByLevel &&
           g_selfModel->getLevel() < row["condParam"].integer();
}

auto notAmong(std::span<const int> ids) {
    return [ids](const Value& row) { return std::ranges::count(ids, row["ID"].integer()) == 0; };
}

std::span<const int> holyStepsSpared() {
    return GuideManager::isHolyComposeAvaliable().second ? std::span(thirdFragmentSteps)
                                                         : std::span<const int>();
}

Rows joined(Rows first, const Rows& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

}  // namespace

GuideManager::~GuideManager() {
    uninstall();
}

void GuideManager::setUp(const Value& finishedSteps) {
    if (std::exchange(state_.isSetUp, true)) return;
    // Rows arrive sorted by id, so the front row of each condition, on which parameterOf() and
    // isOpen() rely, is the first in that order.
    for (const Value& row : sortedBy("ID", rowsWhere(g_clientDB->getGuide())))
        state_.cfg[toInt(row["condType"])].push_back(row);
    // This set is not part of state_, so uninstall() leaves it filled. Below, one finished step is
    // enough to close its whole group.
    finishedGroupID_.clear();
    for (const Value& id : finishedSteps) {
        if (const Value group = getGroupID(id); group.present()) finishedGroupID_.insert(group.integer());
    }
    const RoleVo* role = g_selfModel->getRoleVo();
    newbieCamp_ = role ? role->newbieCamp : 0;
    // A newbie starts with the rows of level 1 alone; those of later levels come through
    // onLevelupHandler().
    insert(state_.isNewbie ? rowsWhere(rowsOf(ByLevel), columnIs("condParam", 1)) : stepsOfReturningPlayer());
    logSteps();
}

Rows GuideManager::stepsOfReturningPlayer() const {
    const int level = g_selfModel->getLevel();
    // At level 10 this takes the open rows of levels 9 and 10.
    Rows rows = joined(headPart(level), rowsWhere(rowsOf(ByLevel), [&](const Value& row) {
                           const int at = toInt(row["condParam"]);
                           return isOpen(row) && at > level - 2 && at <= level;
                       }));
    // A group that was left half-way is entered again at a step that says which view it is in.
    if (!rows.empty() && rows.front()["condType"].integer() != ComposeHoly)
        rows.erase(rows.begin(),
                   std::ranges::find_if(rows, [](const Value& row) { return !row["UIID"].isZero(); }));
    // Empty when no row has a UIID, unless the list starts with composing.
    return rows;
}

Rows GuideManager::headPart(int level) const {
    // The lessons below are tried in order and the first that fits is returned, so at most one of
    // them heads the list.
    const bool hasEquip = g_equipManager->getEquipByID(parameterOf(NewEquip)) != nullptr;
    if (isOpen(NewEquip) && hasEquip && !g_equipManager->isEquipListOwned())
        return joined(rowsOf(NewEquip), rowsOf(EnhanceEquip));
    if (isOpen(EnhanceEquip) && hasEquip && !g_equipManager->isEquipListEnhanced())
        return rowsOf(EnhanceEquip);
    if (isOpen(NewPet) && g_petManager->getPetByTypeID(parameterOf(NewPet))) return rowsOf(NewPet);
    if (level != holyLevel || !isHolyComposeAvaliable().first) return {};
    return rowsWhere(
        rowsOf(ComposeHoly), [this](const Value& row) { return isOpen(row); }, notAmong(holyStepsSpared()));
}

const Rows& GuideManager::rowsOf(Condition condition) const {
    // A lasting empty list, so that a reference can be returned for a condition without rows.
    static const Rows none;
    const auto found = state_.cfg.find(condition);
    return found == state_.cfg.end() ? none : found->second;
}

std::int64_t GuideManager::parameterOf(Condition condition) const {
    return firstRow(rowsOf(condition))["condParam"].integer();
}

bool GuideManager::isOpen(Condition condition) const {
    // The test for emptiness has to come before front(). A lesson already in the list does not
    // count as open, so a second drop of the same item adds nothing.
    return !rowsOf(condition).empty() && isOpen(rowsOf(condition).front()) &&
           firstRow(state_.dataArray, columnIs("condType", condition)).isAbsent();
}

std::pair<bool, bool> GuideManager::isHolyComposeAvaliable() {
    std::set<TypeId> held;
    for (const GameObjectPtr& fragment : g_holyManager->getHolyFragmentList())
        held.insert(fragment->getBase()["ID"].integer());
    return {held.contains(74112) && held.contains(74113), held.contains(74111)};
}

Value GuideManager::modifyVo(const Value& row) const {
    // Camp 2 reads "name1" into "name" and camp 3 reads "name2"; any other camp keeps the plain
    // columns.
    if (row["chooseType"].integer() != 2 || (newbieCamp_ != 2 && newbieCamp_ != 3)) return row;
    Record variant(row);
    for (const std::string column : {"targetID", "name", "petID", "dialogContent"})
        variant.set(column, row[column + std::to_string(newbieCamp_ - 1)]);
    return variant;
}

// After the current step and all that was passed over since; the steps of a fight stay together.
void GuideManager::insert(Rows rows) {
    if (rows.empty()) return;
    if (isStranded()) {
        // It waits behind them, and is reported when it has been done there.
        doClear();
        rows.push_back(pending());
        // The old place counts as reported without anything being sent, so the id goes out only
        // when the copy behind the new rows is done.
        state_.finishList.insert(state_.nextStep++);
    }
    // While step 3 is in progress the rows go in right after it. If fight steps 4 and 5 were
    // passed over since, nextStep is 6 and the rows go in after 5.
    int before = std::max(state_.currentStep, state_.nextStep - 1);
    while (isFightStep(before) && getStepData(before)["keyStep"].integer() != 1 && isFightStep(before + 1))
        ++before;
    before = std::min(before, static_cast<int>(std::ssize(state_.dataArray)));
    auto place = state_.dataArray.begin() + before;
    // Inserting may move the storage, so the place is taken from the result each time; the + 1
    // keeps the rows in order.
    for (const Value& row : rows) place = state_.dataArray.insert(place, modifyVo(row)) + 1;
    state_.nextStep = std::min(state_.nextStep, before + 1);
}

void GuideManager::push_front(Condition condition, std::span<const int> leftOut) {
    insert(rowsWhere(rowsOf(condition), notAmong(leftOut)));
}

void GuideManager::logSteps() const {
    int number = 0;
    for (const Value& row : state_.dataArray) {
        logLine(format("=== #%d id=%d, condType=%d, condParam=%d, name=%s",
                       {++number, row["ID"].integer(), row["condType"].integer(), row["condParam"].integer(),
                        row["name"].text()}));
    }
}

void GuideManager::uninstall() {
    hideScreenMask();
    discard(dialogueLayer_);
    hideTouchSwallowLayer();
    enableTouchCapture();
    // The newbie flag goes too, so setNewbie() has to be called after this and before the next
    // setUp().
    state_ = {};
}

Value GuideManager::getStepData(int step) const {
    return step >= 1 && step <= std::ssize(state_.dataArray) ? state_.dataArray[step - 1] : Value();
}

Value GuideManager::getGroupID(const Value& stepId) {
    return g_clientDB->getGuide().find(stepId.integer())["groupID"];
}

Node* GuideManager::targetOf(const Value& row) const {
    const auto found = state_.memberMap.find(row["name"].text());
    return found == state_.memberMap.end() ? nullptr : found->second.get();
}

bool GuideManager::needsTarget(Kind kind) {
    constexpr Kind kinds[] = {Finger,     Dialogue,  ContentScroll, Wait,
                              ScrollLock, ClickLock, ItemScroll,    RewardDialogue};
    return std::ranges::count(kinds, kind) > 0;
}

void GuideManager::registerTarget(const std::string& name, Node* node) {
    if (!node || !state_.isSetUp) return;
    // Kept even when the list is finished, as rows inserted later may ask for this name.
    state_.memberMap[name] = node;
    if (isFinished()) return;
    while (state_.nextStep < std::ssize(state_.dataArray) && isFightStep(state_.nextStep)) ++state_.nextStep;
    if (isAboveLevel(pending()) || pending()["name"].text() != name) return;
    state_.nextStep == state_.currentStep ? showAgain() : nextStep(state_.nextStep);
}

// What the step in progress showed may have gone with the last view.
void GuideManager::showAgain() {
    if (!delay_.isEnd() || !targetOf(pending())) return;
    if (kindOf(pending()) == Finger) showFinger();
    if (kindOf(pending()) == Dialogue && !dialogueLayer_) showDialog();
    if (kindOf(pending()) == RewardDialogue && !dialogueLayer_) showDialogWithReward();
}

// A step in progress is done by a tap only while the player sees what it shows.
bool GuideManager::isInSight() const {
    if (state_.nextStep != state_.currentStep) return true;
    const Kind kind = kindOf(pending());
    if (kind == Finger) return finger_ && finger_->visible();
    return dialogueLayer_ || (kind != Dialogue && kind != RewardDialogue);
}

// Whether the step in progress neither shows anything nor has a target that could be tapped.
bool GuideManager::isStranded() const {
    if (isInSight()) return false;
    const Node* target = targetOf(pending());
    const auto* button = dynamic_cast<const PushButton*>(target);
    return !target || !target->running() || (button && !button->isButtonEnabled());
}

int GuideManager::followingStep() const {
    // With step 3 current, nextStep at 6 and fight steps at 4 and 5, the result is 6. With step 3
    // still in progress it is 4.
    int step = state_.currentStep + 1;
    while (step < state_.nextStep && isFightStep(step)) ++step;
    return step;
}

void GuideManager::unregister(const std::string& name, const Node* leaving) {
    const auto found = state_.memberMap.find(name);
    if (found == state_.memberMap.end()) return;
    if (!leaving || found->second.get() == leaving) state_.memberMap.erase(found);
}

void GuideManager::nextStep(int step) {
    // The step asked for is dropped here; a paused tutorial only picks up where it was.
    if (state_.paused) return resume();
    if (step == 0 && !isInSight()) return showAgain();
    state_.nextStep = step >= 1 ? step : followingStep();
    // Comes by again when a late target calls nextStep() for the waiting step; markFinish() then
    // clears the mask but sends nothing twice. start(1) marks nothing.
    if (state_.nextStep > 1 && state_.currentStep >= 1) markFinish(state_.currentStep);
    if (isFinished() || isAboveLevel(pending())) return;
    const Kind kind = kindOf(pending());
    // A step whose target is not there yet stays pending until registerTarget() brings it.
    if (needsTarget(kind) ? targetOf(pending()) != nullptr : isFightKind(kind) || kind == ViewChange)
        processStep();
}

void GuideManager::nextStepAfter(const std::function<void()>& act) {
    const int met = state_.currentStep;
    // Asked before act(), which may close the view and with it what the step shows.
    const bool isDone = state_.paused || isInSight();
    act();
    // followingStep() is passed instead of 0, because 0 would ask isInSight() again after the view
    // has changed.
    if (state_.currentStep == met) isDone ? nextStep(followingStep()) : showAgain();
}

void GuideManager::resume() {
    if (!std::exchange(state_.paused, false) || isFinished()) return;
    if (!needsTarget(kindOf(pending())) || targetOf(pending())) processStep();
}

void GuideManager::markFinish(int step) {
    // Also for a step that was reported before: it may have been started a second time.
    doClear();
    const Value row = getStepData(step);
    // finishList holds places in the list, while the client gets the id of the row. The insertion
    // succeeds only the first time.
    if (row.present() && state_.finishList.insert(step).second) http->setGudieID(row["ID"].integer());
}

// The step in progress is left to its end: what was inserted comes after it.
void GuideManager::startPending() {
    if (state_.nextStep != state_.currentStep) nextStep(state_.nextStep);
}

void GuideManager::onDropDataHandler(const Value& drops) {
    for (const Value& drop : drops) {
        const std::int64_t id = drop["id"].integer();
        if (id == parameterOf(NewEquip) && !g_equipManager->isEquipListOwned() && isOpen(NewEquip)) {
            // Pushed in reverse: each goes in behind the current step, so NewEquip ends up ahead
            // of EnhanceEquip.
            push_front(EnhanceEquip);
            push_front(NewEquip);
            startPending();
        }
        if (id == parameterOf(NewPet) && isOpen(NewPet)) {
            push_front(NewPet);
            startPending();
        }
    }
    logSteps();
}

void GuideManager::onLevelupHandler(const Value& levelEvents) {
    const std::int64_t level = levelEvents.at(0)["level"].integer();
    // These go in first, so the lessons pushed below land ahead of them.
    insert(rowsWhere(rowsOf(ByLevel), columnIs("condParam", level)));
    if (level == parameterOf(AtLevel)) push_front(AtLevel);
    if (level == parameterOf(ComposeHoly) && isHolyComposeAvaliable().first)
        push_front(ComposeHoly, holyStepsSpared());
    logSteps();
}

void GuideManager::onLevelFightHandler(const GameObject& stage) {
    const Value first = firstRow(rowsOf(StageFight));
    // The rows stay out of the list; only the first one's id is kept, until getFightGuideID()
    // takes it.
    if (isOpen(StageFight) && stage.getBase()["ID"].sameId(first["targetID"]))
        state_.fightGuideID = first["ID"].integer();
}

}  // namespace earlier
