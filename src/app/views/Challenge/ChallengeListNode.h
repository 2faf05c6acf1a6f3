#pragma once

#include "engine/scene/Node.h"

// One fight mode in the hub, by its row of the table "challenge": its picture and name, a lock while
// the player's level is too low, and a red dot while a reward waits. Its place is its middle.
class ChallengeListNode : public Node {
public:
    explicit ChallengeListNode(int challangeId);

    bool needLock() const { return lock_->visible(); }

private:
    Node* lock_;
};
