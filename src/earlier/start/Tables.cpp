/*
 * Searches tables and prints them to the console. A table is first rendered into one indented
 * text, which logValues then cuts at its line breaks, so that each console line is logged
 * separately.
 */
#include "src/earlier/start/Tables.h"

#include "engine/data/Log.h"

namespace {

bool isTable(const Value& value) {
    return value.isList() || value.isMap();
}

// A Value never holds itself, so this comes to an end.
std::string render(const Value& table, const std::string& indent) {
    // Each level starts with the table's word and indents its entries by two more blanks.
    std::string out = earlier::textForm(table) + "\n" + indent + "{";
    const std::string inner = indent + "  ";
    for (const auto& [key, value] : table.members()) {
        out += "\n" + inner + (table.isList() ? "[" + key + "]=" : "[\"" + key + "\"]=");
        out += isTable(value)   ? render(value, inner)
               : value.isText() ? "\"" + value.text() + "\""
                                : earlier::textForm(value);
    }
    return out + "\n" + indent + "}";
}

}  // namespace

Value earlier::table::find(const Value& table, const Value& value) {
    for (std::size_t i = 0; i < table.size(); ++i) {
        // The first match wins; the second entry of a list gives key 2, not index 1.
        if (table.at(i) == value) return table.isList() ? Value(i + 1) : Value(table.keyAt(i));
    }
    return {};
}

std::string earlier::table::tostring(const Value& table) {
    if (!table.isAbsent()) return render(table, {});
    // An absent table is reported, then printed as an empty one.
    log("logt的数据为空");
    return render(Record(), {});
}

bool earlier::tableIsEmpty(const Value& table) {
    return table.size() == 0;
}

void earlier::logValues(const std::vector<Value>& values) {
    std::string line;
    for (const Value& value : values) {
        if (&value != &values.front()) line += '\t';
        line += textForm(value);
    }
    // With <= an empty text still logs one blank line. For "a\nb" the cuts are 0 to 1 and 2 to 3.
    for (std::size_t at = 0; at <= line.size();) {
        const std::size_t end = std::min(line.find('\n', at), line.size());
        logLine(std::string_view(line).substr(at, end - at));
        at = end + 1;
    }
}

void earlier::logt(const Value& value) {
    log(isTable(value) ? Value(table::tostring(value)) : value);
}
