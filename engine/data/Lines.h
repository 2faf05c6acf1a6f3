#pragma once

#include <string_view>

// For text files that are read line by line. Both give parts of the text, not copies.

// The text up to the first `end`, or all of it; it is taken off the front together with `end`.
std::string_view takeUntil(std::string_view& text, char end);
// Without blanks, and the returns of other systems' line ends, on both sides.
std::string_view trimmed(std::string_view text);
