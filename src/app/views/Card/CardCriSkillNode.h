#pragma once

#include "src/app/views/Card/GrowthPanel.h"

class ScrollText;

// The page of the unique skill that a hero wears: what it does, and what its next level costs. A
// tap on its icon leads to the choice of another.
class CardCriSkillNode : public GrowthPanel {
public:
    explicit CardCriSkillNode(std::shared_ptr<DOCardObject> hero);

private:
    void redraw() override;
    void addIcon();
    void addOffer(const Prices& costs);
    void train();

    ScrollText* details_;
    Node* shown_;  // all else
};
