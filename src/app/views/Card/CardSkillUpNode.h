#pragma once

#include "src/app/views/Card/GrowthPanel.h"

class Label;
class NeedRow;
class ScrollText;
class SkillRow;

// The page on which the three skills of a hero are trained, which may fail. It tells what the
// chosen one does and what a try costs. The second and third open with evolutions.
class CardSkillUpNode : public GrowthPanel {
public:
    explicit CardSkillUpNode(std::shared_ptr<DOCardObject> hero);

private:
    void redraw() override;
    void updataView();
    void showLock(bool open);
    void train();

    SkillRow* slots_;
    ScrollText* details_;
    Label* lock_;
    Node* offer_;  // all that a closed slot goes without
    NeedRow* costs_;
    Label* difficulty_;
    int slot_ = 1;
};
