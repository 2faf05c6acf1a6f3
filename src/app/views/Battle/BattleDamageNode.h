#pragma once

#include "engine/scene/Node.h"

struct BattleCardData;
struct BattleReport;

// Who has dealt how much in a battle: the enemy's fighters above the player's, each with its
// share of its side's damage. It lies over the result, and a tap anywhere closes it.
class BattleDamageNode : public Node {
public:
    // The panels cover the fighters on the field, so those are not drawn meanwhile.
    BattleDamageNode(const BattleReport& report, Node& fighters);

private:
    void addPanel(const BattleReport& report, int comp, float y);
    void addRow(const BattleCardData& fighter, double damage, double total, Vec2 place);
};
