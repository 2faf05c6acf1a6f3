#pragma once

#include "src/app/views/Arena/LadderRow.h"

// An opponent in the arena. Robots have a face and a profile here, as players do.
class ArenaListNode : public LadderRow {
public:
    explicit ArenaListNode(const ArenaOpponentRow& opponent);
};
