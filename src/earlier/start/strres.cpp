/*
 * Holds one program-wide table of texts, keyed by the text() form of each id, so ids with the same
 * form share an entry. get is the single lookup: format and formatWithIndex fill a copy of what it
 * returns, and formatWithArray hands its list on to format, so the flag for lacking ids acts on
 * them all. Where get gives nothing, nothing is filled.
 */
#include "src/earlier/start/strres.h"

#include <unordered_map>

#include "src/earlier/start/Format.h"

namespace {

std::unordered_map<std::string, std::string> texts;
bool returnsBlank = false;

}  // namespace

void earlier::strres::addString(const Value& id, std::string_view text) {
    texts[id.text()] = text;
}

void earlier::strres::setReturnBlankIfLack(bool blank) {
    returnsBlank = blank;
}

bool earlier::strres::hasKey(const Value& id) {
    return texts.contains(id.text());
}

std::optional<std::string> earlier::strres::get(const Value& id) {
    auto text = texts.find(id.text());
    if (text != texts.end()) return text->second;
    return returnsBlank ? std::optional<std::string>("") : std::nullopt;
}

std::optional<std::string> earlier::strres::format(const Value& id, const std::vector<Value>& values) {
    std::optional<std::string> text = get(id);
    if (text) text = earlier::format(*text, values);
    return text;
}

std::optional<std::string> earlier::strres::formatWithArray(const Value& id, const Value& list) {
    return format(id, std::vector<Value>(list.begin(), list.end()));
}

std::optional<std::string> earlier::strres::formatWithIndex(const Value& id,
                                                            const std::vector<Value>& values) {
    std::optional<std::string> text = get(id);
    for (std::size_t i = 0; text && i < values.size(); ++i) {
        const std::string place = "{" + std::to_string(i + 1) + "}";
        const std::string value = textForm(values[i]);
        // The search goes on behind the inserted value; otherwise a value that holds its own
        // place, such as "{1}" for {1}, would be replaced without end.
        for (std::size_t at = text->find(place); at != text->npos; at = text->find(place, at + value.size()))
            text->replace(at, place.size(), value);
    }
    return text;
}
