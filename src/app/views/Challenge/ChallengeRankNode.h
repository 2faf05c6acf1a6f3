#pragma once

#include "src/display/View.h"

// The ranking of the tower or of the warfare series. It is opened with the ranking's reply, whose
// `moudle` names the mode.
class ChallengeRankNode : public View {
public:
    explicit ChallengeRankNode(const ViewData& reply);
};
