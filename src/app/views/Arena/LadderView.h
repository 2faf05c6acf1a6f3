#pragma once

#include "src/display/View.h"

struct ArenaLadder;
class TriesLine;

// What the screens of the arena and of the cross-server arena share: the player's rank, power and
// fights left, above the room for the opponents.
class LadderView : public View {
protected:
    // Where each of them sells fights. The numbers are rows of the table "system".
    struct Fights {
        const char* buyCommand;
        int priceRow;
        int dailyRow;
    };

    static constexpr Rect listPlace{15, 135, 610, 725};
    static constexpr float rowHeight = 136;

    LadderView(const ArenaLadder& ladder, Fights fights);

private:
    void showFights();

    const ArenaLadder& ladder_;
    Fights fights_;
    TriesLine* tries_;
};
