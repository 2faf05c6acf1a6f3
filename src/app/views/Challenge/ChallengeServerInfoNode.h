#pragma once

#include "src/display/View.h"

// The servers whose players meet the player in a cross-server mode. It is opened with the mode's
// groups, the JSON text of a list of ranges [first, last].
class ChallengeServerInfoNode : public View {
public:
    explicit ChallengeServerInfoNode(const ViewData& groups);
};
