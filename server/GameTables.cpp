/*
 * Reads configuration tables by name on first use and keeps them as long as the object lives. The
 * other lookups go through operator[], so they share its cache and see a missing file as a table
 * without rows. Code that cannot work with empty tables calls demand() first, which gathers the
 * missing names into one exception.
 */
#include "server/GameTables.h"

#include <sstream>
#include <stdexcept>

#include "engine/data/Files.h"
#include "server/ServerLog.h"

namespace server {

const Table& GameTables::operator[](const std::string& name) {
    const auto known = tables_.find(name);
    if (known != tables_.end()) return known->second;

    std::string error = "no such file";
    Table table;
    auto text = readFile(folder_ + "/DBConfig/" + name + ".json");
    if (!text) text = readFile(folder_ + "/server/" + name + ".json");
    // A package of the game holds none of the server's own.
    if (!text) text = readFile("res/server/" + name + ".json");
    if (text) {
        error = "no row has an \"id\"";
        table = Table::parse(*text, &error);
    }
    if (table.empty()) serverLog("table \"" + name + "\" is empty: " + error);
    // An empty table is kept too, so a missing file is searched for and logged once. Inserting
    // into a std::map moves no elements, so references handed out earlier stay valid.
    return tables_.emplace(name, std::move(table)).first->second;
}

void GameTables::demand(std::initializer_list<const char*> names) {
    std::string missing;
    for (const char* name : names) {
        if ((*this)[name].empty()) missing += std::string(" ") + name + ".json";
    }
    if (missing.empty()) return;
    throw std::runtime_error("tables are missing or empty in \"" + folder_ +
                             "\", below DBConfig/:" + missing);
}

std::int64_t GameTables::systemNumber(std::int64_t row) {
    return (*this)["system"].find(row)["value2"].integer();
}

Value GameTables::systemList(std::int64_t row) {
    return (*this)["system"].find(row)["value1"].decoded();
}

// Compares whole keys between commas, so "arena" does not match "arenaCross". The first row that
// lists the feature decides.
std::int64_t GameTables::unlockLevel(std::string_view feature) {
    for (const Value& level : (*this)["level"]) {
        std::istringstream keys(level["playingMethod"].text());
        for (std::string key; std::getline(keys, key, ',');) {
            if (key == feature) return level["id"].integer();
        }
    }
    return 0;
}

}  // namespace server
