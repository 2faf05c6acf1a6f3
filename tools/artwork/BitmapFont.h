#pragma once

#include <string>

// Draws a font of few characters as pictures: `file`.fnt and `file`.png. The words name
// the characters, their size and colours, as in a step "font 0123456789 size=46 top=yellow".
void writeBitmapFont(const std::string& words, const std::string& file);
