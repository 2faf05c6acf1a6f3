#pragma once

#include <string>
#include <string_view>

// Makes what another player has typed fit for a line of that width: line breaks and other control
// characters become blanks, and what is too long ends in an ellipsis. Shrinking would not do, since
// such a text may have any length.
//
//     addText(cell, oneLine(name, 22, 200) + " Lv." + level, 22, {125, 0});
std::string oneLine(std::string_view typed, float fontSize, float width);
