#pragma once

#include "src/display/View.h"

class SkeletonNode;

// What the two showcases share: a hero grows out of a burst of light, with its name, aptitude and
// roles around it.
class Showcase : public View {
protected:
    struct Look {
        Vec2 burstPlace;
        bool withTitle;
        float gapAboveRoles;
    };

    Showcase(const Value& card, std::unique_ptr<SkeletonNode> figure, const Look& look);

    void onEnter() override;
    // The hero has its full size.
    virtual void revealed() {}

private:
    void addLabels(const Value& cardConfig, float gapAboveRoles);

    SkeletonNode* showAction_;
    Node* hero_;
};

// Presents a hero that was drawn, or a boss: {cardId}, or in one of its skins {cardId, skinId}. A tap
// sends it away at any moment. {withoutBars: true} keeps the town's bars away.
class ShowHeroSkinNode : public Showcase {
public:
    explicit ShowHeroSkinNode(const ViewData& data);
};

// Presents the skin that an item unlocks: {skinId, cardId}. It cannot be closed before it is revealed.
class ShowHeroSkinNodeDrew : public Showcase {
public:
    explicit ShowHeroSkinNodeDrew(const ViewData& data);

private:
    void revealed() override;
};
