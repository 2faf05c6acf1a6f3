#pragma once

#include "src/earlier/widgets/PetComponents.h"

namespace earlier {

class PushButton;

// The team screen's page of allies: the five pets of the team with their active fates, or the list
// of those fates, above the slots of the allies that wake them. It is filled once, when it is made.
class ReinforcePage : public LayoutClass {
public:
    static constexpr std::string_view className = "s_Reinforce.mainpage";

    void setTeamView(TeamViewLayer* layer) { teamViewLayer = layer; }

    NodeRef<TeamViewLayer> teamViewLayer;

private:
    void init() override;
    void showFateCount(int count);
    void btClicked();

    Node* cards_ = nullptr;
    Node* fates_ = nullptr;
    PushButton* switch_ = nullptr;
};

}  // namespace earlier
