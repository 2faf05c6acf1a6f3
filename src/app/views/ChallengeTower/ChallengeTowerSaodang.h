#pragma once

#include "src/display/View.h"

// The floors that a sweep of the tower has passed, each with what it gave. It is opened with the
// `reward` of the sweep's reply.
class ChallengeTowerSaodang : public View {
public:
    explicit ChallengeTowerSaodang(const ViewData& reward);
};
