#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/Array.h"

class ScrollCellTable;
struct FriendRecord;

// The list of the friends' screen: the friends, with the gifts to send and to take, or the applicants,
// to accept or decline. A head opens that player's profile.
class FriendScrollNode : public Node {
public:
    FriendScrollNode();

    void showFriends();
    // From the `data` of a "queryAskDB" reply.
    void showApplicants(const Value& data);

private:
    using Controls = void (FriendScrollNode::*)(Node* cell, const FriendRecord& player);

    void show(const Array<FriendRecord>& players, Controls addControls);
    void addGifts(Node* cell, const FriendRecord& player);
    void addAnswers(Node* cell, const FriendRecord& player);
    void exchangeGift(const char* command, Record fields, int tip);

    ScrollCellTable* list_ = nullptr;
    Node* nobody_ = nullptr;       // the line in the place of an empty list
    Controls controls_ = nullptr;  // of the rows on show
};
