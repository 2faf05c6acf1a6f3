#pragma once

#include <vector>

#include "src/display/View.h"

class Label;
class UIButton;

// Lets a manager say who may join the guild: anybody or only those approved, and from which level.
// Nothing changes until it is saved.
class FamilySetView : public View {
public:
    FamilySetView();

private:
    void addChoice(int textId, bool autoJoin);
    void addLevelLimit();
    void redraw();
    void save();

    bool autoJoin_;
    std::int64_t levelLimit_;
    Node* mark_;
    Label* level_;
    std::vector<UIButton*> lower_;  // closed at the lowest level
};
