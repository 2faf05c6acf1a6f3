#include "src/common/JsonManager.h"

#include <map>
#include <set>
#include <unordered_map>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "src/common/LuaUtil.h"
#include "src/common/TableText.h"

namespace {

std::map<std::string, Table, std::less<>> dbConfig;
// The level at which each feature opens, from the table "level".
std::map<std::string, int, std::less<>> unlockLevels;

// Decoded cells by the place of their text in the table's memory. Each keeps its text, so a
// table that was replaced cannot lend its place to another text.
struct Cell {
    Value text;
    Value decoded;
};
std::unordered_map<const char*, Cell> cells;

// A table is asked for again and again; what is wrong with it is told once.
std::set<std::string, std::less<>> faulty;

void tellFault(std::string_view name, const std::string& file, std::string_view fault) {
    if (faulty.contains(name)) return;
    faulty.emplace(name);
    logLine("No table from " + file + ": " + std::string(fault));
}

// The table and row that lend a cell its text.
std::string placeOf(const Value& row, std::string_view column) {
    std::string place = "row " + row["id"].text() + ", column " + std::string(column);
    for (const auto& [name, table] : dbConfig) {
        if (table.find(row["id"])[column].view().data() == row[column].view().data())
            return "Table " + name + ", " + place;
    }
    return "A table's " + place;
}

// A feature that several levels name opens at the highest of them.
void readUnlockLevels(const Table& levels) {
    unlockLevels.clear();
    for (int level = 1; level <= 100; ++level) {
        std::string keys = levels.find(level)["playingMethod"].text();
        if (keys.empty()) continue;
        for (const std::string& key : CsvStrSplit(keys, ",")) unlockLevels[key] = level;
    }
}

// The client's own texts lie far from the game's, whose tables may come from elsewhere and lack them.
bool isOwnText(std::int64_t id) {
    return id / 1000 == 990;
}

template <class Id>
std::string textOf(const Id& id) {
    const Table* texts = JsonManager::loadJson("translation");
    if (!texts) return {};
    Value row = texts->find(id);
    if (row.isAbsent()) {
        if (isOwnText(Value(id).integer())) return {};
        logLine("No text " + Value(id).text());
        row = texts->find(JsonManager::DEFAULT_ID);
    }
    return row[LuaUtil::languageColumn("info_")].text();
}

}  // namespace

const Table* JsonManager::loadJson(std::string_view name) {
    auto place = dbConfig.find(name);
    if (place != dbConfig.end()) return &place->second;
    const std::string wanted = "res/DBConfig/" + std::string(name) + ".json";
    const std::string file = files.find(wanted);
    if (file.empty()) {
        tellFault(name, wanted, "there is no such file");
        return nullptr;
    }
    std::string fault = "it cannot be read";
    std::optional<std::string> text = readFile(file);
    Value rows = text ? Value::parse(*text, &fault) : Value();
    if (!rows.isList()) {
        tellFault(name, file, rows.isAbsent() ? fault : "it holds no list of rows");
        return nullptr;
    }
    setTable(name, Table(rows));
    const Table& table = dbConfig.find(name)->second;
    if (table.empty() && !rows.empty()) tellFault(name, file, "no row has an \"id\"");
    return &table;
}

void JsonManager::setTable(std::string_view name, Table table) {
    if (name == "level") readUnlockLevels(table);
    dbConfig.insert_or_assign(std::string(name), std::move(table));
}

const Table* JsonManager::chosenTable(std::string_view name, bool original) {
    if (LuaUtil::IS_CHECK && !original) {
        if (const Table* swaps = loadJson("resourceExcelCheck")) {
            Value substitute = swaps->find(name)["idnew"];
            if (!substitute.empty()) return loadJson(substitute.view());
        }
    }
    return loadJson(name);
}

const Table& JsonManager::getJson(std::string_view name, bool original) {
    static const Table none;
    const Table* table = chosenTable(name, original);
    return table ? *table : none;
}

Value JsonManager::cell(const Value& row, std::string_view column) {
    Value text = row[column];
    if (!text.isText() || text.view().empty()) return text.isText() ? Value() : text;
    auto [place, isNew] = cells.try_emplace(text.view().data());
    if (isNew) {
        std::string fault;
        place->second = {text, text.decoded(&fault)};
        if (!fault.empty()) logLine(placeOf(row, column) + " holds no JSON: " + fault);
    }
    return place->second.decoded;
}

std::string JsonManager::getText(const Value& id) {
    return textOf(id);
}

std::string JsonManager::getText(std::int64_t id) {
    return textOf(id);
}

std::string JsonManager::getText(const Value& id, const std::vector<Value>& values) {
    return LuaUtil::fillText(getText(id), values);
}

int JsonManager::moudel(std::string_view feature) {
    loadJson("level");
    auto place = unlockLevels.find(feature);
    return place == unlockLevels.end() ? 0 : place->second;
}
