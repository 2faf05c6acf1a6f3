#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/Table.h"

namespace earlier {

// An earlier reader of the live client's tables: it reads them all at once from "res/DBConfig" on
// the search path, and keeps each as it was decoded.
class PathHelper {
public:
    // The text that serves for those that "translation" lacks.
    static constexpr char DEFAULT_ID[] = "10000";

    void updateConfig();
    // With `check`, the table's form for the review mode.
    void loadJson(std::string_view name, bool check = false);
    // Keeps the text, decoded, as the table that is being read.
    void OnJsonCall(std::string_view text) { dbConfig[nowLoadJson] = Value::parse(text); }
    // In the player's language; nothing when the row has no column for it.
    std::optional<std::string> getText(const Value& id) const;

    // A table whose file is missing or broken is an absent value.
    std::map<std::string, Value, std::less<>> dbConfig;
    std::string nowLoadJson;
    Table textTransform;
};

}  // namespace earlier
