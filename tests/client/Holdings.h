#pragma once

#include <string>
#include <vector>

#include "engine/data/Value.h"

// What the client holds of the player: role, bag, heroes and team, equipment, seals.
Record coreHoldings();

// A line for each place where two values differ, with the way to it: "heroes.7.lv: 12, not 11".
std::vector<std::string> differences(const Value& actual, const Value& expected, const std::string& way = {});
