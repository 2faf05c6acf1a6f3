#pragma once

#include "src/app/views/Card/GrowthPanel.h"

// The page on which a hero is fed experience, while its level is below the cap of its evolution.
// The player asks for one level or five; the server chooses the items.
class CardLvUpNode : public GrowthPanel {
public:
    // After each level-up that was asked for here.
    static constexpr char levelledEvent[] = "cardLvUp";
    static constexpr Vec2 feet{195, feetY};

    explicit CardLvUpNode(std::shared_ptr<DOCardObject> hero);

private:
    bool isDue() const override;
    void redraw() override;
    void showAttributes();
    void showExperience();
    void levelUp(int levels);

    Node* shown_;
};
