#pragma once

#include <string_view>

#include "src/display/UILabel.h"

// A text that never leaves its box, in whichever language: it wraps, and where that is not enough
// its letters shrink. A line is about one and a half times as high as its letters' size; a box of
// that height never wraps.
//
//     auto* task = addBoxText(cell, description, 20, {130, 0, 280, 60});
//     task->show(otherDescription);
class BoxLabel : public UILabel {
public:
    // The box in its parent. The text stands in the middle of its height unless told otherwise.
    BoxLabel(float size, Rect box, Align align = Align::Left,
             VerticalAlign verticalAlign = VerticalAlign::Center);

    // In the place of setText, which does not fit the text anew.
    void show(std::string_view text);

private:
    Size box_;
};

BoxLabel* addBoxText(Node* parent, std::string_view text, float size, Rect box, Align align = Align::Left,
                     Color color = COLOR_CHUN_WHITE);

// Fits any label into a box of that size, from its present size of letters downwards. Its own size
// is afterwards that of its text, so its anchor says where it stands.
void fitBox(Label* label, Size box);
