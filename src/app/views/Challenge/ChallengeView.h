#pragma once

#include "src/display/View.h"

// The hub behind the foot bar's challenge button: the fight modes as large pictures, one under the
// other. It has a music of its own.
class ChallengeView : public View {
public:
    ChallengeView();

protected:
    void onEnter() override;
    void onExit() override;
};
