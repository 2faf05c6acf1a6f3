#pragma once

#include "src/display/View.h"

class Label;
class PriceLine;
class TriesLine;

// The camp match during a season: the player's points, rank and fights left, and the three
// opponents that the server has drawn.
class MatchBattleView : public View {
public:
    MatchBattleView();

private:
    void showCounters();
    void showOpponents();
    void refresh();

    Node* opponents_;
    Label* points_;
    Label* rank_;
    TriesLine* fights_;
    Label* freeRefreshes_;
    PriceLine* refreshPrice_;
};
