#include "src/app/views/Guide/GuideView.h"

#include "engine/scene/ScrollView.h"
#include "src/app/views/Guide/GuideScripts.h"
#include "src/app/views/Guide/GuideTracking.h"
#include "src/data/modes/ArenaModeData.h"
#include "src/display/GuideRegister.h"
#include "src/display/Kit.h"
#include "src/display/PlayBattle.h"
#include "src/display/SceneManager.h"
#include "src/display/SpineManager.h"
#include "src/display/TouchShade.h"
#include "src/display/ViewsManager.h"

class BattleTalkNode;

namespace {

constexpr Size holeSize{50, 50};
constexpr Vec2 offScreen{-70, -70};
constexpr float handLength = 90;
constexpr float bubbleFoot = 425;
constexpr float bubbleTop = 665;
constexpr float speakerRight = 250;
constexpr float highestLift = 180;
constexpr float fingerSeconds = 0.3f;
constexpr double armSeconds = 0.4;
constexpr double afterStorySeconds = 0.2;
constexpr double afterViewSeconds = 0.2;

constexpr double seekSeconds = 0.1;
constexpr int seekTries = 20;
constexpr int mostFailures = 3;

// Null too for a control that is hidden, as the foot bar is under some screens.
Node* shownControl(std::string_view key) {
    Node* control = GuideRegister::btn(key);
    for (const Node* node = control; node; node = node->parent()) {
        if (!node->visible()) return nullptr;
    }
    return control;
}

Vec2 middleOf(const Node* node) {
    return node->worldPoint({node->size().width / 2, node->size().height / 2});
}

// The player cannot scroll under the overlay.
void scrollIntoView(const Node* control) {
    for (Node* node = control->parent(); node; node = node->parent()) {
        auto* list = dynamic_cast<ScrollView*>(node);
        if (!list) continue;
        Vec2 place = list->ownPoint(middleOf(control));
        if (!list->boxContains(place))
            list->setOffset(list->offset() + list->ownPoint(middleOf(list)) - place);
    }
}

// The arena's own button counts its fights, and the tutorial's fight does not pass through it.
bool spendsArenaFight(const GuideStep& step) {
    return step.btn == "guideArenaChoose";
}

// Nor does it lead back to the arena, which would ask how many fights its rewards count now.
void countArenaFights(int fights) {
    arenaModeData.fightCt -= fights;
    arenaModeData.fightMaxCt += fights;
}

// The other requests of the later scripts only fetch what a screen shows.
bool changesPlayer(const GuideStep& step) {
    return townModeData.guideScript == GuideScript::Opening || step.svr == "fight";
}

}  // namespace

GuideView::GuideView() {
    add<TouchShade>(0);
    guideFinger_ =
        addChild(SpineManager::createAndPlay("res/commonNo/effect/publicEffect/yindao", "shoushi"));
    guideFinger_->setPosition(offScreen);
    touchBtn_ = add<UIBlank>(holeSize);
    touchBtn_->setSwallowTouches(true);
    touchBtn_->leadsOn = true;
    touchBtn_->setPosition(offScreen);
    touchBtn_->luaFun = [this] { perform(); };

    listen(this, GuideRegister::failedEvent, [this] { fail(true); });
}

void GuideView::onEnter() {
    inst = this;
    townModeData.isGuideOpen = true;
    // A level may be gained on any screen, and every script begins in the town or at its foot bar.
    const bool footBarHidden = display.footBar && !display.footBar->visible();
    if (footBarHidden || townModeData.guideScript == GuideScript::SecondDay) display.closeAll();
    run();
}

void GuideView::onExit() {
    inst = {};
    townModeData.isGuideOpen = false;
    townModeData.serverDayGuide = false;
}

Vec2 GuideView::holePlace() const {
    return touchBtn_->position();
}

void GuideView::resume() {
    if (state_ == State::Suspended ||
        (state_ == State::Working && step_.touchType == GuideStep::RunViewByType))
        run();
}

void GuideView::run(const Value& reply) {
    setVisible(true);
    const std::vector<GuideStep> list = GuideScripts::setList(townModeData.guideScript);
    townModeData.nowId = GuideScripts::nextStep(townModeData.guideScript, townModeData.nowId);
    if (townModeData.nowId > std::ssize(list)) return end();

    const GuideStep& step = list[static_cast<std::size_t>(townModeData.nowId - 1)];
    switch (step.touchType) {
        case GuideStep::ChangeScene:
            return playBattle(reply);
        case GuideStep::Suspend:
            state_ = State::Suspended;
            guideFinger_->setPosition(offScreen);
            return setVisible(false);
        case GuideStep::CloseView:
            display.closeView();
            run();
            // The next step waits neither for the finger nor for its story.
            if (running() && shownControl(step_.btn)) state_ = State::Armed;
            return;
        case GuideStep::RunView:
            step.view({}, OnTop);
            return run();
        default:
            break;
    }

    step_ = step;
    stepNumber_ = townModeData.nowId;
    state_ = State::Moving;
    failures_ = 0;
    GuideTracking::stepStarted(step_);
    if (spendsArenaFight(step_)) countArenaFights(1);
    seekTarget(seekTries);
}

