#pragma once

#include <cstdint>
#include <string>

class Value;

class View;

// The way into the camp match, and what its screens have in common.
namespace CampMatch {

constexpr char background[] = "res/common/uimatchcamp/match_bg.png";

// Opens the screen that suits the season: the choice of a camp, the match, or between seasons none.
// No button leads here while the router answers the mode's key with a tip.
void open();

// The background and the buttons along the top of a whole screen.
void addSurroundings(View* view, bool withRanking);
// "2 d 5 h 30 min", or the word that the time is over.
std::string timeUntil(std::int64_t time);
std::string campName(std::int64_t camp);
// What stands above a camp, by its row. The table has that text in Chinese only; the other
// languages get the camp's name.
std::string campTitle(const Value& row);

}  // namespace CampMatch
