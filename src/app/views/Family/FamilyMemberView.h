#pragma once

#include "engine/scene/Node.h"

class ScrollCellTable;
struct FamilyMember;

// The members' tab of the guild's hall. A tap on one opens the member's card.
class FamilyMemberView : public Node {
public:
    FamilyMemberView();

    void reflish();

private:
    void fillRow(Node* cell, const FamilyMember& member);
    void openCard(const FamilyMember& member);

    ScrollCellTable* list_ = nullptr;
};
