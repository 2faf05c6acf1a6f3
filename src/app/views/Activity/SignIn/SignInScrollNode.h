#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/data/RewardState.h"

// The list of the monthly sign-in, which also sends the sign.
class SignInScrollNode : public Node {
public:
    // A tab, and the "receivetype" of its sign.
    enum Kind { Normal, Vip };

    explicit SignInScrollNode(Rect place) : place_(place) {}

    void show(Kind kind);

private:
    void addDay(Node* cell, const Value& day);
    void addVipLevel(Node* cell, const Value& level);
    void addSign(Node* cell, Kind kind, RewardState state, float y);

    Rect place_;
};
