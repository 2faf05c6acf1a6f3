#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Table.h"

// The configuration tables and texts: every number of the game that does not come from the
// server and every text that a player sees. A table is the file "res/DBConfig/NAME.json",
// read when it is first asked for and kept for the whole run.
//
//     Value item = JsonManager::getJsonById("item", id);          // a row; absent if missing
//     int need = item["useCount"].integer();
//     Value steps = JsonManager::cell(card, "evoChange");         // JSON text in a column
//     label->setText(JsonManager::getText(item["name"]));         // in the player's language
//
// Lookup.h has the short forms. Rows are read-only and share the table's memory; looking one up
// allocates nothing. LuaUtil::copyTable gives a copy that can take fields of its own.
namespace JsonManager {

// The row of the table "translation" that serves for the texts it lacks.
constexpr int DEFAULT_ID = 10000;

// The table itself, null when there is no such file or it holds no rows, which the log tells once;
// the next call tries again. No review-mode swap.
const Table* loadJson(std::string_view name);
// Puts a table in the place of the loaded one, as the login scene does with its own choice
// of servers, and tests with theirs.
void setTable(std::string_view name, Table table);

// The table that stands for this one in review mode, where the table "resourceExcelCheck"
// names substitutes for some; else, and when `original` is asked for, the table itself.
const Table* chosenTable(std::string_view name, bool original = false);

// All rows; an empty table when it cannot be loaded. In review mode the rows are those of the
// substitute alone.
const Table& getJson(std::string_view name, bool original = false);

// The row of that id, a number or its text. In review mode a row that the substitute lacks
// comes from the table itself.
template <class Id>
Value getJsonById(std::string_view name, const Id& id) {
    const Table* chosen = chosenTable(name);
    if (!chosen) return {};
    Value row = chosen->find(id);
    return row.isAbsent() ? getJson(name, true).find(id) : row;
}

// The column of a row, with JSON text decoded: once for each row, then remembered. For rows
// of tables only, since the memory lasts for the whole run.
Value cell(const Value& row, std::string_view column);

// The text in the current language. For an id that the table lacks it is that of DEFAULT_ID, or
// nothing for the client's own texts, 990001 to 990999; empty when the language has no text there.
std::string getText(const Value& id);
std::string getText(std::int64_t id);

// The same with its places filled, see LuaUtil::fillText.
std::string getText(const Value& id, const std::vector<Value>& values);

// The player level at which a feature opens, by its key ("arena", "tower" ...); 0 for a
// feature that no level opens, since it is never closed.
int moudel(std::string_view feature);

}  // namespace JsonManager

namespace LuaUtil {
// A copy of a table row or another record that can take fields of its own. What lies inside
// the fields is shared.
inline Record copyTable(const Value& record) {
    return Record(record);
}
}  // namespace LuaUtil
