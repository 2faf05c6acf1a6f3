#pragma once

#include "src/app/views/Arena/LadderView.h"

// The arena of the player's own server. It is opened with the reply of "getFightList" and keeps
// those opponents: a fight leaves the town, which fetches new ones afterwards.
class ArenaView : public LadderView {
public:
    explicit ArenaView(const ViewData& reply);

private:
    void addOpponents(const Value& fightList);
};
