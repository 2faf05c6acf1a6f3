#pragma once

#include "src/display/View.h"

class TextEntry;

// Where a newcomer names the role that the account gets on the chosen server; then the game
// begins.
class RoleCreateView : public View {
public:
    RoleCreateView();

private:
    void drawName();
    void create();

    TextEntry* name_;
    bool created_ = false;
};
