#pragma once

#include "src/app/views/Arena/OpponentRow.h"

// An opponent in the cross-server arena. Robots wear the default head and have no profile, and a
// row that describes nobody says so.
class ArenaCrossListNode : public OpponentRow {
public:
    explicit ArenaCrossListNode(const ArenaOpponentRow& opponent);
};