void GuideView::end() {
    townModeData.nowId = TownModeData::guideOver;
    remove();
    if (!townModeData.levelsToTeach.empty()) GuideScripts::gotoGuide(0);
}

void GuideView::seekTarget(int triesLeft) {
    if (Node* target = shownControl(step_.btn)) {
        pointAt(target);
        next(armSeconds, [this] { step_.story > 0 ? tellStory() : arm(); });
    } else if (triesLeft > 0) {
        next(seekSeconds, [this, triesLeft] { seekTarget(triesLeft - 1); });
    } else {
        giveUp();
    }
}

void GuideView::pointAt(Node* target) {
    scrollIntoView(target);
    Vec2 place = middleOf(target);
    // The hand comes from the lower right, but never from outside the screen.
    guideFinger_->setScale(place.x > Display::width - handLength ? -1 : 1, place.y < handLength ? -1 : 1);
    guideFinger_->stopAllActions();
    guideFinger_->run(moveTo(fingerSeconds, place));
    touchBtn_->setPosition(place);
}

void GuideView::tellStory() {
    auto told = [this] { next(afterStorySeconds, [this] { arm(); }); };
    story_ = addChild(display.makeView<BattleTalkNode>({{"talkId", step_.story}, {"callFun", told}}));
    // When her bubble would lie on the control that she speaks of, the speaker steps down, below the
    // hand, since what the control is about mostly stands above it; or up, where she would hide it herself.
    const Vec2 hole = holePlace();
    const float lift = hole.y + holeSize.height - bubbleFoot;
    if (lift <= 0 || lift >= highestLift) return;
    story_->setPosition(0, hole.x > speakerRight ? hole.y - handLength - bubbleTop : lift);
}

void GuideView::arm() {
    state_ = State::Armed;
}

void GuideView::perform() {
    if (state_ != State::Armed) return;
    state_ = State::Working;
    // Of a step that was armed early: they would arm the next one before its time.
    timer_.kill();
    if (story_) story_->remove();
    if (failures_ == 0) GuideTracking::stepTapped(step_);
    inDoubt_ ? askWhetherDone() : act();
}

void GuideView::act() {
    if (step_.touchType == GuideStep::Svr) {
        request(this, step_.svr, step_.svrVal, {}, [this](Outcome outcome, const Value& reply) {
            // Only an error code says for sure that nothing was done.
            outcome == Outcome::Success ? takeReply(reply) : fail(!reply["code"].present());
        });
    } else if (step_.touchType == GuideStep::ToView) {
        step_.view(step_.viewValue, step_.isCloseOther ? CloseOthers : OnTop);
        next(afterViewSeconds, [this] { run(); });
    } else if (step_.touchType == GuideStep::Function) {
        // First, since the action may fail at once.
        next(step_.delayTime, [this] { run(); });
        if (!GuideRegister::runAction(step_.fun, step_.funVal1, step_.funVal2)) giveUp();
    } else {
        ViewsManager::startModule(step_.value);
    }
}

void GuideView::takeReply(const Value& reply) {
    if (townModeData.nowId != TownModeData::guideIdle) return run(reply);
    // The reply has brought level 14, whose script now has the cursor.
    if (step_.svr == "fight") playBattle(reply);
    remove();
}

void GuideView::askWhetherDone() {
    GuideScripts::Progress before = GuideScripts::progress();
    if (spendsArenaFight(step_)) ++before.arenaFightsLeft;
    // A level that this brings is celebrated when the town opens again.
    townModeData.isOpen = false;
    request(this, "roleInfo", {}, {}, [this, before](Outcome outcome) {
        townModeData.isOpen = true;
        if (outcome != Outcome::Success) return fail(true);
        if (GuideScripts::progress() != before) return goOnFromTown();
        // The reply has set the arena's count.
        if (spendsArenaFight(step_)) countArenaFights(1);
        inDoubt_ = false;
        act();
    });
}

// The open screens have missed the reply, and a battle cannot be shown without it. A new town goes
// on behind the battle's step, or begins the opening script anew, which passes over what is done.
void GuideView::goOnFromTown() {
    // Level 14 has given the cursor to its own script.
    if (townModeData.nowId != TownModeData::guideIdle)
        townModeData.nowId = step_.svr == "fight" ? stepNumber_ + 1 : 0;
    g_sceneManager.changeScene("MainTownScene");
}

void GuideView::fail(bool mayBeDone) {
    if (state_ != State::Working && state_ != State::Suspended) return;
    timer_.kill();
    inDoubt_ = mayBeDone && changesPlayer(step_);
    if (++failures_ == mostFailures) return giveUp();
    if (state_ == State::Suspended) {
        // Back to the step whose result was waited for.
        townModeData.nowId = stepNumber_;
        guideFinger_->setPosition(holePlace());
        setVisible(true);
    }
    arm();
}

void GuideView::giveUp() {
    logLine("The tutorial ends at its step " + std::to_string(townModeData.nowId) +
            ", which cannot be done.");
    if (spendsArenaFight(step_)) countArenaFights(-1);
    end();
}

void GuideView::next(double seconds, Handler<> call) {
    timer_.kill();
    timer_ = after(this, seconds, std::move(call));
}
