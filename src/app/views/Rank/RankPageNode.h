#pragma once

#include "engine/scene/Node.h"
#include "src/data/modes/Rankings.h"

// One leaderboard, from the reply that brought it. Every head opens its owner's profile.
class RankPageNode : public Node {
public:
    RankPageNode(Rankings::Board page, const Value& reply);

private:
    void createCell(Node* cell, const Rankings::Rung& row) const;
    std::string nameLine(const Rankings::Rung& row) const;
    void addScore(Node* cell, const Rankings::Rung& row) const;

    Rankings::Board page_;
};
