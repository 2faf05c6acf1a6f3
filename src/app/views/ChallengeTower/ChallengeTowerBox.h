#pragma once

#include "src/data/modes/ChallengeTownData.h"
#include "src/display/View.h"

// A box of the tower: what it just gave, and the offer to open it again for diamonds. It is opened
// with the reply to an open. For the boxes that a sweep has collected (`boxType` 1) it goes on from
// one to the next.
class ChallengeTowerBox : public View {
public:
    explicit ChallengeTowerBox(const ViewData& data);

private:
    void goOn();
    void redraw(const Value& data);
    void showAwards(const Value& awardList);
    void showOffer(const ChallengeTownData::Reopens& offer);
    void openAgain();
    void open();
    void leave();

    bool swept_;
    // The floor of the swept box on show.
    int floor_ = challengeTownData.curSaodangBoxFloorId();
    Node* content_;  // all that an open changes
    Node* offer_;    // how often more, and for how much
};
