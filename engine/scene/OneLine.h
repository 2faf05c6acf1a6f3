#pragma once

#include <string_view>

#include "engine/scene/Label.h"

// Gives a label what somebody has typed, in one line of at most that width: line breaks and other
// control characters become blanks, and what is too long ends in an ellipsis. Shrinking would not do,
// since such a text may have any length.
void setOneLine(Label& label, std::string_view typed, float width);
