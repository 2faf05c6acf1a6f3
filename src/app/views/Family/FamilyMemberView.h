#pragma once

#include "engine/scene/Node.h"

class ScrollCellTable;
struct FamilyMember;

// The members' tab of the guild's hall. It shows them as they were when the hall was opened; a tap
// on one opens the member's card.
class FamilyMemberView : public Node {
public:
    FamilyMemberView() { reflish(); }

    void reflish();

private:
    void fillRow(Node* cell, const FamilyMember& member);
    void openCard(const FamilyMember& member);

    ScrollCellTable* list_ = nullptr;
};
