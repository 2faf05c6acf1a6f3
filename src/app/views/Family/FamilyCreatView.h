#pragma once

#include "src/display/View.h"

class TextEntry;

// Founds a guild under the name that the player types, for diamonds.
class FamilyCreatView : public View {
public:
    FamilyCreatView();

private:
    void create();

    TextEntry* name_;
};
