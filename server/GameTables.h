#pragma once

#include <cstdint>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>

#include "engine/data/Table.h"

namespace server {

// The configuration tables that the server plays by: the client's own files in "DBConfig/",
// and those that only the server has, in "server/". Each is read when it is first asked for.
// A table that is missing counts as empty.
//
//     Value card = tables["card"].find(hero.card);
class GameTables {
public:
    // The folder that holds "DBConfig/".
    explicit GameTables(std::string dataFolder) : folder_(std::move(dataFolder)) {}

    const Table& operator[](const std::string& name);

    // Throws std::runtime_error, with the folder and their names, if any of these tables have no rows.
    void demand(std::initializer_list<const char*> names);

    // A row of the table "system" holds a number or a list; src/enum/SystemRow.h names the rows.
    std::int64_t systemNumber(std::int64_t row);
    Value systemList(std::int64_t row);

    // The player level that opens a feature ("arena", "zhengrong2"); 0 when no level does.
    std::int64_t unlockLevel(std::string_view feature);

private:
    std::string folder_;
    std::map<std::string, Table> tables_;
};

}  // namespace server
