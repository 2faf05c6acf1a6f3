#pragma once

#include "src/display/View.h"

class TextEntry;

// Lets a manager put up a new notice in the guild's hall.
class FamilySetNotic : public View {
public:
    FamilySetNotic();

private:
    void post();

    TextEntry* notice_;
};
