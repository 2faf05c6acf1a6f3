#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

namespace earlier {

// Fills a text with values, place by place, where it has the marks that C's formats know:
//
//     format("%s: %02d:%02d, %.1f%%", {"tower", 7, 30, 12.5});  // "tower: 07:30, 12.5%"
//
// The marks are %d %i %u %x %X %o for whole numbers, %f %e %g %E %G for others, %c for a
// character by its code and %s for anything, with the flags "-", "+", " " and "0", a width
// and a precision. The text may come from anywhere: a mark that is unknown, lacks its value or
// wants a number and gets none is an exception, and values too many are passed over.
std::string format(std::string_view text, const std::vector<Value>& values);

// A value as it is printed: "nil" when it is absent, and for a table a word that tells it from
// others. The same table always gives the same word.
std::string textForm(const Value& value);

}  // namespace earlier
