#pragma once

#include <array>
#include <map>
#include <string>

#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/screens/pets/RefAndUpgActMg.h"
#include "src/earlier/services/Context.h"
#include "src/earlier/widgets/PetComponents.h"

namespace earlier {

class DepEffectPanel;
class SillPanel;

// The battle pet of the team, with its stars, power, attributes, team effects and skills. The
// player deploys, replaces or withdraws it here, and sees the numbers change when the reply comes.
class BattlePetPanel : public LayoutClass {
public:
    static constexpr std::string_view className = "s_Reinforce.btpetdep";

    // The list of battle pets opens on this node; without one nothing can be chosen.
    void setTeamView(Node* teamView) { teamView_ = teamView; }
    void updateView();

    void onPetSelectedCallback(const BattlePetPtr& pet);
    // For both requests; g_battlePetManager has the new team by then.
    void onJoinDataRsp();
    void onLeaveDataRsp() { onJoinDataRsp(); }

private:
    void init() override;
    void onEnter() override;
    void onExit() override;

    void showIdentity(const BattlePet* pet);
    void setName(const std::string& name, const Value& quality);
    void setStarLevel(int stars);
    void setIconRes(std::string_view code);

    void onSelected(const Context::Event& event);
    void slideIn(Node* part, float fromX);

    void onIconTouched(Node* touched, const TouchEvent& touch);
    void onIconClicked();
    void onReplace() { showSelectBattlePetView(); }
    void showSelectBattlePetView();
    void showPetInfoTips(const BattlePetPtr& pet);

    bool removeFlyingTexts();
    std::unique_ptr<Node> flyingChange(int attribute, std::int64_t before, std::int64_t after);

    Node* top_ = nullptr;
    Node* middle_ = nullptr;
    Node* content_ = nullptr;
    Node* powerPanel_ = nullptr;
    Node* attributePanel_ = nullptr;
    Node* skillPanel_ = nullptr;
    Sprite* icon_ = nullptr;
    Node* replace_ = nullptr;
    Label* petName_ = nullptr;
    Label* power_ = nullptr;
    Label* level_ = nullptr;
    Node* tip_ = nullptr;
    std::array<Label*, 4> attributes_{};
    std::array<DepEffectPanel*, 5> effects_{};
    std::array<SillPanel*, 2> skills_{};

    // Where, and how large, the layout has what slides in or grows under a finger.
    struct Rest {
        Vec2 position;
        float scale;
    };
    std::map<const Node*, Rest> rests_;
    bool touchLeft_ = false;

    NodeRef<Node> teamView_;
    BattlePetPtr oldPet_;  // whom the reply is compared with
    std::string subscription_;
};

}  // namespace earlier
