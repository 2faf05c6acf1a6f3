#pragma once

#include "src/display/View.h"

// What a seal summon has given. It is opened with the list of the rows of "bloodDraw" that were
// drawn, and closes on a tap.
class BloodDrawSummonView : public View {
public:
    explicit BloodDrawSummonView(const ViewData& drawn);

private:
    void addAward(const Value& drawId, Vec2 place, bool isAlone);
};
