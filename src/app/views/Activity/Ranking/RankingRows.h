#pragma once

#include <functional>

#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/RewardRow.h"
#include "src/data/activity/ActivityRanking.h"

class View;

// What the three activities that rank players show alike.

constexpr float rankingListHeight = 490;

// What each range of ranks wins.
Node* addRankAwards(Node* parent, Rect place, const Array<RankAward>& tiers, RewardCount count);

// A player's row, for which the caller gives the second line and the size. Gives the head, which opens
// the profile if the ranking tells who the player is.
HeroIcon* addRankedPlayer(Node* cell, const ActivityRank& player, RankLines lines);

// All of the pop-up with a whole ranking, given the second line of a player's row.
void addRankingPopUp(View* view, const Array<ActivityRank>& players,
                     std::function<RankLines(const ActivityRank&)> scoreLine);
