#pragma once

#include "src/display/View.h"

class TextEntry;

// Takes a gift code. What it gives comes as a reward; the pop-up stays open for the next one.
class GiftView : public View {
public:
    GiftView();

private:
    TextEntry* code_;
};
