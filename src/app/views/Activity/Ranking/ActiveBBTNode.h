#pragma once

#include "src/display/View.h"

// The eating ranking: on one tab who has eaten the most ice cream, on the other the rewards by rank,
// and under both the player's own standing.
class ActiveBBTNode : public View {
public:
    ActiveBBTNode();

private:
    void addBanner();
    void showList(int tab);

    Node* list_ = nullptr;
};
