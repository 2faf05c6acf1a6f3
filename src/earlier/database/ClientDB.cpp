/*
 * Loads every table listed in configFiles when an instance is made, keeps each under its field
 * name, and finds rows by id. The free getBaseVoById is set to go through g_clientDB, so code
 * without an instance at hand reaches the same tables.
 */
#include "src/earlier/database/ClientDB.h"

#include <cctype>

#include "engine/data/Files.h"
#include "src/earlier/database/ConfigFiles.h"
#include "src/earlier/outside/SdkManager.h"
#include "src/earlier/start/BattleField.h"
#include "src/earlier/start/Tables.h"

namespace earlier {

ClientDB::ClientDB() {
    files.addLast("res/");
    g_sdkManager->onLogPost(300, "加载配置文件");
    for (const ConfigFile& each : configFiles) load(each.field);
    initShopList();
    g_sdkManager->onLogPost(350, "加载配置文件结束");
    // By the global name, since another instance may come and go.
    earlier::getBaseVoById = [](std::string_view name, const Value& id) {
        return g_clientDB ? g_clientDB->getBaseVoById(name, id) : Value();
    };
}

ClientDB::~ClientDB() {
    nextExtRewardRun_.kill();
}

void ClientDB::load(std::string_view field) {
    // The field has to be one of those in configFiles. Loading it again replaces the table, and a
    // broken file is stored as well as logged.
    const ConfigFile& source = *std::ranges::find(configFiles, field, &ConfigFile::field);
    const std::string path = "config/" + std::string(source.file) + ".json";
    const JsonConfig& loaded = tables_[source.field] = loadJsonConfig(path, source.keyColumn);
    if (loaded.decoded.isAbsent()) logf("The table %s is missing or broken", path);
}

const JsonConfig& ClientDB::config(std::string_view field) const {
    // Static, because a reference to it is returned.
    static const JsonConfig none;
    auto found = tables_.find(field);
    return found == tables_.end() ? none : found->second;
}

Value ClientDB::getBaseVoById(std::string_view tableName, const Value& id,
                              std::source_location caller) const {
    // An id that gives no number is looked up as -1.
    return findRow(tableName, id.integer(-1), caller);
}

Value ClientDB::findRow(std::string_view tableName, std::int64_t id,
                        const std::source_location& caller) const {
    std::array<char, 40> field;  // longer than any field's name
    // A name of 45 letters is cut to 40 and, still longer than any field, matches none. The lower
    // case lets callers write a table's name with capitals.
    const std::size_t length = std::min(tableName.size(), field.size());
    for (std::size_t i = 0; i < length; ++i)
        field[i] = static_cast<char>(std::tolower(static_cast<unsigned char>(tableName[i])));
    Value row = table({field.data(), length}).find(id);
    if (row.isAbsent()) {
        constexpr char rule[] = "==================================";
        log(rule);
        logf("   dump from: %s:%d", caller.file_name(), caller.line());
        log("\t  Error: have no this id", tableName, id);
        log(rule);
    }
    return row;
}

}  // namespace earlier
