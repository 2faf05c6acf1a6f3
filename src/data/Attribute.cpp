/*
 * Reads attributes out of table rows and puts them into words for screens. The four readers each
 * know one way in which rows write down bonuses, and all give the same list of keys and values. Of
 * the shown text methods, text joins what name and valueText give.
 */
#include "src/data/Attribute.h"

#include "src/common/Lookup.h"
#include "src/common/TableText.h"
#include "src/data/Columns.h"
#include "src/enum/ClintEnum.h"

std::string Attribute::name() const {
    // The table of seals spells this one as a dictionary does.
    int text = ClintEnum::attributeText(key == "critRes" ? "cirtRes" : key);
    return text == 0 ? "" : JsonManager::getText(text);
}

std::string Attribute::valueText(Percent percent) const {
    // By kind, "hp" with 120 gives "120" and "crit" with 5 gives "5%".
    bool points = key == "hp" || key == "atk1" || key == "atk2";
    bool sign = percent == Percent::Always || (percent == Percent::ByKind && !points);
    return Value(value).text() + (sign ? "%" : "");
}

std::string Attribute::text(std::string_view joint, Percent percent) const {
    bool isCaption = joint.starts_with(':');
    if (isCaption) joint.remove_prefix(1);
    return (isCaption ? captionOf(name()) : name()) + std::string(joint) + valueText(percent);
}

Attributes typedAttributes(const Value& row) {
    // Counts the filled slots first: with type1 and type2 filled and type3 empty, last is 2 and a
    // type4 is not read.
    int last = 0;
    while (!row[column("type", last + 1)].isZero()) ++last;
    return attributesInSlots(row, last);
}

Attributes attributesInSlots(const Value& row, int last) {
    Attributes found;
    for (int n = 1; n <= last; ++n) {
        Value type = row[column("type", n)];
        // An empty slot is passed over but keeps its number, so value3 still belongs to type3.
        if (!type.isZero()) found.push_back({type.text(), row[column("value", n)].number()});
    }
    return found;
}

Attributes listedAttributes(const Value& keys, const Value& values) {
    Attributes found;
    if (keys.empty()) return found;
    std::vector<std::string> numbers = CsvStrSplit(values.text(), ",");
    // Each key adds one entry, so found.size() is also the place of its value. "hp,crit" with "5"
    // gives hp 5 and crit 0.
    for (const std::string& key : CsvStrSplit(keys.text(), ","))
        found.push_back({key, found.size() < numbers.size() ? Value(numbers[found.size()]).number() : 0});
    return found;
}

Attributes columnAttributes(const Value& row, bool withZeros) {
    Attributes found;
    for (std::string_view key : ClintEnum::attributeKeys) {
        double value = row[key].number();
        // With withZeros, values below 0 get through as well.
        if (value > 0 || withZeros) found.push_back({std::string(key), value});
    }
    return found;
}
