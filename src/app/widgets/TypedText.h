#pragma once

#include <string>
#include <string_view>

// What setOneLine makes of a text that another player has typed, for a label that says more.
//
//     addText(cell, oneLine(name, 22, 200) + " Lv." + level, 22, {125, 0});
std::string oneLine(std::string_view typed, float fontSize, float width);
