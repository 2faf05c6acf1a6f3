/*
 * Reads configuration files, compares each with its known digest and prepares its rows for lookup
 * by number. A mismatch is noted in the shared confgMd5 and logged, but the content is parsed
 * either way.
 */
#include "src/earlier/start/JsonConfig.h"

#include "engine/data/Digest.h"
#include "engine/data/Files.h"
#include "src/earlier/start/ConfigDigests.h"
#include "src/earlier/start/Tables.h"

Value earlier::loadJsonFromFile(std::string_view path) {
    // A missing file goes on as empty text, so it passes through the same digest check.
    const std::string text = files.read(path).value_or("");
    const std::string digest = md5(text);
    auto known = confgMd5.files.find(path);
    Value expected = known == confgMd5.files.end() ? Value() : Value(known->second);
    if (expected.view() != digest) {
        confgMd5.isModify = true;
        log("error " + std::string(72, '+'), path, expected, digest);
    }
    return Value::parse(text);
}

earlier::JsonConfig earlier::loadJsonConfig(std::string_view path, std::string_view keyColumn) {
    return indexJsonConfig(loadJsonFromFile(path), keyColumn);
}

earlier::JsonConfig earlier::indexJsonConfig(const Value& decoded, std::string_view keyColumn) {
    if (!decoded.isList()) return {decoded, {}};
    for (std::string_view column : {"id", "ID", "Id"}) {
        // Once a column is chosen the rest are skipped, so "id" comes before "ID".
        if (keyColumn.empty() && decoded.at(0).has(column)) keyColumn = column;
    }
    return {decoded, keyColumn.empty() ? Table() : Table(decoded, keyColumn)};
}
