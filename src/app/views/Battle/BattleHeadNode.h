#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"

struct BattleSkill;

// The HP of one side's targets, summed up at the edge of the screen for a moment while a large
// effect covers their own bars: the player's side at the left, the enemy's at the right.
class BattleHeadNode : public Node {
public:
    struct Target {
        std::string portrait;
        float before = 0;  // shares of the full bar
        float after = 0;
    };

    explicit BattleHeadNode(bool isMine);

    void updateShow(const std::vector<Target>& targets, const BattleSkill& skill);

private:
    void addRow(const Target& target, float y, float seconds);

    bool isMine_;
};
