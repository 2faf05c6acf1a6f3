/*
 * Collects a table's rows in an array and sorts them there.
 */
#include "src/common/SortedRows.h"

#include "src/common/JsonManager.h"

Array<Value> rowsById(std::string_view table) {
    Array<Value> rows;
    for (const Value& row : JsonManager::getJson(table)) rows.push(row);
    // Compared as numbers, so 9 comes before 10.
    std::ranges::sort(rows, {}, [](const Value& row) { return row["id"].integer(); });
    return rows;
}
