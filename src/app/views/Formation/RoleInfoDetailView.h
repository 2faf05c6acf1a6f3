#pragma once

#include "src/data/card/RoleProfileData.h"
#include "src/data/card/TeamSheet.h"
#include "src/display/View.h"

class DetailViewTeamNode;
class DetailViewEquipNode;
class HeroStage;

// Another player's team, shown as one's own is, from the record of that player's profile. Nothing
// is asked of the server. The panels that open from here read the team through this screen.
class RoleInfoDetailView : public View {
public:
    explicit RoleInfoDetailView(const ViewData& record);

    const RoleProfileData& profile() const { return profile_; }
    const TeamSheet& team() const { return team_; }
    const RoleProfileData::Position& chosenPosition() const { return profile_.teamData[choosePos_ - 1]; }

private:
    void touchCard(int position);
    void addFurtherBadges();
    void openSeals() const;

    RoleProfileData profile_;
    TeamSheet team_;
    int choosePos_ = 1;

    HeroStage* stage_;
    DetailViewTeamNode* positions_;
    DetailViewEquipNode* equipment_;
};
