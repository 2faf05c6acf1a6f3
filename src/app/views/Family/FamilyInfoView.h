#pragma once

#include <array>

#include "src/display/View.h"

class FamilyRankView;
class TabCtrl;

// The guild's hall, with a tab each for the guild itself, its members and the ranking of all guilds.
class FamilyInfoView : public View {
public:
    FamilyInfoView();

private:
    bool choose(int tab);
    void showPanel(int tab);

    FamilyRankView* ranking_;
    std::array<Node*, 3> panels_;
    TabCtrl* tabs_;
};
