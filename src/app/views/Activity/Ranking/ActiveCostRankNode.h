#pragma once

#include "src/display/View.h"

// The whole spend ranking, as it stood when it was opened.
class ActiveCostRankNode : public View {
public:
    ActiveCostRankNode();
};
