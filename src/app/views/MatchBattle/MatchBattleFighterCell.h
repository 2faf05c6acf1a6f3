#pragma once

#include "engine/scene/Node.h"

struct MatchOpponent;

// An opponent in the camp match, who stands with the feet at the node's position. A tap on the
// figure fights, unless the opponent is beaten already.
class MatchBattleFighterCell : public Node {
public:
    explicit MatchBattleFighterCell(const MatchOpponent& opponent);

private:
    void fight(const MatchOpponent& opponent);
};
