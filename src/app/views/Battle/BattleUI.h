#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class Label;
class UIButton;

// The strip along the lower edge of a battle: the speed, the round, and the button that skips
// the rest. It sets the pace of the whole scene from the moment it enters, and is hidden until
// the first action.
class BattleUI : public Node {
public:
    // The time scale of the chosen step. It lasts from one battle to the next.
    static double globalSpeed();

    BattleUI(bool maySkip, Handler<> skipped);

    void setHuihe(int round);

    // Until this is set, the skip button only clicks.
    bool isClose = false;

private:
    void onEnter() override { setSpeed(); }
    void setSpeed();

    Label* turn_;
    UIButton* speed_;
};
