#pragma once

#include "src/common/AwardEntry.h"
#include "src/display/View.h"

// The show of a summon: the seal opens, what was drawn appears, and a rare hero steps forward. It is
// opened with the rows of the table "summon" that were drawn, as {data}. The player has them already.
class ShopDrawAnimationNode : public View {
public:
    explicit ShopDrawAnimationNode(const ViewData& data);

    void onEnter() override;
    void onExit() override;

protected:
    void step(double seconds) override;

private:
    void showAwards();
    void addIcon(const AwardEntry& drawn, Vec2 place);
    void close();

    AwardList drawn_;
    Node* awards_ = nullptr;
    bool closedByTap_ = false;
};
