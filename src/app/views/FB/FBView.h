#pragma once

#include "src/display/View.h"

class BoxLabel;
class PageArrows;
class TabCtrl;

// The campaign: the map of a normal or an elite chapter, or the activity chapters, by the tab at
// its foot. Which chapter is shown lies in FBModeData, so the screen opens after a battle where it
// was left. It may be opened with a `tab`.
class FBView : public View {
public:
    explicit FBView(const ViewData& data);

    void changeJYFBType();

private:
    enum Tab { NoTab = -1, Normal, Elite, Activity };

    void addLockTip();
    bool chooseTab(int tab);
    void chooseChapters(Tab tab);
    bool chooseActivities();
    void showActivities();
    void turnPage(int way);
    void rebuildPage();
    void showLockTip();
    void showArrows();

    Tab curTabIndex_ = NoTab;
    int ctorTab_;        // the tab that was asked for, until the player has looked at others
    int count_ = 0;      // how often chapters were chosen, the strip's own first choice included
    bool asks_ = false;  // unseen, for the activity chapters of a new day
    Node* page_ = nullptr;
    TabCtrl* tabs_ = nullptr;
    PageArrows* arrows_ = nullptr;
    BoxLabel* lockTip_ = nullptr;
};
