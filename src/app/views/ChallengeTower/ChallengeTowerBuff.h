#pragma once

#include "src/display/View.h"

// The three buffs that a floor of the tower offers for the stars of today's run. It is opened with
// the server's offer; each can be bought once.
class ChallengeTowerBuff : public View {
public:
    explicit ChallengeTowerBuff(const ViewData& reply);

private:
    void fillColumn(Node* column, const Value& buff);
    void showStars();

    Node* stars_ = nullptr;
    const Node* buying_ = nullptr;  // the column whose buff was asked for last
};
