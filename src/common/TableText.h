#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Value.h"

// What tables write in a text: lists, and places for values.

// The pieces between the separators, empty ones included.
std::vector<std::string> CsvStrSplit(std::string_view text, std::string_view separator);

namespace LuaUtil {

// Fills a text of the table "translation": %s and %d take the next value, %% is a percent
// sign, and every other character stands for itself. Missing values give nothing.
std::string fillText(std::string_view text, const std::vector<Value>& values);

// Fills a description such as "Deals $skill&&101&&damage$ damage" from the tables. The piece
// with the number `growing` (0 is what stands before the first "$") has `amount` added.
std::string getInfoStringByCsv(std::string_view text, int growing = -1, double amount = 0);
// The same for passive skills, whose values grow with the skill's level.
std::string getInfoPassiveByCsv(std::string_view text, int level);

}  // namespace LuaUtil
