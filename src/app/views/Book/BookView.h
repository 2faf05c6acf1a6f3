#pragma once

#include "src/display/View.h"

// The codex: all heroes, exclusive equipment, skill books and equipment of the game, whether the player
// has them or not.
class BookView : public View {
public:
    BookView();
};
