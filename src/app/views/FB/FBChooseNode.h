#pragma once

#include "src/display/View.h"

// A normal or elite stage (`fbid`): who waits there, what it gives and costs, and the buttons that
// fight and sweep it. A player who came for an item (`itemId`, `needNum`) sees after a sweep how
// many he has.
class FBChooseNode : public View {
public:
    explicit FBChooseNode(const ViewData& data);

private:
    void addBoss();
    // The stars won so far, and what may be done next.
    void showResult(int stars, bool mayFight);
    void addStars(int stars);
    void addRewardLines();
    void addButtons(bool sweepable);
    bool mayStart() const;
    void fight();
    void sweep();

    std::int64_t fbid_;
    Value stageCsv_;
    std::int64_t itemId_;
    std::int64_t needItemNumber_;
    Node* result_;
};
