#pragma once

#include "src/app/views/Guide/GuideStep.h"
#include "src/common/TimeLiteA3.h"

class UIBlank;

// The tutorial's overlay. It takes every touch, and shows a finger over the control of the current
// step; a tap on the small hole under the finger has the overlay itself do what the step says.
//
// Since nothing else can be touched meanwhile, no step may wait for ever: one that fails is offered
// again, and when it keeps failing, or its control does not come, the script ends. A
// request whose reply was lost is sent again only when the server shows no trace of it.
class GuideView : public View {
public:
    GuideView();

    // The overlay in the scene, if there is one.
    static inline NodeRef<GuideView> inst;

    // Goes on after a step that has left the rest to another screen.
    void resume();
    // Whether a tap on the hole runs the step.
    bool isMoveEnd() const { return state_ == State::Armed; }
    Vec2 holePlace() const;

private:
    enum class State { Moving, Armed, Working, Suspended };

    void onEnter() override;
    void onExit() override;

    // Starts the step after the cursor. The reply is that of the step before.
    void run(const Value& reply = {});
    void end();

    // Waits for the step's control, which a list may build a little later.
    void seekTarget(int triesLeft);
    void pointAt(Node* target);
    void tellStory();
    void arm();

    void perform();
    void act();
    void takeReply(const Value& reply);
    // Fetches the whole player, and does the step again only if that shows it undone.
    void askWhetherDone();
    void goOnFromTown();
    void fail(bool mayBeDone);
    void giveUp();
    // The one thing that the overlay waits for; it replaces what was waited for before.
    void next(double seconds, Handler<> call);

    Node* guideFinger_;
    UIBlank* touchBtn_;
    NodeRef<Node> story_;
    TimeLiteA3 timer_;

    GuideStep step_;
    int stepNumber_ = 0;
    State state_ = State::Moving;
    int failures_ = 0;      // of this step
    bool inDoubt_ = false;  // whether the server has carried this step out
};
