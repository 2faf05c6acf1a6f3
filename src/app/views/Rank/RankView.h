#pragma once

#include <array>

#include "src/display/View.h"

// The town's leaderboards, a tab for each. A page is fetched when its tab is first chosen and kept
// while the window is open; a tab whose request failed asks again.
class RankView : public View {
public:
    RankView();

private:
    void choose(int tab);
    void showChosen();

    std::array<Node*, 8> pageNode_{};
    int chosen_ = 0;
};
