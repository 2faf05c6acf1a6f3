#pragma once

#include <map>
#include <memory>

#include "src/display/View.h"

class CardBianshengNode;
class DOCardObject;
class GrowthPanel;
class TabCtrl;

// The window in which one of the player's heroes grows: level and evolution, skills, unique skill
// and transfiguration, each on its tab. It is opened with `cardId`, the hero's unique id, and may
// be given the `tab` to begin with, counted from 0.
class CardUpNode : public View {
public:
    explicit CardUpNode(const ViewData& data);

private:
    void addBadges();

    // False leaves the strip as it was.
    bool chooseTab(int tab);
    void addPanels(int tab);
    void openTransfiguration();
    void upShow(int tab);
    void celebrateLevel();

    std::shared_ptr<DOCardObject> hero_;
    TabCtrl* tabCtrl_ = nullptr;
    // By tab; made when it is first chosen.
    std::multimap<int, GrowthPanel*> panels_;
    CardBianshengNode* transfiguration_ = nullptr;
};
