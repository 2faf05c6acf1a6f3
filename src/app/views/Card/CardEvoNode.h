#pragma once

#include "src/app/views/Card/GrowthPanel.h"

class NeedRow;

// The page that takes the place of the level's once the hero has reached its cap: the hero as it is
// and as it will be, and what the evolution uses up.
class CardEvoNode : public GrowthPanel {
public:
    explicit CardEvoNode(std::shared_ptr<DOCardObject> hero);

private:
    bool isDue() const override;
    void redraw() override;
    void addColumn(float x, int evolution, std::int64_t skin);
    void evolve();
    // The server has evolved the hero.
    void tupoServer() const;

    Node* columns_;
    Node* offer_;  // all that the highest evolution goes without
    NeedRow* needs_;
};
