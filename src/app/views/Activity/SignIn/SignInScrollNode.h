#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/Handler.h"
#include "src/data/RewardState.h"

// The list of the monthly sign-in, which also sends the sign.
class SignInScrollNode : public Node {
public:
    // A tab, and the "receivetype" of its sign.
    enum Kind { Normal, Vip };

    // The call hears of each sign, with its kind.
    SignInScrollNode(Rect place, Handler<int> signedIn) : place_(place), signedIn_(std::move(signedIn)) {}

    void show(Kind kind);

private:
    void addDay(Node* cell, const Value& day);
    void addVipLevel(Node* cell, const Value& level);
    void addSign(Node* cell, Kind kind, RewardState state, float y);

    Rect place_;
    Handler<int> signedIn_;
};
