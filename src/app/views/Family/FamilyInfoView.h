#pragma once

#include "src/display/TabPages.h"
#include "src/display/View.h"

class FamilyRankView;
class TabCtrl;

// The guild's hall, with a tab each for the guild itself, its members and the ranking of all guilds.
class FamilyInfoView : public View {
public:
    FamilyInfoView();

private:
    bool choose(int tab);

    TabPages panels_{this};
    FamilyRankView* ranking_;
    TabCtrl* tabs_;
};
