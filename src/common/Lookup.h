#pragma once

#include <string>
#include <string_view>

#include "src/common/JsonManager.h"
#include "src/enum/SystemRow.h"
#include "src/enum/Text.h"

// The short ways to the texts and tables, for screens and models alike. Fixed ids have their
// names in src/enum.
//
//     label->setText(text(Text::tooFewDiamonds));
//     label->setText(text(tableRow("item", id)["name"]));
//     int price = toInt(systemList(SystemRow::renamePrices).entry(times + 1));

// The text in the player's language. The values fill its places, %s and %d, one after the other.
template <class Id, class... Values>
std::string text(const Id& id, const Values&... values) {
    if constexpr (sizeof...(values) == 0) {
        return JsonManager::getText(id);
    } else {
        return JsonManager::getText(Value(id), std::vector<Value>{Value(values)...});
    }
}

// A caption with its colon, for a value to follow: "Power: 8200", "战力：8200".
std::string captionOf(std::string caption);
inline std::string captionOf(int id) {
    return captionOf(text(id));
}

// The row of that id, a number or its text; absent when there is none.
template <class Id>
Value tableRow(std::string_view table, const Id& id) {
    return JsonManager::getJsonById(table, id);
}

// What a row is called, and what it says of itself, in the player's language.
std::string rowName(const Value& row);
std::string rowInfo(const Value& row);

// A row of the table "system" holds a number in its column `value2`, or a list, written as
// JSON text, in `value1`.
inline int systemNumber(int row) {
    return toInt(tableRow("system", row)["value2"]);
}
inline Value systemList(int row) {
    return JsonManager::cell(tableRow("system", row), "value1");
}
