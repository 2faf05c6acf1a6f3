#include "src/common/PlayerName.h"

#include <vector>

#include "engine/data/Random.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"

namespace {

// Draws from what a column holds; not every row has something there.
std::string drawFrom(std::string_view column) {
    std::vector<std::string> words;
    for (const Value& row : JsonManager::getJson("randName")) {
        if (std::string word = row[column].text(); !word.empty()) words.push_back(std::move(word));
    }
    if (words.empty()) return {};
    return words[static_cast<std::size_t>(chance.integer(0, static_cast<std::int64_t>(words.size()) - 1))];
}

}  // namespace

std::string PlayerName::draw() {
    std::string surname = drawFrom(LuaUtil::languageColumn("surname_"));
    std::string name = drawFrom(LuaUtil::languageColumn("name_"));
    return surname.empty() || name.empty() ? "" : surname + name;
}

bool PlayerName::isMasked(std::string_view name) {
    for (const Value& row : JsonManager::getJson("randName")) {
        std::string word = row["maskWord"].text();
        if (!word.empty() && name.find(word) != name.npos) return true;
    }
    return false;
}
