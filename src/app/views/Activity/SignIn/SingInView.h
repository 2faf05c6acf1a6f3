#pragma once

#include "src/display/View.h"

class Label;
class SignInScrollNode;

// The monthly sign-in: on one tab the gifts of the month's remaining days, on the other those of the
// VIP levels.
class SingInView : public View {
public:
    SingInView();

private:
    void onTabClick(int tab);

    Label* info_;
    Label* vipLine_;
    SignInScrollNode* list_;
};
