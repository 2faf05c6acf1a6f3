#pragma once

#include <vector>

#include "src/display/View.h"

class ScrollCellTable;
class SevenDayBtn;
class TabCtrl;

// The seven-day carnival, one day at a time: the days' buttons, the four tabs of the chosen day with
// their list, and the way to the liveness chests.
class SevenDaysView : public View {
public:
    SevenDaysView();

    // Shows that day, whether it is reached or not.
    void refChooseFun(int day);

private:
    void addLiveness();
    void addDays();
    // Shows the chosen day anew, on the tab that was chosen last.
    void refChooseBtn();
    void addDayTabs();
    void chooseTab(int tab);
    void leaveList();

    int chooseDay_ = 1;
    int initIndex_ = 0;
    std::vector<SevenDayBtn*> btnList_;
    TabCtrl* tabs_ = nullptr;
    ScrollCellTable* list_ = nullptr;
};
