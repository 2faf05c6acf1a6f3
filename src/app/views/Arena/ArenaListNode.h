#pragma once

#include "src/app/views/Arena/OpponentRow.h"

// An opponent in the arena. Robots have a face and a profile here, as players do.
class ArenaListNode : public OpponentRow {
public:
    explicit ArenaListNode(const ArenaOpponentRow& opponent);
};
