/*
 * Converts id lists, count maps and single numbers from replies; an id repeated in a list is kept
 * once.
 */
#include "src/data/ReplyFields.h"

#include <cmath>

IdSet readIds(const Value& list) {
    IdSet ids;
    for (const Value& id : list.decoded()) ids.insert(id.integer());
    return ids;
}

std::map<std::int64_t, int> readCounts(const Value& block) {
    std::map<std::int64_t, int> counts;
    for (const auto& [id, count] : block.members()) counts[Value(id).integer()] = toInt(count);
    return counts;
}

std::optional<int> readNumber(const Value& field) {
    // NAN as the fallback tells a missing field from a real 0.
    if (std::isnan(field.number(NAN))) return std::nullopt;
    return toInt(field);
}
