#pragma once

#include <any>
#include <functional>
#include <map>
#include <optional>
#include <set>
#include <span>
#include <string>

#include "src/common/TimeLiteA3.h"
#include "src/earlier/database/Rows.h"
#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

class GuideTalk;

// The older game's tutorial. It makes a list of steps from the guide table and the player's state,
// waits until a step's target has registered, shows the step on the tips layer, and hands the id of
// each finished one to the HTTP client. Steps count from 1.
//
//     g_guideManager->registerTarget("scene.s_newPetShow.btnClose", button);  // when it is there
//     g_guideManager->nextStep();                                             // when it was tapped
//
// The list and the cursor are in GuideManager.cpp, what the steps do in GuideSteps.cpp.
class GuideManager {
public:
    // What brings a row into the list: the column `condType`.
    enum Condition { ByLevel = 1, AtLevel = 4, NewEquip, EnhanceEquip, NewPet, StageFight, ComposeHoly };

    GuideManager() = default;
    ~GuideManager();
    GuideManager(const GuideManager&) = delete;
    GuideManager& operator=(const GuideManager&) = delete;

    static constexpr bool isEnabled() { return true; }
    // For the next set-up.
    void setNewbie(bool newbie) { state_.isNewbie = newbie; }
    void setDelegate(std::any delegate) { state_.delegate = std::move(delegate); }
    // Takes the ids of the steps that the server knows as finished. Once, until uninstall().
    void setUp(const Value& finishedSteps);
    void uninstall();

    // Starts the step that waits for this name. For the step in progress it only moves the finger.
    void registerTarget(const std::string& name, Node* node);
    // A node that leaves names itself, so that a successor which has taken the name keeps it.
    void unregister(const std::string& name, const Node* leaving = nullptr);

    void start(int step = 1) { nextStep(step); }
    // Ends the current step and starts that one; 0 is the one after it, unless the current one is not in
    // sight. After pause() it resumes.
    void nextStep(int step = 0);
    // Does what a tap asks for, and then ends the step that the tap has met. A step that begins
    // meanwhile, with a target of the view that was opened, is left alone.
    void nextStepAfter(const std::function<void()>& act);
    void pause() { state_.paused = true; }
    void resume();
    // Reports a step, once, and clears what it shows.
    void markFinish(int step);
    void doClear() { hideScreenMask(); }

    bool isSetUp() const { return state_.isSetUp; }
    bool isPaused() const { return state_.paused; }
    bool isFinished() const { return state_.nextStep > std::ssize(state_.dataArray); }
    int getCurrentStep() const { return state_.currentStep; }
    const Rows& steps() const { return state_.dataArray; }
    // Absent outside the list.
    Value getStepData(int step) const;
    static Value getGroupID(const Value& stepId);
    // Whether the player has the two fragments that composing needs, and the third as well.
    static std::pair<bool, bool> isHolyComposeAvaliable();
    // A copy of the row with the target and the texts for the player's camp.
    Value modifyVo(const Value& row) const;

    // What inserts steps later: drops with an `id`, a list whose first entry has the new `level`,
    // and the stage that is about to be fought.
    void onDropDataHandler(const Value& drops);
    void onLevelupHandler(const Value& levelEvents);
    void onLevelFightHandler(const GameObject& stage);
    // Puts a condition's rows right after the current step.
    void push_front(Condition condition, std::span<const int> leftOut = {});
    // The step that the next battle is to play; it is handed out once.
    std::optional<std::int64_t> getFightGuideID() { return std::exchange(state_.fightGuideID, {}); }

    // These work on the step that is to start next.
    void processStep();
    void showFinger();
    void showDialog();
    void showDialogWithReward();
    void hideScreenMask();

    void showTouchSwallowLayer();
    void hideTouchSwallowLayer();
    void disableTouchCapture() { capture_.lock(); }
    void enableTouchCapture() { capture_.release(); }
    static void mark(Vec2 position);

private:
    // What a step does: the column `dialogType`.
    enum Kind : int {
        Finger = 0,
        FightRun = 1,
        OtherFightRun = 2,
        Dialogue = 3,
        FightStep = 4,
        ContentScroll = 5,
        Wait = 6,
        ScrollLock = 7,
        ViewChange = 8,
        ClickLock = 9,
        ItemScroll = 11,
        RewardDialogue = 14,
    };
    // All that uninstall() puts back.
    struct State {
        std::map<int, Rows> cfg;   // the guide table by condition
        Rows dataArray;            // the steps
        int currentStep = 0;       // the step that was started last
        int nextStep = 1;          // the one that is to start; the same while a step is in progress
        std::set<int> finishList;  // the steps that were reported
        std::map<std::string, NodeRef<Node>> memberMap;  // the targets by name
        bool isSetUp = false;
        bool isNewbie = false;
        bool paused = false;
        std::optional<std::int64_t> fightGuideID;
        std::any delegate;
    };

    static Kind kindOf(const Value& row) { return static_cast<Kind>(toInt(row["dialogType"])); }
    static bool isFightKind(Kind kind) {
        return kind == FightRun || kind == OtherFightRun || kind == FightStep;
    }
    bool isFightStep(int step) const { return isFightKind(kindOf(getStepData(step))); }
    static bool needsTarget(Kind kind);
    Value pending() const { return getStepData(state_.nextStep); }
    Node* targetOf(const Value& row) const;
    const Rows& rowsOf(Condition condition) const;
    // The parameter and the group of a condition's first row stand for all of its rows.
    std::int64_t parameterOf(Condition condition) const;
    // Whether its lesson is still to be given: it was neither finished before nor listed in this run.
    bool isOpen(Condition condition) const;
    bool isOpen(const Value& row) const { return !finishedGroupID_.contains(row["groupID"].integer()); }
    Rows stepsOfReturningPlayer() const;
    Rows headPart(int level) const;
    void insert(Rows rows);
    void logSteps() const;

    void afterDelay(void (GuideManager::*show)());
    Node* openDialogue();
    void showLine(const Value& row, int line, bool withReward = false);
    void closeDialogue();
    void setFightGuideOfRun();
    void startPending();
    int followingStep() const;
    bool isInSight() const;
    bool isStranded() const;
    void showAgain();

    State state_;
    std::set<std::int64_t> finishedGroupID_;
    int newbieCamp_ = 0;

    NodeRef<Node> finger_;
    NodeRef<Node> dialogueLayer_;
    NodeRef<GuideTalk> talk_;
    int index_ = 0;  // the line of the dialogue on show
    NodeRef<Node> touchSwallowLayer_;
    TimeLiteA3 delay_;
    TouchCaptureLock delayLock_;
    TouchCaptureLock capture_;
};

inline GuideManager* g_guideManager = nullptr;

}  // namespace earlier
