#include "server/GameTables.h"

#include <algorithm>
#include <optional>

#include "engine/data/Files.h"
#include "server/ServerLog.h"

const Table& GameTables::operator[](const std::string& name) {
    const auto known = tables_.find(name);
    if (known != tables_.end()) return known->second;

    std::string error = "no such file";
    Table table;
    if (const auto text = readFile(folder_ + "/DBConfig/" + name + ".json"))
        table = Table::parse(*text, &error);
    if (table.empty()) serverLog("table \"" + name + "\" is empty: " + error);
    return tables_.emplace(name, std::move(table)).first->second;
}

std::int64_t GameTables::unlockLevel(std::string_view feature) {
    for (const Value& level : (*this)["level"]) {
        std::string keys = level["playingMethod"].text();
        for (std::size_t begin = 0; begin <= keys.size();) {
            const std::size_t end = std::min(keys.find(',', begin), keys.size());
            if (std::string_view(keys).substr(begin, end - begin) == feature) return level["id"].integer();
            begin = end + 1;
        }
    }
    return 0;
}
