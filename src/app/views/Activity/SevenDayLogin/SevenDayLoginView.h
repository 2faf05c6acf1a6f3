#pragma once

#include "src/display/TabPages.h"
#include "src/display/View.h"

// The pop-up with the rewards for a number of days: on one tab those with a login, on the other
// those with a recharge, which are fetched when that tab is first chosen.
class SevenDayLoginView : public View {
public:
    SevenDayLoginView();

private:
    void choose(int tab);
    void addPayList();

    TabPages lists_{this};
};
