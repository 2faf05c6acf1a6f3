#pragma once

#include "src/display/TabPages.h"
#include "src/display/View.h"

// The four rankings of the planet plunder. Each is fetched once in an opening, when its tab is
// first chosen.
class StarWarRankNode : public View {
public:
    StarWarRankNode();

private:
    bool choose(int tab);

    TabPages lists_{this};
};
