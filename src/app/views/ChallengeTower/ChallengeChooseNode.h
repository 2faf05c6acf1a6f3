#pragma once

#include "src/display/View.h"

// The three difficulties of the tower's current floor, each with what it gives and the power that
// it asks for. A tap beside their buttons closes it.
class ChallengeChooseNode : public View {
public:
    ChallengeChooseNode();

private:
    void fillColumn(Node* column, int heading, const Value& stage);
};
