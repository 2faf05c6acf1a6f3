#pragma once

#include <cstdint>

// Leads the player from a source, a place where something can be had, to its screen. An id of
// more than six digits is a stage of the campaign, a shorter one a row of the table "source".
//
//     addButton(cell, "btn_normalRed.png", text(Text::go), {450, 0},
//               [=] { SearchCtrl::runFormById(source, item, needed); });
namespace SearchCtrl {

constexpr std::int64_t firstStageId = 1000000;
constexpr std::int64_t firstEliteId = 20000000;

// Whether the player has come far enough. A stage that is not reached says so only when asked
// to; a feature whose level is not reached always does.
bool isOpen(std::int64_t source, bool showTip = false);

// Closes the top view, which is the caller's, and opens the source; a closed one leaves it at
// the tip. A stage's pop-up is told which item is wanted, and how many.
void runFormById(std::int64_t source, std::int64_t itemId = 0, std::int64_t needNum = 0);

}  // namespace SearchCtrl
