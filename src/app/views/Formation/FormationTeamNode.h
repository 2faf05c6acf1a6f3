#pragma once

#include "src/display/View.h"

// The order of the team: six frames, of which the player taps two to make them change places, with
// all that is worn there.
class FormationTeamNode : public View {
public:
    FormationTeamNode();

private:
    // Marks this frame, or none for -1, and draws the team anew. Indexes count from 0, in the command too.
    void choose(int index);
    void touchFrame(int index);

    Node* frames_;
    int nowChoose_ = -1;
};
