#pragma once

#include "src/display/View.h"

// The window of the team's mastery. Opened with `roleCardId` it shows the player's own team, and
// with `from` "detail" that of the other player whose team is on show.
class EnhanceMainNode : public View {
public:
    explicit EnhanceMainNode(const ViewData& data);
};
