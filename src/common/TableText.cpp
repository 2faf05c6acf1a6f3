/*
 * Takes apart the texts that tables hold and fills in their places. fillText() puts given values
 * into a translation, one after the other. The two ByCsv functions look their values up instead:
 * fillDescription() splits the text and asks the function it was given about each place.
 */
#include "src/common/TableText.h"

#include "src/common/JsonManager.h"

namespace {

// The text of a description with each "$table&&id&&column$" replaced by what `value` finds.
template <class Find>
std::string fillDescription(std::string_view text, Find value) {
    std::string out;
    int number = 0;
    // "Deals $skill&&101&&damage$ damage" falls into piece 0, "Deals ", piece 1, the place, and
    // piece 2, " damage". A piece counts as a place when it holds "&&"; the "$" signs are not
    // matched in pairs.
    for (const std::string& piece : CsvStrSplit(text, "$")) {
        std::vector<std::string> place = CsvStrSplit(piece, "&&");
        out += place.size() > 1 ? value(number, place[0], place[1], place.size() > 2 ? place[2] : "").text()
                                : piece;
        ++number;
    }
    return out;
}

}  // namespace

// The pieces are copies and may outlive `text`. An empty text gives one empty piece, and "a,b,"
// split at "," ends with one.
std::vector<std::string> CsvStrSplit(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    for (;;) {
        std::size_t end = text.find(separator);
        pieces.emplace_back(text.substr(0, end));
        if (end == text.npos || separator.empty()) return pieces;
        text.remove_prefix(end + separator.size());
    }
}

std::string LuaUtil::fillText(std::string_view text, const std::vector<Value>& values) {
    std::string out;
    auto value = values.begin();
    for (std::size_t i = 0; i < text.size(); ++i) {
        char next = i + 1 < text.size() ? text[i + 1] : '\0';
        if (text[i] == '%' && (next == 's' || next == 'd')) {
            // A place without a value still loses its two characters.
            if (value != values.end()) out += (value++)->text();
            ++i;
        } else {
            out += text[i];
            // Skipping the second "%" keeps it from opening a place: "%%d" becomes "%d" and takes
            // no value.
            if (text[i] == '%' && next == '%') ++i;
        }
    }
    return out;
}

std::string LuaUtil::getInfoStringByCsv(std::string_view text, int growing, double amount) {
    return fillDescription(
        text,
        [&](int number, const std::string& table, const std::string& id, const std::string& column) -> Value {
            Value value = JsonManager::getJsonById(table, id)[column];
            // The default -1 for `growing` matches no piece, so values then come back as the table
            // has them.
            if (number != growing || value.isAbsent()) return value;
            return value.number() + amount;
        });
}

std::string LuaUtil::getInfoPassiveByCsv(std::string_view text, int level) {
    // The columns that grow, and the columns that say by how much.
    struct Growth {
        std::string_view table, column, step;
    };
    constexpr Growth growths[] = {{"skillPassive", "attributeValue1", "upAttributeValue1"},
                                  {"skillPassive", "triggerConditionValue1", "upTriggerConditionValue1"},
                                  {"buff", "value", "up"}};
    return fillDescription(
        text, [&](int, std::string table, const std::string& id, const std::string& column) -> Value {
            // Whatever other table the text names, the row comes from "buff", and the growth of
            // "buff" applies.
            if (table != "skillPassive") table = "buff";
            Value row = JsonManager::getJsonById(table, id);
            for (const Growth& growth : growths) {
                // Only the columns listed above grow; others are shown unchanged at every level.
                if (growth.table == table && growth.column == column && row.isMap())
                    return row[column].number() + row[growth.step].number() * level;
            }
            return row[column];
        });
}
