#pragma once

#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/widgets/PetComponents.h"

namespace earlier {

// The place of one ally: locked until a level of the player, then empty or taken by a pet. What the
// player wants done with it goes to the team view of the page that it stands on.
class AllySlot : public LayoutClass {
public:
    static constexpr std::string_view className = "s_Reinforce.icon";

    // Slots count from 1.
    void setIconInfo(int slot, int playerLevel);
    // Redraws it from g_petManager.
    void onUpdateEvt();

    void onReplace();
    void onRemove();

private:
    void showPet();
    void showSelectPet();
    void onTouch(const TouchEvent& touch);
    void onLevelMsg() const;
    TeamViewLayer* teamView() const;

    int slot_ = 0;
    int playerLevel_ = 0;
    int openingLevel_ = 0;
    PetPtr pet_;
    Sprite* picture_ = nullptr;
    Node* lock_ = nullptr;
    Sprite* frame_ = nullptr;
    std::string emptyFrame_;  // the layout's picture of it
    Label* petName_ = nullptr;
    Label* opening_ = nullptr;
};

}  // namespace earlier
