#pragma once

#include <string>
#include <vector>

#include "engine/data/Value.h"

// What the client holds of the player: role, bag, heroes and team, equipment, seals.
Record coreHoldings();
// What the models of the features hold of the player, as far as a login tells it. Lists that a
// screen fetches whenever it opens are no part of it, nor are the modes whose entries are
// closed: no battle leads back to them, where they would ask for their counters.
Record featureHoldings();

// A line for each place where two values differ, with the way to it: "heroes.7.lv: 12, not 11".
std::vector<std::string> differences(const Value& actual, const Value& expected, const std::string& way = {});
