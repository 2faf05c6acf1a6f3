#pragma once

#include "src/display/View.h"

class Label;
class PageArrows;
class PriceLine;
class UIButton;

// The warfare series, one stage at a time: the player steps back through those that he has beaten,
// which he may sweep, and forward to the next one. The stage on show lies in WarfareModeData.
class WarFareView : public View {
public:
    WarFareView();

private:
    void addBar();
    void updateStage();
    void showStage();
    void showDrops();
    void showButtons();
    void turn(int way);
    void fight();
    void sweep();

    Value curStageConfig_;
    Node* stage_;  // all that is built anew for another stage
    PageArrows* arrows_;
    UIButton* challenge_;
    UIButton* sweep_;
    PriceLine* cost_;
    Label* levelLimit_;
};
