#pragma once

#include "src/display/TabPages.h"
#include "src/display/View.h"

// The town's leaderboards, a tab for each. A page is fetched when its tab is first chosen and kept
// while the window is open; a tab whose request failed asks again.
class RankView : public View {
public:
    RankView();

private:
    void choose(int tab);

    TabPages pageNode_{this};
};
