#pragma once

#include <array>

#include "src/display/View.h"

class BagList;

// The bag: all that the player owns, on four tabs for heroes, fragments, equipment and other items.
class BagView : public View {
public:
    BagView();

private:
    void chooseTab(int tab);

    std::array<BagList*, 4> lists_;
};
