#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <set>

#include "engine/data/Value.h"

using IdSet = std::set<std::int64_t>;

// The ids in a list, or in the JSON text of one; "" holds none.
IdSet readIds(const Value& list);

// A map from ids to counts.
std::map<std::int64_t, int> readCounts(const Value& block);

// A count that may be unknown: nothing for a field that is missing or holds no number.
std::optional<int> readNumber(const Value& field);
