#pragma once

#include "src/display/View.h"

class FriendScrollNode;
class TabCtrl;

// The player's friends and those who ask to become one, a tab each, above the buttons for everybody's
// gifts at once and for finding more friends. A tab is fetched at each choice, and is highlighted
// when its reply has come.
class FriendView : public View {
public:
    FriendView();

private:
    enum Tab { Friends, Applications };

    void addButtons();
    void choose(int chosen);
    void giftAll(const char* command);

    int tab_ = Friends;  // the one chosen last
    TabCtrl* tabCtrl_;
    FriendScrollNode* friendScrollNode_;
};
