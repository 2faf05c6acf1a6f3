#pragma once

#include "src/display/View.h"

// A member's card, from a "getRoleDataByMdId" reply with the `member_id` added: name, power and team.
// On the own card the player leaves the guild; on another's, a manager removes that member.
class FamilyHeroView : public View {
public:
    explicit FamilyHeroView(const ViewData& reply);

private:
    void addTeam(const Value& member, float top);
    void sendAway(const Value& memberId, bool isMe);
};
