#pragma once

#include <string_view>

#include "engine/data/Table.h"

namespace earlier {

// The JSON in a file of the search path; absent when there is none. A file that is not the one
// that the client was built with is read all the same, but leaves a line on the console and a
// mark in confgMd5.
Value loadJsonFromFile(std::string_view path);

// A configuration file. Most hold rows that are found by a number; the others are read from
// `decoded` as they stand.
//
//     JsonConfig levels = loadJsonConfig("config/exp.json", "LV");
//     int need = levels.findById(12)["Exp"].integer();
struct JsonConfig {
    Value decoded;
    Table rows;  // empty when there is no column to find rows by

    Value findById(std::int64_t id) const { return rows.find(id); }
};

// Rows are found by the column named, else by the one of "id", "ID" and "Id" that the first
// row has.
JsonConfig loadJsonConfig(std::string_view path, std::string_view keyColumn = {});
// The same for what is decoded already.
JsonConfig indexJsonConfig(const Value& decoded, std::string_view keyColumn = {});

}  // namespace earlier
