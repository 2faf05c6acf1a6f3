#pragma once

#include <vector>

#include "src/display/View.h"

class FormationEquipNode;
class FormationCardNode;
class AttributePanel;
class HeroStage;
class UIButton;

// The team's screen: the six positions, and in full the hero at the chosen one (`choose` of
// CardModeData) with its equipment. From here the player reaches all that shapes the team. The
// screen changes nothing itself, and stays open under the windows that do, following the models.
class FormationView : public View {
public:
    FormationView();

protected:
    void onExit() override;

private:
    void addStage();
    void addButtons();

    void touchCard(int position);
    void onUpdataAll();
    void showChosen();
    void playCardSound() const;

    // Does nothing while the team is empty. The tab counts from 0.
    void openGrowth(int tab = 0) const;
    void lvup();
    void oneKeyCloth();

    HeroStage* stage_ = nullptr;
    FormationCardNode* positions_;
    FormationEquipNode* equipment_;
    AttributePanel* attributes_;
    std::vector<UIButton*> heroButtons_;  // closed while the team is empty
};
