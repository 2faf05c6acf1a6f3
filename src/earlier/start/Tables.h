#pragma once

#include <string>
#include <string_view>

#include "src/earlier/start/Format.h"

// The earlier layer's tables - lists and maps from its data files - and its lines on the
// console. The entries of a list have the keys 1, 2, 3 and so on.
namespace earlier {

namespace table {

// A key under which the table holds that value; absent when there is none. Tables are the same
// when their content is.
Value find(const Value& table, const Value& value);
// All that lies in the table, a line for each entry.
std::string tostring(const Value& table);

}  // namespace table

// True when the table has no entry at all.
bool tableIsEmpty(const Value& table);

// One line with the values, separated by tabs.
void logValues(const std::vector<Value>& values);
template <class... Values>
void log(const Values&... values) {
    logValues({Value(values)...});
}
// One value; a table with all that lies in it.
void logt(const Value& value);
// A line made as format() makes it.
template <class... Values>
void logf(std::string_view text, const Values&... values) {
    logValues({format(text, {Value(values)...})});
}

}  // namespace earlier
