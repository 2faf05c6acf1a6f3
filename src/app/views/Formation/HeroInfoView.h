#pragma once

#include "src/data/card/RoleProfileData.h"
#include "src/display/View.h"

// The profile of another player or a robot, from the record that it is opened with: who that is,
// the six heroes, and the ways to friendship and to the team in full. Under each hero its finest
// equipment and its unique skill take turns.
class HeroInfoView : public View {
public:
    explicit HeroInfoView(const ViewData& record);

private:
    void addHeading(float top);
    void addTeam(float top);
    void addFinestPieces(Node* group, const RoleProfileData::Position& position, Vec2 place) const;
    void addButtons(float y);

    void onDetail() const;
    void addFriend();
    void delFriend();

    Value nodeData_;
    RoleProfileData profile_;
};
