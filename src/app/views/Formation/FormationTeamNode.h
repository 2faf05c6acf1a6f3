#pragma once

#include "src/display/View.h"

// The order of the team: six frames, of which the player taps two to make them change places, with
// all that is worn there.
class FormationTeamNode : public View {
public:
    FormationTeamNode();

private:
    void redraw();
    // Indexes count from 0, in the command too.
    void touchFrame(int index);

    Node* frames_;
    int nowChoose_ = -1;
};
