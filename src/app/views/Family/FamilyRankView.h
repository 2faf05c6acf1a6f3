#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

// The ranking's tab of the guild's hall: the guilds of the server, in the server's order.
class FamilyRankView : public Node {
public:
    // Shows a "getFamilyRanking" reply.
    void reflish(const Value& reply);
};
