#pragma once

#include "src/display/View.h"

// The champions of past seasons: a row for each season, a column for each camp. It is opened with
// the reply of "getMatchPreviousChampions".
class MatchBattlePreChampion : public View {
public:
    explicit MatchBattlePreChampion(const ViewData& reply);
};
