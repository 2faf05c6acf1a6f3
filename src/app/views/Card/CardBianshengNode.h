#pragma once

#include "src/app/views/Card/GrowthPanel.h"
#include "src/app/views/Card/TupoEffectNode.h"

// The page of a hero's transfiguration: the step that it works toward, the potential gathered for
// it, and five potions, each of which changes the potential by an amount that the server draws.
class CardBianshengNode : public GrowthPanel {
public:
    explicit CardBianshengNode(std::shared_ptr<DOCardObject> hero);

    // From the reply to "getBsByCardUid", since the potential falls by the hour.
    void takePotential(const Value& reply);

private:
    // What a potion changes that the models know.
    using Traces = std::vector<std::int64_t>;

    Traces traces() const;
    void askPotential();
    void redraw() override;
    void showStep(const Value& step);
    void showPotential(const Value& step);
    void showPotions();
    void usePotion();
    void celebrateStep(const TupoEffectNode::Standing& before) const;

    Node* shown_;
    std::int64_t potential_ = 0;
    int potion_;
    bool isUsing_ = false;
    // The hero as it was before the last potion, for the pop-up after a step.
    TupoEffectNode::Standing before_;
};
