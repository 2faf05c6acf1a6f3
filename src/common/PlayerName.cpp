/*
 * Draws names from the table "randName" and checks typed ones against it. draw() picks the surname
 * first and then a given name that fits the room left. Words are held as UTF-32 meanwhile, so that
 * lengths count code points and not bytes.
 */
#include "src/common/PlayerName.h"

#include <algorithm>
#include <vector>

#include "engine/data/Random.h"
#include "engine/data/Utf8.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"

namespace {

// What a column holds; not every row has something there.
std::vector<std::u32string> wordsOf(std::string_view prefix) {
    std::vector<std::u32string> words;
    for (const Value& row : JsonManager::getJson("randName")) {
        if (std::string word = row[LuaUtil::languageColumn(prefix)].text(); !word.empty())
            words.push_back(decodeUtf8(word));
    }
    return words;
}

// One of the words that leave room for so many other characters, or none.
std::u32string drawFrom(std::vector<std::u32string> words, std::size_t others, std::size_t longest) {
    // With 2 others and a longest of 6, words of more than 4 characters drop out.
    std::erase_if(words, [=](const std::u32string& word) { return word.size() + others > longest; });
    if (words.empty()) return {};
    return words[static_cast<std::size_t>(chance.integer(0, static_cast<std::int64_t>(words.size()) - 1))];
}

}  // namespace

std::string PlayerName::draw(std::size_t longest) {
    std::vector<std::u32string> names = wordsOf("name_");
    std::size_t shortestName = longest;
    // The surname must leave room for at least the shortest given name, or the second draw could
    // come out empty. Without given names the whole length stays reserved, and no surname fits.
    for (const std::u32string& name : names) shortestName = std::min(shortestName, name.size());

    std::u32string surname = drawFrom(wordsOf("surname_"), shortestName, longest);
    return surname.empty() ? "" : encodeUtf8(surname + drawFrom(names, surname.size(), longest));
}

bool PlayerName::isMasked(std::string_view name) {
    for (const Value& row : JsonManager::getJson("randName")) {
        std::string word = row["maskWord"].text();
        // An empty cell is skipped because find("") succeeds in every name. The match is exact,
        // upper and lower case included.
        if (!word.empty() && name.find(word) != name.npos) return true;
    }
    return false;
}

bool UiUtil::stringHandle(std::string_view name) {
    return name.find_first_of("/\\") == name.npos;
}
