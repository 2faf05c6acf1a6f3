#pragma once

#include <algorithm>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/data/Table.h"

// Picks rows out of a table by what their columns hold.
namespace earlier {

using Rows = std::vector<Value>;

// A test for rows: the column holds that number.
inline auto columnIs(std::string_view column, std::int64_t number) {
    return [=](const Value& row) {
        const Value cell = row[column];
        return cell.present() && cell.integer() == number;
    };
}

// The first row that passes all tests; absent when there is none.
template <class List, class... Tests>
Value firstRow(const List& rows, Tests... tests) {
    for (const Value& row : rows) {
        if ((tests(row) && ...)) return row;
    }
    return {};
}

// All rows that pass the tests; without a test, all rows.
template <class List, class... Tests>
Rows rowsWhere(const List& rows, Tests... tests) {
    Rows found;
    for (const Value& row : rows) {
        if ((tests(row) && ...)) found.push_back(row);
    }
    return found;
}

// Lowest first; equal rows keep their order.
inline Rows sortedBy(std::string_view column, Rows rows) {
    std::ranges::stable_sort(rows, {}, [column](const Value& row) { return row[column].number(); });
    return rows;
}

template <class List, class Test>
int countRows(const List& rows, Test test) {
    return static_cast<int>(std::count_if(rows.begin(), rows.end(), test));
}

// The greatest number in a column of the rows that pass the test, and at least 0.
template <class Test>
int highest(std::string_view column, const Table& rows, Test test) {
    int most = 0;
    for (const Value& row : rows) {
        if (test(row)) most = std::max(most, toInt(row[column]));
    }
    return most;
}

// How many of the rows 1, 2, 3 ... there are before the first gap.
inline int unbrokenRun(const Table& table) {
    int count = 0;
    while (!table.find(count + 1).isAbsent()) ++count;
    return count;
}

// The id of a row that stands for one level of something: 2005 for level 5 of 2.
constexpr std::int64_t levelRowId(std::int64_t owner, int level) {
    return owner * 1000 + level;
}

// None for a cell that is not there.
inline std::optional<std::int64_t> numberIn(const Value& cell) {
    return cell.present() ? std::optional(cell.integer()) : std::nullopt;
}

}  // namespace earlier
