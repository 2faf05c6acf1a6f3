#pragma once

#include "src/display/View.h"

// What a camp gives, and to which heroes. Those that stand in the player's team glow. It is opened
// with the camp's id.
class MatchBattleCampNode : public View {
public:
    explicit MatchBattleCampNode(const ViewData& camp);
};
