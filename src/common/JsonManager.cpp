#include "src/common/JsonManager.h"

#include <map>
#include <unordered_map>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "src/common/LuaUtil.h"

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

// A feature that several levels name opens at the highest of them.
void readUnlockLevels(const Table& levels) {
    unlockLevels.clear();
    for (int level = 1; level <= 100; ++level) {
        std::string keys = levels.find(level)["playingMethod"].text();
        if (keys.empty()) continue;
        for (const std::string& key : CsvStrSplit(keys, ",")) unlockLevels[key] = level;
    }
}

template <class Id>
std::string textOf(const Id& id) {
    const Table* texts = JsonManager::loadJson("translation");
    if (!texts) return {};
    Value row = texts->find(id);
    if (row.isAbsent()) {
        logLine("No text " + Value(id).text());
        row = texts->find(JsonManager::DEFAULT_ID);
    }
    return row[LuaUtil::languageColumn("info_")].text();
}

}  // namespace

const Table* JsonManager::loadJson(std::string_view name) {
    auto place = dbConfig.find(name);
    if (place != dbConfig.end()) return &place->second;
    std::optional<std::string> text = files.read("res/DBConfig/" + std::string(name) + ".json");
    Value rows = text ? Value::parse(*text) : Value();
    if (!rows.isList()) return nullptr;
    setTable(name, Table(rows));
    return &dbConfig.find(name)->second;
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
    if (isNew) place->second = {text, text.decoded()};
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
