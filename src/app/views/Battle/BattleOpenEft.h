#pragma once

#include <array>
#include <string>

#include "engine/scene/Node.h"

// The strip that opens across the field for a moment when a fighter calls up its ultimate
// skill: the fighter's banner picture before two bands of running stripes.
class BattleOpenEft : public Node {
public:
    BattleOpenEft();

    void runShow(const std::string& picture, bool isMine);

private:
    void runStripes();

    Node* window_ = nullptr;
    std::array<Node*, 4> stripes_{};
};
